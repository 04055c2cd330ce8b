/*
 * Draws a bar chart and a table of channel sales for one earlier period, chosen by chips. The
 * chosen period picks a record from the sales, which is prepared once and then feeds the chart,
 * the table and the modal that a pressed column opens. A second choice switches the chart between
 * totals and coloured channels without touching the data. The order of the channel names ties bars
 * to colours, so values and colours must both be built from that same list.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BarChart } from '@/components/charts/BarChart';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createHitSlop } from '@/utils/sizes';
import { DATE_SEPARATED_BY_COMMA_FORMAT } from '@/utils/time';
import { getCurrencyAmount } from '../amounts';
import {
  ESalesByChannelPeriod,
  getChannelColor,
  SALES_BY_CHANNEL_GRAPH_HEIGHT,
} from '../constants';
import { getGraphDayValue, getPreparedSalesByChannelData } from '../salesCharts';
import type { TSalesByChannel } from '../types';
import { useChannelSales } from './ChannelSalesModal';
import { SalesByChannelTable } from './SalesByChannelTable';

const { LastWeek, LastSixWeeks, LastYear } = ESalesByChannelPeriod;
const KEY = 'mobile.metrics.forecast.chart.channel.history';

/**
 * The order here is the order of the chips, and the first entry is the one shown at the start. The
 * state holds one of these very objects, so comparing by identity is enough to find the active
 * chip.
 */
const periods = [
  { period: LastWeek, chip: 'chip.week', title: 'week.title' },
  { period: LastSixWeeks, chip: 'chip.sixWeeks', title: 'sixweeks.title' },
  { period: LastYear, chip: 'chip.year', title: 'year.title' },
] as const;

/**
 * Shared by the chips and the view buttons, which both act as radio buttons: the parent holds the
 * choice and tells each whether it is the active one.
 */
type TChoiceProps = { isActive: boolean; onPress: () => void };

const PeriodChip = ({ text, isActive, onPress }: TChoiceProps & { text: string }) => (
  <PressableOpacity
    role="radio"
    aria-checked={isActive}
    hitSlop={createHitSlop()}
    onPress={onPress}
    style={[styles.chip, isActive && styles.active]}
  >
    <BaseText style={[styles.chipText, isActive && styles.activeText]}>{text}</BaseText>
  </PressableOpacity>
);

type TViewProps = TChoiceProps & { name: string; icon: string; isFirst?: boolean };

/**
 * The two buttons touch each other, so neither asks for extra touch area on the side where they
 * meet. Otherwise a press near the border could land on the wrong one.
 */
const ViewButton = ({ name, icon, isFirst = false, isActive, onPress }: TViewProps) => (
  <PressableOpacity
    role="radio"
    aria-checked={isActive}
    accessibilityLabel={translate(`${KEY}.view.${name}`)}
    hitSlop={createHitSlop(isFirst ? { right: 0 } : { left: 0 })}
    onPress={onPress}
    style={[styles.view, isFirst ? styles.firstView : styles.lastView, isActive && styles.active]}
  >
    <SvgIcon
      name={icon}
      width={14}
      height={12}
      color={isActive ? colors.white : colors.primary500}
    />
  </PressableOpacity>
);

type TProps = { sales: TSalesByChannel; currency?: string };

