/**
 * The server's time, as near as the device can tell it. Its own clock may be off, and somebody may set it at any
 * moment, also without a network. An even clock then tells that the device's has leapt, but not why: it may have
 * stood still itself, while the device slept.
 *
 * | the device's clock leaps                   | because                        | so the time        |
 * | ------------------------------------------ | ------------------------------ | ------------------ |
 * | by just what it was off                    | it has been put right          | goes on            |
 * | ahead                                      | the device has slept, probably | leaps along        |
 * | back by as much as it had leapt ahead      | that was a mistake, probably   | goes back with it  |
 * | back, in a run without the server's word   | it was ahead at the start      | goes back with it  |
 * | back otherwise                             | it has been set back           | goes on            |
 *
 * What is only probable is kept as a guess. Later the clock itself may show that one was wrong, and the server's
 * next word does: then all times are put right that were noted since.
 */

/**
 * Times that were unsure are put right by so much, from that one on, and only before `until`; by the server's own
 * word for good.
 */
export type TTimeCorrection = { by: number; since: number; until?: number; isFinal: boolean };
/** What one run leaves to the next: its last time, what the device's clock lacked of it, and the last sure one. */
export type TKnownClock = { difference: number; readAt?: number; sureAt?: number };
/** If it was wrong, the time is off by so much from then on. */
type TGuess = { off: number; since: number };

const SECOND = 1000;
/** A clock that is off by less is left alone: the times of what is entered must not jump about. */
const TOLERANCE = 30 * SECOND;
/** Who sets a clock back by hand doesn't hit the second. */
const TOLERANCE_BY_HAND = 300 * SECOND;

const systemTime = () => Date.now();
const systemEvenTime = () => performance.now();
let clock = systemTime;
let evenClock = systemEvenTime;
/** What both showed when the time was last asked for. */
let last: { time: number; even: number } | undefined;

/** What the device's clock lacks of the server's time. */
let difference = 0;
/** Whether the server has told the time since the app was started. */
let isConfirmed = false;
/** The last run went on until then: what is earlier is wrong. */
let earliest = 0;
/** Since the server's last word. */
let guesses: readonly TGuess[] = [];
/** Since `takeCorrections`. */
let corrections: readonly TTimeCorrection[] = [];

const isAbout = (one: number, other: number, tolerance = TOLERANCE) =>
  Math.abs(one - other) <= tolerance;

const findWrongGuess = (off: number) =>
  guesses.findLast((guess) => isAbout(guess.off, off, TOLERANCE_BY_HAND));

function correct(by: number, since = 0, isFinal = false) {
  corrections = [...corrections, { by, since, isFinal }];
}

/** The device's clock has leapt by so much; the time was `before`. */
function followLeap(by: number, before: number) {
  if (isAbout(by, 0)) return;
  const mistake = findWrongGuess(by);
  if (isAbout(by, difference)) difference -= by;
  else if (by > 0) {
    guesses = [...guesses, { off: -by, since: before + by }];
    // It was set back, perhaps while the app was closed, and now it has been put right. Still behind, it has slept.
    if (before < earliest && before + by >= earliest) correct(by);
  } else if (mistake || !isConfirmed) {
    const since = mistake?.since ?? 0;
    guesses = [...guesses.filter((one) => one !== mistake), { off: -by, since: since + by }];
    correct(by, since);
  } else difference -= by;
}

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export function now() {
  const [time, even] = [clock(), evenClock()];
  if (last) followLeap(time - last.time - (even - last.even), last.time + difference);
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

/** Whether the time hangs on a guess since the server's last word. */
export function isTimeGuessed() {
  now();
  return guesses.length > 0;
}

/** Whether a time that is noted now may have to be put right once the server tells. */
export const isTimeUnsure = () => isTimeGuessed() || !isConfirmed;

/** What has come out about unsure times since it was last asked for; also that they were right. */
export function takeCorrections() {
  const news = corrections;
  corrections = [];
  return news;
}

/**
 * What the last run knew, at the time `readAt`; at `sureAt` it was sure. Time doesn't go back: where it would, or
 * did in that run, somebody has put the clock right since.
 */
export function setClockDifference(milliseconds: number, readAt = 0, sureAt = 0) {
  const time = clock();
  const wasBehind = readAt < sureAt - TOLERANCE;
  earliest = Math.max(readAt, sureAt) - TOLERANCE;
  const isPutRight = time >= earliest && (wasBehind || time + milliseconds < earliest);
  difference = isPutRight ? 0 : milliseconds;
  isConfirmed = false;
  guesses = [];
  // How long the app was closed, nobody knows: what was noted by the wrong clock counts as just done.
  const isCorrected = isPutRight && wasBehind;
  corrections = isCorrected ? [{ by: time - readAt, since: 0, until: sureAt, isFinal: false }] : [];
}

/** Gives the app another clock; without an argument the system's own comes back. */
export function setClock(next = systemTime, nextEven = next) {
  clock = next;
  evenClock = next === systemTime ? systemEvenTime : nextEven;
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
  const off = isOff ? Math.round((least + most) / 2) : 0;
  difference += off;
  if (isOff || wasUnsure) correct(off, findWrongGuess(off)?.since, true);
  isConfirmed = true;
  guesses = [];
}
