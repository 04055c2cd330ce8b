import type { TCharacteristic } from '../bluetoothLowEnergy/types';
import { createLowEnergySimulator } from './lowEnergy';
import { createSerialSimulator } from './serial';

const lowEnergy = createLowEnergySimulator();
const serial = createSerialSimulator();
export const { central } = lowEnergy;
export const { serial: serialPort } = serial;

const toBytes = (text: string) =>
  Uint8Array.from(text, (character) => character.charCodeAt(0) & 0xff);

const ofService = (service: string, ...characteristics: string[]): TCharacteristic[] =>
  characteristics.map((characteristic) => ({ service, characteristic }));

const COMPANY = '000035e2-8eb0-4405-a6aa-800f66d02188';
const KEY = '000035e1-8eb0-4405-a6aa-800f66d02188';
const UNIT = '00004594-81b7-4047-8773-00dba7a16acd';
const TEMPERATURE = '00004593-81b7-4047-8773-00dba7a16acd';
const OIL_QUALITY = '00004592-81b7-4047-8773-00dba7a16acd';
const PROBE_TEMPERATURE = '6435952a-982e-4761-9eaa-bbb072119496';
const LEGACY_TEMPERATURE = 'fe50b198-5137-4b83-a266-6181e088d395';
const PRINT_DATA = '00002af1-0000-1000-8000-00805f9b34fb';

/**
 * The Bluetooth devices of browsers and unit tests: none, until a test or a developer puts some near
 * by. In a page it is `bluetooth`: `bluetooth.addHandle().measure('23.4')`.
 */
export const bluetoothSimulator = {
  /** Measures temperature and oil quality, and sends the value when its button is pressed. */
  addHandle({ id = 'handle', name = 'MF-Handle 1204', unit = 'C' } = {}) {
    const known = new Map<string, number>();
    const isLetIn = () => known.get(COMPANY) === 10 && known.get(KEY) === 16;
    const device = lowEnergy.add(
      { id, name },
      {
        characteristics: [
          ...ofService('000035e0-8eb0-4405-a6aa-800f66d02188', KEY, COMPANY),
          ...ofService('00004590-81b7-4047-8773-00dba7a16acd', OIL_QUALITY, TEMPERATURE, UNIT),
        ],
        greet: () => known.clear(),
        write: (characteristic, { length }) => void known.set(characteristic, length),
        read: () => toBytes(handle.unit),
        allowsMonitoring: isLetIn,
      },
    );
    const handle = Object.assign(device, {
      unit,
      measure: (text: string) => device.notify(TEMPERATURE, toBytes(text)),
      measureOil: (text: string) => device.notify(OIL_QUALITY, toBytes(text)),
    });
    return handle;
  },

  /** Says how warm it is whenever it is asked. */
  addProbe({ id = 'probe', name = 'Blue2-MFT 77', celsius = 21.5 } = {}) {
    /** The temperature as a number, and a byte of which the app knows nothing. */
    const measure = (value: number) => {
      const answer = new Uint8Array(5);
      new DataView(answer.buffer).setFloat32(0, value, true);
      return answer;
    };
    /** What isn't there can't be read. Older probes have their temperature in the second place. */
    const answers: { answer?: Uint8Array; legacyAnswer?: Uint8Array } = {
      answer: measure(celsius),
    };
    const device = lowEnergy.add(
      { id, name },
      {
        characteristics: [
          ...ofService('6435908b-982e-4761-9eaa-bbb072119496', PROBE_TEMPERATURE),
          ...ofService('f2b32c77-ea68-464b-9cd7-a22cbffb98bd', LEGACY_TEMPERATURE),
        ],
        read(characteristic) {
          const answer = probe[characteristic === LEGACY_TEMPERATURE ? 'legacyAnswer' : 'answer'];
          if (!answer) throw new Error('Not readable');
          return answer;
        },
      },
    );
    const probe = Object.assign(device, answers, {
      setCelsius(value: number) {
        probe.answer = measure(value);
      },
    });
    return probe;
  },

  /** Prints labels, and keeps what it was sent. */
  addLabelPrinter({ id = 'printer', name = 'Printer M420' } = {}) {
    const received: number[] = [];
    const device = lowEnergy.add(
      { id, name },
      {
        characteristics: ofService('000018f0-0000-1000-8000-00805f9b34fb', PRINT_DATA),
        write: (_characteristic, data) => void received.push(...data),
      },
    );
    return Object.assign(device, { received });
  },

  /** A printer with a serial connection: "SLP721…" or "DX220…". */
  addSerialPrinter: serial.add,

  clear() {
    lowEnergy.clear();
    serial.clear();
  },
  /** How many connections, searches and notifications the app has not ended. */
  get openEnds() {
    return lowEnergy.openEnds;
  },
};

Object.assign(globalThis, { bluetooth: bluetoothSimulator });
