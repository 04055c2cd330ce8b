/*
 * Provides a small navigator of its own with two screens: the update screen, which comes first,
 * and the developer settings. Its screen view is logged here, once, when the navigator is first
 * used.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { headerLeftCross } from '@/components/headers/options';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { SettingsScreen } from '@/features/DeveloperSettings/screens/SettingsScreen';
import { plainStackScreenOptions } from '@/navigation/options';
import { ERootNavigatorRoutes } from '@/navigation/routes';
import { ScreensContainer } from '@/navigation/ScreensContainer';
import { screenLayout } from '@/navigation/screenLayout';
import { Analytics } from '@/utils/analytics';
import { ForceUpdate } from './screens/ForceUpdate';

/**
 * Created outside the component, because a new navigator at each render would remount its screens.
 */
const Stack = createStackNavigator();

/** Takes the place of the whole app until it is updated. */
export function ForceUpdateNavigator() {
  const route = ERootNavigatorRoutes.FORCE_UPDATE_SCREEN;
  useCallOnce(() => Analytics.logScreenView(route, route));

  // The settings show a header with a cross as the way back; headerShown comes after the spread
  // options, so it wins over them.
  return (
    <ScreensContainer>
      <Stack.Navigator screenLayout={screenLayout} screenOptions={plainStackScreenOptions}>
        <Stack.Screen name={route} component={ForceUpdate} />
        <Stack.Screen
          name={ERootNavigatorRoutes.SETTINGS_SCREEN}
          component={SettingsScreen}
          options={(screen) => ({ ...headerLeftCross('Settings')(screen), headerShown: true })}
        />
      </Stack.Navigator>
    </ScreensContainer>
  );
}
