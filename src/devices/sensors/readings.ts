import type { TSensorReading } from '@/features/Routines/sensors/types';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { now } from '@/utils/clock';
import { toInputNumberOrNull } from '@/utils/numbers';
import { isPossibleTemperature } from '@/utils/temperature';
import { DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS, SEC_IN_MS } from '@/utils/time';

/** What a reading is taken over for: one unit of the restaurant's equipment. */
export const keyOf = ({ equipmentItem, order }: TSensorReading) => `${equipmentItem}${order}`;

/** What the sensor has measured, if anything: a broken one says that it is below absolute zero. */
export function readCelsius({ value }: Pick<TSensorReading, 'value'>) {
  const celsius = toInputNumberOrNull(value);
  return celsius !== null && isPossibleTemperature(celsius)
    ? Number(celsius.toFixed(2))
    : undefined;
}

const ageIn = (unit: number, { timestamp }: Pick<TSensorReading, 'timestamp'>) =>
  Math.max(0, Math.floor((now() - timestamp * SEC_IN_MS) / unit));

/** From three hours on, a reading says nothing about now. */
export const isOutdated = (reading: Pick<TSensorReading, 'timestamp'>) =>
  ageIn(HOUR_IN_MS, reading) > 2;

/** When a reading was taken: how long ago, "Yesterday", or the day. */
export function formatSensorTimestamp(reading: Pick<TSensorReading, 'timestamp'>) {
  const days = ageIn(DAY_IN_MS, reading);
  if (days > 1) return date(reading.timestamp * SEC_IN_MS).format('MMMM D, YYYY');
  if (days === 1) return translate('common.relativeTime.yesterday');
  const hours = ageIn(HOUR_IN_MS, reading);
  return hours > 0
    ? translate('mobile.iotSync.timeLastUpdated.hour', { number: hours })
    : translate('mobile.iotSync.timeLastUpdated.minute', { number: ageIn(MIN_IN_MS, reading) });
}

/** The readings chosen, in Celsius by equipment. */
export type TSelection = Readonly<Record<string, number>>;

const byTime = (one: TSensorReading, other: TSensorReading) => one.timestamp - other.timestamp;

/** All that can be used. Of two for the same equipment, the later one counts. */
export function selectFresh(readings: readonly TSensorReading[]): TSelection {
  const selection: Record<string, number> = {};
  for (const reading of [...readings].sort(byTime)) {
    const celsius = readCelsius(reading);
    if (celsius !== undefined && !isOutdated(reading)) selection[keyOf(reading)] = celsius;
  }
  return selection;
}

export const isChosen = (selection: TSelection, reading: TSensorReading) =>
  keyOf(reading) in selection && selection[keyOf(reading)] === readCelsius(reading);

export function toggle(selection: TSelection, reading: TSensorReading): TSelection {
  const celsius = readCelsius(reading);
  if (celsius === undefined) return selection;
  const { [keyOf(reading)]: _, ...others } = selection;
  return isChosen(selection, reading) ? others : { ...others, [keyOf(reading)]: celsius };
}

/** Whether something chosen has become too old meanwhile: the sheet may have been open for hours. */
export function hasExpired(selection: TSelection, readings: readonly TSensorReading[]) {
  const fresh = readings.filter((reading) => !isOutdated(reading) && isChosen(selection, reading));
  return new Set(fresh.map(keyOf)).size < Object.keys(selection).length;
}
