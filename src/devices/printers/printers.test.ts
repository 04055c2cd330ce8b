/*
 * Tests the reading of labels, the byte streams of the three kinds of printer and the search for
 * them, against simulated devices. A test adds a device to the simulator, finds and connects it
 * through the real search, and compares what the device received with the exact commands. Time is
 * faked, so a promise that waits for a timer settles only while a test moves the clock. The
 * simulator is shared, and is cleared after each test.
 */
import { bluetoothSerial } from '@/platform/bluetoothSerial';
import { bluetoothSimulator } from '@/platform/bluetoothSimulator';
import { findPrinters, type TLabelPrinter, type TSerialKind } from './findPrinters';
import { readLabel, type TLabel } from './label';
import { SeikoSLP721Printer } from './SeikoSLP721Printer';
import { SLPDX220BPrinter } from './SLPDX220BPrinter';
import { E_PRINT_FONT, TSM40Printer } from './TSM40Printer';

/**
 * Two bytes to a row and two rows, so exactly four bytes. Inverted they are ff, 00, f0 and 7e,
 * which tells the printers that print zeros from the one that doesn't.
 */
const image = { width: 16, height: 2, data: [0x00, 0xff, 0x0f, 0x81] };

/**
 * One character for each byte, so that streams can be compared with string literals.
 */
const toText = (bytes: readonly number[]) => String.fromCharCode(...bytes);

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  bluetoothSimulator.clear();
  jest.useRealTimers();
});

async function find(...kinds: TSerialKind[]) {
  // Keyed by id, as a printer may be reported more than once: the last object wins, but keeps the
  // place of the first.
  const printers = new Map<string, TLabelPrinter>();
  const search = findPrinters(kinds, (printer) => printers.set(printer.id, printer));
  // The clock has to move before the search is awaited, or the scan of three seconds would never
  // end.
  await jest.advanceTimersByTimeAsync(12_000);
  await search;
  return [...printers.values()];
}

async function connect(...kinds: TSerialKind[]) {
  const [printer] = await find(...kinds);
  if (!printer) throw new Error('nothing found');
  // Not awaited, since the clock must move meanwhile.
  void printer.connect();
  await jest.advanceTimersByTimeAsync(100);
  return printer;
}

/**
 * Printers with a serial connection take no paper, and ignore the third argument.
 */
const print = (printer: TLabelPrinter, { image, copies, paper }: TLabel) =>
  printer.printMRDLabel(image, copies, paper);

const labelOf = (job: object) => {
  const label = readLabel(job);
  if (!label) throw new Error('refused');
  return label;
};

describe('a label of a web page', () => {
  const read = { ...image, data: Uint8Array.from(image.data) };
  const paper = { labelWidth: 1.96, labelHeight: 0.98, gap: 0.1 };

  // Each row names just the fields that it is about. In the last one, a height of 1 needs 16 / 8 *
  // 1 = 2 bytes, so the other two are cut off.
  it.each([
    ['as a list', { imageData: image }, { image: read, copies: 1, paper }],
    [
      'as a record of its bytes',
      { imageData: { ...image, data: { ...image.data } } },
      { image: read },
    ],
    [
      'with its own paper',
      { imageData: image, options: { gap: 0.2 } },
      { paper: { ...paper, gap: 0.2 } },
    ],
    [
      'cut to the dots that it says',
      { imageData: { ...image, height: 1 } },
      { image: { ...read, height: 1, data: read.data.slice(0, 2) } },
    ],
  ])('is taken %s', (_, job, label) =>
    expect(readLabel(job)).toEqual(expect.objectContaining(label)),
  );

  // Three rows of two bytes need six, and four are given. The 256 is filtered out as no byte,
  // which leaves three of four, so a bad byte is refused in the same way as a missing one.
  it.each([
    ['without a picture', {}],
    ['with too few dots', { imageData: { ...image, height: 3 } }],
    ['with a command for a height', { imageData: { ...image, height: '2,1\nSELFTEST' } }],
    ['with half a byte to a row', { imageData: { ...image, width: 12 } }],
    ['with what is no byte', { imageData: { ...image, data: [0, 256, 1, 2] } }],
    ['with a command for a count', { imageData: image, quantity: '1\nSELFTEST' }],
    ['in numbers that would empty the roll', { imageData: image, quantity: 1e9 }],
    ['in less than one copy', { imageData: image, quantity: -1 }],
    ['with endless paper', { imageData: image, options: { gap: Number.POSITIVE_INFINITY } }],
  ])('is refused %s', (_, job) => expect(readLabel(job)).toBeUndefined());
});

/**
 * The picture goes in as it is, at 8 dots from the top, with its width in bytes: 16 dots are 2.
 */
const tsm40 = (paper: string, offset: string, copies: number) =>
  `SIZE ${paper}\nDIRECTION 1\nOFFSET ${offset}\nCLS\n` +
  `BITMAP 0,8,2,2,1,\n\x00\xff\x0f\x81\r\n\nPRINT 1,${copies}\n`;
