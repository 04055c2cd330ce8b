import {
  type InitialState,
  NavigationContainer,
  type NavigationState,
} from '@react-navigation/native';
import type { ReactNode } from 'react';
import { useBrowserBack } from '@/platform/browserBack';
import { crashReporter } from '@/platform/crashReporter';
import { theme } from '@/theme/navigationTheme';
import { followScreens } from '@/utils/taps';
import { currentScreen, goBack, navigationRef, screensReady } from './service';

type TProps = {
  initialState?: InitialState;
  onStateChange?: (state?: NavigationState) => void;
  children: ReactNode;
};

followScreens(currentScreen);

/** Holds the app's screens, or the forced update's in their place: code outside screens reaches both. */
export function ScreensContainer({ initialState, onStateChange, children }: TProps) {
  useBrowserBack(goBack);
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      // A browser's tab would show the names of routes.
      documentTitle={{ enabled: false }}
      initialState={initialState}
      onStateChange={onStateChange}
      onReady={() => {
        crashReporter.routingInstrumentation.registerNavigationContainer(navigationRef);
        onStateChange?.(navigationRef.getRootState());
        screensReady();
      }}
    >
      {children}
    </NavigationContainer>
  );
}
