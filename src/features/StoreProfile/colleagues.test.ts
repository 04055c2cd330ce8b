/*
 * Checks that a save which would undo a colleague's change is stopped once, with that change
 * spelled out, and goes through when it is tried again. expectRead gets the latest record, the one
 * the user saw, and a function that builds what would be saved; it throws the text that has to be
 * read first. It remembers between calls what was told or saved, so the order of calls within a
 * test matters.
 */
import { describeEquipment, describeSchedule, expectRead } from './colleagues';
import { assignSensor, countEquipment, rebaseEquipments } from './equipment';
import { rebaseSchedule } from './schedule';
import type { TStoreEquipments, TStoreSchedule } from './types';

const fryer = {
  item: 'FRYER',
  name: 'Fryer',
  quantity: 2,
  storeIotDevices: [{ deviceId: 'a', serialNo: 'A', order: 1 }],
};
const count = (quantity: number | null) => ({ 0: countEquipment(fryer, quantity) });
const give = (deviceId: string) => ({ 0: assignSensor(fryer, { deviceId, order: 1 }) });

/** Gives what its user has to read before this can be saved. */
const saveFryers =
  (now: TStoreEquipments, seen: TStoreEquipments, edited: TStoreEquipments) => () =>
    expectRead(describeEquipment, {
      now,
      seen,
      // A function and not a record, because the outcome depends on the latest record that the
      // edit is laid over.
      toSave: (latest) => rebaseEquipments(latest, seen, edited),
    });

// Seen is 2 and the user enters 4: a colleague's 3 would be lost and is told, a colleague's 4 is
// what gets saved anyway. A sensor given meanwhile survives a new count, so it isn't told either.
it.each([
  ['another count', count(3), count(2), count(4), 'Fryer: 3'],
  ['the same count', count(4), count(2), count(4), undefined],
  ['a count where there was none', count(1), count(null), count(4), undefined],
  ['another part of it', give('b'), count(2), count(4), undefined],
  ['a sensor that was taken away', give(''), count(2), give('b'), 'Fryer, Sensor 1: No ID'],
  ['a unit that was taken away', count(0), count(2), give('b'), 'Fryer: 0'],
])('has a colleague’s change read before it is undone: %s', (_, now, seen, edited, told) => {
  const save = saveFryers(now, seen, edited);
  if (told) expect(save).toThrow(told);
  expect(save).not.toThrow();
});

it('tells each change, but none that came from here unheard', () => {
  const seen = count(2);
  expect(saveFryers(seen, seen, count(3))).not.toThrow();
  // The 3 is what the line before has saved from here, so it is no news, although seen still says
  // 2.
  expect(saveFryers(count(3), seen, count(4))).not.toThrow();
  expect(saveFryers(count(5), seen, count(4))).toThrow('Fryer: 5');
  // Having read the 5 doesn't cover the 6, which is a new change.
  expect(saveFryers(count(6), seen, count(4))).toThrow('Fryer: 6');
});

describe('of the days that are saved', () => {
  // Takes a day's start and the time at which the shifts change: 04:00 and 12:00 give a DAY until
  // 12:00 and an EVENING from 12:00 to 20:00. Tuesday is like Monday unless it is given.
  const week = (monday: string[], tuesday = monday) => {
    const toDay = ([start = '', change = '']: string[]) => ({
      DAY: { startTime: start, endTime: change },
      EVENING: { startTime: change, endTime: '20:00' },
    });
    return { MONDAY: toDay(monday), TUESDAY: toDay(tuesday) };
  };
  const seen = week(['04:00', '12:00']);
  const saveHours = (now: TStoreSchedule, known: TStoreSchedule, edited: TStoreSchedule) => () =>
    expectRead(describeSchedule, {
      now,
      seen,
      // The edit is measured against known, which can be newer than what the user has seen.
      toSave: (latest) => rebaseSchedule(latest, known, edited),
    });

  // The two people change different fields of the same shift, and the colleague's is told all the
  // same.
  it.each([
    ['when it starts', { startTime: '06:00' }, { checklistDueTime: '07:00' }, '06:00 - 12:00'],
    [
      'when it is due',
      { checklistDueTime: '07:30' },
      { startTime: '06:00' },
      '04:00 - 12:00, .*07:30',
    ],
  ])('tells %s where that doesn’t fit what is saved', (_, theirs, own, told) => {
    const { DAY, EVENING } = seen.MONDAY;
    const change = (hours: object) => ({ MONDAY: { DAY: { ...DAY, ...hours }, EVENING } });
    const save = saveHours(change(theirs), seen, change(own));
    expect(save).toThrow(new RegExp(`Monday, Day Shift: ${told}$`));
    expect(save).not.toThrow();
  });

  it('tells that a colleague has closed one', () => {
    const { MONDAY, TUESDAY } = seen;
    const edited = { MONDAY: week(['05:00', '12:00']).MONDAY };
    // Tuesday is gone too, but the edit doesn't carry that day and so can't undo its closing.
    expect(saveHours({ MONDAY }, seen, edited)).not.toThrow();
    expect(saveHours({ TUESDAY }, seen, edited)).toThrow('Monday, Day Shift: -');
  });

  it('tells of a shift that only the second save would undo', () => {
    const now = week(['04:00', '12:00'], ['04:00', '13:00']);
    const { EVENING } = week(['04:00', '12:30']).MONDAY;
    const day = { ...seen.MONDAY, EVENING };
    const edited = { MONDAY: day, TUESDAY: day };
    // Measured against seen, the edit changes only the evening's start, from 12:00 to 12:30, which
    // would undo the colleague's 13:00. The day shift still ends at 12:00 as it was seen, so it
    // isn't told yet.
    expect(saveHours(now, seen, edited)).toThrow(/:\nTuesday, Evening Shift: 13:00 - 20:00$/);
    // The device knows by now what was changed, and the form has one day for all.
    expect(saveHours(now, now, edited)).toThrow(/:\nTuesday, Day Shift: 04:00 - 13:00$/);
    // Both shifts have been told by now, so nothing is left to read.
    expect(saveHours(now, now, edited)).not.toThrow();
  });
});
