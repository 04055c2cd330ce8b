/*
 * Builds the restaurant's bottom tabs: opportunities, checklists, the feed if the user has it, the
 * dashboard and the more menu. On arrival it checks the legal agreement and a waiting
 * notification, and takes up the last shift notes, whichever tab is showing. The feed and the
 * checklists are imported directly, as they can be needed at once, while the other two features
 * load on demand.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { memo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { checkAgreementStatus } from '@/auth/legal/actions';
import { selectIsActivityFeedVisible } from '@/auth/profile/selectors';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EActivityFeedEventLogger } from '@/features/ActivityFeed/constants';
import { ActivityFeedNavigator } from '@/features/ActivityFeed/navigator';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { checkLinkingNotificationPayload } from '@/features/Notifications/actions';
import { ERoutineEventLogger } from '@/features/Routines/constants';
import { Checklists } from '@/features/Routines/navigator';
import { useLastShiftNotes } from '@/features/ShiftNotes/hooks';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { EStoreNavigatorRoutes } from '@/navigation/routes';
import { homeTabs } from '@/navigation/screenLayout';
import { logClick } from '@/utils/analytics';
import { feedOptions, getTabIcon, moreMenuOptions, useTabScreenOptions } from './tabs';

/**
 * The export is a stack, so the dashboard keeps its own history inside its tab.
 */
const MyRestaurant = lazyScreen(
  async () => (await import('@/features/Dashboard/navigator')).MyRestaurantStackNavigator,
);

const Opportunities = lazyScreen(
  async () => (await import('@/features/Opportunities/navigator')).Opportunities,
);

/**
 * Lives outside the component, since a new navigator in each rendering would reset the tabs.
 */
const Tabs = createBottomTabNavigator();

/** The home of a shift manager: the restaurant's tabs. */
export const StoreNavigator = memo(function StoreNavigator() {
  const dispatch = useDispatch();
  const options = useTabScreenOptions();
  // Decides both whether the feed's tab exists and whether it is the first to show. The two must
  // agree, as an initial route has to be among the registered tabs. Without the feed the initial
  // name is undefined and the first tab, opportunities, opens. The name counts only when the tabs
  // begin: a feed that appears later adds its tab but doesn't move the user.
  const hasFeed = useSelector(selectIsActivityFeedVisible);
  useCallOnce(() => dispatch(checkAgreementStatus()));
  useCallOnce(() => dispatch(checkLinkingNotificationPayload()));
  useLastShiftNotes();

  // tabBarHideOnKeyboard comes after the spread, so it wins over the shared options. The focus
  // listeners further down log whenever their tab gains focus, which includes a return by the back
  // button and not just a press on the icon.
  return (
    <Tabs.Navigator
      {...homeTabs}
      backBehavior="history"
      initialRouteName={hasFeed ? EStoreNavigatorRoutes.FEED : undefined}
      screenOptions={{ ...options, tabBarHideOnKeyboard: true }}
    >
      <Tabs.Screen
        name={EStoreNavigatorRoutes.OPPORTUNITIES}
        component={Opportunities}
        options={{
          tabBarButtonTestID: 'OPPORTUNITIES',
          tabBarAccessibilityLabel: translate('mobile.opportunities.headerTitle'),
          // Active icon first, inactive second; getTabIcon picks by `focused`.
          tabBarIcon: ({ focused }) =>
            getTabIcon(focused, AppIcons.OpportunitiesActive, AppIcons.OpportunitiesInactive),
        }}
      />
      <Tabs.Screen
        name={EStoreNavigatorRoutes.CHECKLISTS}
        component={Checklists}
        options={{
          // The shift's routines are there before the user first looks at them.
          lazy: false,
          tabBarButtonTestID: 'CHECKLISTS',
          tabBarAccessibilityLabel: translate('mobile.checklists.headerTitle'),
          tabBarIcon: ({ focused }) =>
            getTabIcon(focused, AppIcons.ChecklistsActive, AppIcons.ChecklistsInactive),
        }}
        listeners={{ focus: () => logClick({ where: ERoutineEventLogger.ICON_PRESS }) }}
      />
      {hasFeed && (
        <Tabs.Screen
          name={EStoreNavigatorRoutes.FEED}
          component={ActivityFeedNavigator}
          options={feedOptions}
          listeners={{ focus: () => logClick({ where: EActivityFeedEventLogger.ICON_PRESS }) }}
        />
      )}
      <Tabs.Screen
        name={EStoreNavigatorRoutes.DASHBOARD}
        component={MyRestaurant}
        options={{
          tabBarButtonTestID: 'DASHBOARD',
          tabBarAccessibilityLabel: translate('mobile.dashboard.headerTitle'),
          // This icon is given 48 by 48, unlike its neighbours, which leave the size to
          // getTabIcon.
          tabBarIcon: ({ focused }) =>
            getTabIcon(
              focused,
              AppIcons.MenuRestaurantActive,
              AppIcons.MenuRestaurantInactive,
              48,
              48,
            ),
        }}
      />
      <Tabs.Screen
        name={EStoreNavigatorRoutes.STORE_MORE_MENU}
        component={BottomMenu}
        options={moreMenuOptions}
      />
    </Tabs.Navigator>
  );
});
