import { date, dateInItsOffset } from '@/i18n/dates';

/** The device notes in UTC when a routine was submitted; the restaurant's clock is in its due date. */
export const toRestaurantTime = (timestamp: string, dueDate?: string | null) =>
  date(timestamp)
    .utcOffset((dueDate ? dateInItsOffset(dueDate) : date(timestamp)).utcOffset())
    .format();
