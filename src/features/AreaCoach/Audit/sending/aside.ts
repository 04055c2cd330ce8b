import { now } from '@/utils/clock';
import { MIN_IN_MS, SEC_IN_MS } from '@/utils/time';

/**
 * What was put aside. It stays with its visit, but doesn't go out by itself: what the back end refuses
 * waits until it has changed, until somebody asks for it, or for a login or a restart; what fails again and again
 * waits longer each time, since photos are large; what gives way waits until its coach has read that.
 */
const aside = new Map<string, { until: number; times: number }>();

const LONGEST_PAUSE = 10 * MIN_IN_MS;

const keyOf = (visitId: number, what: unknown) => `${visitId}/${JSON.stringify(what)}`;

export const putAside = (visitId: number, what: unknown) =>
  aside.set(keyOf(visitId, what), { until: Number.POSITIVE_INFINITY, times: 0 });

export const takeUp = (visitId: number, what: unknown) => aside.delete(keyOf(visitId, what));

export function putOff(visitId: number, what: unknown) {
  const key = keyOf(visitId, what);
  const times = (aside.get(key)?.times ?? 0) + 1;
  const pause = Math.min(15 * SEC_IN_MS * 2 ** times, LONGEST_PAUSE);
  aside.set(key, { until: now() + pause, times });
}

export const isAside = (visitId: number, what: unknown) =>
  (aside.get(keyOf(visitId, what))?.until ?? 0) > now();

/** Whether something of a visit waits only for its next try. */
export const isPutOff = (visitId: number) =>
  [...aside].some(
    ([key, { until }]) =>
      key.startsWith(`${visitId}/`) && until > now() && until < Number.POSITIVE_INFINITY,
  );

/** All of a visit may be tried again, or of every visit. */
export function takeUpAgain(visitId?: number) {
  for (const key of aside.keys()) {
    if (visitId === undefined || key.startsWith(`${visitId}/`)) aside.delete(key);
  }
}

/** With the network back, what has only failed may be tried again. */
export function takeUpPutOff() {
  for (const [key, { until }] of aside) {
    if (until < Number.POSITIVE_INFINITY) aside.delete(key);
  }
}
