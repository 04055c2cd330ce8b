/*
 * Builds the screens for opportunities: a stack with a single screen, which holds two top tabs,
 * the active opportunities and the history. Because the tabs sit inside that one screen, they
 * share its header with the title and the notification button.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { createStackNavigator } from '@react-navigation/stack';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { ETipsCategoryType } from '@/features/Tips/constants';
import { translate } from '@/i18n/translate';
import { defaultTabBarOptions } from '@/navigation/options';
import { coveredScreens, topTabs } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { EOpportunitiesNavigatorRoutes } from './constants';
import { ActiveTab } from './screens/ActiveTab';
import { HistoryTab } from './screens/HistoryTab';

/**
 * Created once at module level; a navigator made during rendering would be a new component type
 * each time, and its screens would lose their state.
 */
const Tabs = createMaterialTopTabNavigator();

/**
 * With lazy set, a tab's screen is first rendered when it is visited, so the history does no work
 * until then.
 */
const TopTabs = () => (
  <Tabs.Navigator {...topTabs} screenOptions={{ ...defaultTabBarOptions, lazy: true }}>
    <Tabs.Screen
      name={EOpportunitiesNavigatorRoutes.OPPORTUNITIES_ACTIVE_TAB}
      component={ActiveTab}
      options={withTabLabel('mobile.opportunities.activeTab.title')}
    />
    <Tabs.Screen
      name={EOpportunitiesNavigatorRoutes.OPPORTUNITIES_HISTORY_TAB}
      component={HistoryTab}
      options={withTabLabel('mobile.opportunities.historyTab.title')}
    />
  </Tabs.Navigator>
);

const Stack = createStackNavigator();

/** Where the restaurant could do better. */
export function Opportunities() {
  useToggleTabBottomNavigation(true);
  return (
    <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
      <Stack.Screen
        name={EOpportunitiesNavigatorRoutes.OPPORTUNITIES_HOME}
        component={TopTabs}
        options={() => ({
          title: translate('mobile.opportunities.headerTitle'),
          // Passes the category, so the header button is tied to opportunities.
          headerRight: () => (
            <NotificationCenterHeader categoryType={ETipsCategoryType.Opportunity} />
          ),
        })}
      />
    </Stack.Navigator>
  );
}
