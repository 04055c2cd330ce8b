import { SEC_IN_MS } from '@/utils/time';

const SOONEST = 2 * SEC_IN_MS;
const LATEST = 17 * SEC_IN_MS;

/**
 * An outage ends for all devices at once, and a push message can go to everybody. What nobody waits for is
 * asked for so much later, which is chance, so that they don't all come at the same moment.
 */
export const timeForOthers = () => SOONEST + Math.random() * (LATEST - SOONEST);
