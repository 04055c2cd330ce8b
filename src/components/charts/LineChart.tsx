import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Line, Path, Text } from 'react-native-svg';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TChartPoint = {
  key: string;
  value: number;
  /** Below the axis; the second line is smaller, and stands only as often as there is room. */
  label: string;
  secondaryLabel?: string;
  color?: string;
  /** What the point says to those who can't see it. */
  spokenLabel?: string;
};

/** Where a point is drawn. */
export type TPlace = { x: number; y: number; width: number };

type TProps = {
  points: readonly TChartPoint[];
  height: number;
  /** The axis runs from zero to here. */
  maximum: number;
  lineColor: string;
  /** The ground below the line; none leaves it white. */
  fillColor?: string;
  onPress?: (index: number) => void;
  /** Drawn over the plot. */
  renderOverlay?: (placeOf: (index: number) => TPlace | undefined) => ReactNode;
  testID?: string;
};

const AXIS_WIDTH = 28;
const END_MARGIN = 28;
const TOP_MARGIN = 12;
/** Of what stands below the axis. */
export const LABEL_HEIGHT = 34;
const DOT_RADIUS = 6;
const TARGET = 44;
/** What a letter of a label below the axis takes, and what stays free beside it. */
const LETTER_WIDTH = 6;
const LABEL_GAP = 5;
/** What a label in the second line takes. */
const SECONDARY_WIDTH = 36;

/** Values over time, each of which can be pressed. As wide as there is room. */
export function LineChart({
  points,
  height,
  maximum,
  lineColor,
  fillColor,
  onPress,
  renderOverlay,
  testID,
}: TProps) {
  const [width, setWidth] = useState(0);
  const plotWidth = Math.max(0, width - AXIS_WIDTH - END_MARGIN);
  const step = points.length > 1 ? plotWidth / (points.length - 1) : 0;
  const everyNth = (room: number) => (step ? Math.ceil(room / step) : 1);
  const letters = Math.max(0, ...points.map(({ label }) => label.length));
  const nthLabel = everyNth(letters * LETTER_WIDTH + LABEL_GAP);
  const nthSecondary = everyNth(SECONDARY_WIDTH);
  const mirrored = (x: number) => (IS_RTL ? width - x : x);
  const yOf = (value: number) =>
    TOP_MARGIN + (height - TOP_MARGIN) * (1 - Math.min(Math.max(value, 0), maximum) / maximum);
  const places = points.map(({ value }, index) => ({
    x: mirrored(AXIS_WIDTH + index * step),
    y: yOf(value),
    width,
  }));
  const line = places.map(({ x, y }, index) => `${index ? 'L' : 'M'}${x},${y}`).join('');
  const [first, last] = [places[0], places.at(-1)];
  const ticks = Array.from({ length: maximum + 1 }, (_, value) => value);
  const anchor = IS_RTL ? 'end' : 'start';

  return (
    <View testID={testID} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Svg width={width} height={height + LABEL_HEIGHT} aria-hidden>
        {ticks.map((value) => (
          <G key={value}>
            <Line
              x1={mirrored(AXIS_WIDTH)}
              x2={mirrored(width - END_MARGIN)}
              y1={yOf(value)}
              y2={yOf(value)}
              stroke={colors.gray400}
              strokeWidth={0.5}
              strokeDasharray={value ? '5,5' : undefined}
            />
            <Text x={mirrored(4)} y={yOf(value) + 4} textAnchor={anchor} {...axisText}>
              {value}
            </Text>
          </G>
        ))}
        {fillColor && first && last && (
          <Path d={`${line}L${last.x},${height}L${first.x},${height}Z`} fill={fillColor} />
        )}
        <Path d={line} stroke={lineColor} strokeWidth={2} fill="none" />
        {points.map(({ key, label, secondaryLabel, color = colors.gray600 }, index) => {
          const { x = 0, y = 0 } = places[index] ?? {};
          return (
            <G key={key}>
              <Circle
                cx={x}
                cy={y}
                r={DOT_RADIUS}
                fill={color}
                stroke={colors.white}
                strokeWidth={2}
              />
              {index % nthLabel === 0 && (
                <Text x={x} y={height + 16} textAnchor="middle" {...axisText}>
                  {label}
                </Text>
              )}
              {!!secondaryLabel && index % nthSecondary === 0 && (
                <Text x={x} y={height + 28} textAnchor="middle" {...axisText} fontSize={9}>
                  {secondaryLabel}
                </Text>
              )}
            </G>
          );
        })}
      </Svg>
      {places.map(({ x, y }, index) => {
        const { key = '', spokenLabel = '' } = points[index] ?? {};
        const size = Math.min(TARGET, step || TARGET);
        return (
          <PressableOpacity
            key={key}
            accessibilityLabel={spokenLabel}
            disabled={!onPress}
            onPress={() => onPress?.(index)}
            style={[
              styles.target,
              { left: x - size / 2, top: y - TARGET / 2, width: size, height: TARGET },
            ]}
          />
        );
      })}
      {width > 0 && renderOverlay?.((index) => places[index])}
    </View>
  );
}

const axisText = { fontSize: 11, fontFamily: fonts.REGULAR_12_16.fontFamily, fill: colors.gray600 };

const styles = StyleSheet.create({ target: { position: 'absolute' } });
