import { createStackNavigator } from '@react-navigation/stack';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { createAreaCoachStackScreenOption } from '@/components/headers/options';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { ECalendarNavigatorRoutes } from './constants';
import { Calendar } from './screens/Calendar';

const Stack = createStackNavigator();

const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { ...defaultStackScreenOptions.cardStyle, backgroundColor: colors.gray100 },
};

/** The visits that an area coach plans. */
export const CalendarStackNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
      <Stack.Screen
        name={ECalendarNavigatorRoutes.CALENDAR}
        component={Calendar}
        options={(screen) =>
          createAreaCoachStackScreenOption({
            title: translate('mobile.calendar.headerTitle'),
            variant: EAreaCoachHeaderVariant.CHEVRON,
          })(screen)
        }
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);
