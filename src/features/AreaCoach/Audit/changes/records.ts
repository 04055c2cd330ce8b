import { isSame } from '@/utils/records';
import { updateOrRemoveProperty } from '../pending';
import type { TAuditState, TAuditVisit, TPendingVisit, TVisitProgress } from '../types';

/**
 * What all changes of the audit are made with. They are plain functions and replace only what changes:
 * a visit holds thousands of answers, and one of them must be drawn and stored at once.
 */

/** The same list where no item changes. */
export function mapChanged<Item>(items: Item[], change: (item: Item) => Item): Item[] {
  const changed = items.map(change);
  return changed.every((item, index) => item === items[index]) ? items : changed;
}

/** The map without some of its entries. */
export const without = <Value>(
  map: Record<string, Value> = {},
  keys: readonly string[],
): Record<string, Value> =>
  keys.reduce((left, key) => updateOrRemoveProperty(left, key, undefined), map);

/** A visit that the device doesn't have is left alone. */
export function changeVisit(
  state: TAuditState,
  visitId: number,
  change: (visit: TAuditVisit) => TAuditVisit,
): TAuditState {
  const visit = state.visits[visitId];
  const changed = visit && change(visit);
  if (!changed || changed === visit) return state;
  return { ...state, visits: { ...state.visits, [visitId]: changed } };
}

/** What is known of a visit as a whole, beside the counts of its categories. */
export type TProgressMarks = Omit<TVisitProgress, number>;

export function changeProgress(visit: TAuditVisit, changes: TProgressMarks): TAuditVisit {
  const progress = { ...visit.progress, ...changes };
  return isSame(progress, visit.progress) ? visit : { ...visit, progress };
}

/** Work that waits keeps its first author; the next one's begins when it has gone out. */
export function changePending(
  state: TAuditState,
  visitId: number,
  change: (pending: TPendingVisit) => TPendingVisit,
  userId?: number | string,
): TAuditState {
  const key = `${visitId}`;
  const before = state.pendingVisits[key] ?? {};
  const pending = change(before);
  if (pending === before) return state;
  const { pendingActions, ...work } = pending;
  const isWaiting = Object.keys(work).length > 0;
  // What failed, and has gone out with a later request, is over.
  const isOver = !isWaiting && !pendingActions?.IN_PROGRESS;
  const owner = state.pendingOwners[key] ?? (userId === undefined ? undefined : `${userId}`);
  return {
    ...state,
    pendingVisits: updateOrRemoveProperty(state.pendingVisits, key, isOver ? undefined : pending),
    pendingOwners: updateOrRemoveProperty(state.pendingOwners, key, isWaiting ? owner : undefined),
  };
}
