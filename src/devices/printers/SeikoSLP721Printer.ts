import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { joinBytes } from '../bytes';
import { invert, type TLabel } from './label';
import { SerialPrinter } from './SerialPrinter';

const LINE_SPACING = '\x1b3';
const FEED_TO_MARKED = '\x1d\x0c';
const FEED_BACKWARD = '\x1bj';
const LEFT_MARGIN = '\x1dL';
const RASTER_IMAGE = '\x1dv0';

const toTwoBytes = (value: number) => [value % 256, Math.floor(value / 256)];

/** Takes bytes, and each copy of a label anew. */
export class SeikoSLP721Printer extends SerialPrinter {
  static peripheralFilter = ({ name = '' }: Pick<TSerialDevice, 'name'>) => name.includes('SLP721');

  protected createStream({ raster, bytesPerRow, rows, copies }: TLabel) {
    const label = joinBytes(
      FEED_TO_MARKED,
      // Back to where the printing begins; one command doesn't reach that far.
      `${FEED_BACKWARD}\x2a${FEED_BACKWARD}\x2a`,
      `${LEFT_MARGIN}\x10\0`,
      `${RASTER_IMAGE}\0`,
      toTwoBytes(bytesPerRow),
      toTwoBytes(rows),
      invert(raster),
    );
    return joinBytes(`${LINE_SPACING}\0`, ...Array.from({ length: copies }, () => label));
  }
}
