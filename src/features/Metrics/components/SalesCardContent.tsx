/*
 * Lays out the sales figures of one restaurant: the time of the last update, then rows for the
 * actual sales, last year's sales and the forecast. The rows share AmountRow, which decides
 * between an amount and the "no data" text, so a missing figure is never shown as zero. The parts
 * hold no state and draw only what they are given.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getCurrencyAmount, getFormattedPercentage } from '../amounts';
import { SALES_CARD_DATE_FORMAT } from '../constants';
import { getFixedAmount } from '../salesCharts';
import type { TSalesCard } from '../types';

/** When the sales figures were last brought up to date. */
export const SalesUpdate = ({ lastUpdated }: Pick<TSalesCard, 'lastUpdated'>) => (
  <BaseText style={fonts.REGULAR_14_24}>
    {`${translate('mobile.dashboard.metric.sales.title.date')} `}
    <BaseText style={fonts.BOLD_14_24}>
      {lastUpdated
        ? date(lastUpdated).format(SALES_CARD_DATE_FORMAT)
        : translate('mobile.common.noData')}
    </BaseText>
  </BaseText>
);

/**
 * What one row needs. The label is cut to a single line; the amount may be absent, the label may
 * not.
 */
type TRowProps = {
  label: string;
  /**
   * Null and undefined both mean that the figure is unknown. Zero is a real amount and is shown as
   * one.
   */
  amount?: number | null;
  currency?: string;
  /**
   * Makes the label semibold and a known amount large. The "no data" text keeps the regular font
   * even in the main row.
   */
  isMain?: boolean;
  /** In per cent, below the amount. */
  difference?: number;
};

/**
 * The difference is left out only when undefined: 0 and 4 appear in green, -4 in the colour for
 * worse.
 */
function AmountRow({ label, amount, currency, isMain = false, difference }: TRowProps) {
  // The loose comparison catches null and undefined together. A plain truth test would turn sales
  // of 0 into "no data".
  const isKnown = amount != null;
  return (
    <View style={styles.row}>
      <BaseText numberOfLines={1} style={[styles.label, isMain && fonts.SEMIBOLD_14_24]}>
        {label}
      </BaseText>
      <View style={styles.amount}>
        <BaseText style={isMain && isKnown ? styles.main : fonts.REGULAR_14_24}>
          {isKnown
            ? getCurrencyAmount(getFixedAmount(amount), currency)
            : translate('mobile.common.noData')}
        </BaseText>
        {difference !== undefined && (
          <BaseText style={[styles.difference, difference < 0 && styles.worse]}>
            {getFormattedPercentage(difference)}
          </BaseText>
        )}
      </View>
    </View>
  );
}

/**
 * The percentage goes with the forecast row alone, and only if the forecast is neither missing nor
 * 0. With a forecast of 0 and a difference of 12, the row shows the amount without the 12.
 */
type TProps = TSalesCard & { currency?: string };

/** A restaurant's day in amounts. */
export const SalesCardContent = ({
  actualSales,
  lastYearSales,
  forecast,
  percentageDifference,
  currency,
}: TProps) => (
  <View>
    <AmountRow
      isMain
      label={translate('mobile.dashboard.metric.sales.actual.label')}
      amount={actualSales}
      currency={currency}
    />
    <View style={styles.line} />
    <AmountRow
      label={translate('mobile.dashboard.metric.sales.last.year.label')}
      amount={lastYearSales}
      currency={currency}
    />
    <AmountRow
      label={translate('mobile.dashboard.metric.sales.forecast.label')}
      amount={forecast}
      currency={currency}
      difference={forecast ? percentageDifference : undefined}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingVertical: 8 },
  label: { ...fonts.REGULAR_14_24, flexShrink: 1 },
  amount: { alignItems: 'flex-end' },
  main: { ...fonts.BOLD_18_26, color: colors.black },
  difference: { ...fonts.SEMIBOLD_12_18, color: colors.green500 },
  worse: { color: colors.primary500 },
  line: { height: 1, backgroundColor: colors.gray200 },
});
