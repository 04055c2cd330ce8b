import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectEnabledIot } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import {
  selectCheckListItemById,
  selectIdItemInputTypeFirstIOT,
  selectIdItemInputTypeFirstMFT,
} from '@/features/Routines/dynamic/selectors';
import type { TChecklistsState } from '@/features/Routines/types';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { IoTSyncContainer } from './sensors/IoTSyncContainer';
import { BleConnectContainer } from './thermometer/BleConnectContainer';
import { useHasThermometer } from './thermometer/useHasThermometer';

type TState = { checklists: TChecklistsState; profile: TUserProfile };

/** The devices that can answer questions of a routine. */
export function DeviceBars({
  checklistId,
  isAllowedMft = false,
  isAllowedIOT = false,
}: {
  checklistId: number;
  isAllowedMft?: boolean;
  isAllowedIOT?: boolean;
}) {
  const hasThermometer = useHasThermometer(isAllowedMft);
  const hasSensors = useSelector(selectEnabledIot) && isAllowedIOT;
  if (!hasThermometer && !hasSensors) return null;
  return (
    <View style={styles.bars}>
      {hasThermometer && <BleConnectContainer />}
      {hasSensors && <IoTSyncContainer checklistId={checklistId} />}
    </View>
  );
}

/** The same, above the first question or group of questions that each kind of device can answer. */
export function ChecklistDeviceBars({
  checklistId,
  itemId,
}: {
  checklistId: number;
  /** The question's, or the group's. */
  itemId: number;
}) {
  // Only what differs for this question: the routine's record changes with the first answer.
  const isAllowedMft = useSelector(
    (state: TState) =>
      selectCheckListItemById(state, checklistId)?.isAllowedMft &&
      itemId === selectIdItemInputTypeFirstMFT(state, checklistId),
  );
  const isAllowedIOT = useSelector(
    (state: TState) =>
      selectCheckListItemById(state, checklistId)?.isAllowedIOT &&
      itemId === selectIdItemInputTypeFirstIOT(state, checklistId),
  );
  return (
    <DeviceBars checklistId={checklistId} isAllowedMft={isAllowedMft} isAllowedIOT={isAllowedIOT} />
  );
}

const styles = StyleSheet.create({
  bars: {
    // From edge to edge.
    marginHorizontal: -GRID_OFFSET_HORIZONTAL,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
});
