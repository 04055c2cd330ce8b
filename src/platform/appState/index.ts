import { AppState, type AppStateStatus } from 'react-native';

export const isInForeground = () => AppState.currentState === 'active';

/** Tells each change: "active" in the foreground. In a browser, whether the page is visible. */
export function subscribeToAppState(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
