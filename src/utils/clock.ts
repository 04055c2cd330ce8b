/**
 * The server's time, as near as the device can tell it. Its own clock may be off, and somebody may set it at any
 * moment, also without a network. An even clock then tells that the device's has leapt, but not why: it may have
 * stood still itself, while the device slept. It doesn't sleep while the app is in the foreground.
 *
 * | the device's clock leaps                   | because                        | so the time        |
 * | ------------------------------------------ | ------------------------------ | ------------------ |
 * | by just what it was off                    | it has been put right          | goes on            |
 * | as far as it had leapt the other way       | that was a mistake, probably   | leaps along        |
 * | ahead, and the app was away                | the device has slept, probably | leaps along        |
 * | in a run without the server's word         | it was wrong at the start      | leaps along        |
 * | otherwise                                  | it has been set wrong          | goes on            |
 *
 * What is only probable is kept as a guess, also for the next run. Later the clock itself may show that one was
 * wrong, and the server's next word does: then all times are put right that were noted since.
 */

/**
 * Times that were unsure are put right by so much, from that one on, and only before `until`; by the server's own
 * word for good.
 */
export type TTimeCorrection = { by: number; since: number; until?: number; isFinal: boolean };
/** If it was wrong, the time is off by so much from then on. It has leapt along with the clock, or has stayed. */
type TGuess = { off: number; since: number; hasStayed?: boolean };
/** The app was closed, and the clock may have been set meanwhile: nothing tells by how much. */
type TBreak = { before: number; since: number };
/** What one run leaves to the next: its last time, what the device's clock lacks of it, and the last sure one. */
export type TKnownClock = {
  difference: number;
  readAt?: number;
  sureAt?: number;
  guesses?: readonly TGuess[];
  breaks?: readonly TBreak[];
};

const SECOND = 1000;
/** A clock that is off by less is left alone: the times of what is entered must not jump about. */
const TOLERANCE = 30 * SECOND;
/** Who sets a clock back by hand doesn't hit the second. */
const TOLERANCE_BY_HAND = 300 * SECOND;
/** A device without a network sleeps often: the next run gets so many of the last guesses. */
const KEPT_GUESSES = 100;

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
/** When the time was last known for sure, also in an earlier run. */
let sureAt = 0;
/**
 * The clock was behind that, at `readAt`, and isn't any more. Either it has been put right, and what was noted before
 * is off by so much, or the device has only slept: the server's word tells.
 */
let caughtUp: { by: number; readAt: number } | undefined;
/** Whether the device may have slept since the time was last asked for. */
let isAway = true;
/** Since the server's last word, like the next. */
let guesses: readonly TGuess[] = [];
let breaks: readonly TBreak[] = [];
/** Since `takeCorrections`. */
let corrections: readonly TTimeCorrection[] = [];

const isAbout = (one: number, other: number, tolerance = TOLERANCE) =>
  Math.abs(one - other) <= tolerance;

const findWrongGuess = (off: number, among = guesses) =>
  among.findLast((guess) => isAbout(guess.off, off, TOLERANCE_BY_HAND));

/**
 * Since when the time has been off by so much. Where no guess explains it, the clock was set while the app was
 * closed: before the run that began too early, or else before this one.
 */
function findStart(off: number) {
  const possible = breaks.filter(({ before, since }) => since + off >= before - TOLERANCE);
  const hasGoneBack = ({ before, since }: TBreak) => since < before - TOLERANCE;
  return (findWrongGuess(off) ?? possible.findLast(hasGoneBack) ?? possible.at(-1))?.since;
}

function correct(by: number, since = 0, isFinal = false, until?: number) {
  corrections = [...corrections, { by, since, until, isFinal }];
}

/** The device's clock has leapt by so much; the time was `before`. */
function followLeap(by: number, before: number) {
  if (isAbout(by, 0)) return;
  // Where the time has stayed, a leap as far as the first one is another one the same way.
  const mistake = findWrongGuess(
    by,
    guesses.filter(({ hasStayed }) => !hasStayed),
  );
  const isCatchingUp = before < earliest && before + by >= earliest;
  if (isAbout(by, difference)) difference -= by;
  else if (isCatchingUp || (by > 0 && isAway && !mistake)) {
    guesses = [...guesses, { off: -by, since: before + by }];
    if (isCatchingUp) caughtUp = { by, readAt: before };
  } else if (mistake || !isConfirmed) {
    const since = mistake?.since ?? breaks.at(-1)?.since ?? 0;
    guesses = [...guesses.filter((one) => one !== mistake), { off: -by, since: since + by }];
    correct(by, since);
  } else {
    difference -= by;
    // A browser sleeps with its page in sight.
    if (by > 0) guesses = [...guesses, { off: by, since: before, hasStayed: true }];
  }
}

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export function now() {
  const [time, even] = [clock(), evenClock()];
  if (last) followLeap(time - last.time - (even - last.even), last.time + difference);
  last = { time, even };
  return time + difference;
}

/** For each change of whether the app is in the foreground. */
export function noteForeground(isInForeground: boolean) {
  now();
  isAway = !isInForeground;
}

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

/** For the next run, which may have nobody to ask. */
export function getKnownClock() {
  const time = now();
  if (!isTimeUnsure()) sureAt = time;
  const kept = { guesses: guesses.slice(-KEPT_GUESSES), breaks };
  return { difference, readAt: caughtUp?.readAt ?? time, sureAt, ...kept };
}

/**
 * Goes on from what the last run knew. Time doesn't go back: where it would, somebody has put the clock right
 * since.
 */
export function setKnownClock(known: TKnownClock) {
  const { readAt = 0 } = known;
  ({ difference, sureAt = 0 } = known);
  const time = clock();
  earliest = Math.max(readAt, sureAt) - TOLERANCE;
  if (time + difference < earliest && time >= earliest) difference = 0;
  const hasCaughtUp = readAt < earliest && time + difference >= earliest;
  // How long the app was closed, nobody knows: what was noted last counts as just done.
  caughtUp = hasCaughtUp ? { by: time + difference - readAt, readAt } : undefined;
  isConfirmed = false;
  guesses = known.guesses ?? [];
  breaks = [...(known.breaks ?? []), { before: readAt, since: time + difference }];
  corrections = [];
}

/** Gives the app another clock; without an argument the system's own comes back. */
export function setClock(next = systemTime, nextEven = next) {
  clock = next;
  evenClock = next === systemTime ? systemEvenTime : nextEven;
  last = undefined;
  isAway = true;
  setKnownClock({ difference: 0 });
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
  // What is later was noted by an earlier run: by now the clock may have been set back.
  const until = now() + SECOND;
  difference += off;
  // By a clock that has only slept, it was later than the last run, too.
  if (caughtUp && caughtUp.readAt + off < earliest) correct(caughtUp.by, 0, false, earliest);
  caughtUp = undefined;
  if (isOff || wasUnsure) correct(off, findStart(off), true, until);
  isConfirmed = true;
  guesses = [];
  breaks = [];
}
