import { ETemperatureTypeMetric } from '@/auth/profile/constants';
import { round } from './numbers';

type TBound = string | number | null | undefined;
export type TTemperatureRange = { min?: TBound; max?: TBound };

/** The number that a text starts with: "12abc" gives 12. */
const leadingNumber = (text: TBound) => Number.parseFloat(String(text ?? ''));

const convert = (text: TBound, change: (degrees: number) => number) => {
  const degrees = leadingNumber(text);
  return Number.isNaN(degrees) ? '' : String(change(degrees));
};

export const celsiusToFahrenheit = (celsius: TBound) =>
  convert(celsius, (degrees) => (degrees * 9) / 5 + 32);

export const fahrenheitToCelsius = (fahrenheit: TBound) =>
  convert(fahrenheit, (degrees) => ((degrees - 32) * 5) / 9);

/** A text's leading number, with exactly so many decimals if any are asked for. */
export const parseFloatNumber = (text: TBound, decimals = 0) => {
  const number = leadingNumber(text);
  if (Number.isNaN(number)) return '';
  return decimals ? number.toFixed(decimals) : String(number);
};

/** At most two decimals, and halves upwards: 1.005, which is stored as a bit less, gives 1.01. */
export const temperatureRoundUp = (value: string | number) =>
  Math.round((leadingNumber(value) + Number.EPSILON) * 100) / 100;

/**
 * How an answer that is kept in Celsius reads in Fahrenheit; nothing for one that is no number. Its two decimals
 * vouch for one here: 40 °F, kept as 4.44 °C, isn't 39.99.
 */
export function getFormatedFahrenheitTemperature(celsius: TBound): string | null {
  const fahrenheit = celsiusToFahrenheit(celsius);
  return fahrenheit ? String(round(Number(fahrenheit), 1)) : null;
}

/** A question's range in both units. */
export function getValidationRangeByUnit({
  unit,
  min,
  max,
}: TTemperatureRange & { unit?: string | null }): Record<
  'celsius' | 'fahrenheit',
  TTemperatureRange
> {
  const given = { min, max };
  return unit === ETemperatureTypeMetric.CELSIUS
    ? {
        celsius: given,
        fahrenheit: { min: celsiusToFahrenheit(min), max: celsiusToFahrenheit(max) },
      }
    : {
        celsius: { min: fahrenheitToCelsius(min), max: fahrenheitToCelsius(max) },
        fahrenheit: given,
      };
}

/** Whether anything can be so cold or so hot, as far as a field of seven characters can say it. */
export const isPossibleTemperature = (degrees: number) => degrees >= -273.15 && degrees <= 999.999;

/** Whether a bound is set; 0 is. */
export const isValidTemp = (bound: TBound): bound is string | number =>
  bound !== undefined && bound !== null && bound !== '';

export const isOutOfTemperatureRanges = (value: string | number, { min, max }: TTemperatureRange) =>
  (isValidTemp(min) && Number(value) < Number(min)) ||
  (isValidTemp(max) && Number(value) > Number(max));

/** Leaves of a text what can stand in a number: digits, a minus in front, points. */
export function sanitizeInputValue(text: string) {
  const kept = text.replace(/[^\d.-]/g, '').replace(/(?!^)-/g, '');
  const lastPoint = kept.lastIndexOf('.');
  // A second point was typed by mistake. Which of the two that was, nobody can tell.
  return kept.indexOf('.') === lastPoint
    ? kept
    : kept.slice(0, lastPoint) + kept.slice(lastPoint + 1);
}

/** The number that a typed text says as it stands. "1.2.3" is none, though one could be made of it. */
export function readTypedNumber(typed: string) {
  const text = typed.trim();
  return text !== '' && sanitizeInputValue(text) === text ? Number(text) : Number.NaN;
}
