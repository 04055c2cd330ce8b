/*
 * Draws the heading of one level of the organisation, with its icon, its title and an arrow for
 * open or closed. Whether it is open is decided by the parent, which gets the level back on a tap
 * and passes in a new isExpanded.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { expandedItemTestIDs } from '@/components/accordion/ExpandedGroup';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EViewersGroupLevel } from '../../constants';
import { getLevelTitle } from '../levels';

/**
 * Holds keys of AppIcons, not the icons themselves. With "as const" the values keep their exact
 * names, which lets the compiler check the lookup in AppIcons. A new level needs an entry here, as
 * the row looks its icon up without a fallback.
 */
const levelIcons = {
  [EViewersGroupLevel.ORGANIZATION]: 'Franchisee',
  [EViewersGroupLevel.BRAND]: 'Brand',
  [EViewersGroupLevel.BUSINESS_UNIT]: 'BusinessUnit',
  [EViewersGroupLevel.COUNTRY]: 'Country',
  [EViewersGroupLevel.TERRITORY]: 'Territory',
  [EViewersGroupLevel.REGION]: 'Region',
  [EViewersGroupLevel.MARKET]: 'Market',
  [EViewersGroupLevel.AREA]: 'Area',
  [EViewersGroupLevel.RESTAURANT]: 'Restaurant',
} as const;

type TProps = {
  level: EViewersGroupLevel;
  isExpanded: boolean;
  /**
   * Gets the level as an argument, so one function can serve all the headings. If the parent keeps
   * that function the same between renders, memo spares the headings that didn't change.
   */
  onPress: (level: EViewersGroupLevel) => void;
};

/** Opens and closes a level of the organisation. Its groups are the rows behind it. */
export const GroupedListItemHeader = memo(function GroupedListItemHeader({
  level,
  isExpanded,
  onPress,
}: TProps) {
  // The arrow points up while the level is open and down while it is closed; aria-expanded carries
  // the same state for screen readers.
  return (
    <PressableOpacity
      {...expandedItemTestIDs.Container}
      aria-expanded={isExpanded}
      onPress={() => onPress(level)}
      style={styles.row}
    >
      <SvgIcon name={AppIcons[levelIcons[level]]} width={24} height={24} color={colors.gray500} />
      <BaseText style={styles.title}>{getLevelTitle(level)}</BaseText>
      <SvgIcon
        name={isExpanded ? AppIcons.ArrowUp : AppIcons.ArrowDown}
        width={16}
        height={16}
        color={colors.gray500}
      />
    </PressableOpacity>
  );
});

/**
 * The title takes the free width and so pushes the arrow to the end of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 18,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  title: { ...fonts.REGULAR_14_20, flex: 1 },
});
