import {
  type InitialState,
  NavigationContainer,
  type NavigationState,
} from '@react-navigation/native';
import type { ReactNode } from 'react';
import { crashReporter } from '@/platform/crashReporter';
import { theme } from '@/theme/navigationTheme';
import { navigationRef, screensReady } from './service';

type TProps = {
  initialState?: InitialState;
  onStateChange?: (state?: NavigationState) => void;
  children: ReactNode;
};

/** Holds the app's screens, or the forced update's in their place: code outside screens reaches both. */
export const ScreensContainer = ({ initialState, onStateChange, children }: TProps) => (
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
