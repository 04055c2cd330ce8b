/*
 * Builds the stack of screens that open from the restaurant dashboard. The dashboard itself is
 * imported outright, as it is the first screen in the stack and so the one shown at the start. The
 * others are wrapped in lazyScreen around a dynamic import, so their modules are asked for by a
 * loader instead of along with this one. Header options are shared by the whole stack and then
 * overridden per screen, while the two filter screens form a modal group without a header. The
 * bottom sheet provider lies around the navigator, so the screens in the stack can reach it.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { titled } from '@/components/headers/options';
import { ForecastHeader } from '@/features/Metrics/components/ForecastHeader';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { ETipsCategoryType } from '@/features/Tips/constants';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack } from '@/navigation/service';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { EDashboardNavigatorRoutes } from './constants';
import { Dashboard } from './screens/Dashboard';

/**
 * The loader picks the named export out of the module, because a dynamic import resolves to the
 * whole module. The wrapper is made once, at module level: made while rendering, it would be a new
 * component type each time, and React would unmount the screen and lose its state.
 */
const RestaurantForecast = lazyScreen(
  async () => (await import('@/features/Metrics/screens/RestaurantForecast')).RestaurantForecast,
);
const StoreFeedbackList = lazyScreen(
  async () =>
    (await import('@/features/GuestFeedback/screens/StoreFeedbackList')).StoreFeedbackList,
);
const StoreFeedbackDetails = lazyScreen(
  async () =>
    (await import('@/features/GuestFeedback/screens/StoreFeedbackDetails')).StoreFeedbackDetails,
);
const StoreFeedbackFilters = lazyScreen(
  async () =>
    (await import('@/features/GuestFeedback/screens/StoreFeedbackFilters')).StoreFeedbackFilters,
);
/**
 * The date picker is a route of its own beside the filters, not a part of that screen, so it has
 * its own loader and its own entry in the modal group.
 */
const StoreFeedbackFiltersDatePicker = lazyScreen(
  async () =>
    (await import('@/features/GuestFeedback/screens/StoreFeedbackFiltersDatePicker'))
      .StoreFeedbackFiltersDatePicker,
);
const TeamTrainingDetail = lazyScreen(
  async () => (await import('@/features/Training/screens/TeamTrainingDetail')).TeamTrainingDetail,
);
const Leaderboard = lazyScreen(async () => (await import('./screens/Leaderboard')).Leaderboard);
const ScoreCard = lazyScreen(async () => (await import('./screens/ScoreCard')).ScoreCard);

/**
 * Made outside the component for the same reason as the lazy screens: a new navigator on every
 * render would mount the whole stack again.
 */
const Stack = createStackNavigator();

/** The restaurant at a glance, and the screens that its cards open. */
export function MyRestaurantStackNavigator() {
  // Called by the stack and not by one of its screens, so it stays in force while the user moves
  // between them.
  useToggleTabBottomNavigation(true);
  // No initial route is named, so the order counts: the dashboard has to stay the first screen. A
  // screen's own options win over those of its group, and these over the navigator's. The forecast
  // replaces the header as a whole and therefore has to be given goBack itself.
  return (
    <BottomSheetProvider>
      <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
        <Stack.Screen
          name={EDashboardNavigatorRoutes.DASHBOARD}
          component={Dashboard}
          options={() => ({
            title: translate('mobile.dashboard.headerTitle'),
            // The options around this are a function, so the title is translated when the
            // navigator works them out.
            headerRight: () => (
              <NotificationCenterHeader categoryType={ETipsCategoryType.Restaurant} />
            ),
          })}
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
        <Stack.Screen
          name={EDashboardNavigatorRoutes.RESTAURANT_FORECAST}
          component={RestaurantForecast}
          options={{ header: () => <ForecastHeader goBack={goBack} /> }}
        />
        <Stack.Screen
          name={EDashboardNavigatorRoutes.TEAM_MEMBER_TRAINING_DETAIL}
          component={TeamTrainingDetail}
          options={titled('mobile.dashboard.tabs.teamMemberProfile')}
        />
        <Stack.Screen
          name={EDashboardNavigatorRoutes.FEEDBACK_LIST}
          component={StoreFeedbackList}
          options={titled('mobile.storeFeedback.title')}
        />
        <Stack.Screen
          name={EDashboardNavigatorRoutes.FEEDBACK_DETAILS}
          component={StoreFeedbackDetails}
          options={titled('mobile.storeFeedback.details.title')}
        />
        <Stack.Group screenOptions={{ presentation: 'modal', headerShown: false }}>
          <Stack.Screen
            name={EDashboardNavigatorRoutes.FEEDBACK_FILTERS}
            component={StoreFeedbackFilters}
          />
          <Stack.Screen
            name={EDashboardNavigatorRoutes.FEEDBACK_FILTERS_DATEPICKER}
            component={StoreFeedbackFiltersDatePicker}
          />
        </Stack.Group>
      </Stack.Navigator>
    </BottomSheetProvider>
  );
}
