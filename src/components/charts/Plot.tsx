import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Line, Text } from 'react-native-svg';
import { IS_RTL } from '@/platform/facts';
import { dragWithMouse } from '@/platform/mouseDrag';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getTicks } from './ticks';

type TRange = { from: number; to: number };

/** Where a value is drawn, and what lies between the axes. */
export type TScales = {
  xOf: (x: number) => number;
  yOf: (y: number) => number;
  /** The width of one on the horizontal axis. */
  unit: number;
  top: number;
  bottom: number;
};

export type TPlotProps = {
  /** Of the whole, with the labels below the axis. */
  height: number;
  topMargin?: number;
  /** The vertical axis runs from zero to here. */
  maximum: number;
  formatValue: (value: number) => string;
  domain: TRange;
  /** What shows first of the horizontal axis: the rest is a drag away. */
  window?: TRange;
  ticks: readonly { at: number; label: string }[];
  /** Drawings, in the picture. */
  children: (scales: TScales) => ReactNode;
  /** Views over the picture. */
  renderOverlay?: (scales: TScales) => ReactNode;
  testID?: string;
};

const AXIS_WIDTH = 56;
const LABEL_HEIGHT = 30;

/** The axes of a chart, as wide as there is room. The amounts stay in sight while the rest is moved. */
export function Plot({
  height,
  topMargin = 12,
  maximum,
  formatValue,
  domain,
  window = domain,
  ticks,
  children,
  renderOverlay,
  testID,
}: TPlotProps) {
  const [width, setWidth] = useState(0);
  const [start] = useState(window.from);
  const scroll = useRef<React.ComponentRef<typeof ScrollView>>(null);

  const room = Math.max(0, width - AXIS_WIDTH);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each width has a view of its own
  useEffect(() => (scroll.current ? dragWithMouse(scroll.current) : undefined), [room]);

  const unit = room / (window.to - window.from);
  const plotWidth = unit * (domain.to - domain.from);
  const bottom = height - LABEL_HEIGHT;
  const top = maximum > 0 ? maximum : 1;
  const scales: TScales = {
    xOf: (x) => {
      const place = (x - domain.from) * unit;
      return IS_RTL ? plotWidth - place : place;
    },
    yOf: (y) => topMargin + (bottom - topMargin) * (1 - y / top),
    unit,
    top: topMargin,
    bottom,
  };
  const offset = (start - domain.from) * unit;
  const first = IS_RTL ? plotWidth - room - offset : offset;

  return (
    <View
      testID={testID}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.row, { height }]}
    >
      <Svg width={AXIS_WIDTH} height={height} style={styles.amounts} aria-hidden>
        {getTicks(maximum).map((value) => (
          <Text
            key={value}
            x={IS_RTL ? 6 : AXIS_WIDTH - 6}
            y={scales.yOf(value) + 4}
            textAnchor={IS_RTL ? 'start' : 'end'}
            {...chartText}
          >
            {formatValue(value)}
          </Text>
        ))}
      </Svg>
      {room > 0 && (
        <ScrollView
          // In another width another part would show.
          key={room}
          ref={scroll}
          horizontal
          bounces={false}
          scrollEnabled={plotWidth > room}
          showsHorizontalScrollIndicator={false}
          contentOffset={{ x: first, y: 0 }}
          onContentSizeChange={() => scroll.current?.scrollTo({ x: first, animated: false })}
          style={[styles.window, { width: room }]}
        >
          <View style={{ width: plotWidth, height }}>
            <Svg width={plotWidth} height={height} aria-hidden>
              <Line x1={0} x2={plotWidth} y1={bottom} y2={bottom} {...axisLine} />
              {ticks.map(({ at, label }) => (
                <Text
                  key={at}
                  x={scales.xOf(at)}
                  y={bottom + 19}
                  textAnchor="middle"
                  {...chartText}
                >
                  {label}
                </Text>
              ))}
              {children(scales)}
            </Svg>
            {renderOverlay?.(scales)}
          </View>
        </ScrollView>
      )}
      <View style={[styles.axis, { top: topMargin, height: bottom - topMargin }]} />
    </View>
  );
}

export const chartText = {
  fontSize: 12,
  fontFamily: fonts.REGULAR_12_16.fontFamily,
  fill: colors.black,
};
const axisLine = { stroke: colors.gray200, strokeWidth: 1 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: colors.white },
  amounts: { flexShrink: 0 },
  // Places are reckoned from the left, whatever the writing direction.
  window: { flexGrow: 0, flexShrink: 0, direction: 'ltr' },
  axis: { position: 'absolute', start: AXIS_WIDTH, width: 1, backgroundColor: colors.gray200 },
});
