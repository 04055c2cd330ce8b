/*
 * Checks how repeat rules are derived from a day, reduced for storing, tested for having any day
 * at all, and put into words. The cases start from the bare rule and name only what differs from
 * it.
 */
import { ENameOfFrequency } from '../constants';
import type { TRecurrencePattern } from '../types';
import {
  followDay,
  getRuleSummary,
  hasDays,
  toBareRule,
  toCustomRule,
  toSimpleRule,
} from './rules';

const { DAILY, WEEKLY, MONTHLY, YEARLY } = ENameOfFrequency;
/**
 * `rest` is spread last and wins. The bare rule is relative, so cases that go by days of the month
 * must set `absolute` themselves.
 */
const rule = (type: ENameOfFrequency, rest: Partial<TRecurrencePattern> = {}) => ({
  ...toBareRule(type),
  ...rest,
});

it('goes by the day of the visit, also when that changes, unless the coach chose the days', () => {
  // 6 January 2027 is a Wednesday, 3 when Sunday is 0; the 10th is a Sunday, hence 0.
  const weekly = toSimpleRule('weekly', '2027-01-06');
  expect(weekly).toMatchObject({ subType: 'relative', isCustom: false, daysOfWeek: [3] });
  expect(weekly && followDay(weekly, '2027-01-10').daysOfWeek).toEqual([0]);
  expect(toSimpleRule('monthly', '2027-01-31')).toMatchObject({ daysOfMonth: [31] });
  expect(toSimpleRule('yearly', '2028-02-29')).toMatchObject({
    subType: 'absolute',
    daysOfMonth: [29],
    monthsOfYear: [2],
  });
  expect(toSimpleRule('doesNotRepeat', '2027-01-06')).toBeUndefined();
  const custom = rule(WEEKLY, { daysOfWeek: [1, 4] });
  // `toBe` asks for the same object: a custom rule comes back as it is, not as a copy.
  expect(followDay(custom, '2027-01-10')).toBe(custom);
});

it('keeps of a rule what it needs, and none that names no day', () => {
  expect(toCustomRule(rule(DAILY))).toEqual({
    type: 'daily',
    subType: 'absolute',
    interval: 1,
    isCustom: true,
  });
  expect(toCustomRule(rule(WEEKLY))).toBeUndefined();
  expect(toCustomRule(rule(MONTHLY, { subType: 'absolute' }))).toBeUndefined();
  // Without a weekday a relative rule falls back to Monday, 1, so it is kept where the absolute
  // one above is dropped.
  expect(toCustomRule(rule(MONTHLY))).toMatchObject({ daysOfWeek: [1], repeatedIndex: 'first' });
});

it.each([
  ['a year without months', rule(YEARLY, { subType: 'absolute', daysOfMonth: [15] }), false],
  ['a weekday of March', rule(YEARLY, { monthsOfYear: [3] }), true],
  [
    'the 29th of February',
    rule(YEARLY, { subType: 'absolute', daysOfMonth: [29], monthsOfYear: [2] }),
    true,
  ],
  [
    'the 30th of February',
    rule(YEARLY, { subType: 'absolute', daysOfMonth: [31, 30], monthsOfYear: [2] }),
    false,
  ],
  [
    'the 30th of every twelfth month from February on',
    rule(MONTHLY, { subType: 'absolute', interval: 12, daysOfMonth: [30] }),
    false,
  ],
  [
    'the 30th of every sixth month from February on',
    rule(MONTHLY, { subType: 'absolute', interval: 6, daysOfMonth: [30] }),
    true,
  ],
  ['every day', rule(DAILY), true],
])('knows whether there will ever be %s', (_, entered, isThere) => {
  // The first day is in February: steps of 12 months meet only February, 29 days at most, while
  // steps of 6 also reach August with its 31.
  expect(hasDays(entered, '2027-02-03')).toBe(isThere);
});

// Sunday is 0 in a rule but comes last in the text, so [0, 3, 1] reads Mon, Wed, Sun.
it.each([
  [rule(DAILY, { interval: 2 }), '2 Days'],
  [rule(WEEKLY, { daysOfWeek: [0, 3, 1] }), '1 Week on Mon, Wed, Sun'],
  [rule(WEEKLY), ''],
  [
    rule(MONTHLY, { subType: 'absolute', interval: 3, daysOfMonth: [15, 1] }),
    '3 Months on 1st, 15th',
  ],
  [rule(MONTHLY), '1 Month on the first Monday'],
  [rule(MONTHLY, { daysOfWeek: [0], repeatedIndex: 'last' }), '1 Month on the last Sunday'],
  [
    rule(YEARLY, { daysOfWeek: [5], monthsOfYear: [12, 6] }),
    'Year on the first Friday of Jun, Dec',
  ],
])('says it in words', (entered, text) => {
  expect(getRuleSummary(entered)).toBe(text);
});
