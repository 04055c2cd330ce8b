/** A picture of black and white dots, rows from the top, eight dots to a byte. */
export type TLabelImage = {
  /** In dots, like the height; a multiple of eight. */
  width: number;
  height: number;
  data: ArrayLike<number>;
};

/** The paper, in inches. */
export type TPaper = { labelWidth: number; labelHeight: number; gap: number };

/** A label to print, checked: nothing in it can add a command to the printer's. */
export type TLabel = { image: TLabelImage; copies: number; paper: TPaper };

/** The printer is fine, but can't print this one. */
export class LabelTooLargeError extends Error {
  constructor() {
    super('The label is too large for this printer');
  }
}

/** How long a printer needs before it takes a label, in ms. */
export const PAUSE_BEFORE_LABEL = 500;

/** What the labels of a restaurant measure. */
const defaultPaper: TPaper = { labelWidth: 1.96, labelHeight: 0.98, gap: 0.1 };

/** More of one label than anybody sticks on: a page's slip mustn't empty the roll. */
const MAX_COPIES = 200;
const MAX_DOTS = 0xffff;
const MAX_INCHES = 20;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
const isWhole = (value: unknown, max: number): value is number =>
  Number.isInteger(value) && Number(value) > 0 && Number(value) <= max;
const isCount = (value: unknown, max: number): value is number =>
  value === 0 || isWhole(value, max);
const isLength = (value: unknown): value is number =>
  typeof value === 'number' && value >= 0 && value <= MAX_INCHES;

function readPaper(options: unknown) {
  const given = isRecord(options) ? options : {};
  const read = (side: keyof TPaper) => given[side] ?? defaultPaper[side];
  const [labelWidth, labelHeight, gap] = [read('labelWidth'), read('labelHeight'), read('gap')];
  return isLength(labelWidth) && isLength(labelHeight) && isLength(gap)
    ? { labelWidth, labelHeight, gap }
    : undefined;
}

/** Takes a label as a web page asks for it; nothing if that can't be printed. */
export function readLabel(job: unknown): TLabel | undefined {
  if (!isRecord(job) || !isRecord(job.imageData)) return undefined;
  const { width, height, data } = job.imageData;
  const copies = job.quantity ?? 1;
  const paper = readPaper(job.options);
  if (!paper || !isRecord(data) || !isCount(copies, MAX_COPIES)) return undefined;
  if (!isWhole(width, MAX_DOTS) || !isWhole(height, MAX_DOTS) || width % 8 !== 0) return undefined;

  const length = (width / 8) * height;
  // A page's array of bytes comes as a record of them. What is too much would be taken for commands.
  const bytes = Object.values(data)
    .slice(0, length)
    .filter((byte) => isCount(byte, 0xff));
  if (bytes.length < length) return undefined;
  return { image: { width, height, data: Uint8Array.from(bytes) }, copies, paper };
}

/** Two of the printers print what is 0. */
export const invert = (data: ArrayLike<number>) => Uint8Array.from(data, (byte) => 0xff - byte);
