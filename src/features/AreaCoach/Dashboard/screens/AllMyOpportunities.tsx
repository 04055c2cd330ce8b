/*
 * Lists past opportunities across all restaurants in the coach's scope, narrowed by the status and
 * days in the route params. Before the list may appear, two things have to be there: the
 * restaurants, and the filters, which an effect writes to the store under `ALL_MY_OPPORTUNITIES`
 * in place of a restaurant's id.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { acceptHistoryOpportunityFilters } from '@/features/Opportunities/actions';
import { OpportunityHistory } from '@/features/Opportunities/components/OpportunityHistory';
import { noHistoryFilters } from '@/features/Opportunities/filters';
import { ALL_MY_OPPORTUNITIES } from '@/features/StoreProfile/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { coachedRestaurantsFetch } from '../actions';
import { selectRestaurants, selectScope } from '../selectors';
import type { TCoachDashboardParams } from '../types';

/** The past opportunities of all restaurants that the coach has chosen, as far as a figure counts them. */
export function AllMyOpportunities() {
  // Opened without params, the screen filters by neither status nor days.
  const { status, dateFrom, dateTo } =
    useRoute<RouteProp<TCoachDashboardParams, 'ALL_OPPORTUNITIES'>>().params ?? {};
  const dispatch = useDispatch();
  const scope = useSelector(selectScope);
  const restaurants = useSelected(selectRestaurants, scope);

  // The list asks by itself, and must not begin with the filters of the last time.
  const [hasFilters, setHasFilters] = useState(false);
  // A layout effect runs before the screen is painted, and so does the render that its state
  // change causes. When the params change later the filters are written again, but `hasFilters`
  // stays true and the list stays mounted.
  useLayoutEffect(() => {
    dispatch(
      acceptHistoryOpportunityFilters(
        {
          ...noHistoryFilters,
          startDate: dateFrom,
          endDate: dateTo,
          statuses: status ? [status] : [],
        },
        { storeId: ALL_MY_OPPORTUNITIES },
      ),
    );
    // Only after the dispatch: this lets `Loaded` have its data, and with it the list that reads
    // those filters.
    setHasFilters(true);
  }, [dispatch, status, dateFrom, dateTo]);

  return (
    <Loaded
      {...useRequest(coachedRestaurantsFetch, scope)}
      data={hasFilters ? restaurants : undefined}
    >
      {(known) =>
        known.length > 0 ? (
          <OpportunityHistory
            storeId={ALL_MY_OPPORTUNITIES}
            restaurants={known}
            onPressItem={({ id, storeId, storeName }) => {
              // Its details are its restaurant's.
              if (storeId === undefined) return;
              navigateWithinAppNavigator(EAppNavigatorRoutes.OPPORTUNITY_DETAILS, {
                id,
                storeId,
                storeName,
                isHistoryMode: true,
              });
            }}
          />
        ) : (
          <EmptyComponent text={translate('mobile.common.noResults')} />
        )
      }
    </Loaded>
  );
}
