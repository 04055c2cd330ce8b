import { parseDate } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import { RANGE_SEPARATOR } from '../Visits/standards';

/** The bounds of what is typed with an answer, such as "0…80". */

type TRange = string | null | undefined;
/** NaN where there is no bound. */
type TBounds = { lowerBound: number; upperBound: number };

const noBounds: TBounds = { lowerBound: Number.NaN, upperBound: Number.NaN };

/** A range that nothing can be in is none: nobody could leave the screen. */
export function getCommentRangeBounds(range: TRange): TBounds {
  const [low, high] = range?.split(RANGE_SEPARATOR) ?? [];
  const lowerBound = low === undefined ? Number.NaN : Number(low);
  const upperBound = high ? Number(high) : Number.NaN;
  return lowerBound > upperBound ? noBounds : { lowerBound, upperBound };
}

export const isInCommentRange = (value: number, { lowerBound, upperBound }: TBounds) =>
  !Number.isNaN(value) && !(value < lowerBound) && !(value > upperBound);

const sayBound = (bound: number) => (Number.isNaN(bound) ? RANGE_SEPARATOR : bound);

/** What a number of this kind should be; nothing where any is right. */
export function sayRange(
  kind: 'humidity' | 'number' | 'percentage',
  { lowerBound, upperBound }: TBounds,
) {
  if (Number.isNaN(lowerBound) && Number.isNaN(upperBound)) return undefined;
  const bounds = { min: sayBound(lowerBound), max: sayBound(upperBound) };
  return translate(`mobile.common.${kind}.outOfRange`, bounds);
}

/** The minutes that a belt time can have. */
export function getBeltTimeMinutes(range: TRange): number[] {
  const { lowerBound, upperBound } = getCommentRangeBounds(range);
  const first = Number.isNaN(lowerBound) ? 0 : lowerBound;
  const last = Number.isNaN(upperBound) ? Math.max(first, 59) : upperBound;
  return Array.from({ length: Math.floor(last - first) + 1 }, (_, index) => first + index);
}

/** An invalid date where there is no bound. */
export function getCommentDateRangeBounds(range: TRange) {
  const [from, to] = range?.split(RANGE_SEPARATOR) ?? [];
  const toDate = (text = '') => parseDate(text, SERVER_DATE_FORMAT).toDate();
  return { fromDate: toDate(from), toDate: toDate(to) };
}
