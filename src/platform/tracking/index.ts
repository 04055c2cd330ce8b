import { requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import { IS_IOS } from '@/platform/facts';

/** Whether the user lets the app collect usage data and crashes. Only iOS asks for it. */
export async function requestTrackingConsent(): Promise<boolean> {
  if (!IS_IOS) return true;
  const { granted } = await requestTrackingPermissionsAsync();
  return granted;
}
