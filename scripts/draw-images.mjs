// `npm run images`: draws the app icons, splash pictures and bitmaps from their vector sources.
import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { flame, leaves, ring, robot } from '../src/components/icons/drawings/marks.ts';
import { flavours } from '../src/config/flavours.ts';
import { colors } from '../src/theme/colors.ts';
import { ensureBrowser, root } from './setup.mjs';

/** The mark of each app: on its icon, on its splash picture, and where Android picks the colour. */
const marks = {
  drovbot: [robot(), robot(), robot({ band: colors.darkBlack })],
  qvr: [ring(), ring(), ring(colors.white, colors.white)],
  fyrbot: [flame(), flame(), flame(colors.white, colors.darkBlack)],
  vmxapp: [
    leaves(colors.primary500, colors.secondary200),
    leaves(),
    leaves(colors.white, colors.white),
  ],
};

const attributes = ({ d, fill = 'none', stroke = 'none', strokeWidth = 0 }) =>
  `d="${d}" fill="${fill}" stroke="${stroke}" stroke-width="${strokeWidth}"`;

/** A mark in the middle of a square, as large as the given share of it. */
const onSquare = (shapes, share, ground = 'none') => {
  const margin = (100 / share - 100) / 2;
  const side = 100 + 2 * margin;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${-margin} ${-margin} ${side} ${side}" stroke-linecap="round">
    <path fill="${ground}" d="M${-margin} ${-margin}h${side}v${side}h${-side}z"/>
    ${shapes.map((shape) => `<path ${attributes(shape)}/>`).join('')}
  </svg>`;
};

/** White where the mark is light, and nothing where it is dark. */
const asMask = (svg) =>
  svg
    .replace('<path', '<mask id="mark"><path')
    .replace(
      '</svg>',
      '</mask><path fill="#FFF" mask="url(#mark)" d="M-99 -99h300v300h-300z"/></svg>',
    );

const browser = await chromium.launch({ executablePath: await ensureBrowser() });

async function draw(svg, file, width, height, deviceScaleFactor = 1) {
  const path = join(root, file);
  mkdirSync(dirname(path), { recursive: true });
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor });
  await page.setContent(
    `<style>*{margin:0}svg{display:block;width:100vw;height:100vh}</style>${svg}`,
  );
  await page.screenshot({ path, omitBackground: true });
  await page.close();
  console.log(file);
}

for (const [flavour, [icon, splash, plain]] of Object.entries(marks)) {
  const { iconGround } = flavours[flavour];
  const folder = `assets/${flavour}`;
  await draw(onSquare(icon, 0.66, iconGround), `${folder}/icon.png`, 1024, 1024);
  // Android cuts its own shape out of the middle two thirds.
  await draw(onSquare(icon, 0.46), `${folder}/adaptive-icon.png`, 432, 432);
  await draw(asMask(onSquare(plain, 0.46)), `${folder}/monochrome-icon.png`, 432, 432);
  // Of the icon beside a notification Android takes the shape only.
  await draw(asMask(onSquare(plain, 0.9)), `${folder}/notification-icon.png`, 96, 96);
  await draw(onSquare(splash, 0.9), `${folder}/splash.png`, 480, 480);
  await draw(onSquare(icon, 0.8, iconGround), `${folder}/favicon.png`, 48, 48);
}

const sources = join(root, 'art/images');
for (const name of readdirSync(sources, { recursive: true })) {
  if (!name.endsWith('.svg')) continue;
  const svg = readFileSync(join(sources, name), 'utf8');
  const [width, height] = ['width', 'height'].map((side) =>
    Number(svg.match(new RegExp(`<svg[^>]* ${side}="(\\d+)"`))[1]),
  );
  const sized = svg.replace('<svg', `<svg viewBox="0 0 ${width} ${height}"`);
  const file = `src/assets/images/${name.replace('.svg', '.png')}`;
  await draw(sized, file, width, height, width > 200 ? 2 : 3);
}

await browser.close();
