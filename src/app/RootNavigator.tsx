/*
 * Holds the outermost stack, with sign-in, the app and two developer screens, and decides whether
 * it may show at all. Feature flags are fetched on arrival and switch the version check and the
 * request log. When the version check reports that the app is too old, the update screens take the
 * place of the whole stack. Otherwise each change of navigation state is first noted as the user's
 * place and then reported to analytics.
 */
import type { InitialState, NavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { AuthNavigator } from '@/auth/screens/AuthNavigator';
import { headerLeftBack, headerLeftCross } from '@/components/headers/options';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { showSnackbar } from '@/components/snackbar/actions';
import { selectApiEnvironment } from '@/config/apiConfig/selectors';
import { EApiEnvironments } from '@/config/build';
import { fetchFeatureFlagConfigs } from '@/config/featureToggles/actions';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { lazyScreen } from '@/navigation/lazyScreen';
import { plainStackScreenOptions } from '@/navigation/options';
import { getActiveAnalyticsRouteName } from '@/navigation/routeName';
import { ERootNavigatorRoutes } from '@/navigation/routes';
import { ScreensContainer } from '@/navigation/ScreensContainer';
import { screenLayout } from '@/navigation/screenLayout';
import { noteUserPlace } from '@/navigation/service';
import { requestLog } from '@/network/requestLog';
import { colors } from '@/theme/colors';
import { Analytics } from '@/utils/analytics';
import { AppNavigator } from './userTasks';

const SettingsScreen = lazyScreen(
  async () => (await import('@/features/DeveloperSettings/screens/SettingsScreen')).SettingsScreen,
);

const RequestLogScreen = lazyScreen(
  async () =>
    (await import('@/features/DeveloperSettings/screens/RequestLogScreen')).RequestLogScreen,
);
const VersionCheck = lazyScreen(
  async () => (await import('@/features/AppUpdate/VersionCheck')).VersionCheck,
);
/**
 * The texts are loaded before the navigator that shows them; the other lazy screens here need no
 * such step.
 */
const ForceUpdateNavigator = lazyScreen(async () => {
  await import('./texts');
  return (await import('@/features/AppUpdate/navigator')).ForceUpdateNavigator;
});

const Stack = createNativeStackNavigator();

/** Shows at a glance that the app doesn't talk to the real back end. */
function DevelopmentBar() {
  // Lies above the screens in the normal flow, so it takes 3 points of height from them rather
  // than covering them.
  return <View style={styles.developmentBar} />;
}

/** Reports every change of the screen that is showing. */
function useScreenViews() {
  const dispatch = useDispatch();
  const { includeDevTools } = useFeatureDecisions();
  // A ref and not state, as remembering the name must not cause another rendering. It also lasts
  // between renderings, while the function returned below is made anew each time.
  const lastName = useRef<string>(undefined);

  return (state?: NavigationState) => {
    const name = state && getActiveAnalyticsRouteName(state);
    // The state changes for more than a new screen, such as new params. Going Feed, Feed, Tips,
    // Feed reports Feed, Tips and Feed: only an immediate repeat is dropped. A state without a
    // name is dropped too and leaves the last name as it was.
    if (!name || name === lastName.current) return;
    lastName.current = name;
    void Analytics.logScreenView(name, name);
    // Developers see each report as a snackbar at once, for 2 seconds.
    if (includeDevTools())
      dispatch(showSnackbar({ text: `logScreenView: ${name}`, duration: 2000 }));
  };
}

type TProps = {
  /** The history that the screens begin with. */
  beginning: InitialState;
};

export const RootNavigator = memo(function RootNavigator({ beginning }: TProps) {
  const dispatch = useDispatch();
  const apiEnvironment = useSelector(selectApiEnvironment);
  const { includeNetworkLoggerUI, includeAppForceUpdate } = useFeatureDecisions();
  const reportScreenView = useScreenViews();
  const [isTooOld, setIsTooOld] = useState(false);

  // Asked for here, above sign-in, so the flags don't wait for a user. Until they arrive the
  // decisions below work with what the store already has.
  useCallOnce(() => dispatch(fetchFeatureFlagConfigs()));

  const isLoggingRequests = includeNetworkLoggerUI();
  // Depends on the decision, so the log also starts when the flag turns on after the first
  // rendering.
  useEffect(() => {
    if (isLoggingRequests) requestLog.start();
  }, [isLoggingRequests]);

  const isVersionChecked = includeAppForceUpdate();
  // Stands first in both results below, so React keeps the same VersionCheck when they change
  // places. It can therefore take its answer back and set isTooOld to false again.
  const versionCheck = isVersionChecked && <VersionCheck onAnswer={setIsTooOld} />;
  // Asks the flag as well: once it is off, an earlier answer of "too old" no longer blocks the
  // app.
  if (isVersionChecked && isTooOld) {
    return (
      <>
        {versionCheck}
        <ForceUpdateNavigator />
      </>
    );
  }

  return (
    <>
      {versionCheck}
      {apiEnvironment !== EApiEnvironments.PRODUCTION && <DevelopmentBar />}
      <ScreensContainer
        initialState={beginning}
        onStateChange={(state) => {
          // The state can be undefined. Noting the place needs one, while the report below checks
          // for itself.
          if (state) noteUserPlace(state);
          reportScreenView(state);
        }}
      >
        <Stack.Navigator screenLayout={screenLayout} screenOptions={plainStackScreenOptions}>
          <Stack.Screen
            name={ERootNavigatorRoutes.AUTH_NAVIGATOR}
            component={AuthNavigator}
            options={{ animation: 'fade' }}
          />
          <Stack.Screen name={ERootNavigatorRoutes.APP_NAVIGATOR} component={AppNavigator} />
          <Stack.Screen
            name={ERootNavigatorRoutes.SETTINGS_SCREEN}
            component={SettingsScreen}
            options={(screen) => ({ ...headerLeftCross('Settings')(screen), headerShown: true })}
          />
          <Stack.Screen
            name={ERootNavigatorRoutes.NETWORK_LOGGER_UI}
            component={RequestLogScreen}
            options={(screen) => ({
              ...headerLeftBack('Network Logger UI')(screen),
              headerShown: true,
            })}
          />
        </Stack.Navigator>
      </ScreensContainer>
    </>
  );
});

const styles = StyleSheet.create({
  developmentBar: { height: 3, backgroundColor: colors.green500 },
});
