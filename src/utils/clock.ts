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
 * So the time may be a guess until the server's next word. That says by how much the clock has been set in all, and
 * thereby which leaps were that. They are kept: whatever was noted before one of them is put right by it, also in a
 * later run (`notedTimes.ts`).
 */

type TLeap = {
  /** They are counted, each run from a new thousand on: the last one may have ended before it could store all. */
  id: number;
  by: number;
  during: 'use' | 'absence' | 'closure';
  /** The time has leapt along. */
  isFollowed: boolean;
  /** How much of it somebody has set, once that is known. */
  byHand?: number;
};
/** The server's last word: what the device's clock lacked, and the last leap before. */
type TWord = { difference: number; leap: number };
/** What one run leaves to the next: its last time, and what the device's clock lacks of it. */
export type TKnownClock = {
  difference: number;
  readAt?: number;
  leaps?: readonly TLeap[];
  word?: TWord;
};
/** By what a time was noted: what the clock was thought to lack, and the last leap before. */
export type TReading = TWord;

const SECOND = 1000;
/** A clock that is off by less is left alone: the times of what is entered must not jump about. */
const TOLERANCE = 30 * SECOND;
/** Who sets a clock back by hand doesn't hit the second. */
const TOLERANCE_BY_HAND = 300 * SECOND;
/** A device without a network sleeps often. */
const KEPT_LEAPS = 50;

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
/** Whether the device may have slept since the time was last asked for. */
let isAway = true;
let leaps: readonly TLeap[] = [];
let word: TWord = { difference: 0, leap: 0 };
/** By what an earlier version has noted its times in the last run: it didn't say that of each. */
let lastRun: TReading = { difference: 0, leap: 1 };

const isAbout = (one: number, other: number, tolerance = TOLERANCE) =>
  Math.abs(one - other) <= tolerance;

const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0);

const isOpen = ({ byHand }: TLeap) => byHand === undefined;

const lastId = () => Math.max(word.leap, leaps.at(-1)?.id ?? 0);

function addLeap(leap: Omit<TLeap, 'id'>, id = lastId() + 1) {
  leaps = [...leaps, { ...leap, id }].slice(-KEPT_LEAPS);
}

/** Says of each leap since the server's last word how much of it was set: altogether, it is known by now. */
function explainLeaps() {
  const open = leaps
    .filter(isOpen)
    .map((leap) => ({ ...leap, byHand: leap.during === 'use' ? leap.by : Math.min(leap.by, 0) }))
    .reverse();
  const rest = word.difference - difference - sum(open.map(({ byHand }) => byHand));
  // Each leap ahead may have had the other reason: the fewest that make up for the rest, the latest first.
  const ahead = open.filter(({ by }) => by > 0);
  const pairs = ahead.flatMap((one, index) => ahead.slice(index + 1).map((other) => [one, other]));
  const others = [[], ...ahead.map((one) => [one]), ...pairs].find((some) =>
    isAbout(sum(some.map(({ by, byHand }) => by - 2 * byHand)), rest),
  );
  if (others) {
    for (const leap of others) leap.byHand = leap.by - leap.byHand;
  } else {
    // Time has passed besides: as much as the leap leaves room for.
    const possible = open.filter(
      ({ by, during, byHand }) => during !== 'use' && by - byHand - rest >= -TOLERANCE,
    );
    const found = possible.find(({ during }) => during === 'closure') ?? possible[0];
    if (found) found.byHand += rest;
  }
  const known = [...leaps.filter((leap) => !isOpen(leap)), ...open.reverse()];
  leaps = known.filter(({ byHand = 0 }) => !isAbout(byHand, 0));
}

/** The device's clock has leapt by so much. */
function followLeap(by: number) {
  if (isAbout(by, 0)) return;
  const isMistake = leaps.some(
    (leap) => isOpen(leap) && leap.isFollowed && isAbout(leap.by, -by, TOLERANCE_BY_HAND),
  );
  const hasSlept = by > 0 && isAway;
  const hasStayed = isAbout(by, difference) || (isConfirmed && !hasSlept && !isMistake);
  if (hasStayed) difference -= by;
  addLeap({ by, during: isAway ? 'absence' : 'use', isFollowed: !hasStayed });
}

/** When the device has slept, or its clock was set ahead: the longest first. */
const findSleeps = () =>
  leaps
    .filter((leap) => isOpen(leap) && leap.isFollowed && leap.by > 0)
    .sort((one, other) => other.by - one.by);

/** The time, in milliseconds since 1970. Read it here, not from the system, so that tests can set it. */
export function now() {
  const [time, even] = [clock(), evenClock()];
  if (last) followLeap(time - last.time - (even - last.even));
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

/** Whether the clock has leapt since the server's last word. */
export function isTimeGuessed() {
  now();
  return leaps.some(isOpen);
}

/** What time it is if the device hasn't slept at all since the server's last word, but its clock was set ahead. */
export function nowUnlessAsleep() {
  const time = now();
  return time - sum(findSleeps().map(({ by }) => by));
}

/** Somebody says that it isn't so late yet: the clock was set ahead. */
export function denySleep(latest: number) {
  for (const sleep of findSleeps()) {
    if (now() < latest) return;
    difference -= sleep.by;
    leaps = leaps.map((leap) => (leap === sleep ? { ...leap, isFollowed: false } : leap));
  }
}

/** Whether a time that is noted now may have to be put right once the server tells. */
export const isTimeUnsure = () => isTimeGuessed() || !isConfirmed;

/** For a time that is noted now. */
export const readClock = (): TReading => ({ difference, leap: lastId() });

export const readLastRun = () => lastRun;

/** By how much a time is off that was noted so, once the server has told the time since. */
export function findError({ word: known, leaps: all = [] }: TKnownClock, reading: TReading) {
  if (!known || reading.leap > known.leap) return undefined;
  const later = all.filter(({ id }) => id > reading.leap && id <= known.leap);
  return reading.difference - known.difference - sum(later.map(({ byHand = 0 }) => byHand));
}

/** For the next run, which may have nobody to ask. */
export const getKnownClock = () => ({ readAt: now(), difference, leaps, word });

/**
 * Goes on from what the last run knew. Time doesn't go back: where it would, somebody has put the clock right
 * since.
 */
export function setKnownClock(known: TKnownClock) {
  const { readAt } = known;
  ({ difference, leaps = [], word = { difference, leap: 0 } } = known);
  lastRun = { difference, leap: 1 };
  isConfirmed = false;
  if (readAt === undefined) return;
  const by = clock() + difference - readAt;
  addLeap({ by, during: 'closure', isFollowed: true }, lastId() + 1000);
  if (by < -TOLERANCE && by >= difference - TOLERANCE) difference = 0;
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
  const least = serverTime - now();
  // Asked by a clock that was ahead, and has been corrected since by another answer.
  const most = serverTime + SECOND - Math.min(askedAt, now());
  if (least > TOLERANCE || most < -TOLERANCE) difference += Math.round((least + most) / 2);
  const leap = lastId();
  if (leaps.some(isOpen)) explainLeaps();
  if (word.difference !== difference || word.leap !== leap) word = { difference, leap };
  isConfirmed = true;
}
