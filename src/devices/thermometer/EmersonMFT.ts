import { companyAndKey } from '@/config/build';
import type {
  TCharacteristic,
  TConnection,
  TPeripheral,
} from '@/platform/bluetoothLowEnergy/types';
import { fahrenheitToCelsius, isPossibleTemperature } from '@/utils/temperature';
import { toBytes } from '../bytes';
import { LowEnergyDevice } from '../LowEnergyDevice';
import { logDevice } from '../log';

/** What the names of the two kinds of thermometer have in them. */
const EDevices = { MF_HANDLE: 'MF-Handle', BLUE2_MFT: 'Blue2-MFT' } as const;

const ACCESS_SERVICE = '000035e0-8eb0-4405-a6aa-800f66d02188';
const MEASUREMENT_SERVICE = '00004590-81b7-4047-8773-00dba7a16acd';

const characteristics = {
  company: {
    service: ACCESS_SERVICE,
    characteristic: '000035e2-8eb0-4405-a6aa-800f66d02188',
  },
  key: { service: ACCESS_SERVICE, characteristic: '000035e1-8eb0-4405-a6aa-800f66d02188' },
  unit: {
    service: MEASUREMENT_SERVICE,
    characteristic: '00004594-81b7-4047-8773-00dba7a16acd',
  },
  temperature: {
    service: MEASUREMENT_SERVICE,
    characteristic: '00004593-81b7-4047-8773-00dba7a16acd',
  },
  oilQuality: {
    service: MEASUREMENT_SERVICE,
    characteristic: '00004592-81b7-4047-8773-00dba7a16acd',
  },
  probeTemperature: {
    service: '6435908b-982e-4761-9eaa-bbb072119496',
    characteristic: '6435952a-982e-4761-9eaa-bbb072119496',
  },
  /** Of older probes. */
  legacyTemperature: {
    service: 'f2b32c77-ea68-464b-9cd7-a22cbffb98bd',
    characteristic: 'fe50b198-5137-4b83-a266-6181e088d395',
  },
} satisfies Record<string, TCharacteristic>;

/** After so long without another piece, a text is complete, in ms. */
const PAUSE_AFTER_TEXT = 100;

const toText = (bytes: Uint8Array) => String.fromCharCode(...bytes);
const fromHex = (digits: string) =>
  Uint8Array.from(digits.match(/../g) ?? [], (byte) => Number.parseInt(byte, 16));

/** No measurement is longer, and a device may send without end. */
const LONGEST_TEXT = 50;

const INVALID_MESSAGES: readonly string[] = ['OVERRANGE', 'UNDERRANGE', 'INVALID'];

/**
 * The only number of a text, with nothing beside it that would make it another one: "3,5", "- 5", ">99", or
 * a minus that isn't ASCII. Before it can stand control characters, and what is measured, as one letter with a
 * colon; behind it its unit. Other letters are an error's: "E-07", "3.4 ERR".
 */
const ONE_NUMBER =
  /^[^!-*,-\uffff]*(?:[a-df-z]:)?[\s+]*(-?\d+(?:\.\d+)?)[^\da-z.,]*(?:c|f|tpm)?[^\da-z.,]*$/i;
const UNIT = /[cf](?=[^a-z]*$)/i;

/** What a thermometer says makes no sense; it is there all the same. */
export class UnreadableError extends Error {}

/**
 * Reads what a handle sends, "T:-3.4°C" or just "12". It is not a number when the handle says that it
 * has measured nothing. A text that can be read in two ways isn't read at all.
 */
export function readMeasurement(text: string) {
  if (text === '' || INVALID_MESSAGES.includes(text)) return Number.NaN;
  const number = text.length <= LONGEST_TEXT ? ONE_NUMBER.exec(text)?.[1] : undefined;
  if (number === undefined) throw new UnreadableError('Invalid extract number');
  return Number(Number(number).toFixed(2));
}

const isReadable = (text: string) => {
  try {
    return !Number.isNaN(readMeasurement(text));
  } catch {
    return false;
  }
};

/**
 * The text that came in so many pieces. One that came twice is one; pieces that are all readings by
 * themselves may be two of them, "4" and "7", and are no text.
 */
function joinPieces([first = '', ...others]: readonly string[]) {
  if (others.every((piece) => piece === first)) return first;
  const pieces = [first, ...others];
  if (pieces.every(isReadable)) throw new UnreadableError('Two readings');
  return pieces.join('');
}

/** Reads the unit that a handle shows: "C", "°F". */
function isCelsius(text: string) {
  const letter = /[a-z]/i.exec(text)?.[0].toUpperCase();
  if (letter !== 'C' && letter !== 'F') throw new UnreadableError('Unknown unit');
  return letter === 'C';
}

/** Less than any thermometer can tell from 0: noise, which must not become 0 degrees. */
const NEXT_TO_NOTHING = 1e-6;

