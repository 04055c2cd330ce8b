/*
 * Tests how sensors stay with the units of an item when its count or a sensor changes, and how the
 * edits of two people are merged. The merge tests build three lists, the one known at first, the
 * one as it is now and the edited one, and rebase the edit onto the present.
 */
import {
  assignSensor,
  countEquipment,
  findSharedSensor,
  rebaseEquipments,
  tickEquipment,
} from './equipment';

const fryer = {
  item: 'FRYER',
  name: 'Fryer',
  quantity: 3,
  storeIotDevices: [
    { deviceId: 'a', order: 1 },
    { deviceId: 'b', order: 2 },
    { deviceId: 'c', order: 3 },
  ],
};
/**
 * Maps each unit's order to its sensor id, so that the tests don't depend on the order of the
 * array: assignSensor puts the changed device first.
 */
const sensorsOf = ({
  storeIotDevices = [],
}: {
  storeIotDevices?: typeof fryer.storeIotDevices | null;
}) => Object.fromEntries((storeIotDevices ?? []).map(({ order, deviceId }) => [order, deviceId]));

it('keeps the sensors of the units that stay', () => {
  // Unit 3 is above the new count of 2, so its sensor "c" goes with it.
  expect(sensorsOf(countEquipment(fryer, 2) as typeof fryer)).toEqual({ 1: 'a', 2: 'b' });
  expect(tickEquipment(fryer, false)).toMatchObject({ quantity: 0, storeIotDevices: [] });
  expect(tickEquipment({ ...fryer, quantity: 0 }, true)).toMatchObject({ quantity: 1 });
});

it('changes the sensor of one unit', () => {
  const changed = assignSensor(fryer, { deviceId: 'd', order: 2 });
  expect(sensorsOf(changed as typeof fryer)).toEqual({ 1: 'a', 2: 'd', 3: 'c' });
  // An empty id takes the sensor off unit 2 and leaves the other units alone.
  expect(sensorsOf(assignSensor(fryer, { deviceId: '', order: 2 }) as typeof fryer)).toEqual({
    1: 'a',
    3: 'c',
  });
});

describe('two people change an item', () => {
  const known = { 0: { ...fryer, equipmentId: 1 } };
  // Has neither a count nor an equipmentId. The merge still finds the item in each list, as a
  // missing id equals a missing id.
  const unknown = { 0: { ...fryer, quantity: null } };

  // Columns: title, list known at first, count set by the other person, unit given sensor "d"
  // here, then the expected count and sensors. In the second row the other person sets 0, yet the
  // sensor for unit 2 raises the count to 2; "a" and "c" stay away, since they weren't edited
  // here.
  it.each([
    ['another sensor, over another count', known, 2, 1, 2, { 1: 'd', 2: 'b' }],
    ['a sensor, for a unit that is gone', known, 0, 2, 2, { 2: 'd' }],
    [
      'another sensor, where nobody says how many there are',
      unknown,
      null,
      1,
      null,
      { 1: 'd', 2: 'b', 3: 'c' },
    ],
  ])('%s', (_, before, count, order, quantity, sensors) => {
    // Null means that the other person changed nothing.
    const now = { 0: count === null ? before[0] : countEquipment(before[0], count) };
    const edited = { 0: assignSensor(before[0], { deviceId: 'd', order }) };
    const saved = rebaseEquipments(now, before, edited);
    expect(saved[0]?.quantity).toBe(quantity);
    expect(sensorsOf(saved[0] as typeof fryer)).toEqual(sensors);
    // Without an edit the very same object must come back, hence toBe and not toEqual.
    expect(rebaseEquipments(now, before, before)).toBe(now);
  });

  it('the sensors of two units, and tells which one both have now', () => {
    const give = (order: number) => ({ 0: assignSensor(known[0], { deviceId: 'd', order }) });
    const saved = rebaseEquipments(give(1), known, give(2));
    // The edits touch different units, so both survive the merge and "d" ends up on units 1 and 2.
    expect(sensorsOf(saved[0] as typeof fryer)).toEqual({ 1: 'd', 2: 'd', 3: 'c' });
    // Both names are the same because the two units belong to one item.
    expect(findSharedSensor(saved)).toMatchObject({ one: 'Fryer', two: 'Fryer' });
    expect(findSharedSensor(known)).toBeUndefined();
  });
});
