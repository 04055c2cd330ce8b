/*
 * Adds up, over a list of restaurants, how many routines or opportunities ended in each status, so
 * that a widget can show one total for all of them.
 */
import type { TOpportunityCounts, TRoutineCounts } from './types';

type TTotals = Readonly<Record<string, number>>;

/** Undefined where the counts of no restaurant are known. */
function sumStatuses<Line extends { status: string }>(
  stores: readonly { statuses?: readonly Line[] }[],
  none: TTotals,
  countOf: (line: Line) => number,
): TTotals | undefined {
  // An empty list is not unknown: it gives the zeros of none. Restaurants without statuses add
  // nothing once another has some.
  if (stores.length > 0 && !stores.some(({ statuses }) => statuses)) return undefined;
  // The loop writes here, so none stays as it was passed.
  const totals = { ...none };
  for (const line of stores.flatMap(({ statuses = [] }) => statuses)) {
    totals[line.status] = (totals[line.status] ?? 0) + countOf(line);
  }
  return totals;
}

/** How often each status came up in all restaurants. */
export const countAllRoutineStatuses = (stores: TRoutineCounts) =>
  sumStatuses(
    stores,
    { COMPLETED: 0, OVERDUE: 0, NOT_SUBMITTED: 0 },
    ({ totalRoutine }) => totalRoutine,
  );
export const countAllOpportunitiesStatuses = (stores: TOpportunityCounts) =>
  sumStatuses(
    stores,
    { COMPLETED: 0, PARTIAL: 0, MISSED: 0 },
    ({ totalOpportunity }) => totalOpportunity,
  );
