/*
 * Draws a bar with a button that names the current section, and fills the bottom sheet with all
 * sections when it is pressed. Choosing one there reports it through onPress and closes the sheet.
 * The component keeps no selection itself: the label changes only when the parent passes another
 * selectedIndex or other data.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { MenuItemWithPercent, type TMenuEntry } from './MenuItemWithPercent';

type TProps = {
  /**
   * Compared with the `index` of the entries, not with their position in `data`; if none matches,
   * the button has no text.
   */
  selectedIndex: number;
  onPress: (item: TMenuEntry) => void;
  data: readonly TMenuEntry[];
  /** Whether the list says how much of each section is done. */
  isShow?: boolean;
  checklistId: number;
};

/** Names the section that is in sight, and opens the list of all to go to another. */
export function MenuCategory({ selectedIndex, onPress, data, isShow, checklistId }: TProps) {
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();

  const choose = (item: TMenuEntry) => {
    onPress(item);
    handleClose();
  };
  const openList = () => {
    Keyboard.dismiss();
    // The options are set before the sheet opens, and the rows are closures made at this moment.
    // They mark the section that was selected when the button was pressed; a later selectedIndex
    // reaches them only when the list is opened again.
    setBottomSheetOptions<TMenuEntry>({
      title: translate('mobile.common.filter.routineDetail'),
      sheetData: data,
      bottomSheetProps: {
        isHeaderSticky: true,
        // Sections are told apart by `value`, which also goes into the key that finds their
        // progress, while the selection goes by `index`.
        keyExtractor: ({ value }) => String(value),
        renderListItem: ({ item }) => (
          <MenuItemWithPercent
            item={item}
            isSelected={item.index === selectedIndex}
            isShow={isShow}
            checklistId={checklistId}
            onPress={choose}
          />
        ),
      },
    });
    handleOpen();
  };

  return (
    <View style={styles.bar}>
      <View style={styles.column}>
        <PressableOpacity onPress={openList} style={styles.button}>
          <BaseText numberOfLines={1} style={styles.label}>
            {data.find(({ index }) => index === selectedIndex)?.label}
          </BaseText>
          <SvgIcon
            name={AppIcons.ArrowDownSmall}
            width={24}
            height={24}
            color={colors.primary500}
          />
        </PressableOpacity>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
    backgroundColor: colors.white,
  },
  column: {
    ...FORM_COLUMN,
    alignItems: 'flex-start',
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    paddingVertical: 6,
    paddingLeft: 12,
    paddingRight: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  label: { ...fonts.MEDIUM_14_20, flexShrink: 1, color: colors.primary500 },
});
