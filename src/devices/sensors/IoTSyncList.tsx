import { BottomSheetFlatList } from '@gorhom/bottom-sheet';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { selectIOTData } from '@/features/Routines/sensors/selectors';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { CheckboxSensor } from './CheckboxSensor';
import { keyOf, selectFresh, type TSelection, toggle } from './readings';

export const SensorHeader = () => (
  <View style={styles.header}>
    <View style={styles.heading}>
      <SvgIcon name={AppIcons.ioTSync} width={76} height={76} color={colors.primary500} />
      <View style={styles.texts}>
        <BaseText role="heading" style={fonts.BOLD_18_26}>
          {translate('mobile.iotSync.title')}
        </BaseText>
        <BaseText style={styles.subtitle}>{translate('mobile.iotSync.headerSubText')}</BaseText>
      </View>
    </View>
    <BaseText style={fonts.MEDIUM_14_20}>{translate('mobile.iotSync.valueCalculation')}</BaseText>
  </View>
);

const Line = () => <ListItemSeparator hasPaddingHorizontal={false} />;

type TProps = { onApply: (selection: TSelection) => void };

/** The sensors' readings, of which the user chooses. */
export function IoTSyncList({ onApply }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const { data: readings } = useSelector(selectIOTData);
  // Other readings begin with a choice of their own.
  const [choice, setChoice] = useState({ readings, selection: selectFresh(readings) });
  const selection = choice.readings === readings ? choice.selection : selectFresh(readings);

  return (
    <View style={styles.body}>
      <BottomSheetFlatList
        data={readings}
        keyExtractor={({ deviceId }) => deviceId}
        renderItem={({ item }) => (
          <CheckboxSensor
            reading={item}
            isActive={keyOf(item) in selection}
            toggleCheckbox={() => setChoice({ readings, selection: toggle(selection, item) })}
          />
        )}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={
          <BaseText style={styles.empty}>{translate('mobile.iotSync.noDeviceFound')}</BaseText>
        }
        contentContainerStyle={styles.list}
      />
      <View style={[styles.footer, { paddingBottom: 16 + bottom }]}>
        <PrimaryButton
          text={translate('mobile.common.apply')}
          isDisabled={Object.keys(selection).length === 0}
          onPress={() => onApply(selection)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    gap: 12,
    padding: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 4 },
  subtitle: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  body: { flex: 1 },
  list: { paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  empty: { paddingVertical: 32, textAlign: 'center' },
  footer: { paddingTop: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
