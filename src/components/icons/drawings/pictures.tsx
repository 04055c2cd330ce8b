/*
 * Builds the larger illustrations and a few small ones as a map from name to drawing, made while
 * the module loads. Most of those on the grey disc go through scene, which sets fill, line and
 * round ends once on a group; shapes inside inherit these unless they set their own. Drawings that
 * need another canvas or no disc call artwork, sketch or glyph directly and bring their own
 * styling. Shapes are painted in the order written, so whatever must lie in front comes last. The
 * helpers and shared fragments are constants read during that load, so they have to stand above
 * the map.
 */
import CameraOff from 'lucide-react-native/icons/camera-off';
import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { colors } from '@/theme/colors';
import { artwork, glyph, Shapes, sketch, type TDrawing } from './kit';
import { robot } from './marks';

/**
 * The common outline colour. Besides scene, the groups of congratsStar, comingSoon, testo and
 * SuperBot use it, again with a width of 3, so a change of colour here reaches them too. The
 * rocket has its own outline in primary800 and the two empty badge pictures use gray300; those
 * stay as they are.
 */
const INK = colors.gray600;
/**
 * Drawn on a 24-point grid with its middle near 12,12, so the offset that centres it on a point is
 * that point minus 12 times the scale. In star, 26 + 12 × 4.5 = 80, the middle of the 160 canvas;
 * in pointsAward, 59 + 12 × 1.75 = 80 and 73 + 21 = 94, exactly the centre of the medal's circle.
 * Changing a scale without its offset pushes the star off centre. In pointsAward no fill is
 * passed, so the star takes the scene's white.
 */
const STAR =
  'M11.525 2.295a.53.53 0 0 1 .95 0l2.31 4.679a2.12 2.12 0 0 0 1.595 1.16l5.166.756a.53.53 0 0 1 .294.904l-3.736 3.638a2.12 2.12 0 0 0-.611 1.878l.882 5.14a.53.53 0 0 1-.771.56l-4.618-2.428a2.12 2.12 0 0 0-1.973 0L6.396 21.01a.53.53 0 0 1-.77-.56l.881-5.139a2.12 2.12 0 0 0-.611-1.879L2.16 9.795a.53.53 0 0 1 .294-.906l5.165-.755a2.12 2.12 0 0 0 1.597-1.16z';
/**
 * Three separate strokes on the 24-point grid: the glass, open between 9,14 and 15,14, and two
 * short bars beneath it. A fill closes that gap with a straight edge while the outline stays open
 * there. In emptyTips, Large keeps its line at the scene's width; tipsGuide scales it by hand
 * instead, where 1.25 × 0.475 gives about 0.59, close to the 0.6 of the phone around it. Its
 * offset 6.3 + 12 × 0.475 puts it at 12, the middle of that phone.
 */
const BULB =
  'M15 14c.2-1 .7-1.7 1.5-2.5 1-.9 1.5-2.2 1.5-3.5A6 6 0 0 0 6 8c0 1 .2 2.2 1.5 3.5.7.7 1.3 1.5 1.5 2.5M9 18h6M10 22h4';
/**
 * A scalloped outline on the 24-point grid. A transform scales the stroke as well, so
 * emptyBadgesStack lowers the width as the scale grows: 2.8 × 1 and 3.75 × 0.8 come to 2.8 and 3,
 * nearly the same line. There the two side badges are painted first and the big white one overlaps
 * them; its middle, 24 + 12 × 3.75 = 69, is also that of the 138-wide canvas. The star on it
 * shares that point, since 48 + 12 × 1.75 = 69.
 */
const BADGE =
  'M3.85 8.62a4 4 0 0 1 4.78-4.77 4 4 0 0 1 6.74 0 4 4 0 0 1 4.78 4.78 4 4 0 0 1 0 6.74 4 4 0 0 1-4.77 4.78 4 4 0 0 1-6.75 0 4 4 0 0 1-4.78-4.77 4 4 0 0 1 0-6.76';

