/*
 * Shows one restaurant as four top tabs: its scorecard, its people, its routines and its
 * opportunities. The outer screen hands its own route params to every tab as initial params, and
 * each tab then reads the restaurant from its own route, so the tabs share nothing through props.
 * A `routineStatus` in those params changes two things together: the routines tab opens first, and
 * its list starts filtered by that status.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { EWidgetsRoutes } from '@/features/Dashboard/constants';
import { OpportunityHistory } from '@/features/Opportunities/components/OpportunityHistory';
import { HistoryCheckListWithFilter } from '@/features/RoutineHistory/components/HistoryCheckListWithFilter';
import { defaultTabBarOptions } from '@/navigation/options';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { topTabs } from '@/navigation/screenLayout';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { OftenMissed } from '../components/OftenMissed';
import { EARLDashboardRoutes } from '../constants';
import type { TCoachDashboardParams } from '../types';
import { StoreSummary } from './StoreSummary';
import { StoreUsers } from './StoreUsers';

/** What the restaurant has handed in, and what it has missed. */
function StoreRoutines() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'STORE_DETAILS_ROUTINES'>>();
  const { storeId, countryIsoCode, routineDays } = params;
  // Whoever comes from a figure finds what it counts, whatever was looked for before.
  const statuses = useMemo(() => params.routineStatus && [params.routineStatus], [params]);
  // Kept as one element while the restaurant stays the same, so that rendering this tab again
  // needn't render the header anew.
  const header = useMemo(() => <OftenMissed storeId={storeId} />, [storeId]);
  // A status in the params, say X, gives `defaultStatuses` of [X] and sets the initial date
  // filter; without one they are undefined and false. The days are passed on either way.
  return (
    <HistoryCheckListWithFilter
      storeId={storeId}
      countryIsoCode={countryIsoCode}
      header={header}
      defaultStatuses={statuses || undefined}
      defaultDays={routineDays}
      shouldSetInitialDateFilter={!!statuses}
      handleItemPress={(checklistId) =>
        navigateWithinAppNavigator(EAppNavigatorRoutes.WIDGETS_INFO, {
          screen: EWidgetsRoutes.RESTAURANT_ROUTINES_DETAIL,
          params: { storeId, checklistId, countryIsoCode },
        })
      }
    />
  );
}

/**
 * Pressing an opportunity leaves the tabs for a screen of the app's navigator. That screen gets
 * only ids and the history flag, not the item itself.
 */
function StoreOpportunities() {
  const { storeId } =
    useRoute<RouteProp<TCoachDashboardParams, 'STORE_DETAILS_OPPORTUNITIES'>>().params;
  return (
    <OpportunityHistory
      storeId={storeId}
      onPressItem={({ id }) =>
        navigateWithinAppNavigator(EAppNavigatorRoutes.OPPORTUNITY_DETAILS, {
          id,
          storeId,
          isHistoryMode: true,
        })
      }
    />
  );
}

/**
 * Created once, outside the component: a navigator made during rendering would be a new component
 * type each time, and the tabs would lose their state.
 */
const Tabs = createMaterialTopTabNavigator<TCoachDashboardParams>();

/**
 * Tabs are as wide as their labels and the bar scrolls. The defaults are spread first so that
 * these two settings win, and `tabBarItemStyle` replaces a default one as a whole.
 */
const screenOptions = {
  ...defaultTabBarOptions,
  tabBarScrollEnabled: true,
  tabBarItemStyle: { width: 'auto' },
} as const;

/** One restaurant, from all sides. */
export function StoreDetails() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'STORE_DETAILS'>>();
  // The navigator reads `initialRouteName` only when it mounts, so later changes to the params
  // don't move somebody to another tab.
  return (
    <BottomSheetProvider>
      <Tabs.Navigator
        {...topTabs}
        initialRouteName={
          params.routineStatus
            ? EARLDashboardRoutes.STORE_DETAILS_ROUTINES
            : EARLDashboardRoutes.STORE_DETAILS_SCORECARD
        }
        screenOptions={screenOptions}
      >
        <Tabs.Screen
          name={EARLDashboardRoutes.STORE_DETAILS_SCORECARD}
          component={StoreSummary}
          initialParams={params}
          options={withTabLabel('mobile.coachDashboard.restaurantDetail.scorecard.summary')}
        />
        <Tabs.Screen
          name={EARLDashboardRoutes.STORE_DETAILS_USERS}
          component={StoreUsers}
          initialParams={params}
          options={withTabLabel('mobile.coachDashboard.restaurantDetail.users.headerTab')}
        />
        <Tabs.Screen
          name={EARLDashboardRoutes.STORE_DETAILS_ROUTINES}
          component={StoreRoutines}
          initialParams={params}
          options={withTabLabel('mobile.routines.title')}
        />
        <Tabs.Screen
          name={EARLDashboardRoutes.STORE_DETAILS_OPPORTUNITIES}
          component={StoreOpportunities}
          initialParams={params}
          options={withTabLabel('mobile.opportunities.title')}
        />
      </Tabs.Navigator>
    </BottomSheetProvider>
  );
}
