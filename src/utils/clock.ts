let clock = () => Date.now();
/** What the device's clock lacks of the server's time. */
let difference = 0;

const SECOND = 1000;
/** A clock that is off by less is left alone: the times of what is entered must not jump about. */
const TOLERANCE = 30 * SECOND;

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export const now = () => clock() + difference;

/** For the next run, which may have nobody to ask. */
export const getClockDifference = () => difference;

export function setClockDifference(milliseconds: number) {
  difference = milliseconds;
}

/** Gives the app another clock; without an argument the system's own comes back. */
export function setClock(next: () => number = () => Date.now()) {
  clock = next;
  difference = 0;
}

/**
 * Shifts begin and end by the server's time, and answers are recorded with it. Tells what that was,
 * to the second, at some moment between a request, made at `askedAt`, and now.
 */
export function followServerTime(serverTime: number, askedAt: number) {
  const least = serverTime - now();
  const most = serverTime + SECOND - askedAt;
  if (least > TOLERANCE || most < -TOLERANCE) difference += Math.round((least + most) / 2);
}