/**
 * To the mark, twice back by 42 (the `*`), a margin of 16 in two bytes, low one first, then the
 * inverted picture.
 */
const seikoLabel = '\x1d\x0c\x1bj*\x1bj*\x1dL\x10\0\x1dv0\0\x02\0\x02\0\xff\x00\xf0\x7e';
const bixolon = 'CB\r\nSM25,2\r\nLD\0\0\0\0\x02\0\x02\0\xff\x00\xf0\x7e';

// The offset is half the gap: 0.25 / 2 = 0.125, rounded up to 0.13. The Seiko gets its line
// spacing once and the whole label for each copy, while the other two get the picture once and a
// count.
it.each<[string, TSerialKind[], object, string]>([
  ['Printer M420', [], {}, `BEEP\n${tsm40('1.96, 0.98\nGAP 0.10,0.00', '0.05', 1)}`],
  [
    'Printer M420',
    [],
    { quantity: 3, options: { labelWidth: 2, labelHeight: 1, gap: 0.25 } },
    `BEEP\n${tsm40('2.00, 1.00\nGAP 0.25,0.00', '0.13', 3)}`,
  ],
  ['SLP721RT', [SeikoSLP721Printer], {}, `\x1b3\0${seikoLabel}`],
  ['SLP721RT', [SeikoSLP721Printer], { quantity: 2 }, `\x1b3\0${seikoLabel}${seikoLabel}`],
  ['SLP-DX220', [SLPDX220BPrinter], { quantity: 12 }, `${bixolon}P12\r`],
])('%s prints %#', async (name, kinds, job, stream) => {
  const { received } = kinds.length
    ? bluetoothSimulator.addSerialPrinter({ id: 'printer', name })
    : bluetoothSimulator.addLabelPrinter({ name });
  const printer = await connect(...kinds);
  printer.beep();
  // A serial printer has an empty buffer after `beep`, so this writes nothing and just checks the
  // connection.
  await printer.sendCommand();
  void print(printer, labelOf({ imageData: image, ...job }));
  // The label waits 500 ms, so nothing of it may arrive one millisecond earlier. The buffer is
  // reset after that pause, which is why BEEP isn't sent a second time.
  await jest.advanceTimersByTimeAsync(499);
  expect(toText(received)).toBe(kinds.length ? '' : 'BEEP\n');
  await jest.advanceTimersByTimeAsync(1);
  expect(toText(received)).toBe(stream);
});

it('gives a TSM40 whatever it understands', async () => {
  const { received } = bluetoothSimulator.addLabelPrinter();
  const printer = await connect();
  if (!(printer instanceof TSM40Printer)) throw new Error('another kind');
  const commands: [give: () => void, line: string][] = [
    [() => printer.cls(), 'CLS'],
    [() => printer.home(), 'HOME'],
    [() => printer.direction(0), 'DIRECTION 0'],
    [() => printer.print(), 'PRINT 1'],
    [() => printer.print(2, 0), 'PRINT 2'],
    [() => printer.print(1, 2), 'PRINT 1,2'],
    [() => printer.size(50, 25.4, 'mm'), 'SIZE 1.97, 1.00'],
    [() => printer.size(0.125, 1.005), 'SIZE 0.13, 1.01'],
    [() => printer.gap(3.175, 0, 'mm'), 'GAP 0.13,0.00'],
    [() => printer.offset(0.15 / 2), 'OFFSET 0.08'],
    [() => printer.text(10, 20, 'Beef'), 'TEXT 10,20,"2",0,1,1,"BEEF"'],
    [
      () => printer.text(0, 0, 'a"\nSELFTEST\u010a', E_PRINT_FONT.EN_9_17, 90, 2, 3),
      'TEXT 0,0,"9",90,2,3,"A  SELFTEST "',
    ],
    [() => printer.barcode(5, 6, '128', 40, 1), 'BARCODE 5,6,"128",40,1'],
    [() => printer.box(1, 2, 30, 40, 5), 'BOX 1,2,30,40,5'],
    [() => printer.addStringCommand('SPEED', 4), 'SPEED 4'],
    [() => printer.addCommand([0x43, 0x4c, 0x53, 0x0a]), 'CLS'],
  ];
  for (const [give] of commands) give();
  // Commands just fill the buffer until `sendCommand`.
  expect(received).toEqual([]);
  await printer.sendCommand();
  // Each line ends with a line feed, so the split leaves an empty string at the end.
  expect(toText(received).split('\n')).toEqual([...commands.map(([, line]) => line), '']);

  // What was sent stays until somebody resets it.
  printer.resetCommand();
  printer.beep();
  // Emptied in place, because the simulator goes on filling this same array.
  received.length = 0;
  await printer.sendCommand();
  await printer.sendCommand();
  expect(toText(received)).toBe('BEEP\nBEEP\n');
});