/** Things on a soft disc, white inside and in one line: the look of every empty list and notice. */
const scene = (things: ReactNode): TDrawing =>
  artwork([0, 0, 160, 160], () => (
    <>
      <Circle cx={80} cy={80} r={72} fill={colors.gray200} />
      <G
        fill={colors.white}
        stroke={INK}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {things}
      </G>
    </>
  ));

/** A shape of the 24-point grid, made larger but in the scene's line. */
const Large = ({ d, at, scale, fill }: { d: string; at: string; scale: number; fill?: string }) => (
  <Path d={d} transform={`translate(${at}) scale(${scale})`} strokeWidth={3 / scale} fill={fill} />
);

/**
 * Pale strokes standing for writing on a page. A piece such as "M60 62h.01" has almost no length
 * and shows as a dot 4 wide only because the scene's group gives round ends; outside such a group
 * it would all but vanish. Round ends also add 2 at both sides, so "M70 62h30" reaches from 68 to
 * 102. The white fill is inherited too, which doesn't show on straight pieces but would fill in a
 * bent one.
 */
const Lines = ({ d }: { d: string }) => <Path d={d} stroke={colors.gray300} strokeWidth={4} />;

/**
 * One element shared by emptyList and emptyHistoryChecklists, which works because React elements
 * are never changed after they are made. The board covers 46 to 114 across and the clip 64 to 96,
 * so both are centred on 80, the middle of the disc. The clip comes second to cover the board's
 * top edge at 36. The writing and ticks laid over it use absolute coordinates, so moving the board
 * means moving them in both drawings.
 */
const clipboard = (
  <>
    <Rect x={46} y={36} width={68} height={92} rx={8} />
    <Rect x={64} y={28} width={32} height={16} rx={6} fill={colors.primary500} />
  </>
);

/**
 * The page runs from 34 to 126 down, and the margin line at 60 spans the same height, so the two
 * must change together. The four rings lie 20 apart and reach from 42 to 54, half outside the
 * page's left edge at 48. Writing laid on top starts at 72, clear of the margin. In shiftNoteModal
 * it begins at 82 rather than 54, because the speech bubble's tip comes down to 75.
 */
const notebook = (
  <>
    <Rect x={48} y={34} width={66} height={92} rx={6} />
    <Path d="M60 34v92" />
    <Path d="M42 50h12M42 70h12M42 90h12M42 110h12" />
  </>
);

/**
 * The coloured header is a path rather than a second rectangle because only its top corners are
 * round: it repeats the sheet's left, right and top edges and its radius of 8, then ends flat at
 * 64. If the sheet's size or radius changes, the header must follow or its corners will stick out.
 * The two rings run from 34 to 50, across the top edge at 42, and come last so that they show over
 * the header. The day dots in calendarEmpty start at 78, below the header.
 */
const calendar = (
  <>
    <Rect x={38} y={42} width={84} height={80} rx={8} />
    <Path d="M38 64V50a8 8 0 0 1 8-8h68a8 8 0 0 1 8 8v14z" fill={colors.primary500} />
    <Path d="M58 34v16M102 34v16" />
  </>
);

/**
 * One path for each colour, since a path has a single stroke. Colour and width are set here, but
 * the round ends come from the group around it, which is why congratsStar, having no scene, sets
 * them on its own group. That group gives no fill either, so closed or bent shapes there need one
 * of their own; these straight pieces enclose nothing and don't. Place it before the star or medal
 * so that the main shape covers any overlap.
 */
const confetti = (
  <>
    <Path d="M24 40l8 4M136 34l-6 8M30 118l8-4" stroke={colors.blue400} strokeWidth={5} />
    <Path d="M40 20l4 8M142 74h-8M124 130l-4-8" stroke={colors.orange400} strokeWidth={5} />
    <Path d="M112 16l-2 8M16 78h8M56 142l2-8" stroke={colors.green400} strokeWidth={5} />
  </>
);

