import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
import { invert, type TLabelImage } from './label';
import { SerialPrinter } from './SerialPrinter';

/** The bytes that begin a command. */
export const E_PRINT_ACTIONS = {
  CLS: '\x1b@',
  BITMAP: '\x1b*',
  RASTER_IMAGE: '\x1dv0',
  LINE_SPACING: '\x1b3',
  LEFT_MARGIN: '\x1dL',
  FEED_BACKWARD: '\x1bj',
  FEED_FORWARD: '\x1bJ',
  FEED_TO_MARKED: '\x1d\x0c',
} as const;

const toTwoBytes = (value: number) => [value % 256, Math.floor(value / 256)];

/** Takes bytes, and each copy of a label anew. */
export class SeikoSLP721Printer extends SerialPrinter {
  static peripheralFilter = ({ name = '' }: Pick<TSerialDevice, 'name'>) => name.includes('SLP721');

  addBuffer(...pieces: ArrayLike<number>[]) {
    this.buffer.add(...pieces);
  }
  addCommand(command: string, ...values: number[]) {
    this.buffer.add(command, values);
  }

  /** No space between lines. */
  setup() {
    this.addCommand(E_PRINT_ACTIONS.LINE_SPACING, 0);
  }
  setLeftMargin() {
    this.addCommand(E_PRINT_ACTIONS.LEFT_MARGIN, ...toTwoBytes(16));
  }
  /** To where the next label begins. */
  feedToMarked() {
    this.addCommand(E_PRINT_ACTIONS.FEED_TO_MARKED);
  }
  /** Back to where the printing begins; one command doesn't reach that far. */
  feedBackward() {
    this.addCommand(E_PRINT_ACTIONS.FEED_BACKWARD, 42);
    this.addCommand(E_PRINT_ACTIONS.FEED_BACKWARD, 42);
  }
  feedForward() {
    this.addCommand(E_PRINT_ACTIONS.FEED_FORWARD, 32);
  }
  printRasterImage({ width, height, data }: TLabelImage) {
    const size = [...toTwoBytes(width / 8), ...toTwoBytes(height)];
    this.addCommand(E_PRINT_ACTIONS.RASTER_IMAGE, 0, ...size);
    this.addBuffer(invert(data));
  }

  protected addLabel(image: TLabelImage, copies: number) {
    this.setup();
    for (let copy = 0; copy < copies; copy += 1) {
      this.feedToMarked();
      this.feedBackward();
      this.setLeftMargin();
      this.printRasterImage(image);
    }
  }
}
