/*
 * Plays out stretches without a network on a made-up clock and checks that the times noted
 * meanwhile end up true. `live` keeps the true time, the clock's error and the time spent awake
 * apart, applies one event after the other, and corrects the notes after each with what is known
 * by then. The table supplies the events, and a last word from the server follows them. The final
 * test covers an app that ends when only one of two changes has been stored. The clock is shared
 * by all tests, so it is set anew after each.
 */
import {
  followServerTime,
  getKnownClock,
  noteForeground,
  now,
  setClock,
  setKnownClock,
} from './clock';
import { correctTimes, noteClock, noteTime, type TNotedTimes } from './notedTimes';
import { HOUR_IN_MS } from './time';

const START = Date.parse('2027-01-02T12:00:00Z');

/** What happens while there is no network. A clock is set to be so many hours off. */
type TEvent =
  | 'sleep'
  | 'note'
  | 'hear'
  | { set: number }
  | { setInUse: number }
  | { setWhileClosed: number; closedFor?: number };

afterEach(() => setClock());

/** Notes times on a device whose clock is off from the beginning. Gives by how many hours they are off at last. */
function live(wrongAtFirst: number, events: readonly TEvent[]) {
  let off = wrongAtFirst * HOUR_IN_MS;
  // Counts only the time for which the device is awake; sleep goes into `slept`. The true time is
  // the sum of both.
  let passed = 0;
  let slept = 0;
  const truth = () => START + passed + slept;
  // Both functions read the variables when they are called, so a changed `off` shows at once.
  // Calling `run` again is needed only to begin a new run of the app.
  const run = () =>
    setClock(
      () => truth() + off,
      () => passed,
    );
  const noted: { at: number; record: TNotedTimes<'at'> }[] = [];
  const correct = () => {
    const known = getKnownClock();
    for (const one of noted) one.record = correctTimes(one.record, known);
  };
  const hear = () => followServerTime(truth(), now());

  run();
  hear();
  correct();
  for (const event of [...events, 'hear' as const]) {
    // A minute goes by before each event, so no two of them share a moment.
    passed += 60_000;
    // The true time and the device's clock move on by two hours, but `passed` doesn't. By these
    // numbers alone, a sleep looks just like a clock that is set two hours ahead.
    if (event === 'sleep') slept += 2 * HOUR_IN_MS;
    else if (event === 'hear') hear();
    else if (event === 'note') {
      const time = new Date(now()).toISOString();
      // The true time is kept beside the record, for the comparison at the end. Without a reading
      // the record has no unsure times, and `correctTimes` gives it back as it is.
      noted.push({ at: truth(), record: noteTime({}, 'at', time, noteClock().reading) });
    } else if ('set' in event) off = event.set * HOUR_IN_MS;
    else if ('setInUse' in event) {
      noteForeground(true);
      off = event.setInUse * HOUR_IN_MS;
      noteForeground(false);
    } else {
      // What is known has to be taken before the new run begins and is handed back after it, as if
      // it had been stored in between.
      const known = getKnownClock();
      off = event.setWhileClosed * HOUR_IN_MS;
      // With -3 and `closedFor: 9`, the device's clock moves on by 6 hours while the app is
      // closed, and `passed` by none.
      slept += (event.closedFor ?? 0) * HOUR_IN_MS;
      run();
      setKnownClock(known);
    }
    now();
    // Correcting after each event, not just at the end, brings wrong guesses to light:
    // `correctTimes` drops a reading once it has used it, so a time that is put right too early
    // stays wrong.
    correct();
  }
  // Tenths of an hour are steps of six minutes, so a few seconds don't count. A lost time would
  // give NaN and fail.
  return noted.map(({ at, record }) =>
    Number(((Date.parse(record.at ?? '') - at) / HOUR_IN_MS).toFixed(1)),
  );
}

