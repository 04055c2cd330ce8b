/*
 * Shows a restaurant's satisfaction scores in two rows: the last thirty days with the number of
 * reviews, then the previous year and period. OsatCard picks the title, the stored figures and the
 * request by isB2b, and MetricsCard calls Satisfaction once there are figures to show. All of
 * these choices have to follow the same flag, or the card would wait for figures that its request
 * doesn't fetch.
 */
import { StyleSheet, View } from 'react-native';
import { formatToPercent } from '@/components/dashboard/scores';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_BLANK } from '@/utils/constants';
import { b2bOsatScoreCardFetch, osatScoreCardFetch } from '../actions';
import { getFormattedByCommaAmount } from '../amounts';
import { selectHasOSATScoreCardData, selectOSATScoreCardData } from '../selectors';
import type { TOSATScoreCard } from '../types';
import { MetricsCard } from './MetricsCard';

/**
 * Accepts undefined and leaves it to formatToPercent, so the callers below don't check for a
 * missing percentage.
 */
const toPercent = (value?: number) => formatToPercent(value, false, 1);

const Figure = ({ value, caption }: { value: string; caption: string }) => (
  <View style={styles.figure}>
    <BaseText style={styles.value}>{value}</BaseText>
    <BaseText style={styles.caption}>{caption}</BaseText>
  </View>
);

/**
 * isB2b is taken out of the props, so that score holds just the figures. Here it affects nothing
 * but the caption of the thirty-day score.
 */
function Satisfaction({ isB2b, ...score }: TOSATScoreCard & { isB2b: boolean }) {
  // Without a difference nothing is drawn beside the score. A difference of 2.5 gets a plus and
  // the normal colour, and so does 0, while -2.5 gets no added sign and the colour for worse.
  const { diffPercentage: difference } = score;
  // The number of reviews is compared with undefined and not tested for truth, so 0 reviews are
  // written as a number and just a missing count becomes the blank.
  return (
    <View>
      <View style={[styles.row, styles.line]}>
        <View style={styles.figure}>
          <View style={styles.score}>
            <BaseText style={styles.value}>{toPercent(score.last30daysPercentage)}</BaseText>
            {difference !== undefined && (
              <BaseText style={[styles.difference, difference < 0 && styles.worse]}>
                {`${difference < 0 ? '' : '+'}${toPercent(difference)}`}
              </BaseText>
            )}
          </View>
          <BaseText style={styles.caption}>
            {translate(`mobile.dashboard.osat.${isB2b ? 'b2b.' : ''}thirtyDaysScore`)}
          </BaseText>
        </View>
        <View style={styles.figure}>
          <BaseText style={[styles.value, styles.count]}>
            {score.numberOfReviews === undefined
              ? DEFAULT_BLANK
              : getFormattedByCommaAmount(score.numberOfReviews)}
          </BaseText>
          <BaseText style={styles.caption}>
            {translate('mobile.dashboard.osat.numberOfReviews')}
          </BaseText>
        </View>
      </View>
      <View style={styles.row}>
        <Figure
          value={toPercent(score.lastYearPercentage)}
          caption={translate('mobile.dashboard.osat.previousYear')}
        />
        <Figure
          value={toPercent(score.lastPeriodPercentage)}
          caption={translate('mobile.dashboard.osat.previousPeriod')}
        />
      </View>
    </View>
  );
}

/**
 * Leaving out isB2b gives the card of the restaurant's own guests.
 */
type TProps = { storeId: number; isB2b?: boolean };

/** How satisfied guests were in the last days: those of the restaurant, or other businesses. */
export const OsatCard = ({ storeId, isB2b = false }: TProps) => (
  <MetricsCard
    title={translate(`mobile.dashboard.${isB2b ? 'metric.b2bOsat' : 'osat'}.title`)}
    data={useSelected(selectOSATScoreCardData, isB2b)}
    hasData={useSelected(selectHasOSATScoreCardData, isB2b)}
    request={useRequest(isB2b ? b2bOsatScoreCardFetch : osatScoreCardFetch, { storeId })}
  >
    {(score) => <Satisfaction {...score} isB2b={isB2b} />}
  </MetricsCard>
);

/**
 * The colour of worse wins over that of difference because it comes later in the style array. With
 * flex 1 each figure takes half of its row, so the two rows line up as columns.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12 },
  line: { borderBottomWidth: 1, borderColor: colors.gray200 },
  figure: { flex: 1 },
  score: { flexDirection: 'row', gap: 4 },
  value: { ...fonts.BOLD_24_32, color: colors.black },
  count: { color: colors.blue500 },
  difference: { ...fonts.SEMIBOLD_12_18, color: colors.green500 },
  worse: { color: colors.primary500 },
  caption: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
