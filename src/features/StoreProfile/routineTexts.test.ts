/*
 * Pins the exact wording of a routine's frequency for weekly, monthly and annual schedules.
 */
import { getRoutineText } from './routineTexts';
import type { TConfigRoutine } from './types';

// Weekly days keep the order given, so [3, 1] reads "Wed, Mon"; days of the month and months come
// out sorted.
it.each<[string, TConfigRoutine['frequency'], TConfigRoutine['schedule']]>([
  ['Weekly (Wed, Mon)', 'WEEKLY', { daysOfWeek: [3, 1] }],
  ['Monthly (1st, 3rd, 22nd)', 'MONTHLY', { daysOfMonth: [22, 3, 1], ordinalOfWeek: '' }],
  ['Monthly last (Monday, Friday)', 'MONTHLY', { daysOfWeek: [5, 1], ordinalOfWeek: 'last' }],
  ['Annually (1st Jun, Dec)', 'ANNUAL', { daysOfMonth: [1], months: [12, 6] }],
  [
    'Annually first Monday May ',
    'ANNUAL',
    { daysOfWeek: [1], months: [5], ordinalOfWeek: 'first' },
  ],
  ['Weekly ()', 'WEEKLY', undefined],
])('says "%s"', (text, frequency, schedule) => {
  expect(getRoutineText({ name: 'Oil', frequency, schedule })).toBe(text);
});
