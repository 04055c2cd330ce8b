/*
 * Draws the day's forecast, last year's sales and actual sales as three lines over 24 hours, with
 * a legend above. The series list drives the legend, the lines and the spoken labels, so a change
 * there reaches all three. Each series takes its amounts from the same points, which keeps the
 * lines in step by index. The chart opens on a window of five hours around the present, and the
 * marker stands at the current time.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinesChart } from '@/components/charts/LinesChart';
import { BaseText } from '@/components/text/BaseText';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DAY_HOURS, SHORT_TIME_FORMAT } from '@/utils/time';
import { getCurrencyAmount } from '../amounts';
import { SALES_TRACKER_CHART_HEIGHT } from '../constants';
import {
  getActualChartTime,
  getChartTimeValue,
  getChartZoomXDomains,
  getMaxChartValue,
} from '../salesCharts';
import type { TSalesForecastPoint } from '../types';

/**
 * The key also ends the translation key of the legend, so a new series needs a text of that name.
 * The order here is that of the legend and of the spoken amounts.
 */
const series = [
  { key: 'forecast', color: colors.blue500, amountOf: (point) => point.forecast },
  { key: 'lastYear', color: colors.secondary200, amountOf: (point) => point.lastYearSales },
  { key: 'actual', color: colors.green500, amountOf: (point) => point.actualSales },
] as const satisfies {
  key: string;
  color: string;
  /**
   * Null or undefined stands for an amount that isn't known; it stays in the line's points as a
   * gap and is not turned into 0.
   */
  amountOf: (point: TSalesForecastPoint) => number | null | undefined;
}[];

const nameOf = (key: string) => translate(`mobile.metrics.forecast.chart.tracker.legend.${key}`);

/** "1pm"; the end of the day has no name of its own. */
export const formatHour = (hour: number) =>
  hour === DAY_HOURS.at(-1) ? '' : dateNow().hour(hour).format(SHORT_TIME_FORMAT);

/**
 * Used twice: as the least height of the legend and as what the chart gives up for it, 316 - 50 =
 * 266. Change it in one place only and the two no longer fit together.
 */
const HEAD_HEIGHT = 50;
/**
 * Added to the highest amount, in the chart's own units: 240 gives a maximum of 250. Without known
 * amounts the highest counts as 0, so the scale still reaches 10.
 */
const HEADROOM = 10;

type TProps = { points: readonly TSalesForecastPoint[]; currency?: string };

/** The day hour by hour: what was expected, what was taken, and the same day a year ago. */
export function SalesTracker({ points, currency }: TProps) {
  // Worked out on the first render only, so the view doesn't jump as time passes. Opened at 14:30,
  // it runs from 12.5 to 17.5.
  const [{ startXZoomDomain: from, endXZoomDomain: to }] = useState(getChartZoomXDomains);
  const ticks = useMemo(() => DAY_HOURS.map((at) => ({ at, label: formatHour(at) })), []);
  // No point is dropped for lack of an amount, so index 3 is the same moment in each line. The
  // spoken labels below depend on this.
  const lines = series.map(({ key, color, amountOf }) => ({
    key,
    color,
    points: getChartTimeValue(
      points.map((point) => ({ date: point.date, value: amountOf(point) })),
    ),
  }));
  const formatValue = (amount: number) => getCurrencyAmount(amount, currency);
  const amounts = lines.flatMap((line) => line.points.map(({ y }) => y));
  // The moments come from the first line and stand for the others as well.
  const spokenLabels = (lines[0]?.points ?? []).map(({ x: at }, index) => ({
    at,
    text: [
      formatHour(at),
      ...lines.flatMap((line) => {
        // An unknown amount leaves its series out of the sentence, while 0 is still read out. With
        // no amounts known, just the hour remains.
        const amount = line.points[index]?.y;
        return amount == null ? [] : `${nameOf(line.key)} ${formatValue(amount)}`;
      }),
    ].join(', '),
  }));

  return (
    <View style={styles.chart}>
      <View style={styles.head}>
        {series.map(({ key, color }) => (
          <View key={key} style={styles.entry}>
            <View style={[styles.mark, { backgroundColor: color }]} />
            <BaseText style={fonts.REGULAR_12_16}>{nameOf(key)}</BaseText>
          </View>
        ))}
        <BaseText style={styles.hint}>
          {`${translate('mobile.metrics.forecast.chart.hint.drag')} →`}
        </BaseText>
      </View>
      <LinesChart
        testID="SalesTracker"
        height={SALES_TRACKER_CHART_HEIGHT - HEAD_HEIGHT}
        maximum={getMaxChartValue(amounts) + HEADROOM}
        formatValue={formatValue}
        domain={{ from: 0, to: 24 }}
        window={{ from, to }}
        ticks={ticks}
        marker={getActualChartTime()}
        // What was taken lies below the others.
        lines={lines}
        spokenLabels={spokenLabels}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { backgroundColor: colors.white },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    minHeight: HEAD_HEIGHT,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 8, height: 8, borderRadius: 4 },
  hint: { ...fonts.REGULAR_12_16, marginStart: 'auto', color: colors.gray500 },
});
