import { DEFAULT_BLANK } from '@/utils/constants';

/** What an audit's rating is called where there is no room for the back end's words. */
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

export const getRatingLabel = (rating = '') => EMetricValues[rating] ?? DEFAULT_BLANK;
