import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { pause } from '@/utils/retry';
import { logDevice } from '../log';
import type { TLabel } from './label';
import { PAUSE_BEFORE_LABEL } from './TSM40Printer';

/** What label printers with a serial connection have in common. */
export abstract class SerialPrinter {
  isConnected = false;
  private isWanted = false;

  constructor(private readonly device: TSerialDevice) {}

  protected abstract createStream(label: TLabel): Uint8Array;

  get id() {
    return this.device.id;
  }
  get name() {
    return this.device.name ?? '';
  }

  async connect() {
    this.isWanted = true;
    if (!(await this.device.isConnected())) await this.device.connect();
    this.isConnected = this.isWanted;
    if (this.isWanted) return;
    // Nothing ends the attempt itself.
    await this.disconnect();
    throw new Error('Cancelled');
  }

  /** Never fails. */
  async disconnect() {
    this.isWanted = false;
    this.isConnected = false;
    const { id, name } = this;
    await this.device
      .disconnect()
      .catch((error) => logDevice('debug', 'failed to disconnect', { id, name, error }));
  }

  /** These don't answer: a connection has to do. */
  async beep() {
    if (!(await this.device.isConnected())) throw new Error('Not connected');
  }

  async printMRDLabel(label: TLabel) {
    await pause(PAUSE_BEFORE_LABEL);
    await this.device.write(this.createStream(label));
  }
}
