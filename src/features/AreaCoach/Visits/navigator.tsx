/*
 * Builds the two stacks in which an area coach sees visits: the home with its calendar, and the
 * list of all visits. Both take the same screen options, so their cards share one background. The
 * home's header makes room for the offline tab, and the list gets its starting params from the
 * route under which its navigator was opened.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { createAreaCoachStackScreenOption, headerNoneOptions } from '@/components/headers/options';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import {
  EAllVisitsRoutes,
  EAreaCoachHeaderVariant,
  EAreaCoachVisitsHomeRoutes,
} from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { OFFLINE_TAB_WIDTH } from '@/network/connectivity/OfflineToast';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { AllVisits, type TAllVisitsParams } from './screens/AllVisits';
import { VisitsHome } from './screens/VisitsHome';

/**
 * The dynamic import lets the calendar's module load apart from this one, and the loader picks the
 * named export out of it.
 */
const CalendarStackNavigator = lazyScreen(
  async () => (await import('../Calendar/navigator')).CalendarStackNavigator,
);

const Stack = createStackNavigator();

/**
 * The outer spread copies one level deep, so cardStyle is spread again: with the background alone,
 * the other default card styles would be lost.
 */
const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { ...defaultStackScreenOptions.cardStyle, backgroundColor: colors.gray100 },
};

/** Without a network, the tab that tells so stands at the end of this header. */
function HomeButtons() {
  const isOnline = useSelector(selectIsNetworkConnected);
  // Online this is false, which React Native ignores as a style.
  return <NotificationCenterHeader containerStyle={!isOnline && styles.besideOfflineTab} />;
}

/** The visits tab of an area coach. */
export const VisitsHomeNavigator = () => (
  <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
    <Stack.Screen
      name={EAreaCoachVisitsHomeRoutes.AreaCoachVisitsHome}
      component={VisitsHome}
      options={() => ({
        title: translate('mobile.coach.visits.home.title'),
        // HomeButtons reads the store through a hook, so it has to be rendered as a component. It
        // then follows the network by itself.
        headerRight: () => <HomeButtons />,
      })}
    />
    <Stack.Screen
      name={EAreaCoachVisitsHomeRoutes.AreaCoachCalendarVisit}
      component={CalendarStackNavigator}
      options={headerNoneOptions}
    />
  </Stack.Navigator>
);

export function AllVisitsNavigator() {
  // These belong to the outer route. The nested screen has a route of its own, so they are handed
  // on to it as initialParams.
  const { params } = useRoute<RouteProp<{ ALL_VISITS: TAllVisitsParams }>>();
  return (
    <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
      <Stack.Screen
        name={EAllVisitsRoutes.AllVisits}
        component={AllVisits}
        initialParams={params}
        options={(screen) =>
          createAreaCoachStackScreenOption({
            title: translate('mobile.coach.visits.allVisits.title'),
            variant: EAreaCoachHeaderVariant.CHEVRON,
          })(screen)
        }
      />
    </Stack.Navigator>
  );
}

/**
 * marginEnd follows the writing direction, so the gap changes sides in a right-to-left layout.
 */
const styles = StyleSheet.create({ besideOfflineTab: { marginEnd: OFFLINE_TAB_WIDTH } });
