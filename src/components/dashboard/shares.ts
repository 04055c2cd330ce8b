import { round } from '@/utils/numbers';

const WHOLE = 100;

/** The shares of some counts, in per cent. They always add up to 100: the last one takes the rest. */
export function calculatePercentage(values: readonly number[], places = 0): number[] {
  const total = values.reduce((sum, value) => sum + value, 0);
  if (total === 0) return values.map(() => 0);
  let given = 0;
  return values.map((value, index) => {
    if (index === values.length - 1) return round(WHOLE - given, places);
    const exact = (value * WHOLE) / total;
    const share = places ? round(exact, places) : Math.floor(exact);
    given += share;
    return share;
  });
}

/** The same for counts of which some may be zero: those have no share, also not of the rest. */
export function getSharesOfCounts(counts: readonly number[], places = 0): number[] {
  const shares = calculatePercentage(
    counts.filter((count) => count > 0),
    places,
  );
  return counts.map((count) => (count > 0 ? (shares.shift() ?? 0) : 0));
}

export const isRoutineInfo = <Info extends object>(
  info: Info,
): info is Info & { totalRoutine: number } =>
  'totalRoutine' in info && info.totalRoutine !== undefined;

export const isOpportunityInfo = <Info extends object>(
  info: Info,
): info is Info & { totalOpportunity: number } =>
  'totalOpportunity' in info && info.totalOpportunity !== undefined;
