/*
 * Loads and shows how the assigned restaurant's routines ended in a chosen period. Whenever the
 * restaurant or the period changes a request goes out, and the counts come back through the store
 * to the widget. A tap on a status opens the routines behind it for the same period.
 */
import { useCallback, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { EDateFilterOption, toFilterOptions } from '@/components/dates/filterPeriods';
import { useProgress } from '@/components/hooks/useRequest';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import {
  fetchRestaurantRoutinesMetrics,
  restaurantRoutinesFetch,
} from '@/features/Metrics/actions';
import { selectRestaurantRoutinesStatus } from '@/features/Metrics/selectors';
import { selectStore } from '@/features/stores/selectors';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { EWidgetsRoutes } from '../constants';
import { useRoutinesPeriod } from '../useRoutinesPeriod';
import { RoutinesWidget } from './RoutinesWidget';

const { Yesterday, Last7Days, Last30Days, Custom } = EDateFilterOption;

/** How the assigned restaurant's routines ended. It always opens with yesterday. */
export function RoutineCard() {
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const store = useSelector(selectStore)?.info;
  const { range: dateRange, option } = useRoutinesPeriod(Yesterday);
  const counts = useSelector(selectRestaurantRoutinesStatus);
  const { isLoading, hasFailed } = useProgress(restaurantRoutinesFetch);
  // The initializer runs once per mount, so the widget gets the same array at every render.
  const [filterOptions] = useState(() => toFilterOptions(Yesterday, Last7Days, Last30Days, Custom));

  const load = useCallback(() => {
    // Without a restaurant or a range there is nothing to ask for, and a retry does nothing
    // either.
    if (storeId && dateRange) {
      dispatch(fetchRestaurantRoutinesMetrics(undefined, { storeId, dateRange }));
    }
  }, [dispatch, storeId, dateRange]);
  // load is a new function only when the restaurant or the range is another one, so this asks on
  // mount and after each such change.
  useLayoutEffect(load, [load]);

  // The range is spread, so its fields stand beside the others in the params; a null range adds
  // none.
  const openRoutines = (status: string) =>
    navigateWithinAppNavigator(EAppNavigatorRoutes.WIDGETS_INFO, {
      screen: EWidgetsRoutes.RESTAURANT_ROUTINES,
      params: {
        title: translate('mobile.coachDashboard.allRoutines.headerTitle'),
        storeId,
        countryIsoCode: store?.countryIsoCode,
        franchiseeId: store?.aisOrganizationId,
        regionId: store?.regionId,
        areaId: store?.areaId,
        status,
        ...dateRange,
      },
    });

  // Without a range no request goes out, so isLoading alone would not show that the counts are
  // still to come.
  return (
    <View style={styles.card}>
      <RoutinesWidget
        restaurantInfo={counts}
        isLoading={!dateRange || isLoading}
        onPressStatus={openRoutines}
        routineFilterDateValues={dateRange}
        routineFilterOptionValue={option}
        filterOptions={filterOptions}
        isResponsive={false}
      />
      {hasFailed && (
        <RefreshFailed onRetry={load} text={translate('mobile.common.loadFailed.title')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginTop: 8,
    paddingTop: 16,
    borderTopWidth: 1,
    borderColor: colors.grey10,
    backgroundColor: colors.white,
  },
});
