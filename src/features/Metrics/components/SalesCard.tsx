/*
 * Puts today's sales on a dashboard card: useRequest is given the fetch for this store, the
 * figures are read from the Redux state, and MetricsCard passes them to the function below it. The
 * button leads to the restaurant's forecast.
 */
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { salesScoreCardFetch } from '../actions';
import { useSalesCurrency } from '../hooks';
import { selectSalesCardData } from '../selectors';
import { MetricsCard } from './MetricsCard';
import { SalesCardContent, SalesUpdate } from './SalesCardContent';

/** What the restaurant takes today, and the way to its forecast. */
export function SalesCard({ storeId }: { storeId: number }) {
  const currency = useSalesCurrency();
  const data = useSelector(selectSalesCardData);
  // useRequest is a hook although it is called among the props. An early return above it would
  // change the order of hooks between renders, which React forbids.
  return (
    <MetricsCard
      title={translate('mobile.dashboard.metric.sales.title')}
      data={data}
      hasData
      request={useRequest(salesScoreCardFetch, { storeId })}
      buttonTitle={translate('mobile.dashboard.metric.sales.buttonTitle')}
      onPress={() => navigate(EDashboardNavigatorRoutes.RESTAURANT_FORECAST)}
    >
      {(sales) => (
        <>
          <SalesUpdate {...sales} />
          <SalesCardContent {...sales} currency={currency} />
        </>
      )}
    </MetricsCard>
  );
}
