import { sum } from '@/utils/numbers';

/**
 * The shares of some counts, in per cent. They always add up to 100: all are rounded down, and what is
 * missing then goes to those that have lost most. Of equals it is the first one, which is the best: nobody
 * looks worse than they are.
 */
export function calculatePercentage(values: readonly number[], places = 0): number[] {
  const total = sum(values);
  if (total === 0) return values.map(() => 0);
  const steps = 10 ** places;
  const whole = 100 * steps;
  // In whole numbers, where nothing is lost.
  const shares = values.map((value) => Math.floor((value * whole) / total));
  const lossOf = (index: number) => ((values[index] ?? 0) * whole) % total;
  const losers = values
    .map((_, index) => index)
    .sort((one, other) => lossOf(other) - lossOf(one) || one - other);
  const raised = new Set(losers.slice(0, whole - sum(shares)));
  return shares.map((share, index) => (share + Number(raised.has(index))) / steps);
}

/** How often each status came up: null where that couldn't be read, and left out where it never did. */
export type TStatusCounts = Readonly<Partial<Record<string, number | null>>>;

/** How many there are of those statuses alone that are shown. Undefined where one of them isn't known. */
export function countShown(counts: TStatusCounts = {}, statuses: readonly string[]) {
  const shown = statuses.map((status) => counts[status]);
  return shown.includes(null) ? undefined : sum(shown.map((count) => count ?? 0));
}

export const isRoutineInfo = <Info extends object>(
  info: Info,
): info is Info & { totalRoutine: number } =>
  'totalRoutine' in info && info.totalRoutine !== undefined;

export const isOpportunityInfo = <Info extends object>(
  info: Info,
): info is Info & { totalOpportunity: number } =>
  'totalOpportunity' in info && info.totalOpportunity !== undefined;
