import { assignSensor, countEquipment, tickEquipment } from './equipment';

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
const sensorsOf = ({
  storeIotDevices = [],
}: {
  storeIotDevices?: typeof fryer.storeIotDevices | null;
}) => Object.fromEntries((storeIotDevices ?? []).map(({ order, deviceId }) => [order, deviceId]));

it('keeps the sensors of the units that stay', () => {
  expect(sensorsOf(countEquipment(fryer, 2) as typeof fryer)).toEqual({ 1: 'a', 2: 'b' });
  expect(tickEquipment(fryer, false)).toMatchObject({ quantity: 0, storeIotDevices: [] });
  expect(tickEquipment({ ...fryer, quantity: 0 }, true)).toMatchObject({ quantity: 1 });
});

it('changes the sensor of one unit', () => {
  const changed = assignSensor(fryer, { deviceId: 'd', order: 2 });
  expect(sensorsOf(changed as typeof fryer)).toEqual({ 1: 'a', 2: 'd', 3: 'c' });
  expect(sensorsOf(assignSensor(fryer, { deviceId: '', order: 2 }) as typeof fryer)).toEqual({
    1: 'a',
    3: 'c',
  });
});
