import { colors } from '@/theme/colors';
import { DEFAULT_BLANK } from '@/utils/constants';

/** How an audit has rated something, in the back end's words. */

/** What a rating is called where there is little room. */
export const EMetricValues: Readonly<Partial<Record<string, string>>> = {
  '1x standard': '1st AS',
  '2x standard': '2nd AS',
  '3x standard': '3rd AS',
  Underperforming: 'UN',
  Marginal: 'MA',
  '1x A': '1st AS',
  '2x A': '2nd AS',
  '3x A': '3rd AS',
  'At Standard': 'AS',
  A: 'A',
  B: 'B',
  C: 'C',
  D: 'D',
};

/** A word without a short form stands as it is. */
export const getRatingLabel = (rating = '') => EMetricValues[rating] ?? (rating || DEFAULT_BLANK);

/** A colour for lines, and one that can be read as a text. */
const GOOD = { color: colors.green500, textColor: colors.green600 };
const NEARLY_GOOD = { color: colors.green300, textColor: colors.green600 };
const FAIR = { color: colors.secondary200, textColor: colors.secondary800 };
const POOR = { color: colors.primary500, textColor: colors.primary600 };
const UNKNOWN = { color: colors.gray400, textColor: colors.gray600 };

const LOOKS: Partial<Record<string, { color: string; textColor: string }>> = {
  '1x standard': GOOD,
  '2x standard': GOOD,
  '3x standard': GOOD,
  'At Standard': GOOD,
  '1x A': GOOD,
  '2x A': GOOD,
  '3x A': GOOD,
  A: GOOD,
  B: NEARLY_GOOD,
  C: FAIR,
  Marginal: FAIR,
  D: POOR,
  Underperforming: POOR,
  Fail: POOR,
};

export const getRatingLook = (rating = '') => LOOKS[rating] ?? UNKNOWN;

export function isLowRating(rating?: string) {
  const look = getRatingLook(rating);
  return look === FAIR || look === POOR;
}
