import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { invert, LabelTooLargeError, type TLabelImage } from './label';
import { SerialPrinter } from './SerialPrinter';

/** Takes commands of two letters, and copies a label by itself. */
export class SLPDX220BPrinter extends SerialPrinter {
  static peripheralFilter = ({ name = '' }: Pick<TSerialDevice, 'name'>) =>
    name.includes('Printer') || name.includes('DX220');

  protected addLabel({ width, height, data }: TLabelImage, copies: number) {
    const bytesPerRow = width / 8;
    // There is one byte for each side of the picture.
    if (bytesPerRow > 0xff || height > 0xff) throw new LabelTooLargeError();
    this.buffer.add(
      'CB\r\nSM25,2\r\nLD',
      [0, 0, 0, 0, bytesPerRow, 0, height, 0],
      invert(data).subarray(0, bytesPerRow * height),
      `P${copies}\r`,
    );
  }
}
