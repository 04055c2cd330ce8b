import { date } from '@/i18n/dates';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import { ECalendarEventType } from './constants';
import type { TEventsSearch, TNewCalendarEvent, TStoreFilter } from './types';

/** For the month of a day, and for so many months before it and after it. */
export const searchAround = (
  day: string,
  months: number,
  { includeStores, excludeStores }: TStoreFilter,
): TEventsSearch => ({
  type: ECalendarEventType.VISIT,
  start: date(day).startOf('month').subtract(months, 'month').format(SERVER_DATE_FORMAT),
  end: date(day).startOf('month').add(months, 'month').endOf('month').format(SERVER_DATE_FORMAT),
  includeStores,
  excludeStores,
});

/** For what is planned in the same restaurant on the day on which this begins. */
export function searchFor({
  title,
  seriesStart,
}: Pick<TNewCalendarEvent, 'title' | 'seriesStart'>): TEventsSearch {
  const day = date(seriesStart).format(SERVER_DATE_FORMAT);
  const type = ECalendarEventType.VISIT;
  return { type, start: day, end: day, includeStores: [title], excludeStores: [] };
}
