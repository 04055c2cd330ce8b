/** What the clocks of a time zone show, from the zone data of the device's own script engine. */
import { MIN_IN_MS } from '@/utils/time';

/** iOS knows these zones only by their former names, other devices may know only the new ones. */
const RENAMED = [
  ['Asia/Kolkata', 'Asia/Calcutta'],
  ['Asia/Kathmandu', 'Asia/Katmandu'],
  ['Asia/Yangon', 'Asia/Rangoon'],
  ['Asia/Ho_Chi_Minh', 'Asia/Saigon'],
  ['Europe/Kyiv', 'Europe/Kiev'],
  ['America/Nuuk', 'America/Godthab'],
  ['Atlantic/Faroe', 'Atlantic/Faeroe'],
  ['America/Argentina/Buenos_Aires', 'America/Buenos_Aires'],
  ['America/Indiana/Indianapolis', 'America/Indianapolis'],
  ['America/Kentucky/Louisville', 'America/Louisville'],
];

const namesOf = (zone: string) => [zone, ...RENAMED.filter((names) => names.includes(zone)).flat()];

type TReader = (moment: number) => string;

/** Undefined when the device knows no zone of that name. */
function createReader(timeZone: string): TReader | undefined {
  try {
    const formatter = new Intl.DateTimeFormat('en-US', {
      timeZone,
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
    });
    return (moment) => formatter.format(moment);
  } catch {
    return undefined;
  }
}

const zones = new Map<string, { read?: TReader; offsets: Map<number, number> }>();

function zoneOf(name: string) {
  let zone = zones.get(name);
  if (!zone) {
    const read = namesOf(name)
      .map(createReader)
      .find((reader) => reader);
    zone = { read, offsets: new Map() };
    zones.set(name, zone);
  }
  return zone;
}

/** Clocks are changed at a quarter of an hour, so that one look serves for all of it. */
const QUARTER = 15 * MIN_IN_MS;

/**
 * By how many minutes the zone is ahead of UTC at that moment. It is read from the whole text: some
 * phones get the single parts of a date wrong. A zone that isn't known is taken for the device's own.
 */
export function offsetIn(name: string, moment: number): number {
  const { read, offsets } = zoneOf(name);
  if (!read) return -new Date(moment).getTimezoneOffset();
  const quarter = Math.floor(moment / QUARTER) * QUARTER;
  const known = offsets.get(quarter);
  if (known !== undefined) return known;
  const [month = 1, day = 1, year = 1970, hour = 0, minute = 0] = (
    read(quarter).match(/\d+/g) ?? []
  ).map(Number);
  // Some engines call midnight 24 o'clock.
  const offset = (Date.UTC(year, month - 1, day, hour % 24, minute) - quarter) / MIN_IN_MS;
  offsets.set(quarter, offset);
  return offset;
}

/** The name of the zone that the device is in. */
export const deviceTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;
