import { describeEquipment, describeSchedule, expectRead } from './colleagues';
import { assignSensor, countEquipment, rebaseEquipments } from './equipment';
import { rebaseSchedule } from './schedule';
import type { TStoreEquipments } from './types';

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
      toSave: (latest) => rebaseEquipments(latest, seen, edited),
    });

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
  expect(saveFryers(count(3), seen, count(4))).not.toThrow();
  expect(saveFryers(count(5), seen, count(4))).toThrow('Fryer: 5');
  expect(saveFryers(count(6), seen, count(4))).toThrow('Fryer: 6');
});

it('tells of a day that a colleague has closed, if it is one of those that are saved', () => {
  const DAY = { startTime: '08:00', endTime: '16:00' };
  const seen = { MONDAY: { DAY }, TUESDAY: { DAY } };
  const edited = { MONDAY: { DAY: { ...DAY, endTime: '17:00' } } };
  const save = (now: object) => () =>
    expectRead(describeSchedule, {
      now,
      seen,
      toSave: (latest) => rebaseSchedule(latest, seen, edited),
    });
  expect(save({ MONDAY: { DAY } })).not.toThrow();
  expect(save({ TUESDAY: { DAY } })).toThrow('Monday, Day Shift: -');
});
