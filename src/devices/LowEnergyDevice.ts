import { bluetoothLowEnergy } from '@/platform/bluetoothLowEnergy';
import type {
  TCharacteristic,
  TConnection,
  TPeripheral,
} from '@/platform/bluetoothLowEnergy/types';
import { pause } from '@/utils/retry';
import { logDevice } from './log';

/** A device just connected needs a moment before it says what it offers, in ms. */
const SETTLING_TIME = 50;
/** One that is out of reach would be waited for without end. In ms. */
const TIME_TO_CONNECT = 15_000;

/** What all devices with a Bluetooth Low Energy connection have in common. */
export abstract class LowEnergyDevice {
  readonly id: string;
  readonly name: string;
  /** None unless a connection is wanted; without `connection` while it is being made. */
  private link?: { connection?: TConnection };

  constructor({ id, name = '' }: TPeripheral) {
    this.id = id;
    this.name = name;
  }

  get isConnected() {
    return this.link?.connection !== undefined;
  }

  /** What the device asks for before it can be used. */
  protected async prepare(_connection: TConnection, _offer: TCharacteristic[]): Promise<void> {}

  protected getConnection() {
    const connection = this.link?.connection;
    if (!connection) throw new Error('Not connected');
    return connection;
  }

  /**
   * Ends once the device can be used. `onLost` is called if the connection ends after that without
   * `disconnect`. A failure leaves nothing open.
   */
  async connect(onLost?: () => void): Promise<void> {
    const { id, name } = this;
    logDevice('info', 'connecting to device', { id, name });
    const link: typeof this.link = {};
    this.link = link;
    const timer = setTimeout(() => void this.disconnect(), TIME_TO_CONNECT);
    try {
      const connection = await bluetoothLowEnergy.connect(id, () => {
        if (this.link !== link) return;
        this.link = undefined;
        if (link.connection) onLost?.();
      });
      await pause(SETTLING_TIME);
      await this.prepare(connection, await connection.discover());
      if (this.link !== link) throw new Error('Disconnected');
      link.connection = connection;
      logDevice('info', 'Connected to device', { id, name });
    } catch (error) {
      logDevice('error', 'failed to connect to device', { id, name, error });
      if (this.link === link) await this.disconnect();
      throw error;
    } finally {
      clearTimeout(timer);
    }
  }

  /** Ends the connection, or the wait for one. Never fails. */
  async disconnect(): Promise<void> {
    this.link = undefined;
    await bluetoothLowEnergy.disconnect(this.id);
  }
}
