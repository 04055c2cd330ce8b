/*
 * Builds the area coach's bottom tabs: dashboard, activity feed, visits and the more menu, in that
 * order. The first two depend on the user's profile in the store, so with neither of them the
 * visits come first and are where she begins. Back goes through the tabs in the order in which
 * they were visited.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useDispatch, useSelector } from 'react-redux';
import { selectIsActivityFeedVisible, selectIsDashboardVisible } from '@/auth/profile/selectors';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { checkLinkingNotificationPayload } from '@/features/Notifications/actions';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { EAreaCoachHomeRoutes } from '@/navigation/routes';
import { homeTabs } from '@/navigation/screenLayout';
import { feedOptions, getTabIcon, moreMenuOptions, useTabScreenOptions } from './tabs';

const VisitsHomeNavigator = lazyScreen(
  async () => (await import('@/features/AreaCoach/Visits/navigator')).VisitsHomeNavigator,
);

const ActivityFeed = lazyScreen(
  async () => (await import('@/features/ActivityFeed/navigator')).ActivityFeedNavigator,
);

/**
 * This is the area coach's own dashboard; the store's tabs load a different one from
 * features/Dashboard.
 */
const Dashboard = lazyScreen(
  async () =>
    (await import('@/features/AreaCoach/Dashboard/navigator')).AreaCoachDashboardNavigator,
);

/**
 * Kept at module level so that the tabs and their state survive a new rendering.
 */
const Tabs = createBottomTabNavigator();

/** The home of an area coach. She begins with the first tab that she has. */
export function AreaCoachNavigator() {
  const dispatch = useDispatch();
  // Goes through useCallOnce because the body runs again whenever a selector below changes, and
  // the check of a notification belongs to the arrival here. The selectors inside the JSX are
  // hooks too, so they must stay outside any condition.
  useCallOnce(() => dispatch(checkLinkingNotificationPayload()));
  return (
    <Tabs.Navigator {...homeTabs} backBehavior="history" screenOptions={useTabScreenOptions()}>
      {useSelector(selectIsDashboardVisible) && (
        <Tabs.Screen
          name={EAreaCoachHomeRoutes.AreaCoachDashboard}
          component={Dashboard}
          options={{
            tabBarButtonTestID: 'AREACOACH_DASHBOARD',
            tabBarAccessibilityLabel: translate('mobile.coachDashboard.headerTitle'),
            // The active icon goes before the inactive one, and 27 by 27 replaces getTabIcon's own
            // size.
            tabBarIcon: ({ focused }) =>
              getTabIcon(
                focused,
                AppIcons.ARLDashboardActive,
                AppIcons.ARLDashboardInactive,
                27,
                27,
              ),
          }}
        />
      )}
      {useSelector(selectIsActivityFeedVisible) && (
        <Tabs.Screen
          name={EAreaCoachHomeRoutes.AreaCoachActivityFeed}
          component={ActivityFeed}
          options={feedOptions}
        />
      )}
      <Tabs.Screen
        name={EAreaCoachHomeRoutes.AreaCoachHome}
        component={VisitsHomeNavigator}
        options={{
          tabBarButtonTestID: 'VISITS',
          tabBarAccessibilityLabel: translate('mobile.coach.visits.home.title'),
          // No size is given, so getTabIcon decides it.
          tabBarIcon: ({ focused }) =>
            getTabIcon(focused, AppIcons.Visits, AppIcons.VisitsInactive),
        }}
      />
      <Tabs.Screen
        name={EAreaCoachHomeRoutes.AreaCoachMoreMenu}
        component={BottomMenu}
        options={moreMenuOptions}
      />
    </Tabs.Navigator>
  );
}
