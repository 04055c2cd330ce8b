import { DEFAULT_BLANK } from '@/utils/constants';
import { formatNumber } from '@/utils/numbers';
import { EBadgeCodeCodes } from './constants';

const {
  ChecklistPunctual,
  CustomerB2BEnhancer,
  CustomerGreatB2B,
  CustomerGreatOSAT,
  CustomerOSATEnhancer,
  LeaderBoardChampion,
  OpportunityChampion,
  SafetyExterminator,
} = EBadgeCodeCodes;

/** Counted one by one: shifts, weeks, times. */
const COUNTED: readonly string[] = [
  ChecklistPunctual,
  SafetyExterminator,
  CustomerGreatOSAT,
  CustomerGreatB2B,
  LeaderBoardChampion,
  OpportunityChampion,
];

/** More than that nobody counts. */
const MOST_MARBLES = 60;

/** "CLPT-2024", "CMGB-AB-12" */
const BADGE_CODE = /^([A-Z]+)(-[A-Z]+)?-[A-Z\d]+$/;

/** What the badge is for. Undefined for a code that doesn't say it. */
export function getKind(badgeCode: string): EBadgeCodeCodes | undefined {
  const [, kind] = BADGE_CODE.exec(badgeCode) ?? [];
  return Object.values(EBadgeCodeCodes).find((known) => known === kind);
}

const isCounted = (kind?: string) => COUNTED.some((one) => one === kind);

/** How progress is drawn: as marbles, as a bar, as a score to stay below, or as the numbers alone. */
export function getProgressLook(kind: EBadgeCodeCodes | undefined, required?: number) {
  if (required === undefined) return 'numbers';
  if (isCounted(kind)) return required <= MOST_MARBLES ? 'marbles' : 'bar';
  if (kind === CustomerOSATEnhancer) return 'bar';
  return kind === CustomerB2BEnhancer ? 'lessThan' : 'numbers';
}

export function writeProgress(value?: number, kind?: EBadgeCodeCodes) {
  if (value === undefined) return DEFAULT_BLANK;
  return isCounted(kind) ? String(Math.floor(value)) : formatNumber(value, 1);
}
