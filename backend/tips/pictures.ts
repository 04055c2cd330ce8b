import { encodePicture } from '../photos/png.ts';

type Colour = readonly [number, number, number];

const WHITE: Colour = [255, 255, 255];
const LINE: Colour = [222, 218, 218];
const FRAME: Colour = [38, 34, 34];
const BACKGROUND: Colour = [227, 42, 51];
const SPOT: Colour = [237, 92, 99];

export const stepPicturePath = (step: number) => `/tip-pictures/step-${step}.png`;

/** A phone that shows a list; the step's own line is marked. */
export function drawStep(step: number): Buffer {
  const [width, height] = [300, 600];
  return encodePicture(width, height, (x, y) => {
    const edge = Math.min(x, y, width - 1 - x, height - 1 - y);
    if (edge < 8) return FRAME;
    if (y < 80) return [77, 70, 70];
    const [row, inRow] = [Math.floor((y - 80) / 84), (y - 80) % 84];
    if (edge < 24 || inRow < 20 || inRow > 72) return WHITE;
    return row === step ? [250, 191, 40] : LINE;
  });
}

/** What lies behind the phone. */
export const drawBackground = (): Buffer =>
  encodePicture(360, 420, (x, y) => (Math.hypot(x - 180, y - 210) < 170 ? SPOT : BACKGROUND));

/** A category's icon: a disc in a colour of its own. */
export const drawIcon = (category: number): Buffer =>
  encodePicture(84, 84, (x, y) =>
    Math.hypot(x - 42, y - 42) < 40
      ? [0, 1, 2].map((part) => 60 + ((category * 73 + part * 59) % 170))
      : WHITE,
  );