// Each row has a name, the hours by which the clock is off at first, and the events. A number in
// an event is the new error, not a change: after `{ set: 3 }`, `{ set: 4.5 }` moves the clock by
// 1.5 hours, and `{ set: 0 }` puts it right. A lost clock is 60,000 hours behind, which is 2,500
// days.
it.each<[string, number, TEvent[]]>([
  [
    'a slow clock is put right while the app is closed',
    -5,
    ['note', { setWhileClosed: 0 }, 'note'],
  ],
  ['a clock is set back while the app is closed', 0, ['note', { setWhileClosed: -2 }, 'note']],
  ['the same, and it is put right later', 0, [{ setWhileClosed: -2 }, 'note', { set: 0 }, 'note']],
  ['a clock is set ahead by mistake, then put right', 0, [{ set: 3 }, 'note', { set: 0 }, 'note']],
  ['a clock is set ahead', 0, ['note', { set: 1 }, 'note']],
  ['a clock is set back', 0, ['note', { set: -1 }, 'note']],
  ['the device sleeps, and its clock is set back', 0, ['sleep', 'note', { set: -1 }, 'note']],
  ['the device sleeps, and its clock is set ahead', 0, ['sleep', 'note', { set: 3 }, 'note']],
  ['a clock that is ahead is put right after a sleep', 2, ['sleep', 'note', { set: 0 }, 'note']],
  [
    'a clock is set ahead in a run that no server has told the time, then put right',
    0,
    [{ setWhileClosed: 0 }, 'note', { set: 3 }, 'note', { set: 0 }, 'note'],
  ],
  [
    'a clock is set back in such a run, then put right',
    0,
    [{ setWhileClosed: 0 }, 'note', { set: -3 }, 'note', { set: 0 }, 'note'],
  ],
  [
    'a clock is set back in such a run, and the device sleeps',
    0,
    [{ setWhileClosed: 0 }, { set: -5 }, 'note', 'sleep', 'note', 'sleep', 'note'],
  ],
  [
    'a clock is set back while the app is closed, and the device sleeps',
    0,
    [{ setWhileClosed: -5 }, 'note', 'sleep', 'note'],
  ],
  [
    'the same, and it sleeps beyond the time of the last run',
    0,
    [{ setWhileClosed: -1 }, 'note', 'sleep', 'note'],
  ],
  [
    'the same, but it sleeps while the app is closed',
    0,
    [{ setWhileClosed: -1 }, 'note', 'sleep', { setWhileClosed: -1 }, 'note'],
  ],
  [
    'a clock is lost while the app is closed, and put right while it is closed again',
    0,
    [
      { setWhileClosed: 0 },
      'note',
      'sleep',
      { setWhileClosed: -60_000 },
      'note',
      { setWhileClosed: 0 },
      'note',
    ],
  ],
  [
    'a clock is lost while the app is closed, and put right in the run after the next',
    0,
    [{ setWhileClosed: -60_000 }, 'note', { setWhileClosed: -60_000 }, 'note', { set: 0 }, 'note'],
  ],
  [
    'a clock that is ahead is set back too far in such a run, then ahead too far',
    3,
    [{ setWhileClosed: 3 }, { set: -3 }, 'note', { set: 5 }],
  ],
  [
    'a clock that is set ahead while the app is in use',
    0,
    ['note', { setInUse: 3 }, 'note', 'sleep', 'note', { set: 0 }, 'note'],
  ],
  [
    'the same, and the device sleeps for as long as it was off',
    0,
    ['note', { setInUse: 2 }, 'note', 'sleep', 'note', { set: 0 }, 'note', 'sleep', 'note'],
  ],
  [
    'a slow clock is put right while the app is closed, after a sleep',
    -5,
    ['sleep', 'note', { setWhileClosed: 0 }, 'note'],
  ],
  [
    'a clock is set ahead while the app is closed, and the app is closed again',
    0,
    ['sleep', 'note', { setWhileClosed: 3 }, 'note', { setWhileClosed: 3 }, 'note'],
  ],
  [
    'a clock is lost while the app is closed, long after a sleep',
    0,
    ['sleep', 'note', 'sleep', { setWhileClosed: -60_000 }, 'note'],
  ],
  [
    'the same, in the next run',
    0,
    ['sleep', 'note', 'sleep', { setWhileClosed: 0 }, { set: -60_000 }, 'note'],
  ],
  [
    'a clock is set back while the app is closed overnight',
    0,
    ['sleep', 'note', { setWhileClosed: -3, closedFor: 9 }, 'note', 'sleep', 'note'],
  ],
  [
    'a clock is set ahead twice, then put right',
    0,
    ['note', { set: 3 }, 'note', 'sleep', 'note', { set: 4.5 }, 'note', { set: 0 }, 'note'],
  ],
  [
    'a clock is set again and again, in use and beside the app',
    0,
    [{ set: 3 }, 'note', { setInUse: -1 }, 'note', 'sleep', { set: 4.5 }, 'note', { set: 1 }],
  ],
])('what is noted without a network goes on record with its true time: %s', (_, off, events) => {
  // One zero is expected for each note, so a missing note fails as well as a wrong one.
  const notes = events.filter((event) => event === 'note');
  expect(live(off, events)).toEqual(notes.map(() => 0));
});

it('puts a time right once, whether it or the server’s word was stored last before the app ended', () => {
  setClock(
    () => START + HOUR_IN_MS,
    () => 0,
  );
  setKnownClock({ difference: 0, readAt: START });
  const noted = noteTime({}, 'at', new Date(now()).toISOString(), noteClock().reading);
  const before = getKnownClock();
  followServerTime(START, now());
  const after = getKnownClock();
  const right = correctTimes(noted, after);
  expect(Math.abs(Date.parse(String(right.at)) - START)).toBeLessThan(1000);

  // First the server's word was stored but not the corrected record, then the other way round. The
  // corrected record has no unsure times left, so hearing the server again can't take the hour off
  // twice.
  for (const [record, known] of [
    [noted, after],
    [right, before],
  ] as const) {
    setKnownClock(known);
    expect(correctTimes(record, getKnownClock())).toEqual(right);
    followServerTime(START, now());
    expect(correctTimes(record, getKnownClock())).toEqual(right);
  }
});
