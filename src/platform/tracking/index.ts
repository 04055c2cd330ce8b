import { PermissionStatus, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import { subscribeToAppState } from '@/platform/appState';
import { IS_IOS } from '@/platform/facts';

const comeToFront = () =>
  new Promise<void>((resolve) => {
    const stop = subscribeToAppState((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

/** Whether the user lets the app collect usage data and crashes. Only iOS asks for it. */
export async function requestTrackingConsent(): Promise<boolean> {
  if (!IS_IOS) return true;
  let answer = await requestTrackingPermissionsAsync();
  // The system drops the question while the app isn't in front, as when it asks something else.
  while (answer.status === PermissionStatus.UNDETERMINED) {
    await comeToFront();
    answer = await requestTrackingPermissionsAsync();
  }
  return answer.granted;
}
