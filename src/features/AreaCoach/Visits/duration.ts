import { date, dateNow } from '@/i18n/dates';
import { MIN_IN_MS } from '@/utils/time';

const MINUTES_IN_HOUR = 60;
const HOURS_IN_DAY = 24;

/** "1 day 4 hours" reads "01d 04h 00m". Whatever has begun has lasted a minute. */
export function getFormattedDiff(milliseconds: number) {
  const length = Math.abs(milliseconds);
  const total = length && Math.max(1, Math.round(length / MIN_IN_MS));
  const hours = Math.floor(total / MINUTES_IN_HOUR);
  const parts: [number, string][] = [
    [Math.floor(hours / HOURS_IN_DAY), 'd'],
    [hours % HOURS_IN_DAY, 'h'],
    [total % MINUTES_IN_HOUR, 'm'],
  ];
  const first = parts.findIndex(([value]) => value > 0);
  return parts
    .slice(first)
    .map(([value, unit]) => `${String(value).padStart(2, '0')}${unit}`)
    .join(' ');
}

/** How long a visit has lasted; one without an end goes on. */
export function getDuration(startedAt?: string, finishedAt?: string) {
  const length = (finishedAt ? date(finishedAt) : dateNow()).diff(date(startedAt || null));
  return getFormattedDiff(length || 0);
}
