import type { TShift } from '@/features/stores/types';
import { earliestNow, nowUnlessAsleep } from '@/utils/clock';
import { SHIFT_END_MARGIN } from './constants';

/** Whether a shift manager may still work in the shift, for all that is known. Who is let in may be asked for the time. */
export const isShiftOpen = (shift?: TShift) =>
  Math.min(earliestNow(), nowUnlessAsleep()) <
  Date.parse(shift?.endTimestamp ?? '') + SHIFT_END_MARGIN;
