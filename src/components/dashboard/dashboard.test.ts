/*
 * Pins down how counts become percentages that add up to 100, and how scores, changes and words
 * are written or replaced by a dash.
 */
import { formatNewValue, formatToPercent, formatValue, isValidValue } from './scores';
import { calculatePercentage } from './shares';

// For [1, 15] with one place, both shares end in a lost half, 62.5 and 937.5 thousandths, so the
// first is raised: 6.3 and 93.7.
it.each([
  [[1, 1, 1], 0, [34, 33, 33]],
  [[2, 1, 0], 0, [67, 33, 0]],
  // Who has missed 6.4% isn't said to have missed 8%.
  [[790, 146, 64], 0, [79, 15, 6]],
  [[3, 0, 0], 0, [100, 0, 0]],
  [[0, 0, 0], 0, [0, 0, 0]],
  [[], 0, []],
  [[1, 1, 1, 0], 1, [33.4, 33.3, 33.3, 0]],
  [[70, 9, 9], 1, [79.6, 10.2, 10.2]],
  [[6, 2, 1], 1, [66.7, 22.2, 11.1]],
  [[1, 15], 1, [6.3, 93.7]],
])('divides %j with %i places', (counts, places, shares) => {
  expect(calculatePercentage(counts, places)).toEqual(shares);
});

it('writes values, and a dash for none', () => {
  // "one\nnan" counts as empty because the pattern looks at each line.
  const invalid = ['', '  ', 'NaN', 'one\nnan', Number.NaN, null, undefined];
  expect(invalid.filter(isValidValue)).toEqual([]);
  expect([0, '0', 'banana'].filter(isValidValue)).toEqual([0, '0', 'banana']);
  const changes = [12.5, '12.5', -3, 0.04, -0.04, undefined];
  expect(changes.map((value) => formatToPercent(value, true, 1))).toEqual([
    '+12.5%',
    '12.5%',
    '-3%',
    '0%',
    '0%',
    '-',
  ]);
  // Zero skips the fixed digits that 4 gets.
  expect(formatValue(0, 'NUMBER', 1)).toBe('0');
  expect(formatValue(4, 'NUMBER', 1)).toBe('4.0');
  expect(formatValue('2x A', 'STRING', 1)).toBe('2x standard');
  expect(formatValue('At risk', undefined, 1)).toBe('At risk');
  expect(formatNewValue('2x standard', 'STRING', 1)).toBe('2x');
});
