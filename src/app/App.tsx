import { StatusBar } from 'expo-status-bar';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider, useSelector } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';
import { FeatureGuideProvider } from '@/components/featureGuide/FeatureGuideProvider';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { selectIsModalVisible } from '@/components/modals/selectors';
import { SnackbarProvider } from '@/components/snackbar/SnackbarProvider';
import { MFTProviderProvider } from '@/devices/thermometer/MFTProvider';
import { lazyScreen } from '@/navigation/lazyScreen';
import { OfflineToast } from '@/network/connectivity/OfflineToast';
import { AlertHost } from '@/platform/alert';
import { useFontsReady } from '@/platform/fonts';
import { appBootstrap } from './bootstrap';
import { RootNavigator } from './RootNavigator';
import { persistor, store } from './store';
import './signInTexts';

void appBootstrap();

/** Loaded with the first modal, as few starts have one. */
const ModalHost = lazyScreen(async () => {
  const modals = await import('./modals');
  modals.registerModals();
  return modals.ModalHost;
});

function Modals() {
  return useHasBeen(useSelector(selectIsModalVisible)) && <ModalHost />;
}

/** The root component. No screen shows before the state of the last run is back. */
export function App() {
  const areFontsReady = useFontsReady();
  return (
    <Provider store={store}>
      {areFontsReady && (
        <PersistGate persistor={persistor}>
          <SafeAreaProvider>
            <MFTProviderProvider>
              <SnackbarProvider>
                <FeatureGuideProvider>
                  <RootNavigator />
                </FeatureGuideProvider>
                <OfflineToast />
                <Modals />
                <AlertHost />
              </SnackbarProvider>
            </MFTProviderProvider>
          </SafeAreaProvider>
        </PersistGate>
      )}
      <StatusBar style="dark" />
    </Provider>
  );
}
