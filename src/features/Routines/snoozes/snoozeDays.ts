import { date, dateNow, type TDate } from '@/i18n/dates';

/** The weekdays as shifts name them, with their ISO numbers. */
export const ENameOfTheDayWeek: Readonly<Partial<Record<string, number>>> = {
  MONDAY: 1,
  TUESDAY: 2,
  WEDNESDAY: 3,
  THURSDAY: 4,
  FRIDAY: 5,
  SATURDAY: 6,
  SUNDAY: 7,
};

/** The day that a running shift belongs to, from which snoozes are counted. */
export function getShiftDay(dayOfWeek?: string): TDate {
  const today = dateNow().startOf('day');
  const weekday = dayOfWeek && ENameOfTheDayWeek[dayOfWeek];
  if (!weekday) return today;
  // After midnight a Sunday's shift goes on into the next week.
  const isYesterday = weekday === 7 && today.isoWeekday() === 1;
  return isYesterday ? today.subtract(1, 'day') : today.isoWeekday(weekday);
}

/** How long a snooze still lasts, in whole days from the day of the shift. */
export const getDaysLeft = (shiftDay: TDate, expiredAt: string) =>
  date(expiredAt).diff(shiftDay, 'day');

type TSnoozeDay = { day: TDate; isEnabled: boolean };

/** The week of the shift, and the next one if the snooze may last that long. */
export function getSnoozeWeeks(shiftDay: TDate, maxSnoozedDate: string): TSnoozeDay[][] {
  const latest = date(maxSnoozedDate);
  const monday = shiftDay.startOf('isoWeek');
  const isWithinWeek = latest.isAfter(monday) && latest.isBefore(monday.add(6, 'day'));
  const weeks = isWithinWeek ? [0] : [0, 1];
  return weeks.map((week) =>
    Array.from({ length: 7 }, (_, index) => {
      const day = monday.add(7 * week + index, 'day');
      return { day, isEnabled: day.isAfter(shiftDay) && day.isBefore(latest) };
    }),
  );
}
