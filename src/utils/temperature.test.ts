/*
 * Checks the conversions between the two units, the rounding for display, the clean-up of typed
 * text and the range check. Values go in mostly as text, since that is how fields hold them, and
 * text without a number gives an empty text or null.
 */
import {
  celsiusToFahrenheit,
  fahrenheitToCelsius,
  getFormatedFahrenheitTemperature,
  getValidationRangeByUnit,
  isOutOfTemperatureRanges,
  parseFloatNumber,
  sanitizeInputValue,
  temperatureRoundUp,
} from './temperature';

// 4.44 °C converts to 39.992 °F, which one decimal turns into 40.
it.each([
  ['37', '98.6', '98.6'],
  ['4.44', '39.992', '40'],
  ['-40', '-40', '-40'],
  [0, '32', '32'],
  ['12abc', '53.6', '53.6'],
  ['-', '', null],
  ['', '', null],
])('reads %p °C as %p °F, and shows it as %p', (celsius, fahrenheit, shown) => {
  expect(celsiusToFahrenheit(celsius)).toBe(fahrenheit);
  expect(getFormatedFahrenheitTemperature(celsius)).toBe(shown);
});

it.each([
  ['98.6', '37'],
  ['-459.67', '-273.15'],
  ['.', ''],
])('reads %p °F as %p °C', (fahrenheit, celsius) => {
  expect(fahrenheitToCelsius(fahrenheit)).toBe(celsius);
});

it('writes numbers with as many decimals as asked for', () => {
  expect(parseFloatNumber('98.60000000000001', 2)).toBe('98.60');
  expect(parseFloatNumber('0', 4)).toBe('0.0000');
  expect(parseFloatNumber('12abc')).toBe('12');
  expect(parseFloatNumber('', 2)).toBe('');
  expect(temperatureRoundUp(1.005)).toBe(1.01);
  expect(temperatureRoundUp('-459.66999999999996')).toBe(-459.67);
});

it.each([
  ['12,5', '125'],
  ['-1-2', '-12'],
  ['--5', '-5'],
  ['5--', '5'],
  ['1.2.5', '1.25'],
  ['1.2.3.4', '1.2.34'],
  ['-.', '-.'],
])('cleans %p up to %p', (typed, cleaned) => {
  expect(sanitizeInputValue(typed)).toBe(cleaned);
});

// The missing maximum converts to an empty text, which counts as unset, so 500 passes. A value on
// the bound is inside, and "abc" becomes NaN, which no comparison exceeds.
it('gives a range in both units, and leaves a missing bound open', () => {
  const { celsius, fahrenheit } = getValidationRangeByUnit({ unit: 'CELSIUS', min: 0 });
  expect([celsius, fahrenheit]).toEqual([{ min: 0 }, { min: '32', max: '' }]);
  expect(isOutOfTemperatureRanges(31.9, fahrenheit)).toBe(true);
  expect(isOutOfTemperatureRanges(500, fahrenheit)).toBe(false);
  expect(isOutOfTemperatureRanges(5, { min: '', max: '5' })).toBe(false);
  expect(isOutOfTemperatureRanges(-3, { min: 'abc', max: null })).toBe(false);
});
