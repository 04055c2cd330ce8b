/*
 * Chooses between the launch screen and the app itself: the navigator appears once the fonts are
 * ready and the launch has set a beginning. The store and the safe area surround both, so the
 * launch screen can use them too. Modals and alerts are siblings of the navigator, which lets them
 * outlast a change of screen.
 */
import { StatusBar } from 'expo-status-bar';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider, useSelector } from 'react-redux';
import { LaunchScreen } from '@/auth/screens/LaunchScreen';
import { FeatureGuideProvider } from '@/components/featureGuide/FeatureGuideProvider';
import { useHasBeen } from '@/components/hooks/useHasBeen';
import { selectIsModalVisible } from '@/components/modals/selectors';
import { SnackbarProvider } from '@/components/snackbar/SnackbarProvider';
import { lazyScreen } from '@/navigation/lazyScreen';
import { useBeginning } from '@/navigation/service';
import { OfflineToast } from '@/network/connectivity/OfflineToast';
import { AlertHost } from '@/platform/alert';
import { useFontsReady } from '@/platform/fonts';
import { useKeptFocus } from '@/platform/keptFocus';
import type { createStore } from './createStore';
import { RootNavigator } from './RootNavigator';
import './signInTexts';

/** Loaded with the first modal, as few starts have one. */
const ModalHost = lazyScreen(async () => {
  const modals = await import('./modals');
  // Registration comes before the host is handed over, so its first drawing already finds the
  // modals.
  modals.registerModals();
  return modals.ModalHost;
});

function Modals() {
  // Until a modal has been visible this is false, which draws nothing and leaves ModalHost
  // unloaded.
  return useHasBeen(useSelector(selectIsModalVisible)) && <ModalHost />;
}

type TProps = Pick<ReturnType<typeof createStore>, 'store'>;

/** All that is drawn. No screen shows before the launch has found out which one. */
export function AppView({ store }: TProps) {
  const areFontsReady = useFontsReady();
  // Missing until the launch decides; RootNavigator takes it as its initial history.
  const beginning = useBeginning();
  useKeptFocus();
  return (
    <Provider store={store}>
      {/* Around all, it has measured the window before the first screen comes. */}
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        {areFontsReady && beginning ? (
          <SnackbarProvider>
            <OfflineToast>
              <FeatureGuideProvider>
                <RootNavigator beginning={beginning} />
              </FeatureGuideProvider>
            </OfflineToast>
            <Modals />
            <AlertHost />
          </SnackbarProvider>
        ) : (
          <LaunchScreen />
        )}
      </SafeAreaProvider>
      <StatusBar style="dark" />
    </Provider>
  );
}
