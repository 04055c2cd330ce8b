import { StyleSheet, View } from 'react-native';
import { Path } from 'react-native-svg';
import { colors } from '@/theme/colors';
import { Plot, type TPlotProps } from './Plot';
import { type TLinePoint, toLine } from './paths';

type TChartLine = { key: string; color: string; points: readonly TLinePoint[] };

type TProps = Omit<TPlotProps, 'children' | 'renderOverlay'> & {
  /** The last one lies on top. */
  lines: readonly TChartLine[];
  /** A place on the horizontal axis that stands out. */
  marker?: number;
  /** What the lines say at a place, for those who can't see them. */
  spokenLabels?: readonly { at: number; text: string }[];
};

const MARKER_WIDTH = 6;
const TIP_HEIGHT = 5;

/** An upright line with a broad tip at either end. */
function toMarker(x: number, top: number, bottom: number) {
  const [wide, thin] = [MARKER_WIDTH / 2, 0.5];
  return [
    `M${x - wide},${top}H${x + wide}L${x + thin},${top + TIP_HEIGHT}`,
    `V${bottom - TIP_HEIGHT}L${x + wide},${bottom}H${x - wide}`,
    `L${x - thin},${bottom - TIP_HEIGHT}V${top + TIP_HEIGHT}Z`,
  ].join('');
}

/** Several values over the same axis. */
export function LinesChart({ lines, marker, spokenLabels = [], ...plot }: TProps) {
  return (
    <Plot
      {...plot}
      renderOverlay={({ xOf, unit, top, bottom }) =>
        spokenLabels.map(({ at, text }) => (
          <View
            key={at}
            accessible
            role="img"
            accessibilityLabel={text}
            style={[
              styles.spoken,
              { left: xOf(at) - unit / 2, width: unit, top, height: bottom - top },
            ]}
          />
        ))
      }
    >
      {({ xOf, yOf, top, bottom }) => (
        <>
          {marker !== undefined && (
            <Path d={toMarker(xOf(marker), top, bottom)} fill={colors.gray400} />
          )}
          {lines.map(({ key, color, points }) => (
            <Path
              key={key}
              d={toLine(points, xOf, yOf)}
              stroke={color}
              strokeWidth={4}
              strokeLinejoin="round"
              fill="none"
            />
          ))}
        </>
      )}
    </Plot>
  );
}

const styles = StyleSheet.create({ spoken: { position: 'absolute', pointerEvents: 'none' } });
