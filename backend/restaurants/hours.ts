/*
 * Turns weekly opening hours into dated shifts and finds the one that runs at a given moment.
 * `hoursAround` and `hoursBefore` build such hours around a moment, `shiftsOfDate` lays one date's
 * hours out in the restaurant's zone, and `shiftAt` searches the result. `overlapOf` checks a
 * day's hours in plain minutes, without date or zone. Shift types are walked in the order of their
 * schema, on which both the rollover past midnight and the shift ids depend.
 */
import {
  fromLocal,
  HOUR,
  nextDate,
  toLocalDate,
  toLocalHour,
  toLocalText,
  weekdayOf,
} from '../time.ts';
import type { Schedule, Shift, ShiftType } from './schemas.ts';
import { shiftTypeSchema, weekdaySchema } from './schemas.ts';

const weekdays = weekdaySchema.options;
const shiftTypes = shiftTypeSchema.options;
/**
 * Adding 24 first keeps the remainder from going negative: -1 gives 23:00, and 37 gives 13:00.
 */
const toTimeOfDay = (hour: number) => `${String((hour + 24) % 24).padStart(2, '0')}:00`;

const typeOfStart = (hour: number): ShiftType =>
  hour >= 4 && hour < 12 ? 'DAY' : hour >= 12 && hour < 20 ? 'EVENING' : 'OVERNIGHT';

/**
 * Round-the-clock hours whose running shift began two to three hours before the moment, so that
 * nobody finds a world in which a shift is just about to end.
 */
export function hoursAround(moment: number, zone: string, onlyDay: boolean): Schedule {
  const start = toLocalHour(moment, zone) - 2;
  // Starts eight hours apart fall into three different bands of `typeOfStart`, so no shift
  // overwrites another. At 9 o'clock they are DAY from 07:00, EVENING from 15:00 and OVERNIGHT
  // from 23:00.
  const day = onlyDay
    ? { DAY: { startTime: toTimeOfDay(start), endTime: toTimeOfDay(start + 14) } }
    : Object.fromEntries(
        [start, start + 8, start + 16].map((hour) => [
          typeOfStart((hour + 24) % 24),
          { startTime: toTimeOfDay(hour), endTime: toTimeOfDay(hour + 8) },
        ]),
      );
  return Object.fromEntries(weekdays.map((weekday) => [weekday, day]));
}

/** Hours that leave the moment out: one shift, which ended an hour before. */
export function hoursBefore(moment: number, zone: string): Schedule {
  const end = toLocalHour(moment, zone) - 1;
  const day = { DAY: { startTime: toTimeOfDay(end - 7), endTime: toTimeOfDay(end) } };
  return Object.fromEntries(weekdays.map((weekday) => [weekday, day]));
}

type Hours = { storeId: number; zone: string; schedule: Schedule };

/** A day's shifts follow each other, so one that seems to start earlier starts the next day. */
export function shiftsOfDate({ storeId, zone, schedule }: Hours, date: string): Shift[] {
  const dayOfWeek = weekdays[weekdayOf(date)] ?? 'SUNDAY';
  const shifts: Shift[] = [];
  let previousStart = 0;
  for (const [index, shiftType] of shiftTypes.entries()) {
    const hours = schedule[dayOfWeek]?.[shiftType];
    if (!hours) continue;
    let startDate = date;
    // With EVENING at 15:00 and OVERNIGHT at 01:00, the latter would come first on this date, so
    // it moves to the next.
    if (fromLocal(startDate, hours.startTime, zone) < previousStart)
      startDate = nextDate(startDate);
    const start = fromLocal(startDate, hours.startTime, zone);
    const sameDayEnd = fromLocal(startDate, hours.endTime, zone);
    // An end that isn't after the start lies on the next date; equal times therefore make a shift
    // that lasts until the same time tomorrow.
    const end =
      sameDayEnd > start ? sameDayEnd : fromLocal(nextDate(startDate), hours.endTime, zone);
    previousStart = start;
    // Store 1102 on 2026-03-04 gets 11022603041 for DAY. The last digit is the type's place in the
    // schema, so it stays the same when other types are absent.
    shifts.push({
      id: Number(`${storeId}${date.slice(2).replaceAll('-', '')}${index + 1}`),
      storeId,
      shiftType,
      startTimestamp: toLocalText(start, zone),
      endTimestamp: toLocalText(end, zone),
      dayOfWeek,
    });
  }
  return shifts;
}

/**
 * The end is exclusive, so at a handover only the later of two adjoining shifts runs.
 */
export const isRunning = (shift: Shift, moment: number) =>
  Date.parse(shift.startTimestamp) <= moment && moment < Date.parse(shift.endTimestamp);

export function shiftAt(hours: Hours, moment: number): Shift | undefined {
  const today = toLocalDate(moment, hours.zone);
  // Yesterday counts too, because its last shift may run past midnight.
  const yesterday = toLocalDate(moment - 24 * HOUR, hours.zone);
  return [yesterday, today]
    .flatMap((date) => shiftsOfDate(hours, date))
    .find((shift) => isRunning(shift, moment));
}

const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));
const DAY_IN_MINUTES = 24 * 60;

/** Says which of a day's shifts runs into another one, if any does. */
export function overlapOf(day: Schedule[keyof Schedule] = {}): string | undefined {
  let dayStart: number | undefined;
  let previous = { start: 0, end: 0 };
  for (const shiftType of shiftTypes) {
    const hours = day[shiftType];
    if (!hours) continue;
    let start = minutesOf(hours.startTime);
    if (start < previous.start) start += DAY_IN_MINUTES;
    let end = minutesOf(hours.endTime);
    // A start already moved to the next day can need two rounds: 01:00 is 1500, and an end at
    // 00:30 goes from 30 to 1470 to 2910.
    while (end <= start) end += DAY_IN_MINUTES;
    dayStart ??= start;
    if (start < previous.end) return `${shiftType} starts before the shift before it ends.`;
    // The limit is 24 hours after the day's first start. With DAY from 07:00 (420), OVERNIGHT may
    // end at 07:00 (1860) but not at 08:00 (1920).
    if (end > dayStart + DAY_IN_MINUTES) return `${shiftType} ends when the next day has begun.`;
    previous = { start, end };
  }
  return undefined;
}
