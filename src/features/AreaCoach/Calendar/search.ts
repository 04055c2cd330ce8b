import { date } from '@/i18n/dates';
import { getDayDate } from '@/utils/dates';
import { ECalendarEventType } from './constants';
import type { TEventsSearch, TNewCalendarEvent, TStoreFilter } from './types';

/** For the month of a day, and for so many months before it and after it. */
export const searchAround = (
  day: string,
  months: number,
  { includeStores, excludeStores }: TStoreFilter,
): TEventsSearch => ({
  type: ECalendarEventType.VISIT,
  start: getDayDate(date(day).startOf('month').subtract(months, 'month')),
  end: getDayDate(date(day).startOf('month').add(months, 'month').endOf('month')),
  includeStores,
  excludeStores,
});

/** For a plan, wherever another device may have moved it since. */
export const searchWide = (day: string) =>
  searchAround(day, 1, { includeStores: [], excludeStores: [] });

/** For what is planned in the same restaurant on the day on which this begins. */
export function searchFor({
  title,
  seriesStart,
}: Pick<TNewCalendarEvent, 'title' | 'seriesStart'>): TEventsSearch {
  const day = getDayDate(seriesStart);
  const type = ECalendarEventType.VISIT;
  return { type, start: day, end: day, includeStores: [title], excludeStores: [] };
}
