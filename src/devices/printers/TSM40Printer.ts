import type { TPeripheral } from '@/platform/bluetoothLowEnergy/types';
import { pause } from '@/utils/retry';
import { joinBytes, toBytes } from '../bytes';
import { LowEnergyDevice } from '../LowEnergyDevice';
import { logDevice } from '../log';
import type { TLabel } from './label';

/** How long a printer needs before it takes a label, in ms. */
export const PAUSE_BEFORE_LABEL = 500;

const DATA = { service: '18F0', characteristic: '2AF1' };
const PIECE_SIZE = 250;
const TOP_MARGIN = 8;

const inches = (length: number) => length.toFixed(2);

/** The printer copies a label by itself. */
export const createTSM40Stream = (label: TLabel) =>
  joinBytes(
    `SIZE ${inches(label.labelWidth)}, ${inches(label.labelHeight)}\n`,
    `GAP ${inches(label.gap)},${inches(0)}\n`,
    'DIRECTION 1\n',
    `OFFSET ${inches(label.gap / 2)}\n`,
    'CLS\n',
    `BITMAP 0,${TOP_MARGIN},${label.bytesPerRow},${label.rows},1,\n`,
    label.raster,
    '\r\n\n',
    `PRINT 1,${label.copies}\n`,
  );

/** A label printer with Bluetooth Low Energy, which takes lines of text. */
export class TSM40Printer extends LowEnergyDevice {
  static peripheralFilter = ({ name = '' }: Pick<TPeripheral, 'name'>) =>
    name.includes('Printer') || name.includes('M420');

  private sending = Promise.resolve();

  /** Beeps: so it is the right printer, and it listens. */
  beep() {
    return this.send(toBytes('BEEP\n'));
  }

  async printMRDLabel(label: TLabel) {
    await pause(PAUSE_BEFORE_LABEL);
    await this.send(createTSM40Stream(label));
  }

  private send(stream: Uint8Array) {
    const write = async () => {
      const connection = this.getConnection();
      await connection
        .requestMtu(PIECE_SIZE)
        .catch((error) => logDevice('debug', 'failed to request MTU', { error }));
      await connection.write(DATA, stream);
    };
    // A label may still be on its way for a modal that was closed: the pieces must not mix.
    this.sending = this.sending.then(write, write);
    return this.sending;
  }
}
