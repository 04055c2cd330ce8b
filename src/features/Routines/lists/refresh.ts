import { buffers } from 'redux-saga';
import {
  actionChannel,
  call,
  delay,
  flush,
  put,
  race,
  type SagaGenerator,
  select,
  take,
} from 'typed-redux-saga';
import { selectUserId } from '@/auth/profile/selectors';
import { getChecklistDetails } from '@/features/RoutineHistory/api';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import {
  isAtFault,
  isGivenUp,
  isNotFound,
  isServerFault,
  isUndone,
  isUnreadable,
} from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { SEC_IN_MS } from '@/utils/time';
import { getAllItemsFromSection } from '../questions/rules';
import type { TChecklist } from '../questions/types';
import { settlePendingChecklist } from '../queue/actions';
import { withLocalChanges } from '../queue/overlay';
import { selectPending, selectUserPendingData } from '../queue/selectors';
import type { TPendingAddress } from '../queue/types';
import { endNeedlessSnoozesSaga } from '../snoozes/answered';
import { receiveItems } from './actions';
import { findListedSaga } from './findListed';
import { selectChecklistsState } from './selectors';
import type { TRoutinePlace } from './types';

/** How long nothing may have been sent before the back end is asked again. */
const QUIET_TIME = 1000;

/**
 * Asks for something, and again when a change was taken while the answer was on its way: it may be from
 * before that.
 */
export function* askUntilCurrent<Answer>(ask: () => Generator<unknown, Answer>) {
  const taken = yield* actionChannel(settlePendingChecklist, buffers.sliding(1));
  try {
    while (true) {
      const answer = yield* ask();
      if ((yield* flush(taken)).length === 0) return answer;
      let isQuiet = false;
      while (!isQuiet) {
        const { change } = yield* race({ isQuiet: delay(QUIET_TIME), change: take(taken) });
        isQuiet = !change;
      }
    }
  } finally {
    taken.close();
  }
}

/** What the back end says, under what this user has entered since. */
export function* withLocalChangesSaga(routines: readonly TChecklist[], storeId: number) {
  const records = (yield* select(selectUserPendingData))[storeId];
  const state = yield* select(selectChecklistsState);
  return withLocalChanges(routines, storeId, records, state);
}

/**
 * Ends what puts answered questions off, also those that were answered just here. Gives the routines as they are
 * then. Work that goes out names its author: when the shift has ended, the profile is gone already.
 */
export function* reviewSnoozesSaga(
  routines: TChecklist[],
  storeId: number,
  authorId?: TPendingAddress['userId'],
) {
  const userId = authorId ?? (yield* select(selectUserId)) ?? '';
  const records = (yield* select(selectPending))[userId]?.[storeId];
  const state = yield* select(selectChecklistsState);
  const entered = withLocalChanges(routines, storeId, records, state);
  return yield* call(endNeedlessSnoozesSaga, routines, entered, userId);
}

/**
 * The routine as the back end has it by now; undefined when it has it no longer, and null when it won't say: a
 * refused look says nothing of what was looked for. What is to be done about somebody's waiting work is asked in
 * their name: the next user has nothing to do with it.
 */
export function* findHeldSaga(
  place: TPendingAddress,
): SagaGenerator<THistoryChecklist | null | undefined> {
  try {
    return yield* inNameOf(place.userId, () => getChecklistDetails(place.checklistId));
  } catch (error) {
    if (isNotFound(error)) return undefined;
    const isWorthAsking = isServerFault(error) || isAtFault(error) || isUnreadable(error);
    const listed = isWorthAsking ? yield* call(findListedSaga, place) : null;
    if (listed === null && !isAtFault(error)) throw error;
    return listed;
  }
}

/** A back end that has given up on its answer may still be at work, for about this long. */
export const LATE = 10 * SEC_IN_MS;

/**
 * The question, after a change of it that has failed and may have arrived all the same. Nothing where it
 * hasn't, or nobody can say.
 */
export function* lookAfterSaga(place: TPendingAddress, itemId: number, error: unknown) {
  if (isUndone(error)) return undefined;
  if (isGivenUp(error)) yield* delay(LATE);
  try {
    const held = yield* call(findHeldSaga, place);
    return held ? itemsOf(held).find(({ id }) => id === itemId) : undefined;
  } catch {
    return undefined;
  }
}

export const itemsOf = ({ sections = [] }: TChecklist) =>
  sections.flatMap((section) => getAllItemsFromSection(section));

/**
 * Gives a routine's questions as the back end has them by now, and shows those that are meant. For a
 * change of them, in whose turn nothing else changes them.
 */
export function* refreshItemsSaga(place: TPendingAddress, isMeant: (itemId: number) => boolean) {
  const routine = yield* call(findHeldSaga, place);
  if (!routine) return [];
  const [shown = routine] = yield* withLocalChangesSaga([routine], place.storeId);
  yield* put(
    receiveItems(
      itemsOf(shown).filter(({ id }) => isMeant(id)),
      place,
    ),
  );
  return itemsOf(routine);
}

/** Shows a routine as it is by now. Without a word if that fails: it shows what was known. */
export function* refreshRoutineSaga(place: TRoutinePlace) {
  const { storeId, checklistId } = place;
  const routines = yield* askUntilCurrent(function* askSaga() {
    return yield* reviewSnoozesSaga([yield* call(getChecklistDetails, checklistId)], storeId);
  });
  const shown = yield* withLocalChangesSaga(routines, storeId);
  yield* put(receiveItems(shown.flatMap(itemsOf), place));
}
