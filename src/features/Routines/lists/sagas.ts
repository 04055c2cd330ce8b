import { call, put, select } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { showSnackbar } from '@/components/snackbar/actions';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { requestTask } from '@/network/requestTask';
import { files } from '@/platform/files';
import type { appStateChanged } from '@/state/actions';
import { ETypeChecklist } from '../questions/constants';
import { getStateKey } from '../questions/keys';
import type { TChecklist } from '../questions/types';
import { isSubmitted } from '../queue/filing';
import { selectUserPendingData } from '../queue/selectors';
import { fetchSnoozeListSuccess } from '../snoozes/actions';
import { getSnoozeList } from '../snoozes/api';
import {
  createRoutinesRequest,
  dynamicFetch,
  fetchChecklistsSuccess,
  type fetchChecklistsV2,
  fetchChecklistsV2Success,
  listFetch,
  type refreshRoutine,
} from './actions';
import { getChecklists, getChecklistsV2 } from './api';
import {
  askUntilCurrent,
  refreshRoutineSaga,
  reviewSnoozesSaga,
  withLocalChangesSaga,
} from './refresh';
import { selectChecklistsState, selectIsChecklistsFetching } from './selectors';
import type { TFetchChecklistsV2, TShiftMeta } from './types';

const CAMERA_FOLDER = `${files.cachesDirectory}/Camera`;

/** Gives nothing when the user has left the shift meanwhile. */
function* askForShift(
  { storeId, shiftId }: TShiftMeta,
  ask: () => Promise<{ checklists: TChecklist[]; isPartial: boolean }>,
) {
  const { checklists, isPartial } = yield* askUntilCurrent(function* askSaga() {
    const answer = yield* call(ask);
    return { ...answer, checklists: yield* reviewSnoozesSaga(answer.checklists, storeId) };
  });
  if ((yield* select(selectAssignedShiftId)) !== shiftId) return undefined;
  if (isPartial) yield* put(showSnackbar({ text: translate('mobile.checklists.isPartial') }));
  return yield* withLocalChangesSaga(checklists, storeId);
}

function* askForList(place: TShiftMeta) {
  const { storeId, shiftId } = place;
  const checklists = yield* askForShift(place, () => getChecklists(storeId, shiftId));
  const records = (yield* select(selectUserPendingData))[storeId] ?? {};
  return checklists?.filter(({ id }) => !isSubmitted(records[id]));
}

const askForDynamicList = ({ stateKey, ...query }: TFetchChecklistsV2) =>
  askForShift(query, () => getChecklistsV2(query));

type TList = TChecklist[] | undefined;

export const fetchChecklistsSaga = requestTask<undefined, TList, TShiftMeta>(
  listFetch,
  ({ meta }) => askForList(meta),
);

const fetchDynamicList = requestTask<TFetchChecklistsV2, TList, TFetchChecklistsV2>(
  dynamicFetch,
  ({ meta }) => askForDynamicList(meta),
);
export function* fetchChecklistsV2Saga(request: ReturnType<typeof fetchChecklistsV2>) {
  yield* call(fetchDynamicList, { ...request, meta: request.payload });
}

/** Brings the lists that are held up to date, without a word if that fails. Tells whether it worked. */
export function* refreshListsSaga() {
  const storeId = yield* select(selectAssignedStoreId);
  const shiftId = yield* select(selectAssignedShiftId);
  if (!storeId || !shiftId || !(yield* select(selectIsNetworkConnected))) return false;
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  try {
    if (!includeDynamicRoutine()) {
      const place = { storeId, shiftId };
      yield* put(fetchChecklistsSuccess(yield* askForList(place), place));
      return true;
    }
    const checklists = yield* select(selectChecklistsState);
    for (const type of Object.values(ETypeChecklist)) {
      if (!checklists[getStateKey(type)][storeId]) continue;
      const request = createRoutinesRequest(storeId, shiftId, type);
      yield* put(fetchChecklistsV2Success(yield* askForDynamicList(request), request));
    }
    return true;
  } catch {
    return false;
  }
}

/** What another device has done to a routine shows when it is opened. If that fails, what was known does. */
export function* refreshOpenedSaga({ payload: place }: ReturnType<typeof refreshRoutine>) {
  if (!(yield* select(selectIsNetworkConnected))) return;
  try {
    yield* call(refreshRoutineSaga, place);
  } catch {
    // Before anything is sent that could be out of date, it is asked for again.
  }
}

/** What is put off is counted beside the dynamic lists. */
function* refreshSnoozesSaga() {
  const storeId = yield* select(selectAssignedStoreId);
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  if (!storeId || !includeDynamicRoutine()) return;
  try {
    const page = yield* call(getSnoozeList, { storeId, offset: 0 });
    const isWanted = (yield* select(selectAssignedStoreId)) === storeId;
    if (isWanted) yield* put(fetchSnoozeListSuccess({ ...page, offset: 0 }));
  } catch {
    // What was known stays.
  }
}

/** For lists that come to the front: another device may have worked on the routines meanwhile. */
export function* refreshSeenListsSaga() {
  if (yield* select(selectIsChecklistsFetching)) return;
  if (yield* call(refreshListsSaga)) yield* call(refreshSnoozesSaga);
}

export function* appStateSaga({ payload: appState }: ReturnType<typeof appStateChanged>) {
  if (appState === 'active') yield* call(refreshSeenListsSaga);
}

/** Photos that are in use have been moved out of the camera's own folder. */
export function* fetchChecklistsSuccessSaga() {
  try {
    yield* call(files.remove, CAMERA_FOLDER);
  } catch {
    // It is tried again after the next list.
  }
}
