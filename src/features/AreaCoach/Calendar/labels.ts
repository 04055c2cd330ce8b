/*
 * Words the calendar's labels: the name of a day relative to today, and the number of restaurants
 * in the filter.
 */
import { capitalize } from '@/components/cadence/vocabulary';
import { date, dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { WEEK_DAY_NAME_FORMAT } from '@/utils/time';
import type { TStoreFilter } from './types';

const NEAR_DAYS = [
  { distance: 0, key: 'common.calendar.today' },
  { distance: 1, key: 'common.calendar.tomorrow' },
  { distance: -1, key: 'common.calendar.yesterday' },
] as const;

/** "Today", "Tomorrow", "Yesterday", or the name of the weekday. */
export function getDayOrNameOfTheDay(day: string) {
  // Whole days are compared, so the hour doesn't matter.
  const near = NEAR_DAYS.find(({ distance }) =>
    dateNow().add(distance, 'day').isSame(date(day), 'day'),
  );
  return near ? capitalize(translate(near.key)) : date(day).format(WEEK_DAY_NAME_FORMAT);
}

/** Which restaurants the calendar is narrowed down to; `total` is how many there are. */
export function getFilterLabel({ includeStores, excludeStores }: TStoreFilter, total: number) {
  const [only] = includeStores;
  // A single restaurant is shown as itself, not as a count.
  if (only && includeStores.length === 1) return only;
  // Included restaurants take precedence. Three included give 3; none included and 2 of 10
  // excluded give 8; neither gives 0, which reads as all.
  const value = includeStores.length || (excludeStores.length && total - excludeStores.length);
  return value > 0
    ? translate('mobile.calendar.filter.numberRestaurants', { value })
    : translate('mobile.calendar.filter.allRestaurant');
}
