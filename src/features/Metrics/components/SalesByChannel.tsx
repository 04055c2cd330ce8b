/*
 * Loads the sales by channel for today and for earlier periods, and shows them under two tabs. One
 * selector gives the figures of every period, which are split into today's and the rest, each with
 * its own request, loading state and failure. Both Loaded frames stay mounted and the one not
 * chosen is hidden by style, while the charts inside exist just as long as their tab is shown.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { CardTabs } from '@/components/tabs/CardTabs';
import { TAB_PADDING } from '@/components/tabs/TabBar';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { salesByChannelHistoryFetch, salesByChannelTodayFetch } from '../actions';
import { ESalesByChannelPeriod, ESalesByChannelTabNavigatorRoutes as Tabs } from '../constants';
import { useSalesCurrency } from '../hooks';
import { selectSalesByChannelGraphData } from '../selectors';
import { LoadingBox } from './LoadingBox';
import { SalesByChannelHistory } from './SalesByChannelHistory';
import { SalesByChannelToday } from './SalesByChannelToday';

/** How the restaurant's sales are shared out among its channels: today, and in earlier weeks. */
export function SalesByChannel({ storeId }: { storeId: number }) {
  const currency = useSalesCurrency();
  // Today's entry is taken out by its key, and whatever other periods there are remain in history.
  const { [ESalesByChannelPeriod.Today]: today, ...history } = useSelector(
    selectSalesByChannelGraphData,
  );
  // Both requests belong to this component and not to a tab, so changing tabs doesn't start them
  // again.
  const todayRequest = useRequest(salesByChannelTodayFetch, { storeId });
  const historyRequest = useRequest(salesByChannelHistoryFetch, { storeId });
  // The rest object exists even when nothing has arrived, and an empty object would pass for an
  // answer. A period stored as null still counts as a key, so the history then opens and shows
  // that period as empty.
  const hasHistory = Object.keys(history).length > 0;
  const translateTab = (name: string) =>
    translate(`mobile.metrics.forecast.chart.channel.tab.${name}`);
  // Since the content of a hidden tab is unmounted, its state is lost: someone who chose last year
  // under history, looked at today and came back finds last week again.
  return (
    <View>
      <CardTabs
        style={styles.tabs}
        tabs={{ [Tabs.ACTUAL]: translateTab('actual'), [Tabs.HISTORY]: translateTab('history') }}
      >
        {(shown) => (
          // Both ask at once. What the hidden one showed begins anew.
          <>
            <View style={shown !== Tabs.ACTUAL && styles.hidden}>
              <Loaded {...todayRequest} data={today} skeleton={<LoadingBox />}>
                {(sales) =>
                  shown === Tabs.ACTUAL &&
                  (sales ? (
                    <SalesByChannelToday sales={sales} currency={currency} />
                  ) : (
                    <EmptyComponent />
                  ))
                }
              </Loaded>
            </View>
            <View style={shown !== Tabs.HISTORY && styles.hidden}>
              <Loaded
                {...historyRequest}
                data={hasHistory ? history : undefined}
                skeleton={<LoadingBox />}
              >
                {(sales) =>
                  shown === Tabs.HISTORY && (
                    <SalesByChannelHistory sales={sales} currency={currency} />
                  )
                }
              </Loaded>
            </View>
          </>
        )}
      </CardTabs>
    </View>
  );
}

/**
 * The tabs' own padding is subtracted from the margin, so that the two together make up the usual
 * horizontal offset.
 */
const styles = StyleSheet.create({
  tabs: { marginHorizontal: GRID_OFFSET_HORIZONTAL - TAB_PADDING },
  hidden: { display: 'none' },
});
