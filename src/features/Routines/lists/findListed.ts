import { type SagaGenerator, select } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { getHistoryChecklists } from '@/features/RoutineHistory/api';
import { LOAD_HISTORY_CHECKLISTS_SIZE } from '@/features/RoutineHistory/constants';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { inNameOf } from '@/network/inNameOf';
import { getQuietTime } from '@/network/retryAfter';
import { inTurn } from '@/network/turns';
import { ETypeChecklist } from '../questions/constants';
import type { TChecklist } from '../questions/types';
import { selectPendingChecklist } from '../queue/selectors';
import type { TPendingAddress } from '../queue/types';
import { createRoutinesRequest } from './actions';
import { getChecklists, getChecklistsV2 } from './api';

const LISTS = { key: 'routines/lists' };
/** How often the lists have failed, too. */
let outages = 0;

/** Of a routine that is closed, only the past ones say by whom. */
async function askLists(
  checklistId: number,
  storeId: number,
  getOpen: () => ReturnType<typeof getChecklists>,
): Promise<THistoryChecklist | undefined> {
  const isMeant = ({ id }: TChecklist) => id === checklistId;
  const listed = (await getOpen()).checklists.find(isMeant);
  if (listed && !listed.submitTimestamp) return listed;
  const paging = { offset: 0, pageSize: LOAD_HISTORY_CHECKLISTS_SIZE };
  const { items } = await getHistoryChecklists({ storeId, ...paging });
  const closed = items.find((one) => isMeant(one) && one.submitTimestamp);
  return closed && { ...closed, ...listed };
}

/**
 * A routine as its shift's list has it, for when it can't be asked for by itself: what waits of it would never go out.
 * Null when nobody can say. During an outage the lists fail, too, and one request tells that for all that waits.
 */
export function* findListedSaga(address: TPendingAddress): SagaGenerator<THistoryChecklist | null> {
  const { userId, storeId, checklistId } = address;
  const record = yield* select(selectPendingChecklist, address);
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  // What isn't noted with it is known only of the restaurant that the user is in.
  const isHere = (yield* select(selectAssignedStoreId)) === storeId;
  const runningId = isHere ? yield* select(selectAssignedShiftId) : undefined;
  const shiftId = record?.shiftId ?? runningId;
  const isDynamic = record?.isDynamic ?? (isHere ? includeDynamicRoutine() : undefined);
  if (!shiftId || isDynamic === undefined) return null;
  const type = record?.dueDate ? ETypeChecklist.MANDATORY_ROUTINE : ETypeChecklist.SUCCESS_ROUTINE;
  const { stateKey, ...query } = createRoutinesRequest(storeId, shiftId, type);
  const getOpen = () => (isDynamic ? getChecklistsV2(query) : getChecklists(storeId, shiftId));

  const known = outages;
  const found: (THistoryChecklist | undefined)[] = [];
  yield* inTurn(LISTS, function* () {
    if (outages !== known || getQuietTime() > 0) return;
    try {
      found.push(yield* inNameOf(userId, () => askLists(checklistId, storeId, getOpen)));
    } catch {
      outages += 1;
    }
  });
  return found[0] ?? null;
}
