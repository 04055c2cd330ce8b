import * as v from 'valibot';
import { date } from '@/i18n/dates';
import { isSame } from '@/utils/records';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import { ECalendarEventType } from './constants';
import {
  recurrencePattern,
  type TCalendarEvent,
  type TEventsSearch,
  type TNewCalendarEvent,
  type TStoreFilter,
} from './types';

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
export function searchFor({ title, seriesStart }: TNewCalendarEvent): TEventsSearch {
  const day = date(seriesStart).format(SERVER_DATE_FORMAT);
  const type = ECalendarEventType.VISIT;
  return { type, start: day, end: day, includeStores: [title], excludeStores: [] };
}

/** What a coach enters of a plan, to be compared. */
const toEntered = ({
  location: { corvelNumber },
  metadata: { visitTypeId, type, testVisit, mod, modMissedReason },
  seriesStart,
  recurrencePattern: rule,
}: Pick<
  TNewCalendarEvent | TCalendarEvent,
  'location' | 'metadata' | 'seriesStart' | 'recurrencePattern'
>) => [
  corvelNumber,
  visitTypeId,
  type || undefined,
  testVisit ?? false,
  mod?.id,
  modMissedReason ?? undefined,
  Date.parse(seriesStart),
  rule && v.parse(recurrencePattern, rule),
];

/** Whether this is what was sent, and still only planned. */
export const isPlanOf = (planned: TCalendarEvent, sent: TNewCalendarEvent) =>
  !planned.metadata.id && isSame(toEntered(planned), toEntered(sent));
