import { StyleSheet } from 'react-native';
import { G, Path, Rect, Text } from 'react-native-svg';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { colors } from '@/theme/colors';
import { sum } from '@/utils/numbers';
import { chartText, Plot, type TPlotProps, type TScales } from './Plot';
import { toLine } from './paths';

type TBarColumn = {
  key: string;
  /** Below the axis. */
  label: string;
  /** What is stacked, from the bottom. */
  values: readonly number[];
  /** Above the column. */
  caption?: string;
  /** Where the line passes. */
  lineValue?: number;
  /** What the column says to those who can't see it. A column without it isn't there for them. */
  spokenLabel?: string;
};

type TProps = Pick<TPlotProps, 'height' | 'formatValue' | 'testID'> & {
  columns: readonly TBarColumn[];
  /** Of the stacked values, from the bottom. */
  barColors: readonly string[];
  lineColor?: string;
  /** The columns that show first, by their places: the others are a drag away. */
  window?: TPlotProps['window'];
  onPress?: (column: TBarColumn) => void;
};

/** Keeps a text legible where the line runs behind it. */
const halo = { textAnchor: 'middle', stroke: colors.white, strokeWidth: 3 } as const;

const BAR_WIDTH = 20;
/** Room for what stands above the highest column. */
const TOP_MARGIN = 32;

const heightOf = ({ values, lineValue = 0 }: TBarColumn) => Math.max(sum(values), lineValue);

type TColumnProps = {
  column: TBarColumn;
  x: number;
  yOf: TScales['yOf'];
  barColors: TProps['barColors'];
};

function Stack({ column: { values }, x, yOf, barColors }: TColumnProps) {
  return values.map((value, index) => {
    const below = sum(values.slice(0, index));
    // Between two fractions of a pixel the ground would shine through.
    const [top, bottom] = [Math.round(yOf(below + value)), Math.round(yOf(below))];
    return (
      <Rect
        // biome-ignore lint/suspicious/noArrayIndexKey: a part of a stack is its place
        key={index}
        x={x - BAR_WIDTH / 2}
        y={top}
        width={BAR_WIDTH}
        height={bottom - top}
        fill={barColors[index] ?? colors.gray400}
      />
    );
  });
}

/** Stacked bars, each of which can be pressed; a line can run over them. */
export function BarChart({
  columns,
  barColors,
  lineColor,
  window,
  onPress,
  height,
  formatValue,
  testID,
}: TProps) {
  const line = columns.map(({ lineValue: y }, x) => ({ x, y }));
  return (
    <Plot
      testID={testID}
      height={height}
      topMargin={TOP_MARGIN}
      maximum={Math.max(0, ...columns.map(heightOf))}
      formatValue={formatValue}
      domain={{ from: -0.5, to: columns.length - 0.5 }}
      window={window}
      ticks={columns.map(({ label }, at) => ({ at, label }))}
      renderOverlay={({ xOf, unit, top, bottom }) =>
        columns.map(
          (column, index) =>
            column.spokenLabel && (
              <PressableOpacity
                key={column.key}
                accessibilityLabel={column.spokenLabel}
                disabled={!onPress}
                onPress={() => onPress?.(column)}
                style={[
                  styles.target,
                  { left: xOf(index) - unit / 2, width: unit, top, height: bottom - top },
                ]}
              />
            ),
        )
      }
    >
      {({ xOf, yOf }) => (
        <>
          {columns.map((column, index) => (
            <Stack
              key={column.key}
              column={column}
              x={xOf(index)}
              yOf={yOf}
              barColors={barColors}
            />
          ))}
          {lineColor && (
            <Path
              d={toLine(line, xOf, yOf)}
              stroke={lineColor}
              strokeWidth={4}
              strokeLinecap="round"
              strokeLinejoin="round"
              fill="none"
            />
          )}
          {columns.map((column, index) => {
            const place = { x: xOf(index), y: yOf(heightOf(column)) - 8, fontSize: 10 };
            return (
              column.caption && (
                <G key={column.key}>
                  <Text {...chartText} {...place} {...halo}>
                    {column.caption}
                  </Text>
                  <Text {...chartText} {...place} textAnchor="middle">
                    {column.caption}
                  </Text>
                </G>
              )
            );
          })}
        </>
      )}
    </Plot>
  );
}

const styles = StyleSheet.create({ target: { position: 'absolute' } });
