import { NavigationContainer, type NavigationState } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { crashReporter } from '@/platform/crashReporter';
import { theme } from '@/theme/navigationTheme';
import { navigationRef } from './service';

type TProps = { onStateChange?: (state?: NavigationState) => void; children: ReactNode };

/** Holds the app's screens, or the forced update's in their place: code outside screens reaches both. */
export const ScreensContainer = ({ onStateChange, children }: TProps) => (
  <NavigationContainer
    ref={navigationRef}
    theme={theme}
    // A browser's tab would show the names of routes.
    documentTitle={{ enabled: false }}
    onStateChange={onStateChange}
    onReady={() => crashReporter.routingInstrumentation.registerNavigationContainer(navigationRef)}
  >
    {children}
  </NavigationContainer>
);
