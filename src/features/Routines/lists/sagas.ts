import { buffers } from 'redux-saga';
import { actionChannel, call, delay, flush, put, race, select, take } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { handleError } from '@/network/handleError';
import { files } from '@/platform/files';
import { setChecklistItemPropertyAdapterSuccess } from '../answers/actions';
import { ETypeChecklist } from '../questions/constants';
import { getStateKey } from '../questions/keys';
import type { TChecklist } from '../questions/types';
import { settlePendingChecklist } from '../queue/actions';
import { isSubmitted } from '../queue/filing';
import { withLocalChanges } from '../queue/overlay';
import { selectUserPendingData } from '../queue/selectors';
import {
  createRoutinesRequest,
  type fetchChecklists,
  fetchChecklistsFail,
  fetchChecklistsSuccess,
  type fetchChecklistsV2,
  fetchChecklistsV2Fail,
  fetchChecklistsV2Success,
} from './actions';
import { getChecklists, getChecklistsV2 } from './api';
import { findItems } from './findItems';
import { selectChecklistsState } from './selectors';
import type { TFetchChecklistsV2 } from './types';

/** How long nothing may have been sent before a list is asked for again. */
const QUIET_TIME = 1000;

const CAMERA_FOLDER = `${files.cachesDirectory}/Camera`;

/**
 * Fetches a list, and lays over it what the back end doesn't have yet. A list that was on its way
 * while a change was taken may be from before it, and is fetched anew. Gives nothing when the user
 * has left the shift meanwhile.
 */
function* loadSaga(
  { storeId, shiftId }: { storeId: number; shiftId: number },
  get: () => Promise<{ checklists: TChecklist[] }>,
) {
  const taken = yield* actionChannel(settlePendingChecklist, buffers.sliding(1));
  try {
    let checklists: TChecklist[] | undefined;
    while (!checklists) {
      const answer = yield* call(get);
      if ((yield* flush(taken)).length === 0) checklists = answer.checklists;
      else {
        let isQuiet = false;
        while (!isQuiet) {
          isQuiet = Boolean(
            (yield* race({ isQuiet: delay(QUIET_TIME), change: take(taken) })).isQuiet,
          );
        }
      }
    }
    if ((yield* select(selectAssignedShiftId)) !== shiftId) return undefined;
    const records = (yield* select(selectUserPendingData))[storeId] ?? {};
    const state = yield* select(selectChecklistsState);
    return { checklists: withLocalChanges(checklists, storeId, records, state), records };
  } finally {
    taken.close();
  }
}

function* loadChecklistsSaga(storeId: number, shiftId: number) {
  const loaded = yield* loadSaga({ storeId, shiftId }, () => getChecklists(storeId, shiftId));
  if (!loaded) return;
  const { checklists, records } = loaded;
  const open = checklists.filter(({ id }) => !isSubmitted(records[id]));
  yield* put(fetchChecklistsSuccess(open, { storeId, shiftId }));
}

function* loadChecklistsV2Saga(request: TFetchChecklistsV2) {
  const { stateKey, ...query } = request;
  const { storeId } = query;
  const loaded = yield* loadSaga(query, () => getChecklistsV2(query));
  if (!loaded) return;
  const { checklists, records } = loaded;
  yield* put(fetchChecklistsV2Success(checklists, request));
  // Which follow-ups are asked hangs on answers that the back end doesn't know yet.
  const answered = findItems(
    yield* select(selectChecklistsState),
    ({ id, dependents }, checklistId) =>
      dependents?.length && records[checklistId]?.items.some((item) => item.id === id),
  );
  for (const { address } of answered) {
    if (address.stateKey !== stateKey) continue;
    yield* put(setChecklistItemPropertyAdapterSuccess(storeId, { ...address, isPhoto: false }));
  }
}

export function* fetchChecklistsSaga({ meta }: ReturnType<typeof fetchChecklists>) {
  try {
    yield* call(loadChecklistsSaga, meta.storeId, meta.shiftId);
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchChecklistsFail(error, meta));
  }
}

export function* fetchChecklistsV2Saga({ payload }: ReturnType<typeof fetchChecklistsV2>) {
  try {
    yield* call(loadChecklistsV2Saga, payload);
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchChecklistsV2Fail(error, payload));
  }
}

/** Brings the lists that are held up to date, without a word if that fails. Tells whether it worked. */
export function* refreshListsSaga() {
  const storeId = yield* select(selectAssignedStoreId);
  const shiftId = yield* select(selectAssignedShiftId);
  if (!storeId || !shiftId) return false;
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  try {
    if (!includeDynamicRoutine()) {
      yield* call(loadChecklistsSaga, storeId, shiftId);
      return true;
    }
    const checklists = yield* select(selectChecklistsState);
    for (const type of Object.values(ETypeChecklist)) {
      if (!checklists[getStateKey(type)][storeId]) continue;
      yield* call(loadChecklistsV2Saga, createRoutinesRequest(storeId, shiftId, type));
    }
    return true;
  } catch {
    return false;
  }
}

/** Photos that are in use have been moved out of the camera's own folder. */
export function* fetchChecklistsSuccessSaga() {
  try {
    yield* call(files.remove, CAMERA_FOLDER);
  } catch {
    // It is tried again after the next list.
  }
}
