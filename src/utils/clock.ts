const systemTime = () => Date.now();
let clock = systemTime;
/** Goes on evenly whatever is done to the clock, but may stand still while the device sleeps. */
let evenClock = () => performance.now();
/** What both showed when the time was last asked for. */
let last: { time: number; even: number } | undefined;

/** What the device's clock lacks of the server's time. */
let difference = 0;
/** Whether the server has said so, in this run or in the last one. */
let isKnown = false;
/** Whether it has said so since the app was started. */
let isConfirmed = false;
/** The last run went on until then: what is earlier is wrong. */
let earliest = 0;
/** How far the clock has leapt ahead since the server's last word: the device slept, or somebody has set it. */
let leapt = 0;
/** How far the time has been put right since `takeCorrection`; nothing while there is no news of it. */
let correction: number | undefined;

/** By how much a time that was unsure has been put right, and whether it is sure now. */
export type TTimeCorrection = { by: number; isFinal: boolean };

const SECOND = 1000;
/** A clock that is off by less is left alone: the times of what is entered must not jump about. */
const TOLERANCE = 30 * SECOND;
/** Who sets a clock back by hand doesn't hit the second. */
const TOLERANCE_BY_HAND = 300 * SECOND;

/**
 * The device's clock has leapt by `step`, and until a server tells, nobody knows why: somebody has set it or,
 * where it leapt ahead, the device has slept. Where it was certainly set, the time goes on as before. Otherwise
 * the time leaps along, and `correction` says by how much what was noted earlier is off.
 */
function followStep(step: number, before: number) {
  if (Math.abs(step) <= TOLERANCE) return;
  // By just what the clock was off.
  const isPutRight = Math.abs(step - difference) <= TOLERANCE;
  // Back by no more than it had leapt ahead: that was a mistake, and so is what was noted in between.
  const isTakenBack = leapt > 0 && -step <= leapt + TOLERANCE_BY_HAND;
  if (isKnown && (isPutRight || (step < 0 && !isTakenBack))) {
    difference -= step;
    return;
  }
  leapt = Math.max(0, leapt + step);
  // After a sleep, what was noted before it is right.
  if (step < 0 || before < earliest) correction = (correction ?? 0) + step;
}

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export function now() {
  const [time, even] = [clock(), evenClock()];
  if (last) followStep(time - last.time - (even - last.even), last.time + difference);
  last = { time, even };
  return time + difference;
}

/** For the next run, which may have nobody to ask. */
export const getClockDifference = () => difference;

/** Whether the server has told the time since the app was started. */
export const isTimeConfirmed = () => isConfirmed;

/** The earliest that it may be: a clock that was wrong in the last run may have been put right since. */
export function earliestNow() {
  const time = now();
  return isConfirmed ? time : Math.min(time, time - difference);
}

/** Whether the clock has leapt ahead since the server's last word. */
export function hasClockLeapt() {
  now();
  return leapt > 0;
}

/** Whether a time that is noted now may have to be put right once the server tells. */
export const isTimeUnsure = () => hasClockLeapt() || !isConfirmed;

/** For an action that carries such a time. */
export const noteClock = () => ({ isTimeUnsure: isTimeUnsure() });

/** What has been put right since it was last asked for. */
export function takeCorrection(): TTimeCorrection | undefined {
  if (correction === undefined) return undefined;
  const news = { by: correction, isFinal: !isTimeUnsure() };
  correction = undefined;
  return news;
}

/** A time that was noted while it was unsure, once more is known. None lies in the future. */
export const putTimeRight = (noted: string, { by }: TTimeCorrection) =>
  new Date(Math.min(Date.parse(noted) + by, now())).toISOString();

/**
 * What the last run knew, at the time `readAt`. Time doesn't go back: where it would, somebody has put the
 * clock right since.
 */
export function setClockDifference(milliseconds: number, readAt = 0) {
  earliest = readAt - TOLERANCE;
  const isPutRight = clock() + milliseconds < earliest && clock() >= earliest;
  difference = isPutRight ? 0 : milliseconds;
  isKnown = milliseconds !== 0;
  isConfirmed = false;
  leapt = 0;
  correction = undefined;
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
  const wasUnsure = isTimeUnsure();
  const least = serverTime - now();
  const most = serverTime + SECOND - askedAt;
  const isOff = least > TOLERANCE || most < -TOLERANCE;
  const step = isOff ? Math.round((least + most) / 2) : 0;
  difference += step;
  if (isOff || wasUnsure) correction = (correction ?? 0) + step;
  isKnown = true;
  isConfirmed = true;
  leapt = 0;
}
