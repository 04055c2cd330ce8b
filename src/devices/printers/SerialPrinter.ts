import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { pause } from '@/utils/retry';
import { joinBytes } from '../bytes';
import { logDevice } from '../log';
import { invert, type TLabel } from './label';
import { PAUSE_BEFORE_LABEL } from './TSM40Printer';

export type TSerialKind = 'seiko' | 'bixolon';

/** A label printer with a serial connection. */
export class SerialPrinter {
  isConnected = false;

  constructor(
    readonly kind: TSerialKind,
    private readonly device: TSerialDevice,
    private readonly createStream: (label: TLabel) => Uint8Array,
  ) {}

  get id() {
    return this.device.id;
  }
  get name() {
    return this.device.name ?? '';
  }

  async connect() {
    if (!(await this.device.isConnected())) await this.device.connect();
    this.isConnected = true;
  }

  /** Never fails. */
  async disconnect() {
    this.isConnected = false;
    const { id, name } = this;
    await this.device
      .disconnect()
      .catch((error) => logDevice('debug', 'failed to disconnect', { id, name, error }));
  }

  /** These don't answer: a connection has to do. */
  async check() {
    if (!(await this.device.isConnected())) throw new Error('Not connected');
  }

  async print(label: TLabel) {
    await pause(PAUSE_BEFORE_LABEL);
    await this.device.write(this.createStream(label));
  }
}

const toTwoBytes = (value: number) => [value % 256, Math.floor(value / 256)];

/** Goes to the next label each time, and then back to where its printing begins. */
export function createSeikoStream({ raster, bytesPerRow, rows, copies }: TLabel) {
  const label = joinBytes(
    '\x1d\x0c',
    '\x1bj*\x1bj*',
    '\x1dL\x10\0',
    '\x1dv0\0',
    toTwoBytes(bytesPerRow),
    toTwoBytes(rows),
    invert(raster),
  );
  return joinBytes('\x1b3\0', ...Array.from({ length: copies }, () => label));
}

/** The printer copies a label by itself. It has one byte for each side of the picture. */
export function createBixolonStream({ raster, bytesPerRow, rows, copies }: TLabel) {
  if (bytesPerRow > 0xff || rows > 0xff) throw new Error('The label is too large for this printer');
  return joinBytes(
    'CB\r\nSM25,2\r\nLD',
    [0, 0, 0, 0, bytesPerRow, 0, rows, 0],
    invert(raster),
    `P${copies}\r`,
  );
}
