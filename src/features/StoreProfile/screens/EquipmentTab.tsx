/*
 * Shows which equipment a restaurant has and saves changed units and sensors. EquipmentTab loads
 * the record and hands it to EquipmentForm, which holds the edits of all rows in one record keyed
 * by index. A row reports a change by its index and an update function, changeItem applies it to
 * the latest record, and the save sends the whole record with the seen one. The sensor IDs of all
 * rows are gathered here, because a single row can't know what the others use.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectEnabledIot } from '@/auth/profile/selectors';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { useRecordForm } from '@/components/forms/useRecordForm';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { useUnsavedChanges } from '@/components/UnsavedChanges';
import { useIsShiftSupervisor } from '@/features/ShiftSelection/hooks';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { equipmentFetch, equipmentUpdate } from '../actions';
import { BottomPanel } from '../components/BottomPanel';
import { EquipmentItem } from '../components/EquipmentItem';
import { SENSOR_ID_SEPARATOR } from '../components/EquipmentItemSensors';
import { EStoreProfileNavigatorRoute } from '../constants';
import { rebaseEquipments, unitsOf } from '../equipment';
import { selectEquipments, selectStoreAssets } from '../selectors';
import type { TStoreEquipment, TStoreEquipments, TStoreProfileParams } from '../types';

type TFormProps = { storeId: number; stored: TStoreEquipments; refresh: () => void };

function EquipmentForm({ storeId, stored, refresh }: TFormProps) {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const saving = useProgress(equipmentUpdate);
  const isUpdating = saving.isLoading;
  // stored may be replaced by a refresh while edits are open; rebaseEquipments is given to the
  // hook for carrying them over.
  const { values: equipments, seen, change } = useRecordForm(stored, saving, rebaseEquipments);
  // Compares identity, not content. This relies on the hook handing back stored itself while there
  // is nothing to save, and on each edit making a new record instead of writing into the old one.
  const isChanged = equipments !== stored;
  // Kept stable between renders for as long as change is, so the rows don't get a new onChange
  // each time. Rows pass a function instead of a finished item, so a late call still starts from
  // the current units and sensors.
  const changeItem = useCallback(
    (index: string, update: (equipment: TStoreEquipment) => TStoreEquipment) =>
      change((current) => {
        // The record may no longer hold this index by the time the update runs. Returning current
        // itself then avoids adding a broken entry, and creates no new object that would count as
        // a change.
        const equipment = current[index];
        return equipment ? { ...current, [index]: update(equipment) } : current;
      }),
    [change],
  );
  const canSyncSensors = useSelector(selectEnabledIot);
  // Read from the assets record, which this screen doesn't request. While that record isn't in the
  // store the value is undefined, and Boolean below turns it into false, so the rows show no
  // sensors. The profile's own flag has to be on as well.
  const hasSensors = useSelected(selectStoreAssets, storeId)?.ENABLED_IOT;
  const isFetching = useIsLoading(equipmentFetch);
  const isReadOnly = useIsShiftSupervisor(storeId);
  // Edits stop counting as unsaved while they are being sent, and a shift supervisor has none to
  // lose.
  useUnsavedChanges(isChanged && !isUpdating && !isReadOnly);

  // Readers see only what the restaurant has, while editors also need the rows with zero units in
  // order to add some. With an oven at 2 and a fryer at 0, a supervisor gets one row and everybody
  // else two.
  const rows = Object.entries(equipments).filter(([, one]) => !isReadOnly || unitsOf(one) > 0);
  // Joined into a string because equal strings compare as equal between renders, whereas a new
  // array would look like a changed prop to every row. It is built from equipments, not from rows,
  // so hidden items count too. Two items with sensors A and B and a third without any give A and B
  // with one separator between them; a row's own sensors are included.
  const takenSensorIds = Object.values(equipments)
    .flatMap(({ storeIotDevices }) => storeIotDevices ?? [])
    .map(({ deviceId }) => deviceId)
    .join(SENSOR_ID_SEPARATOR);

  return (
    <View style={styles.screen}>
      <RefreshableScroll
        onRefresh={refresh}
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
            isEnableSensors={Boolean(canSyncSensors && hasSensors)}
            storeId={storeId}
            takenSensorIds={takenSensorIds}
          />
        ))}
        <BottomSaveButton
          isReadOnly={isReadOnly}
          hideSeparator
          disabled={!isChanged || isUpdating}
          onPress={() => dispatch(equipmentUpdate.request(equipments, { storeId, seen }))}
          testID="EquipmentTab.bottomSaveButton"
        />
        <BottomPanel isReadOnly={isReadOnly} from={EStoreProfileNavigatorRoute.EQUIPMENT} />
      </RefreshableScroll>
      {isUpdating && <LoadingOverlay />}
    </View>
  );
}

/** Which equipment the restaurant has, how many units, and their sensors. */
export function EquipmentTab() {
  // The form is mounted only inside Loaded, so stored is there from its first render. A pull to
  // refresh runs the same load as the request itself.
  const { storeId } = useRoute<RouteProp<TStoreProfileParams, 'STORE_EQUIPMENT'>>().params;
  const request = useRequest(equipmentFetch, { storeId });
  return (
    <Loaded data={useSelected(selectEquipments, storeId)} {...request}>
      {(equipments) => (
        <EquipmentForm storeId={storeId} stored={equipments} refresh={request.load} />
      )}
    </Loaded>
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
