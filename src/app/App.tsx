import { StatusBar } from 'expo-status-bar';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';
import { FeatureGuideProvider } from '@/components/featureGuide/FeatureGuideProvider';
import { ModalHost } from '@/components/modals/ModalHost';
import { SnackbarProvider } from '@/components/snackbar/SnackbarProvider';
import { MFTProviderProvider } from '@/devices/thermometer/MFTProvider';
import { OfflineToast } from '@/network/connectivity/OfflineToast';
import { AlertHost } from '@/platform/alert';
import { useFontsReady } from '@/platform/fonts';
import { appBootstrap } from './bootstrap';
import { registerModals } from './modals';
import { RootNavigator } from './RootNavigator';
import { persistor, store } from './store';
import './texts';

registerModals();
void appBootstrap();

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
                <ModalHost />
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
