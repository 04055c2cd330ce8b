import {
  type InitialState,
  NavigationContainer,
  type NavigationState,
} from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { crashReporter } from '@/platform/crashReporter';
import { theme } from '@/theme/navigationTheme';
import { followScreens, viewChanged } from '@/utils/taps';
import { currentScreen, navigationRef, screensReady } from './service';

type TProps = {
  initialState?: InitialState;
  onStateChange?: (state?: NavigationState) => void;
  children: ReactNode;
};

followScreens(currentScreen);

/** Holds the app's screens, or the forced update's in their place: code outside screens reaches both. */
export function ScreensContainer({ initialState, onStateChange, children }: TProps) {
  const shown = useRef<string>(undefined);
  const follow = (state?: NavigationState) => {
    if (shown.current !== currentScreen()) viewChanged();
    shown.current = currentScreen();
    onStateChange?.(state);
  };
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      // A browser's tab would show the names of routes.
      documentTitle={{ enabled: false }}
      initialState={initialState}
      onStateChange={follow}
      onReady={() => {
        crashReporter.routingInstrumentation.registerNavigationContainer(navigationRef);
        follow(navigationRef.getRootState());
        screensReady();
      }}
    >
      {children}
    </NavigationContainer>
  );
}
