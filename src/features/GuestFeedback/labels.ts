/*
 * Turns ratings and custom date ranges into text for the screen.
 */
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { CUSTOM_RANGE_DATE_FORMAT } from './constants';

/**
 * The position is the rating, so the order must stay: 0 is the first entry and 5 the last.
 */
const RATINGS = [
  'extremelyDissatisfied',
  'highlyDissatisfied',
  'dissatisfied',
  'neutral',
  'satisfied',
  'highlySatisfied',
];

/** What a guest's rating says; nothing for one that isn't from 0 to 5. */
export function getSatisficationTextFromRatingNumber(rating?: number) {
  // An unknown rating becomes index -1, which finds nothing. The ?? lets 0 through as a real
  // rating.
  const key = RATINGS[rating ?? -1];
  return key && translate(`mobile.storeFeedback.rating.${key}`);
}

/** "2024/05/01 - 2024/05/07" */
export function getCustomDateRangeText(startDate?: string, endDate?: string) {
  // A half-chosen range gives an empty text.
  if (!startDate || !endDate) return '';
  return [startDate, endDate].map((day) => date(day).format(CUSTOM_RANGE_DATE_FORMAT)).join(' - ');
}
