/*
 * Shows one day's sales as a bar chart with a column an hour, under a head with the date and the
 * total and above a table of the channels. The sales are prepared once, and the head, the bars,
 * the table and the details opened by a press all draw on that result. Channels are told apart by
 * their place in the list, so values, bar colours and table rows must keep one order.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BarChart } from '@/components/charts/BarChart';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DATE_SEPARATED_BY_COMMA_FORMAT, DAY_HOURS } from '@/utils/time';
import { getCurrencyAmount } from '../amounts';
import {
  ESalesByChannelPeriod,
  getChannelColor,
  SALES_BY_CHANNEL_GRAPH_HEIGHT,
} from '../constants';
import {
  getFixedAmount,
  getGraphTimeValue,
  getPreparedSalesByChannelData,
  getSalesByChannelGraphZoomXDomains,
} from '../salesCharts';
import type { TSalesByChannelPeriod } from '../types';
import { useChannelSales } from './ChannelSalesModal';
import { SalesByChannelTable } from './SalesByChannelTable';
import { formatHour } from './SalesTracker';

type TProps = { sales: TSalesByChannelPeriod; currency?: string };

/** What each channel has sold today, by the hour. */
export function SalesByChannelToday({ sales, currency }: TProps) {
  // The function is handed over uncalled, so React runs it for the first render only. The window
  // then stays put while new sales come in, instead of moving with the clock.
  const [{ startXZoomDomain: from, endXZoomDomain: to }] = useState(
    getSalesByChannelGraphZoomXDomains,
  );
  const data = useMemo(() => getPreparedSalesByChannelData(sales), [sales]);
  const showSales = useChannelSales(data, ESalesByChannelPeriod.Today, currency);
  const formatValue = (amount: number) => getCurrencyAmount(amount, currency);

  // One list of points for each channel. The bars made from them are coloured by place in
  // data.channelNames, so the order has to be the same.
  const points = Object.values(data.channelsGraphData);
  const channels = points.map(getGraphTimeValue);
  // The last entry of DAY_HOURS only marks the end of the day and gets no column.
  const columns = DAY_HOURS.slice(0, -1).map((hour) => {
    const bars = channels.map((bar) => bar.find(({ x }) => x === hour)?.y);
    // A channel without sales in this hour counts as 0 rather than being left out, or the bars
    // after it would take the wrong colours.
    const values = bars.map((bar = 0) => bar);
    // With what was given back: a bar can't show that.
    const sales = points.flatMap((ofChannel) =>
      ofChannel.filter(({ timeUnitValue }) => Number(timeUnitValue) === hour),
    );
    // Each sale is rounded before adding. With 10.6 and -2.4 the caption says 9, while the bars
    // stand at 11 and 0.
    const total = formatValue(sales.reduce((sum, point) => sum + getFixedAmount(point.sales), 0));
    // An hour without points gets no caption at all, which sets it apart from an hour whose sales
    // come to zero.
    const isKnown = sales.length > 0;
    return {
      key: String(hour),
      label: formatHour(hour),
      values,
      caption: isKnown ? total : undefined,
      spokenLabel: isKnown ? `${formatHour(hour)}: ${total}` : undefined,
    };
  });

  // After a busy hour its sales come late: what there is must be in sight.
  const last = columns.findLastIndex(({ caption }) => caption);
  // If the window opens at 17 but the last captioned column is 9, it starts at 9 - 3 - 0.5 = 5.5
  // and keeps its width of 7 hours. With no captions last is -1 and the window stays where the
  // clock put it. An index is compared with an hour here, so the columns must count the hours from
  // 0.
  const start = (last >= 0 && last < from ? Math.max(0, last - 3) : from) - 0.5;

  // A pressed column's key is its hour as text. Both sides of the comparison go through Number, so
  // "09" and "9" are the same hour.
  return (
    <>
      <View style={styles.head}>
        <View style={styles.titles}>
          <BaseText style={fonts.SEMIBOLD_14_24}>
            {translate('mobile.metrics.forecast.chart.channel.actual.title')}
          </BaseText>
          <BaseText style={fonts.REGULAR_14_20}>
            {date(sales.period.from).format(DATE_SEPARATED_BY_COMMA_FORMAT)}
          </BaseText>
        </View>
        <BaseText style={styles.total}>{formatValue(getFixedAmount(data.channelsTotal))}</BaseText>
      </View>
      <BarChart
        testID="SalesByChannelToday"
        height={SALES_BY_CHANNEL_GRAPH_HEIGHT}
        columns={columns}
        barColors={data.channelNames.map((_, place) => getChannelColor(place))}
        window={{ from: start, to: start + to - from }}
        formatValue={formatValue}
        onPress={({ key }) => showSales((point) => Number(point.timeUnitValue) === Number(key))}
      />
      <SalesByChannelTable
        salesByChannel={data.channelsData}
        totalSales={data.channelsTotal}
        currency={currency}
      />
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
  },
  titles: { flex: 1 },
  total: { ...fonts.BOLD_24_32, color: colors.black },
});