/**
 * Three dots 12 apart, each a stroke of almost no length whose width of 6 and inherited round ends
 * make it a circle, so it needs a parent with round ends. Only the height varies, because both
 * bubbles that use it share their horizontal middle but not their depth. The bubble's body in
 * shiftNoteModal runs from 30 to 64, giving 47; in notificationMessage it runs from 30 to 62,
 * giving 46. Call it after the bubble's path, or the bubble's white fill hides the dots.
 */
const speechDots = (y: number) => (
  <Path d={`M96 ${y}h.01M108 ${y}h.01M120 ${y}h.01`} stroke={colors.primary500} strokeWidth={6} />
);

/** Large pictures of empty lists, notices and guides. */
export const drawings = {
  emptyList: scene(
    <>
      {clipboard}
      <Lines d="M60 62h.01M70 62h30M60 78h.01M70 78h22M60 94h.01M70 94h12" />
      <Path d="M122 122l12 12" strokeWidth={7} />
      <Circle cx={110} cy={110} r={17} fill={colors.blue100} />
    </>,
  ),
  emptyHistoryChecklists: scene(
    <>
      {clipboard}
      <Path d="M58 62l4 4 7-8M58 80l4 4 7-8" stroke={colors.green500} strokeWidth={4} fill="none" />
      <Lines d="M78 63h22M78 81h22M60 99h14" />
      <Circle cx={110} cy={112} r={20} fill={colors.secondary050} />
      <Path d="M110 101v11l7 5" fill="none" />
    </>,
  ),
  emptyHistoryShiftNotes: scene(
    <>
      {notebook}
      <Lines d="M72 54h30M72 68h30M72 82h16" />
      <Path d="M124 74l10 8-30 40-12 5 1-13z" fill={colors.secondary200} />
    </>,
  ),
  shiftNoteModal: scene(
    <>
      {notebook}
      <Lines d="M72 82h30M72 96h30M72 110h16" />
      <Path
        d="M92 30h36a10 10 0 0 1 10 10v14a10 10 0 0 1-10 10h-16l-12 11v-11h-8a10 10 0 0 1-10-10V40a10 10 0 0 1 10-10z"
        fill={colors.white}
      />
      {speechDots(47)}
    </>,
  ),
  emptyTips: scene(
    <>
      <Path
        d="M52 34h56a6 6 0 0 1 6 6v88l-34-22-34 22V40a6 6 0 0 1 6-6z"
        fill={colors.primary500}
      />
      <Large d={BULB} at="59 44" scale={1.75} fill={colors.secondary200} />
    </>,
  ),
  calendarEmpty: scene(
    <>
      {calendar}
      <Lines d="M54 78h.01M71 78h.01M88 78h.01M105 78h.01M54 93h.01M71 93h.01M88 93h.01M105 93h.01M54 108h.01M71 108h.01" />
    </>,
  ),
  notificationMessage: scene(
    <>
      <Path d="M66 118a12 12 0 0 0 24 0" />
      <Path
        d="M78 44c-18 0-28 13-28 30 0 22-7 29-13 35a5 5 0 0 0 4 9h74a5 5 0 0 0 4-9c-6-6-13-13-13-35 0-17-10-30-28-30zM78 44v-8"
        fill={colors.secondary200}
      />
      <Path d="M94 30h32a10 10 0 0 1 10 10v12a10 10 0 0 1-10 10h-14l-11 10v-10h-7a10 10 0 0 1-10-10V40a10 10 0 0 1 10-10z" />
      {speechDots(46)}
    </>,
  ),
  setUpPhone: scene(
    <>
      <Rect x={52} y={26} width={56} height={108} rx={10} />
      <Path d="M74 36h12" />
      <Large
        d="M9.671 4.136a2.34 2.34 0 0 1 4.659 0 2.34 2.34 0 0 0 3.319 1.915 2.34 2.34 0 0 1 2.33 4.033 2.34 2.34 0 0 0 0 3.831 2.34 2.34 0 0 1-2.33 4.033 2.34 2.34 0 0 0-3.319 1.915 2.34 2.34 0 0 1-4.659 0 2.34 2.34 0 0 0-3.32-1.915 2.34 2.34 0 0 1-2.33-4.033 2.34 2.34 0 0 0 0-3.831A2.34 2.34 0 0 1 6.35 6.051a2.34 2.34 0 0 0 3.319-1.915"
        at="59 58"
        scale={1.75}
        fill={colors.blue200}
      />
      <Circle cx={80} cy={79} r={6} />
    </>,
  ),
  tipsGuide: sketch(
    <>
      <Rect x={5} y={1.5} width={14} height={21} rx={2.5} />
      <Path d="M10.5 19.8h3" />
      <Path d={BULB} transform="translate(6.3 4) scale(.475)" strokeWidth={1.25} />
    </>,
    { strokeWidth: 0.6 },
  ),
  star: scene(
    <>
      {confetti}
      <Large d={STAR} at="26 26" scale={4.5} fill={colors.secondary200} />
    </>,
  ),
  congratsStar: artwork([0, 0, 160, 160], () => (
    <G stroke={INK} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
      {confetti}
      <Large d={STAR} at="20 22" scale={5} fill={colors.secondary200} />
      <Path d="M68 80v5M92 80v5M68 97c6 7 18 7 24 0" fill="none" strokeWidth={5} />
    </G>
  )),
  pointsAward: scene(
    <>
      {confetti}
      <Path d="M54 30h18l14 34-18 10zM106 30H88L74 64l18 10z" fill={colors.primary500} />
      <Circle cx={80} cy={94} r={32} fill={colors.secondary200} />
      <Large d={STAR} at="59 73" scale={1.75} />
    </>,
  ),
  comingSoon: artwork([0, 0, 375, 200], () => (
    <>
      <Ellipse cx={188} cy={172} rx={130} ry={14} fill={colors.gray200} />
      <G stroke={INK} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
        <Path d="M150 78v94M226 78v94" strokeWidth={7} />
        <Rect x={106} y={34} width={164} height={66} rx={10} fill={colors.primary500} />
        <Path d="M160 67h.01M188 67h.01M216 67h.01" stroke={colors.white} strokeWidth={14} />
      </G>
    </>
  )),
  loudSpeakerComingSoon: scene(
    <>
      <Path d="M56 92l8 34h16l-7-34z" fill={colors.primary800} />
      <Path
        d="M40 66h30l42-26v74L70 92H40a8 8 0 0 1-8-8V74a8 8 0 0 1 8-8z"
        fill={colors.primary500}
      />
      <Path d="M70 66v26" />
      <Path d="M112 62a15 15 0 0 1 0 30" />
      <Path d="M134 52l8-6M138 77h10M134 102l8 6" stroke={colors.secondary500} strokeWidth={5} />
    </>,
  ),
  rocket: artwork([0, 0, 128, 154], () => (
    <G stroke={colors.primary800} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M48 112c0 18 8 28 16 38 8-10 16-20 16-38z" fill={colors.secondary200} />
      <Path d="M40 66L16 92v26l26-14zM88 66l24 26v26l-26-14z" fill={colors.primary100} />
      <Path
        d="M64 4c20 16 28 38 28 62 0 18-4 32-10 46H46c-6-14-10-28-10-46C36 42 44 20 64 4z"
        fill={colors.white}
      />
      <Circle cx={64} cy={54} r={12} fill={colors.blue200} />
      <Path d="M64 84v20" />
    </G>
  )),
  emptyBadgesStack: artwork([0, 0, 138, 96], () => (
    <G fill={colors.gray100} stroke={colors.gray300} strokeLinejoin="round">
      <Path d={BADGE} transform="translate(-2 22) scale(2.8)" strokeWidth={1} />
      <Path d={BADGE} transform="translate(73 22) scale(2.8)" strokeWidth={1} />
      <Path
        d={BADGE}
        transform="translate(24 2) scale(3.75)"
        strokeWidth={0.8}
        fill={colors.white}
      />
      <Path
        d={STAR}
        transform="translate(48 26) scale(1.75)"
        strokeWidth={0}
        fill={colors.gray300}
      />
    </G>
  )),
  emptyBadgePrototype: artwork([0, 0, 24, 24], () => (
    <>
      <Path d={BADGE} fill={colors.gray100} stroke={colors.gray300} strokeWidth={0.8} />
      <Path d={STAR} transform="translate(6.6 6.6) scale(.45)" fill={colors.gray300} />
    </>
  )),
  marbleCompleted: artwork([0, 0, 24, 24], () => (
    <>
      <Circle cx={12} cy={12} r={12} fill={colors.blue500} />
      <Path
        d="M12 24a12 12 0 0 0 12-12c0-2-.5-4-1.4-5.7C22 15 16 21 7 22.9c1.5.7 3.2 1.1 5 1.1z"
        fill={colors.blue700}
      />
      <Ellipse cx={8} cy={7} rx={3.5} ry={2.5} fill={colors.white} fillOpacity={0.7} />
    </>
  )),
  noCamera: glyph(CameraOff, { color: colors.gray400, strokeWidth: 1 }),
  testo: artwork([0, 0, 123, 240], () => (
    <G stroke={INK} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M8 196h107c0 24-20 36-53.5 36S8 220 8 196z" fill={colors.secondary200} />
      <Ellipse cx={61.5} cy={196} rx={53.5} ry={10} fill={colors.secondary050} />
      <Path d="M61.5 124v74" strokeWidth={6} stroke={colors.gray500} />
      <Rect x={30} y={8} width={63} height={118} rx={20} fill={colors.white} />
      <Rect x={40} y={22} width={43} height={30} rx={5} fill={colors.blue100} />
      <Path d="M48 30h8l-5 14M67 30l-7 9h10M67 35v9" fill="none" />
      <Circle cx={75.5} cy={31} r={1.5} fill="none" strokeWidth={2} />
      <Circle cx={61.5} cy={88} r={17} fill={colors.primary500} />
      <Path d="M61.5 96V80m-7 7 7-7 7 7" stroke={colors.white} fill="none" strokeWidth={4} />
    </G>
  )),

  AIBot: artwork([0, 0, 100, 100], () => (
    <>
      <Circle cx={50} cy={50} r={50} fill={colors.blue700} />
      <Shapes of={robot()} at={[17, 16]} scale={0.66} />
    </>
  )),
  SuperBot: artwork([0, 0, 230, 230], () => (
    <>
      <Ellipse cx={115} cy={218} rx={58} ry={8} fill={colors.gray200} />
      <G stroke={INK} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
        <Path d="M84 124C60 150 44 186 22 204c34 2 84-4 116-14l12-66z" fill={colors.primary500} />
        <Path d="M98 186v26M134 186v26" strokeWidth={12} stroke={colors.gray500} />
        <Rect x={80} y={122} width={72} height={68} rx={22} fill={colors.blue100} />
        <Path d="M152 140l30-26M80 142l-18 26" strokeWidth={12} stroke={colors.gray500} />
        <Circle cx={186} cy={110} r={11} fill={colors.white} />
        <Circle cx={59} cy={172} r={11} fill={colors.white} />
        <Large d={STAR} at="97 136" scale={1.6} fill={colors.secondary200} />
      </G>
      <Shapes
        of={robot({ body: colors.blue700, band: colors.blue800, laughing: true })}
        at={[61, 14]}
        scale={1.1}
      />
    </>
  )),
  ChatBubble: artwork([0, 0, 24, 24], () => (
    <>
      <Path
        d="M5 3h14a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3h-7l-5 5v-5H5a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3z"
        fill={colors.white}
        stroke={colors.gray300}
        strokeLinejoin="round"
      />
      <Path
        d="M8 10h.01M12 10h.01M16 10h.01"
        stroke={colors.primary500}
        strokeWidth={2.5}
        strokeLinecap="round"
      />
    </>
  )),
  Vector: sketch(
    <Path d="M10 8c60-10 104 14 98 44-5 24-44 24-40 2 4-20 52-14 48 48m-16-14 16 18 15-19" />,
    {
      viewBox: [0, 0, 144, 118],
      color: colors.gray400,
      strokeWidth: 4,
    },
  ),
};
