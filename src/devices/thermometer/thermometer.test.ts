import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { showAlert } from '@/platform/alert';
import { bluetoothSimulator } from '@/platform/bluetoothSimulator';
import { requestPermission } from '@/platform/permissions';
import { deviceConnected } from '../actions';
import { bluetoothReducer } from '../reducer';
import { EmersonMFT, getTemperatureFromBuffer, readMeasurement } from './EmersonMFT';
import { ThermometerManager } from './ThermometerManager';

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  bluetoothSimulator.clear();
  jest.useRealTimers();
});

function start(last?: string) {
  const app = startStore(combineReducers({ bluetoothConnection: bluetoothReducer }));
  if (last) app.dispatch(deviceConnected({ id: last, name: last }));
  const manager = new ThermometerManager(app);
  return {
    manager,
    phase: () => manager.getState().link.phase,
    remembered: () => app.getState().bluetoothConnection.device?.id,
    async find() {
      const search = manager.startScan();
      await pass(3000);
      await search;
      return manager.getState().devices;
    },
  };
}

/** Finds the only thermometer near by and takes it into use. */
async function connect(app: ReturnType<typeof start>) {
  const [device] = await app.find();
  if (!device) throw new Error('nothing found');
  void app.manager.connect(device);
  await pass(100);
  return device;
}

describe('what a thermometer says', () => {
  it.each([
    ['23.4', 23.4],
    ['T:-3.4C', -3.4],
    ['12', 12],
    ['-18.256 C\r\n', -18.26],
    ['T:-3.4\xb0C', -3.4],
    ['\x0223.4\x03', 23.4],
    ['', Number.NaN],
    ['OVERRANGE', Number.NaN],
    ['UNDERRANGE', Number.NaN],
    ['INVALID', Number.NaN],
  ])('"%s" is %d', (text, value) => {
    expect(readMeasurement(text)).toBe(value);
  });

  it.each([
    ...['OVERRANGE ', 'C', '-', '3,5', '1.2.3', '5.', '.5', '- 5', '12 34', '5 to 7'],
    ...[
      '\x9618',
      '\u201318',
      '>99.9',
      '3.4 ERR',
      '7 E',
      'E-07',
      'E07',
      'e: 7',
      'ERR 7',
      'Error:-7',
      'T:E-07',
      '\x02E7\x03',
    ],
  ])('"%s" is nothing', (text) => {
    expect(() => readMeasurement(text)).toThrow('Invalid extract number');
  });

  it.each([
    [[0x00, 0x00, 0xbc, 0x41, 0x07], 23.5],
    [[0x00, 0x00, 0xbc, 0x41, 0x07, 0xff, 0x12], 23.5],
    [[0x00, 0x00, 0x00, 0x00, 0x00], 0],
    [[0x00, 0x00, 0xc0, 0x7f, 0x00], Number.NaN],
    [[0x00, 0x00, 0x80, 0xff, 0x00], Number.NaN],
    [[0x01, 0x00, 0x00, 0x00, 0x00], Number.NaN],
    [[0x00, 0x00, 0x7a, 0x44, 0x00], Number.NaN],
  ])('%j is %d', (bytes, celsius) => {
    expect(getTemperatureFromBuffer(Uint8Array.from(bytes))).toBe(celsius);
  });

  it.each([0, 1, 2, 3, 4])('its first %d bytes are nothing', (length) => {
    const answer = Uint8Array.of(0x00, 0x00, 0xbc, 0x41, 0x07);
    expect(getTemperatureFromBuffer(answer.subarray(0, length))).toBeNaN();
  });
});

