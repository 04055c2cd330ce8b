/*
 * Pins down how amounts and changes are written: pence vanish when they are zero, and a change of
 * zero gets a plus.
 */
import { getCurrencyAmount, getFormattedPercentage } from './amounts';

it.each([
  [1234.5, '£1,234.50'],
  [1234, '£1,234'],
  [-12, '-£12'],
  [100, '£100'],
  [0, '£0'],
])('writes %s as %s', (amount, text) => {
  expect(getCurrencyAmount(amount)).toBe(text);
});

it.each([
  [12.5, '+12.5%'],
  [0, '+0%'],
  [-0.5, '-0.5%'],
])('writes a change by %s as %s', (percentage, text) => {
  expect(getFormattedPercentage(percentage)).toBe(text);
});