/** Whether all of a probe's answer has come: more than the number alone. */
function isComplete({ length }: Uint8Array) {
  if (length < 5) logDevice('info', 'insufficient data came through', { length });
  return length >= 5;
}

/** Reads what a probe answers. It is not a number when that is no temperature. */
export function getTemperatureFromBuffer(answer: Uint8Array) {
  if (!isComplete(answer)) return Number.NaN;
  const celsius = new DataView(answer.buffer, answer.byteOffset).getFloat32(0, true);
  const isNoise = celsius !== 0 && Math.abs(celsius) < NEXT_TO_NOTHING;
  return isPossibleTemperature(celsius) && !isNoise ? Number(celsius.toFixed(2)) : Number.NaN;
}

/** Reads what an older probe answers: three bytes of hundredths of a degree, the lowest first. */
export function convertLegacyTemperatureDataToDecimal(answer: Uint8Array) {
  if (!isComplete(answer)) return Number.NaN;
  const view = new DataView(answer.buffer, answer.byteOffset);
  const celsius = (view.getUint16(0, true) + view.getUint8(2) * 0x10000) / 100;
  return isPossibleTemperature(celsius) ? celsius : Number.NaN;
}

/**
 * A thermometer. A handle measures temperature and oil quality, and sends them when the user presses
 * its button; a probe says how warm it is whenever it is asked.
 */
export class EmersonMFT extends LowEnergyDevice {
  static peripheralFilter = ({ name = '' }: TPeripheral) =>
    Object.values(EDevices).some((kind) => name.includes(kind));

  /** Only a handle measures oil quality, and only it makes the user press a button. */
  get isHandle() {
    return this.name.includes(EDevices.MF_HANDLE);
  }

  protected override async prepare(connection: TConnection, offer: TCharacteristic[]) {
    if (!this.isHandle) return;
    if (!offer.some(({ service }) => service === ACCESS_SERVICE)) {
      throw new Error('Invalid service characteristics');
    }
    await connection.write(characteristics.company, toBytes(companyAndKey.name));
    await connection.write(characteristics.key, fromHex(companyAndKey.key));
  }

  /**
   * In Celsius, whatever the device shows; not a number when it has measured nothing. A probe can have
   * its temperature in another place.
   */
  async getTemperatureReading(
    signal: AbortSignal,
    place: TCharacteristic = characteristics.probeTemperature,
  ): Promise<number> {
    if (!this.isHandle) return getTemperatureFromBuffer(await this.getConnection().read(place));
    const text = await this.waitForText(characteristics.temperature, signal);
    const degrees = readMeasurement(text);
    if (Number.isNaN(degrees)) return degrees;
    const unit = toText(await this.getConnection().read(characteristics.unit));
    const isInCelsius = isCelsius(unit);
    const ownUnit = UNIT.exec(text)?.[0];
    // Somebody may have changed it between the two.
    if (ownUnit && isCelsius(ownUnit) !== isInCelsius) throw new UnreadableError('Two units');
    const celsius = isInCelsius ? degrees : Number(fahrenheitToCelsius(degrees));
    return isPossibleTemperature(celsius) ? Number(celsius.toFixed(2)) : Number.NaN;
  }

  /** What an older probe measures, in Celsius; not a number when that is no temperature. */
  async getLegacyTemperature(): Promise<number> {
    return convertLegacyTemperatureDataToDecimal(
      await this.getConnection().read(characteristics.legacyTemperature),
    );
  }

  /** In per cent; not a number when the device has measured nothing. */
  async getOilReading(signal: AbortSignal): Promise<number> {
    return readMeasurement(await this.waitForText(characteristics.oilQuality, signal));
  }

  /** Waits until the user presses the button on the device, or `signal` ends the wait. */
  private waitForText(at: TCharacteristic, signal: AbortSignal) {
    const connection = this.getConnection();
    return new Promise<string>((resolve, reject) => {
      const pieces: string[] = [];
      let timer: ReturnType<typeof setTimeout> | undefined;
      const end = () => {
        clearTimeout(timer);
        signal.removeEventListener('abort', cancel);
        stop();
      };
      const cancel = () => {
        end();
        reject(new Error('Cancelled'));
      };
      const stop = connection.monitor(
        at,
        (piece) => {
          if (pieces.length <= LONGEST_TEXT)
            pieces.push(toText(piece.subarray(0, LONGEST_TEXT + 1)));
          clearTimeout(timer);
          timer = setTimeout(() => {
            end();
            try {
              resolve(joinPieces(pieces));
            } catch (error) {
              reject(error);
            }
          }, PAUSE_AFTER_TEXT);
        },
        (error) => {
          end();
          reject(error);
        },
      );
      signal.addEventListener('abort', cancel);
      if (signal.aborted) cancel();
    });
  }
}
