import type { TShift } from '@/features/stores/types';
import { earliestNow } from '@/utils/clock';
import { SHIFT_END_MARGIN } from './constants';

/** Whether a shift manager may still work in the shift; without a network nothing else tells. */
export const isShiftOpen = (shift?: TShift) =>
  earliestNow() < Date.parse(shift?.endTimestamp ?? '') + SHIFT_END_MARGIN;
