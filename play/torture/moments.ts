import { MIN_IN_MS } from '@/utils/time';

/** Clocks that nobody has set wrong are less than this apart, in ms. */
const CLOCKS_APART = 5 * MIN_IN_MS;

/** Whether a time that went on record is the one at which something was really done. */
export const isSameMoment = (held: number, real: number) => Math.abs(held - real) < CLOCKS_APART;
