/*
 * Runs the real Bluetooth module against a small fake of the package beneath it. The fake keeps
 * its listeners and counters in one shared object, so a test can play the device by calling those
 * listeners and then look at what was left behind. One test follows searches on fake timers; the
 * other follows a connection through writing, notifications and its end. Both use the same module,
 * so the manager started by the first also serves the second.
 */
import type { bluetoothLowEnergy as native } from './index';

type TListener = (...args: unknown[]) => void;

/** Stands for the package that talks to the system. */
const system = {
  written: [] as string[],
  mtu: 23,
  scans: 0,
  isScanning: false,
  found: (() => {}) as TListener,
  lost: new Set<TListener>(),
  monitors: new Set<TListener>(),
};

class BleManager {
  onStateChange(listener: TListener) {
    // The module removes its subscription from inside the listener, so the states may only arrive
    // after this method has returned it. The first one must be passed over, the second ends the
    // wait.
    queueMicrotask(() => {
      for (const state of ['Unknown', 'PoweredOn']) listener(state);
    });
    return { remove() {} };
  }
  async startDeviceScan(_services: null, _options: object, listener: TListener) {
    system.isScanning = true;
    system.scans += 1;
    system.found = listener;
  }
  async stopDeviceScan() {
    system.isScanning = false;
  }
  onDeviceDisconnected(_id: string, listener: TListener) {
    system.lost.add(listener);
    return { remove: () => system.lost.delete(listener) };
  }
  async connectToDevice(id: string) {
    if (id === 'broken') throw new Error('refused');
    return { id, mtu: system.mtu };
  }
  async cancelDeviceConnection() {
    // With nobody listening for a loss there is no connection, so a second disconnect fails here
    // and the module has to swallow that.
    if (system.lost.size === 0) throw new Error('not connected');
    for (const listener of system.lost) listener(null);
  }
  async requestMTUForDevice(id: string, mtu: number) {
    return { id, mtu };
  }
  async writeCharacteristicWithResponseForDevice(...args: string[]) {
    system.written.push(args[3] ?? '');
  }
  monitorCharacteristicForDevice(...args: [string, string, string, TListener]) {
    const listener = args[3];
    system.monitors.add(listener);
    return {
      remove() {
        system.monitors.delete(listener);
        // Removal reports itself as an error, which the module must keep from its caller.
        listener(new Error('cancelled'), null);
      },
    };
  }
}
// Must run before the module is required below, and after the class exists.
jest.doMock('react-native-ble-plx', () => ({ BleManager, State: { Unknown: 'Unknown' } }));

const { bluetoothLowEnergy } = jest.requireActual<{ bluetoothLowEnergy: typeof native }>('./index');
const at = { service: '18F0', characteristic: '2AF1' };

it('searches until the time is over, the app has enough, or another search begins', async () => {
  jest.useFakeTimers();
  const names: (string | undefined)[] = [];
  const ended: string[] = [];
  const scan = (name: string) =>
    bluetoothLowEnergy
      .scan(3, (peripheral) => names.push(peripheral.name))
      .then(() => ended.push(name));

  const first = scan('first');
  await jest.advanceTimersByTimeAsync(1000);
  // The advertised name wins over the cached one; a device with neither is reported with an empty
  // name.
  system.found(null, { id: 'a', name: 'cached', localName: 'Advertised' });
  system.found(null, { id: 'b', name: null, localName: null });
  const second = scan('second');
  await first;
  // The clock is now at 3.5 seconds: past the first search's limit of 3, but short of the
  // second's, which began at 1 and ends at 4.
  await jest.advanceTimersByTimeAsync(2500);
  expect([ended, system.isScanning, names]).toEqual([['first'], true, ['Advertised', '']]);
  await jest.advanceTimersByTimeAsync(500);
  await second;

  const third = scan('third');
  // Lets the search get past its wait for the manager; before that there is nothing for stopScan
  // to end.
  await jest.advanceTimersByTimeAsync(0);
  bluetoothLowEnergy.stopScan();
  await third;
  const failing = scan('fourth');
  await jest.advanceTimersByTimeAsync(0);
  system.found(new Error('Bluetooth is off'), null);
  await expect(failing).rejects.toThrow('Bluetooth is off');
  expect([system.isScanning, jest.getTimerCount()]).toEqual([false, 0]);
  jest.useRealTimers();
});

it('cuts long data into what a connection carries, and tells once of its end', async () => {
  const onLost = jest.fn();
  const connection = await bluetoothLowEnergy.connect('printer', onLost);
  const data = Uint8Array.from({ length: 300 }, (_, index) => index % 256);

  await connection.write(at, data);
  await connection.requestMtu(250);
  await connection.write(at, data);
  const pieces = system.written.map((piece) => [...Buffer.from(piece, 'base64')]);
  // At an MTU of 23 a piece holds 20 bytes, so 300 bytes take 15 pieces; at 250 it holds 247,
  // which leaves 53.
  expect(pieces.map(({ length }) => length)).toEqual([...Array(15).fill(20), 247, 53]);
  expect(pieces.flat()).toEqual([...data, ...data]);

  const onError = jest.fn();
  const values: number[][] = [];
  const stop = connection.monitor(at, (value) => values.push([...value]), onError);
  for (const listener of system.monitors) listener(null, { value: 'MjMuNA==' });
  stop();
  expect([values, onError.mock.calls, system.monitors.size]).toEqual([[[50, 51, 46, 52]], [], 0]);

  await bluetoothLowEnergy.disconnect('printer');
  await bluetoothLowEnergy.disconnect('printer');
  await expect(bluetoothLowEnergy.connect('broken', onLost)).rejects.toThrow('refused');
  // Two disconnects report one loss, and the refused connection has left no listener.
  expect([onLost.mock.calls.length, system.lost.size]).toEqual([1, 0]);
});
