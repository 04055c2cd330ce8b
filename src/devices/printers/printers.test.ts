import { bluetoothSimulator } from '@/platform/bluetoothSimulator';
import { findPrinters, type TLabelPrinter, type TSerialKind } from './findPrinters';
import { readLabel } from './label';
import { SeikoSLP721Printer } from './SeikoSLP721Printer';
import { SLPDX220BPrinter } from './SLPDX220BPrinter';
import { createTSM40Stream } from './TSM40Printer';

const image = { width: 16, height: 2, data: [0x00, 0xff, 0x0f, 0x81] };

const toText = (bytes: readonly number[]) => String.fromCharCode(...bytes);

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  bluetoothSimulator.clear();
  jest.useRealTimers();
});

async function find(...kinds: TSerialKind[]) {
  const printers = new Map<string, TLabelPrinter>();
  const search = findPrinters(kinds, (printer) => printers.set(printer.id, printer));
  await jest.advanceTimersByTimeAsync(3000);
  await search;
  return [...printers.values()];
}

async function connect(...kinds: TSerialKind[]) {
  const [printer] = await find(...kinds);
  if (!printer) throw new Error('nothing found');
  void printer.connect();
  await jest.advanceTimersByTimeAsync(100);
  return printer;
}

const labelOf = (job: object) => {
  const label = readLabel(job);
  if (!label) throw new Error('refused');
  return label;
};

describe('a label of a web page', () => {
  const raster = Uint8Array.from(image.data);

  it.each([
    ['as a list', { imageData: image }, { raster, copies: 1, labelWidth: 1.96, gap: 0.1 }],
    ['as a record of its bytes', { imageData: { ...image, data: { ...image.data } } }, { raster }],
    ['with its own paper', { imageData: image, options: { gap: 0.2 } }, { gap: 0.2 }],
    [
      'cut to the dots that it says',
      { imageData: { ...image, height: 1 } },
      { rows: 1, raster: raster.slice(0, 2) },
    ],
  ])('is taken %s', (_, job, label) =>
    expect(readLabel(job)).toEqual(expect.objectContaining(label)),
  );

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

const tsm40 = (paper: string, offset: string, copies: number) =>
  `SIZE ${paper}\nDIRECTION 1\nOFFSET ${offset}\nCLS\n` +
  `BITMAP 0,8,2,2,1,\n\x00\xff\x0f\x81\r\n\nPRINT 1,${copies}\n`;
const seikoLabel = '\x1d\x0c\x1bj*\x1bj*\x1dL\x10\0\x1dv0\0\x02\0\x02\0\xff\x00\xf0\x7e';
const bixolon = 'CB\r\nSM25,2\r\nLD\0\0\0\0\x02\0\x02\0\xff\x00\xf0\x7e';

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
  void printer.beep().then(() => printer.printMRDLabel(labelOf({ imageData: image, ...job })));
  await jest.advanceTimersByTimeAsync(499);
  expect(toText(received)).toBe(kinds.length ? '' : 'BEEP\n');
  await jest.advanceTimersByTimeAsync(1);
  expect(toText(received)).toBe(stream);
});

it('prints a label to its end before the next one, whoever asks for that', async () => {
  const { received } = bluetoothSimulator.addLabelPrinter();
  const printer = await connect();
  const label = labelOf({ imageData: { width: 80, height: 100, data: Array(1000).fill(7) } });
  const labels = [label, { ...label, copies: 2 }];
  for (const next of labels) void printer.printMRDLabel(next);
  jest.advanceTimersByTime(500);
  await jest.advanceTimersByTimeAsync(0);
  expect(received).toEqual(labels.flatMap((next) => [...createTSM40Stream(next)]));
});

it('fails when the printer goes away before it has everything, wherever that is', async () => {
  const label = labelOf({ imageData: { width: 80, height: 100, data: Array(1000).fill(7) } });
  let answers = 1;
  for (let isPrinted = false; !isPrinted; answers += 1) {
    const simulated = bluetoothSimulator.addLabelPrinter();
    const printer = await connect();
    simulated.breakOffAfter(answers);
    const outcome = printer.printMRDLabel(label).then(
      () => true,
      () => false,
    );
    await jest.advanceTimersByTimeAsync(500);
    isPrinted = await outcome;
    expect(toText(simulated.received).endsWith('PRINT 1,1\n')).toBe(isPrinted);
  }
  expect(answers).toBeGreaterThan(5);
});

it('finds only the kinds that are wanted, near by or paired', async () => {
  bluetoothSimulator.addLabelPrinter();
  bluetoothSimulator.addHandle();
  bluetoothSimulator.addSerialPrinter({ id: 'seiko', name: 'SLP721RT', isBonded: true });
  bluetoothSimulator.addSerialPrinter({ id: 'bixolon', name: 'Printer DX220' });
  bluetoothSimulator.addSerialPrinter({ id: 'other', name: 'Headset' });
  const namesOf = async (...kinds: TSerialKind[]) => (await find(...kinds)).map(({ id }) => id);
  expect(await namesOf()).toEqual(['printer']);
  expect(await namesOf(SeikoSLP721Printer)).toEqual(['printer', 'seiko']);
  expect(await namesOf(SeikoSLP721Printer, SLPDX220BPrinter)).toEqual([
    'printer',
    'seiko',
    'bixolon',
  ]);
});
