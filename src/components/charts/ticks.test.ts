/*
 * Covers zero and maxima whose steps are 2, 2.5 and 500.
 */
import { getTicks } from './ticks';

it.each([
  [0, [0]],
  [7, [0, 2, 4, 6]],
  [10, [0, 2.5, 5, 7.5, 10]],
  [1130, [0, 500, 1000]],
])('divides an axis up to %s', (maximum, ticks) => {
  expect(getTicks(maximum)).toEqual(ticks);
});
