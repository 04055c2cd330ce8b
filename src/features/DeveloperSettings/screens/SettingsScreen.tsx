/*
 * Renders one scrolling page of developer tools, each in its own section. Some sections are
 * conditional: the dashboard shortcut needs an assigned store, while the network logger and the
 * auto login credentials each ask a feature decision during render. The buttons hand over to the
 * navigation service, to an alert or to the Redux store, and the embedded components look after
 * themselves. The one piece of local state is the busy flag of the reset button, which runs on a
 * timer and not on the progress of the logout.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { softLogout } from '@/auth/session/actions';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translationManager } from '@/i18n/translationManager';
import { EAppNavigatorRoutes, ERootNavigatorRoutes } from '@/navigation/routes';
import { navigate, navigateWithinAppNavigator } from '@/navigation/service';
import { showAlert } from '@/platform/alert';
import { device } from '@/platform/device';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { AutologinCredentials } from '../components/AutologinCredentials';
import { BluetoothPermission } from '../components/BluetoothPermission';
import { EnvironmentSelector } from '../components/EnvironmentSelector';
import { FeatureList } from '../components/FeatureList';
import { NotificationViewer } from '../components/NotificationViewer';
import { SettingsSection, SettingsValue } from '../components/SettingsSection';
import { useFakeLoading } from '../useFakeLoading';

/**
 * In seconds, as useFakeLoading multiplies by SEC_IN_MS itself: a value in milliseconds here would
 * keep the button busy for over half an hour.
 */
const RESET_SECONDS = 2;

/**
 * The values are read at the press, not at render. The indent of 2 makes JSON.stringify put each
 * field on a line of its own, which keeps the alert readable.
 */
function showDeviceInfo() {
  const info = {
    AppVersion: `${device.appVersion} (${device.buildNumber})`,
    AppBundleId: device.bundleId,
    OS: device.systemName,
    OSVersion: device.systemVersion,
    DeviceName: device.deviceName,
  };
  showAlert('Device', JSON.stringify(info, undefined, 2));
}

/** For developers and testers, in every build. Nothing in the menus leads here. */
export function SettingsScreen() {
  const dispatch = useDispatch();
  const decisions = useFeatureDecisions();
  const storeId = useSelector(selectAssignedStoreId);
  const { isLoading, runFakeLoading } = useFakeLoading(RESET_SECONDS);
  // The dispatch is not awaited, so the button's busy state says nothing about whether the logout
  // is done. It blocks a second press for RESET_SECONDS, because isLoading also disables the
  // button. If the screen unmounts earlier, the hook clears its timer.
  const resetJourney = () => {
    runFakeLoading();
    dispatch(softLogout());
  };

  // The double negation before the "Screens" section matters: a storeId of 0 would otherwise be
  // rendered as a bare number outside a text element, which React Native rejects.
  return (
    <ScrollView testID="ScrollView" style={styles.screen} contentContainerStyle={styles.content}>
      <SettingsSection>
        <EnvironmentSelector />
      </SettingsSection>
      {!!storeId && (
        <SettingsSection title="Screens">
          <PrimaryButton
            text="Dashboard"
            onPress={() => navigateWithinAppNavigator(EAppNavigatorRoutes.RESTAURANT_DASHBOARD)}
          />
        </SettingsSection>
      )}
      <SettingsSection>
        <PrimaryButton text="Show device info" onPress={showDeviceInfo} />
      </SettingsSection>
      <SettingsSection>
        <BluetoothPermission />
      </SettingsSection>
      {decisions.includeNetworkLoggerUI() && (
        <SettingsSection>
          <PrimaryButton
            text="Network Logger UI"
            onPress={() => navigate(ERootNavigatorRoutes.NETWORK_LOGGER_UI, {})}
          />
        </SettingsSection>
      )}
      <SettingsSection title="Reset journey">
        <PrimaryButton
          text="Reset to vendor select screen"
          onPress={resetJourney}
          isLoading={isLoading}
          isDisabled={isLoading}
        />
      </SettingsSection>
      <SettingsSection title="Features">
        <FeatureList />
      </SettingsSection>
      <SettingsSection title="Translation Manager">
        <SettingsValue label="Current locale:" value={translationManager.getCurrentLocale()} />
        <SettingsValue
          label="Device locale:"
          value={JSON.stringify(translationManager.getDeviceLocale())}
        />
      </SettingsSection>
      {decisions.includeDevAutoLogin() && (
        <SettingsSection title="Auto login credentials">
          <AutologinCredentials />
        </SettingsSection>
      )}
      <SettingsSection title="Notification">
        <NotificationViewer />
      </SettingsSection>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: {
    gap: 32,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 600,
    padding: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 48,
  },
});
