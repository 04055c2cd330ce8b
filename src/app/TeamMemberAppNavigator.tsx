/*
 * Builds the bottom tabs of a team member: the employee portal if its feature flag is on, the feed
 * and the more menu. Like the store's home, it checks the legal agreement and a waiting
 * notification on arrival.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useDispatch } from 'react-redux';
import { checkAgreementStatus } from '@/auth/legal/actions';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { AppIcons } from '@/components/icons/AssetsManager';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { checkLinkingNotificationPayload } from '@/features/Notifications/actions';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { EStoreNavigatorRoutes, ETeamMemberAppRoutes } from '@/navigation/routes';
import { homeTabs } from '@/navigation/screenLayout';
import { feedOptions, getTabIcon, moreMenuOptions, useTabScreenOptions } from './tabs';

/**
 * A different export from the feed of the other homes, though its tab shares their feedOptions.
 */
const TeamMemberFeed = lazyScreen(
  async () => (await import('@/features/ActivityFeed/navigator')).TeamMemberFeedNavigator,
);

const EmployeePortal = lazyScreen(
  async () => (await import('@/features/MicroApps/screens/EmployeePortal')).EmployeePortal,
);

/**
 * One navigator for the module's life, so that a new rendering keeps the open tab.
 */
const Tabs = createBottomTabNavigator();

/** The home of a restaurant's team members. */
export function TeamMemberAppNavigator() {
  const dispatch = useDispatch();
  // A function to call and not a value; its answer is asked for again in each rendering.
  const { includeTeamMemberAppEmployeePortal } = useFeatureDecisions();
  useCallOnce(() => dispatch(checkAgreementStatus()));
  useCallOnce(() => dispatch(checkLinkingNotificationPayload()));

  // The feed is named as the beginning because the portal, when it is there, stands before it and
  // would otherwise open first. The more menu uses the store's route name, so a link to it has the
  // same name in both homes.
  return (
    <Tabs.Navigator
      {...homeTabs}
      initialRouteName={ETeamMemberAppRoutes.TeamMemberFeed}
      backBehavior="history"
      screenOptions={useTabScreenOptions()}
    >
      {includeTeamMemberAppEmployeePortal() && (
        <Tabs.Screen
          name={ETeamMemberAppRoutes.TeamMemberAppEmployeePortal}
          component={EmployeePortal}
          options={{
            tabBarButtonTestID: 'EMPLOYEE_PORTAL',
            tabBarAccessibilityLabel: translate('mobile.memberInterface.employee.portal'),
            // Active icon, inactive icon, then a size of 27 by 27.
            tabBarIcon: ({ focused }) =>
              getTabIcon(focused, AppIcons.Calendar, AppIcons.CalendarInactive, 27, 27),
          }}
        />
      )}
      <Tabs.Screen
        name={ETeamMemberAppRoutes.TeamMemberFeed}
        component={TeamMemberFeed}
        options={feedOptions}
      />
      <Tabs.Screen
        name={EStoreNavigatorRoutes.STORE_MORE_MENU}
        component={BottomMenu}
        options={moreMenuOptions}
      />
    </Tabs.Navigator>
  );
}
