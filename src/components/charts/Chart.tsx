/*
 * Turns a record of scores by date into the points of a `LineChart` and keeps track of which point
 * is selected. A press, or the effect that picks the last point, goes through `select`, which
 * stores the index and tells the caller the date. The selected index then comes back through the
 * overlay, where the tooltip is drawn at the place the line chart has worked out. While loading, a
 * skeleton stands in for the chart.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { MAX_SCORE, writeScore } from '@/components/dashboard/scores';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { LABEL_HEIGHT, LineChart, type TPlace } from './LineChart';
import { formatLabels, formatSecondaryLabels, formatTooltip } from './scoreTexts';

export const lineChartTestIDs = createParentTestIDObject('LineChart', [
  'SkeletonContent',
  'LineChart',
]);

const TOOLTIP_WIDTH = 110;
const TOOLTIP_HEIGHT = 30;
const CHART_HEIGHT = 210;
/**
 * Six lines of 1 with 32 above each take 198, which fits into the height of the chart.
 */
const BONES = [0, 1, 2, 3, 4, 5].map((row) => ({ key: String(row), height: 1, marginTop: 32 }));

type TProps = {
  /** Scores by date, the earliest first. */
  chartData?: Readonly<Record<string, number>>;
  periodNumbers?: Readonly<Record<string, number>>;
  period?: EScoreCardPeriod;
  getDotColor?: (score: number, index: number) => string;
  /** Told of the date of a pressed point. */
  onDotPressed?: (day: string) => void;
  chartLineColor?: string;
  /** The ground below the line. */
  underlineFillColor?: string;
  isLoading?: boolean;
  fractionDigits?: number;
  isLastSelectedByDefault?: boolean;
  /** Below months stands which year's they are. */
  hasYears?: boolean;
};

/** One score alone is drawn as a line, too: from its date to its date. */
function widen(chart: Readonly<Record<string, number>>) {
  // Doubling the entry gives the line chart two points and so a step between them. Both carry the
  // same date, which is why the point keys below also contain the index. An empty record stays
  // empty.
  const entries = Object.entries(chart);
  return entries.length === 1 ? [...entries, ...entries] : entries;
}

const writePoint = (score: number, fractionDigits?: number) => {
  const text = writeScore(score, fractionDigits);
  // A whole score gets a decimal as well: "7" becomes "7.0", while "7.5" stays.
  return text.includes('.') ? text : `${text}.0`;
};

function Tooltip({ place, text }: { place: TPlace; text: string }) {
  // Centred on the point, but kept inside the chart: at a width of 320, a point at 28 gives 0
  // instead of -27, and one at 292 gives 210 instead of 237. The hairline isn't moved and still
  // marks the point itself.
  const left = Math.min(Math.max(place.x - TOOLTIP_WIDTH / 2, 0), place.width - TOOLTIP_WIDTH);
  return (
    <>
      <View style={[styles.hairline, { left: place.x }]} />
      <View aria-live="polite" style={[styles.tooltip, { left }]}>
        <BaseText numberOfLines={1} style={fonts.SEMIBOLD_12_18}>
          {text}
        </BaseText>
      </View>
    </>
  );
}

/** Scores over time. A press on one says which it is. */
export function Chart({
  chartData,
  periodNumbers,
  period,
  getDotColor = () => colors.gray600,
  onDotPressed,
  chartLineColor = colors.primary500,
  underlineFillColor,
  isLoading = false,
  fractionDigits,
  isLastSelectedByDefault = false,
  hasYears,
}: TProps) {
  // The effect below depends on this array. Made anew at each render, it would let the effect
  // select the last point again and again, undoing the user's press.
  const entries = useMemo(() => chartData && widen(chartData), [chartData]);
  const lastIndex = entries?.length ? entries.length - 1 : undefined;
  // The index is stored with its period, so a change of period drops the selection in the same
  // render, without a reset.
  const [selection, setSelection] = useState<{ period?: EScoreCardPeriod; index?: number }>({});
  const selected = selection.period === period ? selection.index : undefined;
  const select = (index: number) => {
    const [day] = entries?.[index] ?? [];
    // An index without an entry changes nothing and isn't reported.
    if (!day) return;
    setSelection({ period, index });
    onDotPressed?.(day);
  };
  // Reads the latest props without making them reasons to run the effect: a new `onDotPressed`
  // alone doesn't move the selection back to the last point.
  const selectLast = useEffectEvent(() => {
    if (isLastSelectedByDefault && lastIndex !== undefined) select(lastIndex);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: other data have another last point
  useEffect(() => selectLast(), [entries, period, periodNumbers]);

  // The tooltip and the spoken label of a point share this text.
  const textOf = ([day, score]: [string, number]) =>
    `${formatTooltip(day, period, periodNumbers)} - ${writePoint(score, fractionDigits)}`;
  // Fewer entries in the same period can leave the index past the end; `shown` is then undefined
  // and no tooltip is drawn.
  const shown = selected === undefined ? undefined : entries?.[selected];
  // Has to stay below the hooks, which must run at each render. The effect therefore also runs
  // behind the skeleton and can already report a date.
  if (isLoading) {
    return (
      <View {...lineChartTestIDs.SkeletonContent} style={styles.room}>
        <Skeleton isLoading layout={BONES} />
      </View>
    );
  }
  return (
    <View>
      {entries && (
        <LineChart
          testID={lineChartTestIDs.LineChart.testID}
          points={entries.map((entry, index) => ({
            key: `${index} ${entry[0]}`,
            value: entry[1],
            label: formatLabels(entry[0], period, periodNumbers),
            secondaryLabel: formatSecondaryLabels(entry[0], period, hasYears),
            color: getDotColor(entry[1], index),
            spokenLabel: textOf(entry),
          }))}
          height={CHART_HEIGHT}
          maximum={MAX_SCORE}
          lineColor={chartLineColor}
          fillColor={underlineFillColor}
          onPress={select}
          renderOverlay={(placeOf) => {
            const place = selected === undefined ? undefined : placeOf(selected);
            return place && shown && <Tooltip place={place} text={textOf(shown)} />;
          }}
        />
      )}
    </View>
  );
}

/**
 * The skeleton's room is as high as the line chart with its labels, 210 + 34, so the layout
 * doesn't jump when the scores arrive. The tooltip spans -18 to 12, where the hairline begins, and
 * neither of them catches presses meant for the points.
 */
const styles = StyleSheet.create({
  room: { height: CHART_HEIGHT + LABEL_HEIGHT },
  tooltip: {
    position: 'absolute',
    top: -TOOLTIP_HEIGHT + 12,
    alignItems: 'center',
    justifyContent: 'center',
    width: TOOLTIP_WIDTH,
    height: TOOLTIP_HEIGHT,
    borderRadius: 8,
    backgroundColor: temporaryColors.gray150,
    pointerEvents: 'none',
  },
  hairline: {
    position: 'absolute',
    top: 12,
    width: 0.5,
    height: CHART_HEIGHT - 12,
    backgroundColor: temporaryColors.black100,
    pointerEvents: 'none',
  },
});
