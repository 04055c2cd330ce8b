/*
 * Pins down how the text of a range becomes bounds for numbers, belt minutes and dates, and what
 * is left open when a side can't be read.
 */
import {
  getBeltTimeMinutes,
  getCommentDateRangeBounds,
  getCommentRangeBounds,
  isInCommentRange,
} from './ranges';

/**
 * Marks an open side. Both toEqual and toBe take NaN as equal to itself, which === wouldn't.
 */
const none = Number.NaN;

// The last column holds the results for -20, 20 and 120. A missing lower side counts as 0, so
// "…80" refuses -20, while a reversed range leaves both sides open.
it.each([
  ['0…80', 0, 80, [false, true, false]],
  ['…80', 0, 80, [false, true, false]],
  ['-40…-18', -40, -18, [true, false, false]],
  ['5…', 5, none, [false, true, true]],
  ['80', 80, none, [false, false, true]],
  ['80…0', none, none, [true, true, true]],
  ['warm…cold', none, none, [true, true, true]],
  [undefined, none, none, [true, true, true]],
])('reads the range "%s"', (range, lowerBound, upperBound, results) => {
  const bounds = getCommentRangeBounds(range);
  expect(bounds).toEqual({ lowerBound, upperBound });
  expect([-20, 20, 120].map((value) => isInCommentRange(value, bounds))).toEqual(results);
  // A value that is no number is refused even where both sides are open.
  expect(isInCommentRange(none, bounds)).toBe(false);
});

it('offers the minutes of a belt time', () => {
  expect(getBeltTimeMinutes('5…8')).toEqual([5, 6, 7, 8]);
  const whole = getBeltTimeMinutes(undefined);
  expect([whole.length, whole[0], whole.at(-1)]).toEqual([60, 0, 59]);
  expect(getBeltTimeMinutes('soon')).toEqual(whole);
});

it('leaves a side open that names no day', () => {
  const { fromDate, toDate } = getCommentDateRangeBounds('2026-01-01…soon');
  expect([fromDate.getFullYear(), toDate.getTime()]).toEqual([2026, none]);
  expect(getCommentDateRangeBounds(undefined).fromDate.getTime()).toBe(none);
});
