const systemTime = () => Date.now();
let clock = systemTime;
/** Goes on evenly whatever is done to the clock, but may stand still while the device sleeps. */
let evenClock = () => performance.now();
/** What both showed when the time was last asked for. */
let last: { time: number; even: number } | undefined;

/** What the device's clock lacks of the server's time. */
let difference = 0;
/** Whether the server has said so. */
let isKnown = false;

const SECOND = 1000;
/** A clock that is off by less is left alone: the times of what is entered must not jump about. */
const TOLERANCE = 30 * SECOND;

/**
 * Somebody has set the device's clock, and without a network no server tells: the time goes on as before.
 * A leap ahead can also be the device's sleep. It counts for a correction only where it puts the clock right.
 */
function followStep(step: number) {
  if (!isKnown || Math.abs(step) <= TOLERANCE) return;
  if (step < 0 || Math.abs(step - difference) <= TOLERANCE) difference -= step;
}

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export function now() {
  const [time, even] = [clock(), evenClock()];
  if (last) followStep(time - last.time - (even - last.even));
  last = { time, even };
  return time + difference;
}

/** For the next run, which may have nobody to ask. */
export const getClockDifference = () => difference;

/**
 * What the last run knew, at the time `readAt`. Time doesn't go back: where it would, somebody has put the
 * clock right since.
 */
export function setClockDifference(milliseconds: number, readAt = 0) {
  const earliest = readAt - TOLERANCE;
  const isPutRight = clock() + milliseconds < earliest && clock() >= earliest;
  difference = isPutRight ? 0 : milliseconds;
  isKnown = milliseconds !== 0;
}

/** Gives the app another clock; without an argument the system's own comes back. */
export function setClock(next = systemTime, nextEven = next) {
  clock = next;
  evenClock = next === systemTime ? () => performance.now() : nextEven;
  last = undefined;
  setClockDifference(0);
}

/**
 * Shifts begin and end by the server's time, and answers are recorded with it. Tells what that was,
 * to the second, at some moment between a request, made at `askedAt`, and now.
 */
export function followServerTime(serverTime: number, askedAt: number) {
  const least = serverTime - now();
  const most = serverTime + SECOND - askedAt;
  if (least > TOLERANCE || most < -TOLERANCE) difference += Math.round((least + most) / 2);
  isKnown = true;
}
