import type { LucideIcon } from 'lucide-react-native';
import type { JSX, ReactNode } from 'react';
import type { ColorValue } from 'react-native';
import { Circle, G, Path, Svg } from 'react-native-svg';
import { colors } from '@/theme/colors';
import type { TShape } from './marks';

export type TIconOfPackage = LucideIcon;
export type TDrawingProps = { width?: number; height?: number; color?: ColorValue };
/** Draws an icon. Without a size it fills the width it is given, at its own proportions. */
export type TDrawing = (props: TDrawingProps) => JSX.Element;

export type TDrawings = Readonly<Partial<Record<string, TDrawing>>>;

export type TViewBox = readonly [x: number, y: number, width: number, height: number];
const GRID: TViewBox = [0, 0, 24, 24];

const frame = (viewBox: TViewBox, { width, height }: TDrawingProps, ground?: string) => {
  const responsive = width === undefined && height === undefined;
  return {
    // What an icon stands for is said by whatever it is part of.
    'aria-hidden': true,
    viewBox: viewBox.join(' '),
    ...(responsive ? { width: '100%', height: '100%' } : { width, height }),
    style: [
      responsive && { aspectRatio: viewBox[2] / viewBox[3] },
      ground !== undefined && { backgroundColor: ground, borderRadius: 999 },
    ],
  };
};

type TLineOptions = {
  /** Its colour when the screen gives none. */
  color?: string;
  /** The colour inside its lines; a solid one has its own colour there. */
  fill?: string;
  solid?: boolean;
  /** The colour of a disc behind it. */
  ground?: string;
  viewBox?: TViewBox;
  strokeWidth?: number;
};

const pen = (options: TLineOptions, props: TDrawingProps) => {
  const { viewBox = GRID, color = colors.black, fill = 'none', strokeWidth = 2 } = options;
  const ink = props.color ?? color;
  return {
    ...frame(viewBox, props, options.ground),
    stroke: ink,
    strokeWidth,
    fill: options.solid ? ink : fill,
  };
};

/** An icon of the package. */
export const glyph =
  (Icon: TIconOfPackage, options: TLineOptions = {}): TDrawing =>
  (props) => <Icon {...pen(options, props)} />;

/** What the package lacks, drawn by us in its stroke. */
export const sketch =
  (lines: ReactNode, options: TLineOptions = {}): TDrawing =>
  (props) => (
    <Svg {...pen(options, props)} strokeLinecap="round" strokeLinejoin="round">
      {lines}
    </Svg>
  );

/** A picture with colours of its own; a colour that the screen gives is the picture's to use. */
export const artwork =
  (viewBox: TViewBox, draw: (color?: ColorValue) => ReactNode): TDrawing =>
  (props) => <Svg {...frame(viewBox, props)}>{draw(props.color)}</Svg>;

/** The given shapes, moved and made larger or smaller as asked. */
export function Shapes({
  of,
  at: [x, y] = [0, 0],
  scale = 1,
}: {
  of: readonly TShape[];
  at?: readonly [x: number, y: number];
  scale?: number;
}) {
  return (
    <G
      transform={`translate(${x} ${y}) scale(${scale})`}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {of.map(({ fill = 'none', ...shape }) => (
        <Path key={shape.d} fill={fill} {...shape} />
      ))}
    </G>
  );
}

/** A filled disc with a white sign: the marks of a state. */
export const seal = (own: string, sign: string): TDrawing =>
  artwork(GRID, (color = own) => (
    <>
      <Circle cx={12} cy={12} r={10} fill={color} />
      <Path
        d={sign}
        fill="none"
        stroke={colors.white}
        strokeWidth={2.25}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </>
  ));