it('gives an SLP721 single commands, and bytes of its own', async () => {
  const { received } = bluetoothSimulator.addSerialPrinter({ id: 'seiko', name: 'SLP721RT' });
  const printer = await connect(SeikoSLP721Printer);
  if (!(printer instanceof SeikoSLP721Printer)) throw new Error('another kind');
  printer.feedForward();
  printer.addCommand('\x1b@', 7, 255);
  printer.addBuffer([1, 2], [3]);
  // 400 dots are 50 bytes (0x32) and 200 rows are 0xc8, so 50 * 200 = 10,000 bytes follow, each
  // 0xff - 0xf0 = 0x0f.
  printer.printRasterImage({ width: 400, height: 200, data: Array(10_000).fill(0xf0) });
  await printer.sendCommand();
  expect(received).toEqual([
    ...[0x1b, 0x4a, 0x20, 0x1b, 0x40, 7, 255, 1, 2, 3],
    ...[0x1d, 0x76, 0x30, 0, 0x32, 0, 0xc8, 0],
    ...Array(10_000).fill(0x0f),
  ]);
});

it('prints a label to its end before the next one, whoever asks for that', async () => {
  const { received } = bluetoothSimulator.addLabelPrinter();
  const printer = await connect();
  const label = labelOf({ imageData: { width: 80, height: 100, data: Array(1000).fill(7) } });
  // Both wait out the same pause and then use the same buffer. It works because `sendCommand`
  // takes its bytes at once, before the second call resets the buffer, and queues the writes.
  for (const copies of [1, 2]) void print(printer, { ...label, copies });
  await jest.advanceTimersByTimeAsync(600);
  const dots = '\x07'.repeat(1000);
  expect(toText(received).split(/SIZE.*\n.*\n.*\n.*\nCLS\n/)).toEqual([
    '',
    `BITMAP 0,8,10,100,1,\n${dots}\r\n\nPRINT 1,1\n`,
    `BITMAP 0,8,10,100,1,\n${dots}\r\n\nPRINT 1,2\n`,
  ]);
});

it('fails when the printer goes away before it has everything, wherever that is', async () => {
  const label = labelOf({ imageData: { width: 80, height: 100, data: Array(1000).fill(7) } });
  let answers = 1;
  // Lets the connection break one answer later in each round, until a label gets through. In every
  // round the promise must be fulfilled exactly when the stream ends with PRINT.
  for (let isPrinted = false; !isPrinted; answers += 1) {
    const simulated = bluetoothSimulator.addLabelPrinter();
    const printer = await connect();
    simulated.breakOffAfter(answers);
    // Both handlers are attached before the clock moves, so a failure is never an unhandled
    // rejection.
    const outcome = print(printer, label).then(
      () => true,
      () => false,
    );
    await jest.advanceTimersByTimeAsync(500);
    isPrinted = await outcome;
    expect(toText(simulated.received).endsWith('PRINT 1,1\n')).toBe(isPrinted);
  }
  // The count goes up once more after the round that succeeds, so at least four rounds failed
  // before it.
  expect(answers).toBeGreaterThan(5);
});

it('finds only the kinds that are wanted, near by or paired', async () => {
  bluetoothSimulator.addLabelPrinter();
  bluetoothSimulator.addHandle();
  bluetoothSimulator.addSerialPrinter({ id: 'seiko', name: 'SLP721RT', isBonded: true });
  bluetoothSimulator.addSerialPrinter({ id: 'bixolon', name: 'Printer DX220' });
  bluetoothSimulator.addSerialPrinter({ id: 'other', name: 'Headset' });
  const namesOf = async (...kinds: TSerialKind[]) => (await find(...kinds)).map(({ id }) => id);
  // Without serial kinds, the serial devices aren't even asked for; the handle is scanned, but its
  // name doesn't fit.
  expect(await namesOf()).toEqual(['printer']);
  expect(await namesOf(SeikoSLP721Printer)).toEqual(['printer', 'seiko']);
  expect(await namesOf(SeikoSLP721Printer, SLPDX220BPrinter)).toEqual([
    'printer',
    'seiko',
    'bixolon',
  ]);
});

it('knows the paired printers at once, also when nothing can be searched for', async () => {
  bluetoothSimulator.addSerialPrinter({ id: 'seiko', name: 'SLP721RT', isBonded: true });
  const onFound = jest.fn();
  // The failed search is caught and logged by itself, so the paired printer that was reported
  // before it still counts.
  jest.spyOn(bluetoothSerial, 'discover').mockRejectedValueOnce(new Error('no position'));
  void findPrinters([SeikoSLP721Printer], onFound);
  await jest.advanceTimersByTimeAsync(0);
  expect(onFound).toHaveBeenCalledTimes(1);
});