describe('a reading', () => {
  const TEXT = 'T:-18.5C';

  async function startReading(kind: 'getTemperatureReading' | 'getOilReading', unit?: string) {
    const handle = bluetoothSimulator.addHandle({ unit });
    const device = new EmersonMFT({ id: 'handle', name: 'MF-Handle' });
    void device.connect();
    await pass(100);
    const capture = new AbortController();
    const outcome = device[kind](capture.signal).catch((error: Error) => error.message);
    return { handle, device, capture, outcome };
  }

  it.each([
    ['C', '98.6', 98.6],
    ['C', 'T:40.0\xb0F', 'Two units'],
    ['F', '98.6', 37],
    ['\xb0F\0', '-40', -40],
    ['K', '98.6', 'Unknown unit'],
    ['', '98.6', 'Unknown unit'],
    ['C', '2323.4', Number.NaN],
  ])('in "%s" of "%s" is %p in Celsius', async (unit, text, celsius) => {
    const { handle, outcome } = await startReading('getTemperatureReading', unit);
    handle.measureOil('12.5');
    handle.measure(text);
    await pass(100);
    expect(await outcome).toBe(celsius);
  });

  it('comes from an older probe in hundredths of a degree', async () => {
    const probe = bluetoothSimulator.addProbe();
    const device = new EmersonMFT({ id: 'probe', name: 'Blue2-MFT' });
    void device.connect();
    await pass(100);
    for (const [bytes, celsius] of [
      [[0x2e, 0x09, 0x00, 0x00, 0x00], 23.5],
      [[0xa0, 0x86, 0x01, 0xff, 0xff], Number.NaN],
      [[0x2e, 0x09, 0x00, 0x00], Number.NaN],
    ] as const) {
      probe.legacyAnswer = Uint8Array.from(bytes);
      expect(await device.getLegacyTemperature()).toBe(celsius);
    }
  });

  it('takes the oil quality as it is, and no temperature for it', async () => {
    const { handle, outcome } = await startReading('getOilReading', 'F');
    handle.measure('180');
    await pass(1000);
    handle.measureOil('12.5');
    await pass(100);
    expect(await outcome).toBe(12.5);
  });

  it.each(Array.from(TEXT, (_, index) => index))(
    'that comes in two pieces, cut at %d, is whole or nothing',
    async (position) => {
      const whole = await startReading('getTemperatureReading');
      whole.handle.measure(TEXT.slice(0, position));
      await pass(50);
      whole.handle.measure(TEXT.slice(position));
      await pass(100);
      // "T:-1" and "8.5C" may be two readings.
      expect(await whole.outcome).toBe(position === 4 ? 'Two readings' : -18.5);

      const cut = await startReading('getTemperatureReading');
      cut.handle.measure(TEXT.slice(0, position));
      cut.handle.breakOff();
      expect(await cut.outcome).toBe('Disconnected');
    },
  );

  it.each([
    ['4', 4],
    ['7', 'Two readings'],
  ])('of "4" is no 44 when "%s" comes right after it', async (next, celsius) => {
    const { handle, outcome } = await startReading('getTemperatureReading');
    handle.measure('4');
    handle.measure(next);
    await pass(100);
    expect(await outcome).toBe(celsius);
  });

  it('without an end is none, and holds nobody up', async () => {
    const { handle, outcome } = await startReading('getTemperatureReading');
    handle.measure(' '.repeat(100_000));
    handle.measure('72');
    await pass(100);
    expect(await outcome).toBe('Invalid extract number');
  });

  it('that is cancelled takes nothing any more, and switches the notifications off', async () => {
    const { handle, device, capture, outcome } = await startReading('getTemperatureReading');
    handle.measure('23');
    capture.abort();
    expect(await outcome).toBe('Cancelled');
    await expect(device.getTemperatureReading(capture.signal)).rejects.toThrow('Cancelled');
    expect([bluetoothSimulator.openEnds, jest.getTimerCount()]).toEqual([1, 0]);
  });
});

