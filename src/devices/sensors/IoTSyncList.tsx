import { BottomSheetFlatList } from '@gorhom/bottom-sheet';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { sensorFetch } from '@/features/Routines/sensors/actions';
import { selectIOTData } from '@/features/Routines/sensors/selectors';
import type { TSensorReading } from '@/features/Routines/sensors/types';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { CheckboxSensor } from './CheckboxSensor';
import { hasExpired, isChosen, keyOf, selectFresh, type TSelection, toggle } from './readings';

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

const noReadings: readonly TSensorReading[] = [];

type TChoice = {
  /** Those among which it was made. */
  readings: readonly TSensorReading[];
  selection: TSelection;
  /** Equipment that isn't to be chosen of the next readings either. */
  leftOut?: ReadonlySet<string>;
};

type TProps = {
  onApply: (selection: TSelection) => void;
  onRetry: () => void;
  /** The equipment whose questions have other answers: nothing of it is chosen at first. */
  findMeasured: () => ReadonlySet<string>;
};

/** The sensors' readings, of which the user chooses. */
export function IoTSyncList({ onApply, onRetry, findMeasured }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const isLoading = useIsLoading(sensorFetch);
  const { data } = useSelector(selectIOTData);
  const readings = data ?? noReadings;
  const preselect = (leftOut?: ReadonlySet<string>) => {
    const measured = findMeasured();
    const isMeant = (key: string) => !measured.has(key) && !leftOut?.has(key);
    return selectFresh(readings.filter((reading) => isMeant(keyOf(reading))));
  };
  const [choice, setChoice, getChoice] = useLatestState<TChoice>(() => ({
    readings,
    selection: preselect(),
  }));
  const [known, setKnown] = useState(findMeasured);
  // Other readings begin with a choice of their own.
  const selectionOf = (made: TChoice) =>
    made.readings === readings ? made.selection : preselect(made.leftOut);
  const selection = selectionOf(choice);

  const apply = () => {
    const chosen = selectionOf(getChoice());
    const measured = findMeasured();
    if (!hasExpired(chosen, readings)) {
      // What somebody has measured since the choice was made is newer.
      const isMeant = (key: string) => known.has(key) || !measured.has(key);
      onApply(Object.fromEntries(Object.entries(chosen).filter(([key]) => isMeant(key))));
      return;
    }
    setKnown(measured);
    // The sheet was left open for long: the user chooses among the readings of now.
    const leftOut = new Set(readings.map(keyOf).filter((key) => !(key in chosen)));
    setChoice({ readings, selection: chosen, leftOut });
    onRetry();
  };

  return (
    <View style={styles.body}>
      <BottomSheetFlatList
        data={readings}
        keyExtractor={({ deviceId }) => deviceId}
        renderItem={({ item }) => (
          <CheckboxSensor
            reading={item}
            isActive={isChosen(selection, item)}
            toggleCheckbox={() =>
              setChoice((before) => ({ readings, selection: toggle(selectionOf(before), item) }))
            }
          />
        )}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={
          data ? (
            <BaseText style={styles.empty}>{translate('mobile.iotSync.noDeviceFound')}</BaseText>
          ) : (
            <View aria-live="polite" style={styles.failure}>
              <BaseText>{translate('mobile.common.loadFailed.title')}</BaseText>
              <UnderlinedButton
                text={translate('mobile.common.loadFailed.retry')}
                onPress={onRetry}
              />
            </View>
          )
        }
        contentContainerStyle={styles.list}
      />
      <View style={[styles.footer, { paddingBottom: 16 + bottom }]}>
        <PrimaryButton
          text={translate('mobile.common.apply')}
          isDisabled={Object.keys(selection).length === 0}
          onPress={apply}
        />
      </View>
      {isLoading && <LoadingOverlay />}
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
  failure: { alignItems: 'center', gap: 8, paddingVertical: 32 },
  footer: { paddingTop: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
