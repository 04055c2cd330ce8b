/*
 * Puts together the text for a submission: the time in the restaurant's history, then the distance
 * from the due time in brackets. Without a submission it gives the blank text, and without a
 * usable due date the time alone.
 */
import { translate } from '@/i18n/translate';
import { DEFAULT_BLANK } from '@/utils/constants';
import { parseZoneDate } from '@/utils/dates';
import { HOUR_IN_MS, MIN_IN_MS, TIME_FORMAT } from '@/utils/time';

/** When a routine was submitted, and how far from its due time: "14:05 (1hr 5m late)". */
export function getFormattedSubmitted(
  submitTimestamp?: string | null,
  dueDate?: string | null,
  timeFormat = TIME_FORMAT,
) {
  if (!submitTimestamp) return DEFAULT_BLANK;
  const time = parseZoneDate(submitTimestamp, timeFormat);
  const lateBy = Date.parse(submitTimestamp) - Date.parse(dueDate ?? '');
  if (Number.isNaN(lateBy)) return time;
  // The sign is dropped before rounding down: half an hour early would otherwise become -1 hour.
  const hours = Math.floor(Math.abs(lateBy) / HOUR_IN_MS);
  const minutes = Math.floor((Math.abs(lateBy) % HOUR_IN_MS) / MIN_IN_MS);
  const label = (name: string) => translate(`mobile.checklists.historyTab.cardLabels.${name}`);
  const difference = [
    hours > 0 && `${hours}${label('shortHour')}`,
    `${minutes}${label('shortMinute')}`,
    translate(`mobile.checklists.historyItem.submitStatus.${lateBy > 0 ? 'late' : 'early'}`),
  ];
  return `${time} (${difference.filter(Boolean).join(' ')})`;
}
