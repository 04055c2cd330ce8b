import { isEmptyOrWhiteSpace } from './texts';

type TTypedValue = string | number | null | undefined;

export const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

/** Whether a value lies between two bounds, both included. A missing bound holds nothing in. */
export const inRange = (value: number, min?: number | null, max?: number | null) =>
  min != null && max != null && min <= value && value <= max;

/** A number as its shortest text ("12.50" gives "12.5"); nothing for what is no number. */
export function toStringNumber(value: TTypedValue) {
  if (value == null || value === '') return '';
  const number = Number(value);
  return Number.isFinite(number) ? String(number) : '';
}

export function toInputNumberOrNull(value: TTypedValue) {
  if (isEmptyOrWhiteSpace(value)) return null;
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

/** The number that a typed text starts with ("12.5 °C"). With `comma`, "12,5" is read as 12.5. */
export function getNumericalValueOrNull(value: TTypedValue, comma = false) {
  const text = String(value ?? '');
  return toInputNumberOrNull(Number.parseFloat(comma ? text.replace(',', '.') : text));
}

/** A number for the eye, with at most so many digits after the point. */
export const decimalFormatter = (value: number, fractionDigits = 2) =>
  String(Number(value.toFixed(fractionDigits)));

/** A number with exactly so many digits after the point. */
export const formatNumber = (value: number, fractionDigits: number) =>
  value.toLocaleString('en-US', {
    minimumFractionDigits: fractionDigits,
    maximumFractionDigits: fractionDigits,
    useGrouping: false,
  });

/** Moves the decimal point as it is written. A number may be written with an exponent already: 1.4e-14. */
function movePoint(value: number, places: number) {
  const [digits, exponent = 0] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** Rounds a half up, as it is written: 0.15 gives 0.2. */
export const round = (value: number, places = 0) =>
  movePoint(Math.round(movePoint(Number(value.toPrecision(12)), places)), -places);
