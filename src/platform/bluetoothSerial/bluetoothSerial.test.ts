/*
 * Checks the serial module on a faked Android, against a system whose search never ends and whose
 * cancelling fails.
 */
import type { bluetoothSerial as native } from './index';

const paired = { id: 'a', name: 'SLP721RT' };
/** Stands for the package that talks to the system: it never ends the search that it has begun. */
const system = {
  getBondedDevices: async () => [paired],
  startDiscovery: () => new Promise(() => {}),
  cancelDiscovery: jest.fn(async () => {
    throw new Error('Bluetooth is off');
  }),
};
jest.doMock('react-native-bluetooth-classic', () => ({ __esModule: true, default: system }));
jest.doMock('@/platform/facts', () => ({ IS_ANDROID: true, IS_IOS: false }));

const { bluetoothSerial } = jest.requireActual<{ bluetoothSerial: typeof native }>('./index');

it('knows what is paired, and gives up a search of which the system says nothing more', async () => {
  jest.useFakeTimers();
  expect(await bluetoothSerial.getBondedDevices()).toMatchObject([paired]);
  const found = bluetoothSerial.discover();
  // Just as long as the module waits before it settles for an empty list.
  await jest.advanceTimersByTimeAsync(15_000);
  expect(await found).toEqual([]);
  // Returns nothing to wait for, so the rejection must be swallowed inside; the next line gives
  // the call time to reach the system.
  bluetoothSerial.stopDiscovery();
  await jest.advanceTimersByTimeAsync(0);
  expect(system.cancelDiscovery).toHaveBeenCalled();
  jest.useRealTimers();
});
