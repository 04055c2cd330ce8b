import { type DimensionValue, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Skeleton, type TBone } from '@/components/skeleton/Skeleton';
import { colors } from '@/theme/colors';
import { EARLChartHeight } from '../constants';

/**
 * Heights of the bars. The number of entries also sets how many lines the grid has.
 */
const BARS = [100, 150, 80, 200, 50];
const BAR_WIDTH = 40;
/**
 * Five lines, 40 apart, at 20, 60, 100, 140 and 180 from the top.
 */
const lines: readonly TBone[] = BARS.map((_, index) => ({
  position: 'absolute',
  top: 20 + index * 40,
  left: 0,
  right: 0,
  height: 0.5,
}));
const axis: TBone = { position: 'absolute', bottom: 20, left: 0, right: 0, height: 2 };
/**
 * The bars stand on the same 20 from the bottom as the axis. They start at 4%, 24%, 44%, 64% and
 * 84% of the width, so a sixth would begin at 104%, outside the plot.
 */
const bars: readonly TBone[] = BARS.map((height, index) => ({
  position: 'absolute',
  bottom: 20,
  left: `${4 + index * 20}%`,
  width: BAR_WIDTH,
  height,
  borderRadius: 0,
}));
/**
 * Later bones are painted over earlier ones, so the bars cover the grid lines.
 */
const CHART = [...lines, axis, ...bars];

export const BarChartLoading = () => (
  <View style={styles.chart}>
    <Skeleton isLoading layout={CHART} containerStyle={styles.plot} />
  </View>
);

/**
 * A radius of half the width makes this and the avatar round.
 */
const PLACE: readonly TBone[] = [{ width: 22, height: 22, borderRadius: 11 }];
const AVATAR: readonly TBone[] = [{ width: 44, height: 44, borderRadius: 22 }];
const SCORE: readonly TBone[] = [{ width: 20, height: 10 }];
/**
 * Three lines for title, subtitle and description; only the width of the first differs between
 * restaurants and people.
 */
const linesOfText = (width: DimensionValue): readonly TBone[] => [
  { width, height: 10, marginBottom: 12 },
  { width: '45%', height: 8, marginBottom: 8 },
  { width: '35%', height: 8 },
];
const OF_STORE = linesOfText('70%');
const OF_PERSON = linesOfText('60%');

/**
 * Size is the number of rows. The avatar also switches the text to the narrower title.
 */
type TLeaderboardProps = { size: number; withAvatar?: boolean };

/** So many rows of a leaderboard to come. */
export const LeaderboardLoading = ({ size, withAvatar = false }: TLeaderboardProps) =>
  Array.from({ length: size }, (_, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
    <View key={index} style={styles.row}>
      <Skeleton isLoading layout={PLACE} />
      {withAvatar && <Skeleton isLoading layout={AVATAR} />}
      <Skeleton
        isLoading
        layout={withAvatar ? OF_PERSON : OF_STORE}
        containerStyle={styles.texts}
      />
      <Skeleton isLoading layout={SCORE} />
    </View>
  ));

const METRIC: readonly TBone[] = [
  { width: 60, height: 60, borderRadius: 10 },
  { width: '100%', height: 14, marginTop: 8 },
  { width: '100%', height: 20, marginTop: 8 },
];
const TITLE: readonly TBone[] = [{ width: '80%', height: 24, borderRadius: 10 }];
/**
 * Only the number of cells; how many share a row follows from the window's width.
 */
const METRICS = 8;

/** Key metrics to come: a title, and cells that share the rows. */
export function StoreScoreLoading() {
  // Follows the window, so turning the device lays the cells out anew. At 390 a cell is about 111
  // wide and three fit in a row; at 800 the limit of 170 holds and four fit. What is left over is
  // shared out by flexGrow.
  const { width } = useWindowDimensions();
  return (
    <View style={styles.metrics}>
      <Skeleton isLoading layout={TITLE} containerStyle={styles.title} />
      {Array.from({ length: METRICS }, (_, index) => (
        <Skeleton
          // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
          key={index}
          isLoading
          layout={METRIC}
          containerStyle={[styles.metric, { width: Math.min(170, width / 3.5) }]}
        />
      ))}
    </View>
  );
}

/**
 * The plot hides what sticks out, since its bones are placed absolutely and don't adapt to the
 * chart's height. The title of the metrics takes the full width, which pushes the cells onto the
 * rows below.
 */
const styles = StyleSheet.create({
  chart: { height: EARLChartHeight, padding: 20, backgroundColor: colors.white },
  plot: { flex: 1, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 24,
    paddingHorizontal: 20,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray100,
    backgroundColor: colors.white,
  },
  texts: { flex: 1 },
  metrics: { flexDirection: 'row', flexWrap: 'wrap', backgroundColor: colors.white },
  title: { width: '100%', padding: 16 },
  metric: { flexGrow: 1, padding: 16, alignItems: 'center' },
});
