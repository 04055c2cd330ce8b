import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { joinBytes } from '../bytes';
import { invert, type TLabel } from './label';
import { SerialPrinter } from './SerialPrinter';

/** Takes commands of two letters, and copies a label by itself. */
export class SLPDX220BPrinter extends SerialPrinter {
  static peripheralFilter = ({ name = '' }: Pick<TSerialDevice, 'name'>) =>
    name.includes('Printer') || name.includes('DX220');

  protected createStream({ raster, bytesPerRow, rows, copies }: TLabel) {
    // There is one byte for each side of the picture.
    if (bytesPerRow > 0xff || rows > 0xff) {
      throw new Error('The label is too large for this printer');
    }
    return joinBytes(
      'CB\r\nSM25,2\r\nLD',
      [0, 0, 0, 0, bytesPerRow, 0, rows, 0],
      invert(raster),
      `P${copies}\r`,
    );
  }
}
