/*
 * Draws a table with a heading row, one row for each channel and a closing total row. Colours go
 * by a row's index through getChannelColor, so the rows must come in the order in which the
 * chart's bars are coloured. Amounts pass through getFixedAmount before they are formatted, in the
 * rows and in the total alike. The total is the caller's when given, and otherwise the sum of the
 * rounded rows.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { decimalFormatter } from '@/utils/numbers';
import { getCurrencyAmount } from '../amounts';
import { getChannelColor } from '../constants';
import { getFixedAmount } from '../salesCharts';

/**
 * The channel is both the text shown and the React key of its row, so it has to be unique in the
 * list. Only an undefined percentage gives the blank sign; a zero is formatted like other numbers.
 */
export type TChannelSalesRow = { channel: string; sales: number; percentage?: number };

const KEY = 'mobile.metrics.forecast.chart.channel.table';

type TProps = {
  title?: ReactNode;
  /**
   * The order matters: the first four places have colours of their own and later ones share the
   * grey.
   */
  salesByChannel: readonly TChannelSalesRow[];
  /** Where it stands elsewhere on the screen, too: rounded rows can add up to something else. */
  totalSales?: number;
  currency?: string;
};

/** What each channel sold. The marks are those of the chart above. */
export function SalesByChannelTable({
  title,
  salesByChannel,
  totalSales = salesByChannel.reduce((sum, { sales }) => sum + getFixedAmount(sales), 0),
  currency,
}: TProps) {
  // Rounding comes first, so the total may differ from the rows: two sales of 10.4 show as 10 each
  // and add up to 20 by default, while a given total of 20.8 shows as 21.
  const format = (amount: number) => getCurrencyAmount(amount, currency);
  return (
    <View style={styles.table}>
      {title}
      <View style={styles.row}>
        <BaseText style={[styles.heading, styles.channel]}>
          {translate(`${KEY}.header.channel`)}
        </BaseText>
        <BaseText style={[styles.heading, styles.figure]}>
          {translate(`${KEY}.header.sales`)}
        </BaseText>
        <BaseText style={[styles.heading, styles.figure]}>%</BaseText>
      </View>
      {salesByChannel.map(({ channel, sales, percentage }, index) => (
        <View key={channel} style={styles.row}>
          <View style={[styles.channel, styles.name]}>
            <View style={[styles.mark, { backgroundColor: getChannelColor(index) }]} />
            <BaseText style={[styles.cell, styles.text]}>{channel}</BaseText>
          </View>
          <BaseText style={[styles.cell, styles.figure]}>{format(getFixedAmount(sales))}</BaseText>
          <BaseText style={[styles.cell, styles.figure]}>
            {percentage === undefined ? DEFAULT_BLANK : decimalFormatter(percentage, 1)}
          </BaseText>
        </View>
      ))}
      <View style={[styles.row, styles.total]}>
        <BaseText style={[styles.totalText, styles.channel]}>{translate(`${KEY}.total`)}</BaseText>
        <BaseText style={[styles.totalText, styles.figure]}>
          {format(getFixedAmount(totalSales))}
        </BaseText>
        <View style={styles.figure} />
      </View>
    </View>
  );
}

/**
 * The columns share the width as 2 to 1 to 1. The total row ends in an empty figure cell, without
 * which its amount would leave the sales column.
 */
const styles = StyleSheet.create({
  table: { ...FORM_COLUMN, padding: 16, backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 4,
    paddingHorizontal: 8,
  },
  channel: { flex: 2 },
  figure: { flex: 1, textAlign: 'right' },
  heading: fonts.SEMIBOLD_14_24,
  cell: { ...fonts.REGULAR_14_24, color: colors.black },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
  mark: { width: 12, height: 12, borderRadius: 6 },
  total: { marginTop: 8, borderRadius: 4, backgroundColor: colors.primary500 },
  totalText: { ...fonts.SEMIBOLD_14_24, color: colors.white },
});
