import { call, put, select } from 'typed-redux-saga';
import { isGivenUp, isServerFault } from '@/network/failures';
import { now } from '@/utils/clock';
import { DAY_IN_MS, HOUR_IN_MS } from '@/utils/time';
import { settlePendingChecklist } from './actions';
import { selectPendingChecklist } from './selectors';
import type { TPendingAddress } from './types';

/** A whole weekend, and no outage lasts longer. */
const LONGEST_OUTAGE = 3 * DAY_IN_MS;
/** So much may fail before the rest waits for the next time: in an outage, all of it would. */
const MOST_FAULTS = 3;

/** What a slow network never gets across in time fares no better than what the back end fails at. */
const isFault = (error: unknown) => isServerFault(error) || isGivenUp(error);

/** While its author was away, nothing was tried: they get another hour before anything is given up. */
function* failingTimeSaga(address: TPendingAddress) {
  const record = yield* select(selectPendingChecklist, address);
  const { failingSince = now(), failedAt = failingSince } = record ?? {};
  const time = now() - failingSince;
  return now() - failedAt > DAY_IN_MS ? Math.min(time, LONGEST_OUTAGE - HOUR_IN_MS) : time;
}

/**
 * Does a part of the sending, and notes since when the back end fails at it: so an outage can be told from something
 * that it will never take.
 */
export function* notingFaults(address: TPendingAddress, work: () => Generator) {
  try {
    yield* call(work);
  } catch (error) {
    const failedAt = now();
    const failingSince = failedAt - (yield* failingTimeSaga(address));
    if (isFault(error)) yield* put(settlePendingChecklist({ ...address, failingSince, failedAt }));
    throw error;
  }
}

/** Lets the rest go out after something at which the back end has failed for an hour. Anything else ends the sending. */
export function* goOnSaga(address: TPendingAddress, faults: unknown[], error: unknown) {
  const isLasting = (yield* failingTimeSaga(address)) > HOUR_IN_MS;
  if (!isFault(error) || !isLasting || faults.length >= MOST_FAULTS) throw error;
  faults.push(error);
}

/** Whether the back end won't ever take what was filed then, though it never says so. */
export function* isHopelessSaga(address: TPendingAddress, error: unknown, filedAt = 0) {
  const time = Math.min(yield* failingTimeSaga(address), now() - filedAt);
  return isServerFault(error) && time > LONGEST_OUTAGE;
}
