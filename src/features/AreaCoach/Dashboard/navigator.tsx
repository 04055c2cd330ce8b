/*
 * Builds the stack of screens that starts at the area coach's dashboard and goes on to
 * opportunities, leaderboards, restaurants and users. One bottom sheet provider surrounds the
 * whole navigator, so its screens share it. Headers come in two kinds: a fixed translated title,
 * or one left to the caller for the screens about a single restaurant or user.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { createAreaCoachStackScreenOption, titled } from '@/components/headers/options';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import { EARLDashboardRoutes } from './constants';
import { AllMyOpportunities } from './screens/AllMyOpportunities';
import { AreaCoachDashboard } from './screens/AreaCoachDashboard';
import { StoreDetails } from './screens/StoreDetails';
import { StoresLeaderBoard } from './screens/StoresLeaderBoard';
import { TeamLeaderBoard } from './screens/TeamLeaderBoard';
import { UserDetail } from './screens/UserDetail';
import { UserScorecard } from './screens/UserScorecard';
import type { TCoachDashboardParams } from './types';

/**
 * The type argument ties each screen name to its params, so a route that is missing from
 * `TCoachDashboardParams` fails to compile.
 */
const Stack = createStackNavigator<TCoachDashboardParams>();

/**
 * The card style is spread a second time because the outer spread is shallow: a bare `cardStyle`
 * with only a background would drop the other default card styles. Being built once outside the
 * component, the object stays the same from render to render.
 */
const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { ...defaultStackScreenOptions.cardStyle, backgroundColor: colors.gray100 },
};

const { CHEVRON } = EAreaCoachHeaderVariant;
/** Named by whoever opens the screen. */
const named = createAreaCoachStackScreenOption({ variant: CHEVRON });

/** The restaurants of an area coach at a glance, and what each figure leads to. */
export function AreaCoachDashboardNavigator() {
  // Called here and not in a screen, it stays in force while the stack is mounted, whichever
  // screen is on top.
  useToggleTabBottomNavigation(true);
  return (
    <BottomSheetProvider>
      <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
        <Stack.Screen
          name={EARLDashboardRoutes.AC_DASHBOARD}
          component={AreaCoachDashboard}
          options={{
            title: translate('mobile.coachDashboard.headerTitle'),
            // Given in this screen's own options and not in `screenOptions`, so the screens opened
            // from the dashboard don't inherit it.
            headerRight: () => <NotificationCenterHeader />,
          }}
        />
        <Stack.Screen
          name={EARLDashboardRoutes.ALL_OPPORTUNITIES}
          component={AllMyOpportunities}
          options={titled('mobile.coachDashboard.allOpportunities.headerTitle', CHEVRON)}
        />
        <Stack.Screen
          name={EARLDashboardRoutes.STORES_LEADER_BOARD}
          component={StoresLeaderBoard}
          options={titled(
            'mobile.coachDashboard.restaurantLeaderboard.detail.headerTitle',
            CHEVRON,
          )}
        />
        <Stack.Screen
          name={EARLDashboardRoutes.TEAM_LEADER_BOARD}
          component={TeamLeaderBoard}
          options={titled('mobile.coachDashboard.teamLeaderboard.detail.headerTitle', CHEVRON)}
        />
        <Stack.Screen
          name={EARLDashboardRoutes.STORE_DETAILS}
          component={StoreDetails}
          options={named}
        />
        <Stack.Screen
          name={EARLDashboardRoutes.USER_DETAIL}
          component={UserDetail}
          options={named}
        />
        <Stack.Screen
          name={EARLDashboardRoutes.USER_DETAIL_SCORECARD}
          component={UserScorecard}
          options={named}
        />
      </Stack.Navigator>
    </BottomSheetProvider>
  );
}