/** What each channel sold in earlier weeks, by the weekday. */
export function SalesByChannelHistory({ sales, currency }: TProps) {
  const [shown, setShown] = useState<(typeof periods)[number]>(periods[0]);
  // Kept apart from the period, so the chosen view stays when another period is picked.
  const [isStacked, setIsStacked] = useState(false);
  // A period may have no record, and then the empty state takes the place of the chart and table.
  const record = sales[shown.period];
  // Depends on the record alone, so switching between totals and channels doesn't prepare the data
  // again. It also runs without a record, because hooks must be called before the code branches.
  const data = useMemo(() => getPreparedSalesByChannelData(record ?? undefined), [record]);
  const showSales = useChannelSales(data, shown.period, currency);
  const formatValue = (amount: number) => getCurrencyAmount(amount, currency);

  // One list of daily bars per channel, in the order of channelNames.
  const channels = data.channelNames.map((name) => getGraphDayValue(data.channelsGraphData[name]));
  // If the first channel has 30 on a day and the second has no bar, the values are [30, 0]. The
  // zero keeps the places aligned with the colours. The key is the whole day, since two days can
  // share the first letter used as label, and a press is matched by it. A negative total puts the
  // line at 0, though the caption still gives the real amount.
  const columns = data.generalChannelsData.map(({ timeUnitValue: day, sales: total }) => ({
    key: day,
    label: day.charAt(0).toUpperCase(),
    values: channels.map((bars) => bars.find(({ x }) => x === day)?.y ?? 0),
    caption: formatValue(total),
    lineValue: isStacked ? undefined : Math.max(0, total),
    spokenLabel: `${day}: ${formatValue(total)}`,
  }));
  const { channelsPeriod: range, channelsWeek: weekNumber } = data;

  // In the totals view every channel has the same grey, so the parts of a column read as one bar,
  // with a line over the totals. In the channel view each has its own colour and the line goes.
  // Pressing a column opens the same modal in both.
  return (
    <>
      <View role="radiogroup" style={styles.chips}>
        {periods.map((choice) => (
          <PeriodChip
            key={choice.period}
            text={translate(`${KEY}.${choice.chip}`)}
            isActive={choice === shown}
            onPress={() => setShown(choice)}
          />
        ))}
      </View>
      {record ? (
        <>
          <View style={styles.head}>
            <View style={styles.titles}>
              <BaseText style={fonts.SEMIBOLD_14_24}>
                {translate(`${KEY}.${shown.title}`, { weekNumber })}
              </BaseText>
              {range && (
                <BaseText style={fonts.REGULAR_14_20}>
                  {[range.from, range.to]
                    .map((day) => date(day).format(DATE_SEPARATED_BY_COMMA_FORMAT))
                    .join(' - ')}
                </BaseText>
              )}
            </View>
            <View role="radiogroup" style={styles.views}>
              <ViewButton
                isFirst
                name="totals"
                icon={AppIcons.BarGraph}
                isActive={!isStacked}
                onPress={() => setIsStacked(false)}
              />
              <ViewButton
                name="channels"
                icon={AppIcons.BarStackedGraph}
                isActive={isStacked}
                onPress={() => setIsStacked(true)}
              />
            </View>
          </View>
          <BarChart
            testID="SalesByChannelHistory"
            height={SALES_BY_CHANNEL_GRAPH_HEIGHT}
            columns={columns}
            barColors={data.channelNames.map((_, place) =>
              isStacked ? getChannelColor(place) : colors.gray200,
            )}
            lineColor={isStacked ? undefined : colors.primary500}
            formatValue={formatValue}
            onPress={({ key }) => showSales((point) => point.timeUnitValue === key)}
          />
          <SalesByChannelTable salesByChannel={data.channelsData} currency={currency} />
        </>
      ) : (
        <EmptyComponent />
      )}
    </>
  );
}

/**
 * Applied to the outer corners of the two view buttons, so that together they look like one
 * control.
 */
const ROUNDED = 4;

/**
 * The active style serves both chips and view buttons. It has to come last in their style arrays,
 * or the chip's white background would win over it.
 */
const styles = StyleSheet.create({
  chips: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 8,
    padding: 16,
  },
  chip: {
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 100,
    borderColor: colors.primary500,
    backgroundColor: colors.white,
  },
  chipText: { ...fonts.REGULAR_14_24, color: colors.primary500 },
  active: { backgroundColor: colors.primary500 },
  activeText: { color: colors.white },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 16,
  },
  titles: { flex: 1 },
  views: { flexDirection: 'row' },
  view: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderWidth: 1,
    borderColor: colors.primary500,
  },
  firstView: { borderTopStartRadius: ROUNDED, borderBottomStartRadius: ROUNDED },
  lastView: { borderTopEndRadius: ROUNDED, borderBottomEndRadius: ROUNDED },
});
