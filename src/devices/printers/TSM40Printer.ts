import type { TPeripheral } from '@/platform/bluetoothLowEnergy/types';
import { pause } from '@/utils/retry';
import { LowEnergyDevice } from '../LowEnergyDevice';
import { logDevice } from '../log';
import { CommandBuffer } from './CommandBuffer';
import { PAUSE_BEFORE_LABEL, type TLabelImage, type TPaper } from './label';

/** The words that begin a command. */
export const E_PRINT_ACTIONS = {
  CLS: 'CLS',
  BEEP: 'BEEP',
  DIRECTION: 'DIRECTION',
  PRINT: 'PRINT',
  BITMAP: 'BITMAP',
  SIZE: 'SIZE',
  GAP: 'GAP',
  OFFSET: 'OFFSET',
  TEXT: 'TEXT',
  BARCODE: 'BARCODE',
  BOX: 'BOX',
  HOME: 'HOME',
} as const;

export const E_PRINT_MEASUREMENT = { MM: 'mm', INCH: 'inch' } as const;
type TUnit = (typeof E_PRINT_MEASUREMENT)[keyof typeof E_PRINT_MEASUREMENT];

/** The printer's own fonts, by the width and height of a character in dots. */
export const E_PRINT_FONT = {
  EN_8_12: 1,
  EN_12_20: 2,
  EN_16_24: 3,
  EN_24_32: 4,
  EN_32_48: 5,
  EN_14_19: 6,
  EN_14_25: 7,
  EN_21_27: 8,
  EN_9_17: 9,
} as const;
type TFont = (typeof E_PRINT_FONT)[keyof typeof E_PRINT_FONT];

const DATA = { service: '18F0', characteristic: '2AF1' };
const PIECE_SIZE = 250;
const TOP_MARGIN = 8;

export const mmToInch = (length: number) => length / 25.4;

/** In inches with two decimals, and halves upwards: 0.075, which is stored as a bit less, is 0.08. */
function toInches(length: number, unit: TUnit) {
  const inches = unit === E_PRINT_MEASUREMENT.MM ? mmToInch(length) : length;
  return (Math.round(Number((inches * 100).toPrecision(12))) / 100).toFixed(2);
}

/** A text can't end its own quotes or the line, and so can't add a command. */
const quote = (text: string | number) => `"${String(text).replace(/[^ !#-~]/g, ' ')}"`;

/**
 * A label printer with Bluetooth Low Energy, which takes lines of text. Each command waits in the
 * buffer until `sendCommand`.
 */
export class TSM40Printer extends LowEnergyDevice {
  static peripheralFilter = ({ name = '' }: Pick<TPeripheral, 'name'>) =>
    name.includes('Printer') || name.includes('M420');

  private readonly buffer = new CommandBuffer();
  private sending = Promise.resolve();

  addCommand(bytes: ArrayLike<number>) {
    this.buffer.add(bytes);
  }
  /** A line of words: for what has no method of its own. */
  addStringCommand(...words: (string | number)[]) {
    this.buffer.add(`${words.join(' ')}\n`);
  }
  resetCommand() {
    this.buffer.clear();
  }

  cls() {
    this.addStringCommand(E_PRINT_ACTIONS.CLS);
  }
  /** Who hears it knows that it is the right printer, and that it listens. */
  beep() {
    this.addStringCommand(E_PRINT_ACTIONS.BEEP);
  }
  home() {
    this.addStringCommand(E_PRINT_ACTIONS.HOME);
  }
  direction(direction = 1) {
    this.addStringCommand(E_PRINT_ACTIONS.DIRECTION, direction);
  }
  /** Prints what has been drawn: so many sets, each with so many copies. */
  print(sets = 1, copies?: number) {
    this.addStringCommand(E_PRINT_ACTIONS.PRINT, copies ? `${sets},${copies}` : sets);
  }

  size(width: number, height: number, unit: TUnit = E_PRINT_MEASUREMENT.INCH) {
    const size = `${toInches(width, unit)}, ${toInches(height, unit)}`;
    this.addStringCommand(E_PRINT_ACTIONS.SIZE, size);
  }
  /** Between two labels. */
  gap(gap: number, offset = 0, unit: TUnit = E_PRINT_MEASUREMENT.INCH) {
    this.addStringCommand(E_PRINT_ACTIONS.GAP, `${toInches(gap, unit)},${toInches(offset, unit)}`);
  }
  offset(offset: number, unit: TUnit = E_PRINT_MEASUREMENT.INCH) {
    this.addStringCommand(E_PRINT_ACTIONS.OFFSET, toInches(offset, unit));
  }

  text(
    x: number,
    y: number,
    content: string,
    font: TFont = E_PRINT_FONT.EN_12_20,
    rotation = 0,
    xMultiplier = 1,
    yMultiplier = 1,
  ) {
    const style = [quote(font), rotation, xMultiplier, yMultiplier];
    this.addStringCommand(
      E_PRINT_ACTIONS.TEXT,
      [x, y, ...style, quote(content.toUpperCase())].join(','),
    );
  }
  /** Its values in the printer's order: where, the kind of code, its looks, and what it says. */
  barcode(...values: (string | number)[]) {
    const list = values.map((value) => (typeof value === 'string' ? quote(value) : value));
    this.addStringCommand(E_PRINT_ACTIONS.BARCODE, list.join(','));
  }
  /** Two corners, and how thick the line is. */
  box(...values: [x: number, y: number, endX: number, endY: number, thickness: number]) {
    this.addStringCommand(E_PRINT_ACTIONS.BOX, values.join(','));
  }
  /** A picture of eight dots to a byte. */
  bitmap(
    x: number,
    y: number,
    width: number,
    height: number,
    mode: number,
    data: ArrayLike<number>,
  ) {
    this.addStringCommand(E_PRINT_ACTIONS.BITMAP, `${[x, y, width / 8, height, mode].join(',')},`);
    this.addCommand(data);
    this.buffer.add('\r\n\n');
  }

  /** Prints a label so many times. The printer copies it by itself. */
  async printMRDLabel(
    { width, height, data }: TLabelImage,
    copies = 1,
    { labelWidth = 2, labelHeight = 1, gap = 0.25 }: Partial<TPaper> = {},
  ) {
    await pause(PAUSE_BEFORE_LABEL);
    this.resetCommand();
    this.size(labelWidth, labelHeight);
    this.gap(gap);
    this.direction();
    this.offset(gap / 2);
    this.cls();
    this.bitmap(0, TOP_MARGIN, width, height, 1, data);
    this.print(1, copies);
    await this.sendCommand();
  }

  /** Writes everything that waits in the buffer, and leaves it there. */
  sendCommand() {
    const commands = this.buffer.bytes;
    const write = async () => {
      const connection = this.getConnection();
      await connection
        .requestMtu(PIECE_SIZE)
        .catch((error) => logDevice('debug', 'failed to request MTU', { error }));
      await connection.write(DATA, commands);
    };
    // A label may still be on its way for a modal that was closed: the pieces must not mix.
    this.sending = this.sending.then(write, write);
    return this.sending;
  }
}
