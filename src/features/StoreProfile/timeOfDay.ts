import { now } from '@/utils/clock';
import type { TTimeOfDay } from './types';

/**
 * A time of day as the pickers take it. The day says nothing; no clock changes on it, so every
 * time exists once.
 */
export function toPickerDate(time: TTimeOfDay): Date {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return new Date(2001, 0, 1, hours, minutes);
}

export const fromPickerDate = (date: Date): TTimeOfDay =>
  [date.getHours(), date.getMinutes()].map((part) => String(part).padStart(2, '0')).join(':');

/** Where a picker starts while nothing is chosen. */
export const getTimeNow = () => fromPickerDate(new Date(now()));