describe('the thermometer in use', () => {
  it('is chosen from those near by, and remembered until the user disconnects it', async () => {
    const handle = bluetoothSimulator.addHandle();
    bluetoothSimulator.addProbe();
    bluetoothSimulator.addLabelPrinter();
    const app = start();
    const devices = await app.find();
    expect(devices.map(({ name }) => name)).toEqual(['MF-Handle 1204', 'Blue2-MFT 77']);

    await connect(app);
    expect([app.phase(), app.remembered(), handle.isConnected]).toEqual([
      'connected',
      'handle',
      true,
    ]);
    await app.manager.disconnect();
    await pass(60_000);
    expect([app.phase(), app.remembered(), handle.isConnected]).toEqual(['none', undefined, false]);
  });

  it('is not one that lets nobody in', async () => {
    bluetoothSimulator.addProbe({ name: 'MF-Handle 7' });
    const app = start();
    await connect(app);
    expect([app.phase(), app.remembered(), bluetoothSimulator.openEnds]).toEqual([
      'none',
      undefined,
      0,
    ]);
  });

  it('is found again by the next run of the app, once', async () => {
    bluetoothSimulator.addProbe();
    const app = start('probe');
    await app.find();
    expect(app.phase()).toBe('connected');
    await app.manager.disconnect();
    await app.find();
    expect(app.phase()).toBe('none');
  });

  it('comes back by itself when it was lost for a moment', async () => {
    const handle = bluetoothSimulator.addHandle();
    const app = start();
    await connect(app);
    handle.breakOff();
    expect(app.phase()).toBe('reconnecting');
    await pass(100);
    expect(app.phase()).toBe('connected');

    handle.leave();
    await pass(20_000);
    expect(app.phase()).toBe('reconnecting');
    handle.comeBack();
    await pass(100);
    expect([app.phase(), app.remembered()]).toEqual(['connected', 'handle']);
  });

  it('is given up when it stays away, and can be chosen again later', async () => {
    const handle = bluetoothSimulator.addHandle();
    const app = start();
    await connect(app);
    handle.leave();
    await pass(30_500);
    expect([app.phase(), app.remembered(), app.manager.getState().devices]).toEqual([
      'none',
      undefined,
      [],
    ]);
    await pass(3000);
    expect([bluetoothSimulator.openEnds, jest.getTimerCount()]).toEqual([0, 0]);

    handle.comeBack();
    await connect(app);
    expect(app.phase()).toBe('connected');
  });

  it('stays when it says what can’t be read, and goes when it can’t be asked any more', async () => {
    const handle = bluetoothSimulator.addHandle();
    const app = start();
    await connect(app);
    const { signal } = new AbortController();
    const unreadable = app.manager.read(false, signal);
    for (let presses = 0; presses < 4; presses += 1) {
      await pass(2000);
      handle.measure('ERROR');
    }
    await pass(100);
    expect([await unreadable, app.phase()]).toEqual([Number.NaN, 'connected']);
    const pressedAgain = app.manager.read(false, signal);
    for (const text of ['ERROR', '3.5']) {
      handle.measure(text);
      await pass(100);
    }
    expect(await pressedAgain).toBe(3.5);
    handle.leave();

    const probe = bluetoothSimulator.addProbe();
    const other = start();
    await connect(other);
    probe.answer = undefined;
    const refused = expect(other.manager.read(false, signal)).rejects.toThrow('Failed to get data');
    await pass(3600);
    await refused;
    expect(other.phase()).toBe('none');
  });

  it('can be cancelled while it connects or comes back', async () => {
    const handle = bluetoothSimulator.addHandle();
    const app = start();
    const [device] = await app.find();
    if (!device) throw new Error('nothing found');
    handle.leave();
    void app.manager.connect(device);
    await pass(1000);
    expect(app.phase()).toBe('connecting');
    await app.manager.disconnect();
    handle.comeBack();
    await pass(60_000);
    expect([app.phase(), bluetoothSimulator.openEnds]).toEqual(['none', 0]);

    await connect(app);
    handle.leave();
    await pass(15_100);
    await app.manager.disconnect();
    handle.comeBack();
    await pass(60_000);
    expect([app.phase(), bluetoothSimulator.openEnds, jest.getTimerCount()]).toEqual([
      'none',
      0,
      0,
    ]);
  });

  it('leaves nothing behind, however often and wherever it breaks off', async () => {
    const handle = bluetoothSimulator.addHandle();
    const app = start();
    const device = await connect(app);
    const phases = new Set<string>();
    for (let round = 0; round < 500; round += 1) {
      handle.breakOffAfter(1 + (round % 5));
      if (round % 2) handle.breakOff();
      const capture = new AbortController();
      void device.getTemperatureReading(capture.signal).catch(() => {});
      await pass(round % 700);
      phases.add(app.phase());
      // A busy machine may need some moments more to tell the app that the connection broke off.
      const isUntold = () => app.phase() === 'connected' && !handle.isConnected;
      for (let moment = 0; isUntold() && moment < 10; moment += 1) await pass(1);
      expect(isUntold()).toBe(false);
      if (app.phase() === 'none') await connect(app);
      capture.abort();
    }
    expect([...phases]).toEqual(expect.arrayContaining(['connected', 'reconnecting']));
    await pass(60_000);
    await app.manager.disconnect();
    await pass(60_000);
    expect([app.phase(), bluetoothSimulator.openEnds, jest.getTimerCount()]).toEqual([
      'none',
      0,
      0,
    ]);
  });

  it('is not searched for without permission', async () => {
    bluetoothSimulator.addHandle();
    jest
      .mocked(requestPermission)
      .mockImplementation(async (kind) => (kind === 'bluetoothScan' ? 'denied' : 'granted'));
    jest.mocked(requestPermission).mockClear();
    expect(await start().find()).toEqual([]);
    expect(jest.mocked(requestPermission).mock.calls.flat()).toEqual([
      'preciseLocation',
      'bluetoothScan',
    ]);
    expect(jest.mocked(showAlert).mock.calls[0]?.slice(0, 2)).toEqual([
      'Access Denied',
      'Permission Bluetooth Scan has been denied. Please check your settings.',
    ]);
  });
});
