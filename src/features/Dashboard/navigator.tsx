import { createStackNavigator } from '@react-navigation/stack';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { EDashboardNavigatorRoutes } from './constants';
import { Dashboard } from './screens/Dashboard';

const Leaderboard = lazyScreen(async () => (await import('./screens/Leaderboard')).Leaderboard);
const ScoreCard = lazyScreen(async () => (await import('./screens/ScoreCard')).ScoreCard);

/** A header that names the screen, with the way back. */
const titled = (key: string) => ({ header: () => <GeneralHeader title={translate(key)} /> });

const Stack = createStackNavigator();

/** The restaurant at a glance, and the screens that its cards open. */
export const MyRestaurantStackNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
      <Stack.Screen
        name={EDashboardNavigatorRoutes.DASHBOARD}
        component={Dashboard}
        options={() => ({ title: translate('mobile.dashboard.headerTitle') })}
      />
      <Stack.Screen
        name={EDashboardNavigatorRoutes.LEADERBOARD}
        component={Leaderboard}
        options={titled('mobile.leaderboard.header')}
      />
      <Stack.Screen
        name={EDashboardNavigatorRoutes.SCORE_CARD}
        component={ScoreCard}
        options={titled('mobile.dashboard.scoreCard.drovScore')}
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);
