import { MIN_IN_MS } from '@/utils/time';

/** A shift manager may go on working so long after the end of the shift. */
export const SHIFT_END_MARGIN = 10 * MIN_IN_MS;
