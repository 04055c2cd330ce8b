import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { pause } from '@/utils/retry';
import { logDevice } from '../log';
import { CommandBuffer } from './CommandBuffer';
import { PAUSE_BEFORE_LABEL, type TLabelImage } from './label';

/**
 * What label printers with a serial connection have in common. Each command waits in the buffer until
 * `sendCommand`.
 */
export abstract class SerialPrinter {
  isConnected = false;
  private isWanted = false;
  protected readonly buffer = new CommandBuffer();

  constructor(private readonly device: TSerialDevice) {}

  /** Fills the buffer. */
  protected abstract addLabel(image: TLabelImage, copies: number): void;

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

  resetCommand() {
    this.buffer.clear();
  }
  /** These can't. */
  beep() {}

  async printMRDLabel(image: TLabelImage, copies = 1) {
    await pause(PAUSE_BEFORE_LABEL);
    this.resetCommand();
    this.addLabel(image, copies);
    await this.sendCommand();
  }

  /** Writes everything that waits in the buffer, and leaves it there. */
  async sendCommand() {
    const commands = this.buffer.bytes;
    if (commands.length > 0) await this.device.write(commands);
    // With nothing to say, a connection has to do for an answer.
    else if (!(await this.device.isConnected())) throw new Error('Not connected');
  }
}
