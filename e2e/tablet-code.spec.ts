/*
 * Plays a film of a QR code to Chromium as its camera picture and signs a tablet in with it. The
 * film is written once before the test and removed after it, at a path the launch argument names
 * too, so both must come from the same constant. The test ends by asking the backend which user
 * the tablet now holds.
 */
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';
import config from '../playwright.config';
import { expect, signIn, test } from './app';

const CODE = '482913';
const SIZE = 480;
const WRITER = 'node_modules/zxing-wasm/dist/writer/zxing_writer.wasm';
/**
 * The process id keeps workers running side by side from overwriting each other's film.
 */
const FILM = join(tmpdir(), `tablet-code-${process.pid}.y4m`);

/** A film in which the code stands still, as Chromium takes it for its camera. */
async function film(code: string) {
  const wasmBinary = new Uint8Array(readFileSync(WRITER)).buffer;
  prepareZXingModule({ overrides: { wasmBinary } });
  const { symbol } = await writeBarcode(code, { format: 'QRCode' });
  // One byte of brightness for each pixel, then half as many for colour: 230400 at 255 for white,
  // 115200 at 128 for no tint.
  const picture = new Uint8Array(SIZE * SIZE * 1.5).fill(128).fill(255, 0, SIZE * SIZE);
  // The code fills about half the picture. A symbol 21 wide gets dots of 11 pixels, 231 in all,
  // and a margin of 124.
  const dot = Math.floor((SIZE * 0.5) / symbol.width);
  const margin = Math.floor((SIZE - dot * symbol.width) / 2);
  for (let row = 0; row < symbol.height * dot; row += 1) {
    for (let column = 0; column < symbol.width * dot; column += 1) {
      const shade = symbol.data[Math.floor(row / dot) * symbol.width + Math.floor(column / dot)];
      picture[(margin + row) * SIZE + margin + column] = shade ?? 255;
    }
  }
  const frame = Buffer.concat([Buffer.from('FRAME\n'), picture]);
  const head = Buffer.from(`YUV4MPEG2 W${SIZE} H${SIZE} F10:1 Ip C420\n`);
  writeFileSync(FILM, Buffer.concat([head, frame, frame]));
}

const { launchOptions } = config.use ?? {};
const camera = `--use-file-for-fake-video-capture=${FILM}`;
// This replaces the configured launch options, so those and their arguments are spread back in.
test.use({ launchOptions: { ...launchOptions, args: [...(launchOptions?.args ?? []), camera] } });
test.beforeAll(() => film(CODE));
test.afterAll(() => rmSync(FILM, { force: true }));

test('the restaurant’s tablet lets in who scans its code', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'MORE_MENU');
  await page.getByRole('button', { name: 'Tarnwick', exact: true }).click();
  await page.getByRole('button', { name: 'Scan QR' }).click();
  await expect(page.getByText(/You will be redirected to Tarnwick/)).toBeVisible();
  await page.getByRole('button', { name: 'Log In' }).click();
  await expect(page.getByText("You're now logged in on Tarnwick")).toBeVisible();
  expect((await world.held('microApps')).tablet.userName).toBe('mia.hartley');
});
