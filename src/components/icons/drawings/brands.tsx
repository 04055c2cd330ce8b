/*
 * Builds the table of brand pictures by placing the shapes of `marks` and the outlines of
 * `wordmarks` in view boxes. `emblem` sets a mark on a disc and `wordmark` lays out a name with or
 * without a mark above it; the rest are composed by hand. Positions are worked out once, when the
 * module loads, and only the JSX is made at each draw. Shapes are painted in the order they are
 * listed, so later ones cover earlier ones.
 */
import CircleUserRound from 'lucide-react-native/icons/circle-user-round';
import { Circle, Path } from 'react-native-svg';
import { colors } from '@/theme/colors';
import { artwork, glyph, Shapes, type TDrawing, type TViewBox } from './kit';
import { flame, leaves, ring, robot, type TShape } from './marks';
import { wordmarks } from './wordmarks';

/**
 * The same square of 100 that the marks are drawn on. `emblem` shrinks a mark about its centre: at
 * scale 0.7 it is moved by 50 - 35 = 15 and covers 15 to 85 both ways.
 */
const SQUARE: TViewBox = [0, 0, 100, 100];
const FYR_PURPLE = '#7700EF';

/** A mark on a disc of the brand's colour. */
const emblem = (ground: string, mark: readonly TShape[], scale = 0.7): TDrawing =>
  artwork(SQUARE, () => (
    <>
      <Circle cx={50} cy={50} r={50} fill={ground} />
      <Shapes of={mark} at={[50 - 50 * scale, 50 - 50 * scale]} scale={scale} />
    </>
  ));

/** What the login screens show: white names for a coloured ground, centred in the given width. */
const wordmark = (
  { width, height, d }: (typeof wordmarks)[keyof typeof wordmarks],
  [roomWidth, roomHeight]: readonly [number, number],
  { mark, scale = 1 }: { mark?: readonly TShape[]; scale?: number } = {},
): TDrawing => {
  // A name 200 wide at scale 1.1 takes 220, so in a room of 375 it starts at 77.5.
  const left = (roomWidth - width * scale) / 2;
  // Under a mark the name stands on the bottom edge; alone it is centred in height.
  const top = mark ? roomHeight - height * scale : (roomHeight - height * scale) / 2;
  // The side of the mark's square, with a gap of 16 above the name. A name 40 high in a room of
  // 190 has its top at 150, which leaves 134: the mark is scaled by 1.34. The room must be higher
  // than the name plus 16, or that scale is no longer positive.
  const room = top - 16;
  // A colour from the screen changes the name alone; the mark keeps its own.
  return artwork([0, 0, roomWidth, roomHeight], (color = colors.white) => (
    <>
      {mark && <Shapes of={mark} at={[(roomWidth - room) / 2, 0]} scale={room / 100} />}
      <Shapes of={[{ d, fill: String(color) }]} at={[left, top]} scale={scale} />
    </>
  ));
};

/**
 * For light or clear grounds, where the default white body would hardly show. Visor and eyes stay
 * as they are.
 */
const redRobot = robot({ body: colors.primary500, band: colors.primary800 });
/**
 * Only the uppermost grain takes `top`. The stalk ends at y 40, where that grain begins.
 */
const wheat = (top: string = colors.secondary200): readonly TShape[] => [
  { d: 'M50 90V40', stroke: colors.white, strokeWidth: 6 },
  { d: 'M50 10C60 20 60 30 50 40C40 30 40 20 50 10Z', fill: top },
  {
    d: 'M46 58C32 58 26 50 25 36C39 37 46 44 46 58ZM54 58C68 58 74 50 75 36C61 37 54 44 54 58ZM46 80C32 80 26 72 25 58C39 59 46 66 46 80ZM54 80C68 80 74 72 75 58C61 59 54 66 54 80Z',
    fill: colors.white,
  },
];
/**
 * `ground` has to be the colour of the disc behind, so that the window looks cut out of the white
 * body. The awning follows the window because it covers its upper part, y 34 to 42.
 */
const foodTruck = (ground: string, awning: string): readonly TShape[] => [
  { d: 'M8 24H62V72H8zM62 40H78L92 56V72H62z', fill: colors.white },
  { d: 'M18 34H52V50H18z', fill: ground },
  { d: 'M14 32H56L60 42H10z', fill: awning },
  {
    d: 'M18 73a9 9 0 1 1 18 0a9 9 0 1 1-18 0zM66 73a9 9 0 1 1 18 0a9 9 0 1 1-18 0z',
    fill: ground,
    stroke: colors.white,
    strokeWidth: 4,
  },
];

/**
 * The awning comes last: its scallops hang lower than y 48, where the wall begins, and must lie
 * over it. A colour given by the screen has no effect here.
 */
