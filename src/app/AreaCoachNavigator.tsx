import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { EAreaCoachHomeRoutes } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { getTabIcon, moreMenuOptions, useTabScreenOptions } from './tabs';

const VisitsHomeNavigator = lazyScreen(
  async () => (await import('@/features/AreaCoach/Visits/navigator')).VisitsHomeNavigator,
);

const Tabs = createBottomTabNavigator();

/** The home of an area coach. */
export const AreaCoachNavigator = () => (
  <Tabs.Navigator {...coveredScreens} backBehavior="history" screenOptions={useTabScreenOptions()}>
    <Tabs.Screen
      name={EAreaCoachHomeRoutes.AreaCoachHome}
      component={VisitsHomeNavigator}
      options={{
        tabBarButtonTestID: 'VISITS',
        tabBarAccessibilityLabel: translate('mobile.coach.visits.home.title'),
        tabBarIcon: ({ focused }) => getTabIcon(focused, AppIcons.Visits, AppIcons.VisitsInactive),
      }}
    />
    <Tabs.Screen
      name={EAreaCoachHomeRoutes.AreaCoachMoreMenu}
      component={BottomMenu}
      options={moreMenuOptions}
    />
  </Tabs.Navigator>
);
