import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectEnabledIot } from '@/auth/profile/selectors';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { useRecordForm } from '@/components/forms/useRecordForm';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { useUnsavedChanges } from '@/components/UnsavedChanges';
import { useIsShiftSupervisor } from '@/features/ShiftSelection/hooks';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { fetchEquipment, fetchSensorEquipments, updateEquipment } from '../actions';
import { BottomPanel } from '../components/BottomPanel';
import { EquipmentItem } from '../components/EquipmentItem';
import { SENSOR_ID_SEPARATOR } from '../components/EquipmentItemSensors';
import { EStoreProfileNavigatorRoute } from '../constants';
import {
  selectEquipments,
  selectIsEquipmentFetching,
  selectIsEquipmentUpdating,
  selectStoreAssets,
  selectStoreSensors,
} from '../selectors';
import type { TStoreEquipment, TStoreProfileParams } from '../types';

type TState = Parameters<typeof selectEquipments>[0];

/** Which equipment the restaurant has, how many units, and their sensors. */
export function EquipmentTab() {
  const { storeId } = useRoute<RouteProp<TStoreProfileParams, 'STORE_EQUIPMENT'>>().params;
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const stored = useSelector((state: TState) => selectEquipments(state, { storeId }));
  const { values: equipments, change } = useRecordForm(stored);
  const isChanged = equipments !== stored;
  const changeItem = useCallback(
    (index: string, equipment: TStoreEquipment) =>
      change((current) => ({ ...current, [index]: equipment })),
    [change],
  );
  const canSyncSensors = useSelector(selectEnabledIot);
  const hasSensors = useSelector((state: TState) =>
    selectStoreAssets(state, { storeId }),
  )?.ENABLED_IOT;
  const storeSensors = useSelector((state: TState) => selectStoreSensors(state, { storeId }));
  const isFetching = useSelector(selectIsEquipmentFetching);
  const isUpdating = useSelector(selectIsEquipmentUpdating);
  const isReadOnly = useIsShiftSupervisor(storeId);
  const isEnableSensors = Boolean(canSyncSensors && hasSensors);
  useUnsavedChanges(isChanged && !isUpdating && !isReadOnly);

  const fetch = useCallback(() => {
    dispatch(fetchEquipment(undefined, { storeId }));
    if (isEnableSensors) dispatch(fetchSensorEquipments(storeId));
  }, [dispatch, storeId, isEnableSensors]);
  useEffect(fetch, [fetch]);

  const rows = Object.entries(equipments).filter(
    ([, { quantity }]) => !isReadOnly || quantity !== 0,
  );
  const takenSensorIds = Object.values(equipments)
    .flatMap(({ storeIotDevices }) => storeIotDevices ?? [])
    .map(({ deviceId }) => deviceId)
    .join(SENSOR_ID_SEPARATOR);

  return (
    <View style={styles.screen}>
      <RefreshableScroll
        onRefresh={fetch}
        isRefreshing={isFetching}
        style={styles.scroll}
        contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
      >
        <View style={styles.header}>
          <BaseText style={styles.description}>
            {translate('mobile.storeProfile.equipmentTab.description')}
          </BaseText>
          <BaseText style={styles.title}>
            {translate('mobile.storeProfile.equipmentTab.title')}
          </BaseText>
          <View style={styles.columns}>
            <BaseText style={styles.column}>
              {translate('mobile.storeProfile.equipmentTab.columnTitles.left')}
            </BaseText>
            <BaseText style={styles.column}>
              {translate('mobile.storeProfile.equipmentTab.columnTitles.right')}
            </BaseText>
          </View>
        </View>
        {rows.map(([index, equipment]) => (
          <EquipmentItem
            key={index}
            index={index}
            equipment={equipment}
            onChange={changeItem}
            isReadOnly={isReadOnly}
            isEnableSensors={isEnableSensors}
            storeSensors={storeSensors}
            takenSensorIds={takenSensorIds}
          />
        ))}
        <BottomSaveButton
          isReadOnly={isReadOnly}
          hideSeparator
          disabled={!isChanged || isUpdating}
          onPress={() => dispatch(updateEquipment(equipments, { storeId }))}
          testID="EquipmentTab.bottomSaveButton"
        />
        <BottomPanel isReadOnly={isReadOnly} from={EStoreProfileNavigatorRoute.EQUIPMENT} />
      </RefreshableScroll>
      {isUpdating && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  scroll: { flex: 1 },
  header: {
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
  description: fonts.REGULAR_14_20,
  title: fonts.BOLD_16_24,
  columns: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { ...fonts.MEDIUM_12_16, color: colors.gray500 },
});