const storeAvatar = artwork(SQUARE, () => (
  <>
    <Circle cx={50} cy={50} r={50} fill={colors.gray200} />
    <Path d="M30 48h40v28H30z" fill={colors.white} />
    <Path d="M45 58h10v18H45z" fill={colors.gray500} />
    <Path
      d="M30 28h40l6 16a7 7 0 0 1-13 3a7 7 0 0 1-13 0a7 7 0 0 1-13 0a7 7 0 0 1-13-3z"
      fill={colors.primary500}
    />
  </>
));

/** The apps' and brands' own marks. */
export const drawings = {
  bot: artwork(SQUARE, () => <Shapes of={robot()} />),
  botHappy: artwork([0, 0, 120, 120], () => (
    <>
      <Circle cx={60} cy={62} r={50} fill={colors.primary500} />
      <Shapes of={robot({ laughing: true })} at={[20, 18]} scale={0.8} />
      <Path d="M7 23l7-2 2 7-7 2z" fill={colors.secondary200} />
      <Circle cx={24} cy={8} r={4} fill={colors.blue400} />
      <Circle cx={112} cy={34} r={4} fill={colors.green400} />
      <Path d="M101 5l6 4-4 6-6-4z" fill={colors.orange400} />
    </>
  )),
  borderedBot: emblem(colors.primary500, robot(), 0.78),
  clearBorderedBot: artwork(SQUARE, () => (
    <>
      <Circle cx={50} cy={50} r={47} fill="none" stroke={colors.primary500} strokeWidth={4} />
      <Shapes of={redRobot} at={[16, 13]} scale={0.68} />
    </>
  )),
  drovbotClear: artwork(SQUARE, () => <Shapes of={redRobot} />),
  defaultAvatar: emblem(colors.primary050, redRobot, 0.74),
  qvrBorderedCircle: emblem(colors.primary800, ring()),
  qvrDefaultAvatar: storeAvatar,
  qvrProfile: glyph(CircleUserRound),
  brandStandardQvr: artwork(SQUARE, (color = colors.primary500) => (
    <Shapes of={ring(String(color), String(color))} />
  )),

  drovBotText: wordmark(wordmarks.drovBot, [187, 48], { scale: 0.97 }),
  logoDVDTWhiteLong: wordmark(wordmarks.drovana, [375, 72], { scale: 1.1 }),
  qvrConnect: wordmark(wordmarks.qvrConnect, [375, 190], { mark: ring() }),
  fyrHubLogo: wordmark(wordmarks.fyrHub, [375, 190], { mark: flame() }),
  fyrHubBottomLogo: artwork(SQUARE, () => <Shapes of={leaves()} />),
  velmoraLogo: wordmark(wordmarks.velmora, [220, 130], { mark: leaves(), scale: 0.8 }),
  loginLogo: artwork([0, 0, 375, 256], () => (
    <>
      <Path d="M-2000 214H0c90-30 285-30 375 0h2000v142h-4375z" fill={colors.primary700} />
      <Path d="M46 214v-44M318 216v-52" stroke={colors.primary800} strokeWidth={6} />
      <Circle cx={46} cy={150} r={27} fill={colors.primary300} />
      <Circle cx={318} cy={140} r={33} fill={colors.primary300} />
      <Path d="M104 118h168v96H104z" fill={colors.white} />
      <Path d="M124 154h50v60h-50z" fill={colors.primary800} />
      <Path d="M192 154h62v36h-62z" fill={colors.secondary200} />
      <Path d="M223 154v36M192 172h62" stroke={colors.white} strokeWidth={4} />
      <Path d="M96 112h184l12 34H84z" fill={colors.primary050} />
      <Path
        d="M119 112h23l-4 34h-25zM165 112h23v34h-25zM211 112h23l2 34h-24zM257 112h23l12 34h-28z"
        fill={colors.primary800}
      />
      <Circle cx={188} cy={74} r={32} fill={colors.white} />
      <Shapes of={ring(colors.primary500)} at={[164, 50]} scale={0.5} />
    </>
  )),

  drovana: emblem(colors.primary500, wheat()),
  disabledDrovana: emblem(colors.gray300, wheat(colors.white)),
  qvrProfileBrand: emblem(colors.primary800, ring()),
  disabledQVR: emblem(colors.gray300, ring(colors.white, colors.white)),
  frcProfileBrand: emblem(FYR_PURPLE, flame()),
  frcProfileBrandDisabled: emblem(colors.gray300, flame(colors.white, colors.gray300)),
  trkProfileBrand: emblem(colors.violet800, foodTruck(colors.violet800, colors.secondary200)),
  trkProfileBrandDisabled: emblem(colors.gray300, foodTruck(colors.gray300, colors.gray200)),
};
