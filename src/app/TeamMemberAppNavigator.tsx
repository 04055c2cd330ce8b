import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useDispatch } from 'react-redux';
import { checkAgreementStatus } from '@/auth/legal/actions';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { checkLinkingNotificationPayload } from '@/features/Notifications/actions';
import { lazyScreen } from '@/navigation/lazyScreen';
import { EStoreNavigatorRoutes, ETeamMemberAppRoutes } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { feedOptions, moreMenuOptions, useTabScreenOptions } from './tabs';

const TeamMemberFeed = lazyScreen(
  async () => (await import('@/features/ActivityFeed/navigator')).TeamMemberFeedNavigator,
);

const Tabs = createBottomTabNavigator();

/** The home of a restaurant's team members. */
export function TeamMemberAppNavigator() {
  const dispatch = useDispatch();
  useCallOnce(() => dispatch(checkAgreementStatus()));
  useCallOnce(() => dispatch(checkLinkingNotificationPayload()));

  return (
    <Tabs.Navigator
      {...coveredScreens}
      backBehavior="history"
      screenOptions={useTabScreenOptions()}
    >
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
