/*
 * Checks the rules for a day's shifts on plain values: where their times fall, which of them
 * clash, what a save contains and how two people's changes combine. The day helper builds the form
 * from short texts, and nextDay reduces the placed shifts to the names of those times that lie
 * after midnight.
 */
import { EStoreScheduleType } from './constants';
import {
  dayShiftValidate,
  getNewStoreObject,
  getNextDayValues,
  isDueTimeInShift,
  isEqualShifts,
  rebaseSchedule,
  type TDayForm,
} from './schedule';
import type { TDaySchedule } from './types';

/** "06:00-14:00" for each shift in its order; an empty text is a shift that is off. */
function day(...texts: string[]) {
  // The position of a text decides its shift, so a day without an evening still needs a place for
  // it before the night.
  const types = ['DAY', 'EVENING', 'OVERNIGHT'] as const;
  const enabled = { DAY: false, EVENING: false, OVERNIGHT: false };
  const shift: TDayForm = {};
  for (const [index, type] of types.entries()) {
    if (!texts[index]) continue;
    const [startTime, endTime] = texts[index].split('-');
    enabled[type] = true;
    // A side left out becomes undefined: "09:00-" is a shift whose end hasn't been chosen yet.
    shift[type] = { startTime: startTime || undefined, endTime: endTime || undefined };
  }
  return { shift, enabled };
}

/** The times that lie on the next day, as "EVENING.end". */
const nextDay = ({ shift, enabled }: ReturnType<typeof day>) =>
  Object.entries(getNextDayValues(shift, enabled)).flatMap(([type, value]) => [
    ...(value.startNextDay ? [`${type}.start`] : []),
    ...(value.endNextDay ? [`${type}.end`] : []),
  ]);

const END = { endTime: true };
const START = { startTime: true };

// All shifts must end within 24 hours of the first start. From 10:00, minute 600, the limit is 600
// + 1440 = 2040. A night that ends at 09:00 the next day, minute 1980, fits; one that ends at
// 11:00, minute 2100, is marked. An evening from 15:59 after a day until 16:00 is moved to the
// next day, where both its times pass the limit.
it.each([
  [
    'three shifts round the clock',
    ['06:00-14:00', '14:00-22:00', '22:00-06:00'],
    {},
    ['OVERNIGHT.end'],
  ],
  [
    'an evening past midnight takes the night along',
    ['10:00-23:00', '23:00-02:00', '02:00-09:00'],
    {},
    ['EVENING.end', 'OVERNIGHT.start', 'OVERNIGHT.end'],
  ],
  [
    'a night past the first start',
    ['10:00-23:00', '23:00-02:00', '02:00-11:00'],
    { shift: { OVERNIGHT: END } },
    ['EVENING.end', 'OVERNIGHT.start', 'OVERNIGHT.end'],
  ],
  [
    'an evening that starts before the day has ended',
    ['10:00-16:00', '15:59-20:00'],
    { shift: { EVENING: { ...START, ...END } } },
    ['EVENING.start', 'EVENING.end'],
  ],
  [
    'an evening too long',
    ['08:00-20:00', '20:00-09:00'],
    { shift: { EVENING: END } },
    ['EVENING.end'],
  ],
  ['a full day', ['09:00-09:00'], {}, ['DAY.end']],
  [
    'a night that ends before it starts, after a day past midnight',
    ['10:00-01:00', '', '02:00-01:30'],
    { shift: { OVERNIGHT: END } },
    ['DAY.end', 'OVERNIGHT.start', 'OVERNIGHT.end'],
  ],
  ['a shift with one time chosen', ['09:00-'], { button: true }, []],
  ['all shifts off', [], {}, []],
])('places and checks %s', (_, texts, errors, later) => {
  const form = day(...texts);
  expect(dayShiftValidate(form)).toEqual(errors);
  expect(nextDay(form)).toEqual(later);
});

it('compares only the shifts that are on with the stored day', () => {
  // The evening keeps its times in the form even when it is switched off, so the flags alone
  // decide whether it counts.
  const { shift, enabled } = day('09:00-17:00', '20:00-19:00');
  // A stored due time of null equals one that the form doesn't have.
  const stored = { DAY: { startTime: '09:00', endTime: '17:00', checklistDueTime: null } };

  expect(isEqualShifts(stored, shift, enabled)).toBe(false);
  expect(isEqualShifts(stored, shift, { ...enabled, EVENING: false })).toBe(true);

  const withDueTime = { ...shift, DAY: { ...shift.DAY, checklistDueTime: '11:30' } };
  expect(isEqualShifts(stored, withDueTime, { ...enabled, EVENING: false })).toBe(false);
});

it.each([
  [EStoreScheduleType.THIS_DAY, 'SUNDAY', ['SUNDAY']],
  [EStoreScheduleType.UNKNOWN, 'MONDAY', ['MONDAY']],
  [EStoreScheduleType.WEEKDAYS_OR_WEEKENDS, 'SUNDAY', ['SATURDAY', 'SUNDAY']],
  [
    EStoreScheduleType.WEEKDAYS_OR_WEEKENDS,
    'WEDNESDAY',
    ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY'],
  ],
] as const)('saves scope %s, edited on %s, to %j', (scope, edited, days) => {
  // The evening is filled in but off, so it must be missing from each saved day. An unknown scope
  // falls back to the edited day.
  const { shift, enabled } = day('09:00-17:00', '20:00-19:00');
  const update = getNewStoreObject(edited, scope, shift, { ...enabled, EVENING: false });

  expect(update).toEqual(
    Object.fromEntries(
      days.map((name) => [name, { DAY: { startTime: '09:00', endTime: '17:00' } }]),
    ),
  );
});

// Times are counted from the start and wrap at midnight. For 18:00-02:00 the shift lasts 480
// minutes: 00:30 is 390 minutes in and fits, 03:00 is 540 and doesn't. Equal start and end mean a
// full day, and without a start any due time is taken.
it.each([
  ['10:59', '09:00-17:00', false],
  ['11:00', '09:00-17:00', true],
  ['17:01', '09:00-17:00', false],
  ['00:30', '18:00-02:00', true],
  ['03:00', '18:00-02:00', false],
  ['08:00', '09:00-09:00', true],
  ['04:00', '-17:00', true],
])('takes %s as the due time of a shift from %s: %s', (dueTime, hours, isTaken) => {
  expect(isDueTimeInShift(dueTime, day(hours).shift.DAY)).toBe(isTaken);
});

it('lays one change of a day over another, also where both concern a shift', () => {
  const week = (...texts: string[]) => ({ MONDAY: day(...texts).shift as TDaySchedule });
  // One person moves the end of the day from 12:00 to 14:00, the other the end of the evening from
  // 20:00 to 22:00. The evening is touched by both and takes its start from one and its end from
  // the other: 14:00-22:00.
  const known = week('04:00-12:00', '12:00-20:00', '20:00-04:00');
  const now = week('04:00-14:00', '14:00-20:00', '20:00-04:00');
  const edited = week('04:00-12:00', '12:00-22:00', '22:00-04:00');
  expect(rebaseSchedule(now, known, edited)).toEqual(
    week('04:00-14:00', '14:00-22:00', '22:00-04:00'),
  );
});
