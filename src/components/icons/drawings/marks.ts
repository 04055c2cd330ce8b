import { colors } from '../../../theme/colors.ts';

/** A filled shape, or a line when it has a stroke. */
export type TShape = { d: string; fill?: string; stroke?: string; strokeWidth?: number };

/**
 * The marks of the apps, each on a square of 100 and for a coloured ground. The app icons and splash
 * pictures are made of them too, see `scripts/draw-images.mjs`.
 */

const HAT =
  'M33 33C20 33 17 18 29 15.5C31 6 44 3.5 50 10.5C56 3.5 69 6 71 15.5C83 18 80 33 67 33L66 41H34Z';
const HAT_BAND = 'M33.2 32h33.6l-.8 9H34z';
const EARS = 'M10 60a5 5 0 0 1 10 0v10a5 5 0 0 1-10 0zM80 60a5 5 0 0 1 10 0v10a5 5 0 0 1-10 0z';
const HEAD =
  'M36 38h28a19 19 0 0 1 19 19v14a19 19 0 0 1-19 19H36a19 19 0 0 1-19-19V57a19 19 0 0 1 19-19z';
const VISOR =
  'M38 49h24a13 13 0 0 1 13 13v2a13 13 0 0 1-13 13H38a13 13 0 0 1-13-13v-2a13 13 0 0 1 13-13z';
const EYES = 'M34 63a5 5 0 1 1 10 0a5 5 0 1 1-10 0zM56 63a5 5 0 1 1 10 0a5 5 0 1 1-10 0z';
const LAUGHING_EYES = 'M33 66c1-6 9-6 10 0M57 66c1-6 9-6 10 0';

/** The cook robot of brand A. */
export const robot = ({
  body = colors.white as string,
  band = colors.gray200 as string,
  laughing = false,
} = {}): readonly TShape[] => [
  { d: HAT, fill: body },
  { d: HAT_BAND, fill: band },
  { d: EARS, fill: body },
  { d: HEAD, fill: body },
  { d: VISOR, fill: colors.black },
  laughing
    ? { d: LAUGHING_EYES, stroke: colors.secondary200, strokeWidth: 4 }
    : { d: EYES, fill: colors.secondary200 },
];

export const ring = (
  ink: string = colors.white,
  tail: string = colors.secondary200,
): readonly TShape[] => [
  { d: 'M19 47a29 29 0 1 1 58 0a29 29 0 1 1-58 0z', stroke: ink, strokeWidth: 11 },
  { d: 'M58 57L80 79', stroke: tail, strokeWidth: 11 },
];

export const flame = (
  outer: string = colors.white,
  inner: string = colors.secondary200,
): readonly TShape[] => [
  {
    d: 'M52 8C56 22 78 34 78 60C78 78 66 91 50 91C34 91 22 78 22 61C22 48 30 42 34 31C39 35 41 39 42 44C49 36 54 24 52 8Z',
    fill: outer,
  },
  {
    d: 'M51 50C53 58 64 62 64 73C64 81 58 86.5 50 86.5C42 86.5 36 81 36 73C36 64 47 61 51 50Z',
    fill: inner,
  },
];

/** The group's mark: two leaves and a dot. */
export const leaves = (
  left: string = colors.white,
  right: string = colors.secondary200,
  dot: string = left,
): readonly TShape[] => [
  { d: 'M14 24C34 24 47 40 50 82C30 78 16 56 14 24Z', fill: left },
  { d: 'M86 24C66 24 53 40 50 82C70 78 84 56 86 24Z', fill: right },
  { d: 'M42 20a8 8 0 1 1 16 0a8 8 0 1 1-16 0z', fill: dot },
];
