/*
 * Shows the sales of the assigned store on one scrolling screen. RestaurantForecast reads the
 * store id and mounts Forecast when there is one. Forecast dispatches four requests for that store
 * and reads the card and chart figures back from the Redux state through selectors, so the
 * requests themselves return nothing to it. The card and the chart each follow the state of their
 * own request, while the channel section gets just the store id. The pull gesture and useRenewal
 * share one refresh function.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useRenewal } from '@/components/hooks/useRenewal';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import {
  salesByChannelHistoryFetch,
  salesByChannelTodayFetch,
  salesForecastChartFetch,
  salesScoreCardFetch,
} from '../actions';
import { LoadingBox } from '../components/LoadingBox';
import { SalesByChannel } from '../components/SalesByChannel';
import { SalesCardContent, SalesUpdate } from '../components/SalesCardContent';
import { SalesTracker } from '../components/SalesTracker';
import { useSalesCurrency } from '../hooks';
import { selectSalesCardData, selectSalesForecastChartData } from '../selectors';

/**
 * Serves both the date of the data and its fallback, so the heading looks alike either way:
 * "Monday, Jan 5", for example.
 */
const DAY_FORMAT = 'dddd, MMM D';

/**
 * Requested together by each refresh. A new section that needs its own request must be added here,
 * or a refresh leaves it as it was.
 */
const families = [
  salesScoreCardFetch,
  salesForecastChartFetch,
  salesByChannelTodayFetch,
  salesByChannelHistoryFetch,
];

const Section = ({ title, children }: { title: TTextKey; children: ReactNode }) => (
  <View style={styles.section}>
    <BaseText role="heading" style={styles.title}>
      {translate(title)}
    </BaseText>
    {children}
  </View>
);

function Forecast({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const currency = useSalesCurrency();
  const sales = useSelector(selectSalesCardData);
  const points = useSelector(selectSalesForecastChartData);
  // Follows the card and the chart alone: the refresh indicator doesn't wait for the two channel
  // requests.
  const { isLoading } = useProgress(salesScoreCardFetch, salesForecastChartFetch);
  // The second argument has the same form as the one refresh dispatches with; keep the two alike,
  // here and for the chart.
  const salesRequest = useRequest(salesScoreCardFetch, { storeId });
  const chartRequest = useRequest(salesForecastChartFetch, { storeId });
  // Sends the requests one after another without waiting for an answer, so one that fails doesn't
  // hold back the others.
  const refresh = () => {
    for (const { request } of families) dispatch(request(undefined, { storeId }));
  };
  // Besides the pull gesture, this is the one place that refresh is handed to.
  useRenewal(refresh);
  return (
    <RefreshableScroll
      onRefresh={refresh}
      isRefreshing={isLoading}
      showsVerticalScrollIndicator={false}
      style={styles.page}
      contentContainerStyle={FORM_COLUMN}
    >
      <View style={styles.head}>
        <BaseText style={fonts.SEMIBOLD_16_24}>
          <BaseText style={styles.today}>{translate('mobile.metrics.forecast.today')}</BaseText>
          {`, ${parseZoneDate(sales?.date, DAY_FORMAT, dateNow().format(DAY_FORMAT))}`}
        </BaseText>
        <SalesUpdate lastUpdated={sales?.lastUpdated} />
      </View>
      <Section title="mobile.dashboard.metric.sales.title">
        <Loaded {...salesRequest} data={sales} onlyMissing skeleton={<LoadingBox />}>
          {(card) => (
            <View style={styles.amounts}>
              <SalesCardContent {...card} currency={currency} />
            </View>
          )}
        </Loaded>
      </Section>
      <Section title="mobile.metrics.forecast.chart.tracker.title">
        <Loaded {...chartRequest} data={points} skeleton={<LoadingBox />}>
          {(hours) => <SalesTracker points={hours} currency={currency} />}
        </Loaded>
      </Section>
      <Section title="mobile.metrics.forecast.chart.channel.title">
        <SalesByChannel storeId={storeId} />
      </Section>
    </RefreshableScroll>
  );
}

/** The assigned restaurant's sales: today's, by the hour and by channel, beside what was expected. */
export function RestaurantForecast() {
  const storeId = useSelector(selectAssignedStoreId);
  // An id of undefined or 0 counts as no store. The choice is made out here so that the hooks in
  // Forecast always run with an id.
  return storeId ? <Forecast storeId={storeId} /> : <NoDataComponent />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: { padding: GRID_OFFSET_HORIZONTAL },
  today: { color: colors.primary500 },
  section: { paddingVertical: 12, borderTopWidth: 1, borderColor: colors.gray200 },
  title: { ...fonts.SEMIBOLD_16_24, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  amounts: { paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
