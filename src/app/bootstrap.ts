import { analyticsService } from '@/platform/analyticsService';
import { crashReporter } from '@/platform/crashReporter';
import { performanceMonitor } from '@/platform/performance';
import { push } from '@/platform/push';
import { requestTrackingConsent } from '@/platform/tracking';

/**
 * Runs once at start, beside the first screens: notifications, and what the user lets the app
 * report. Without consent nothing is collected; if asking fails, nothing changes.
 */
export async function appBootstrap() {
  void push.register();
  const hasConsent = await requestTrackingConsent().catch(() => undefined);
  if (hasConsent === undefined) return;
  void analyticsService.setCollectionEnabled(hasConsent);
  void performanceMonitor.setCollectionEnabled(hasConsent);
  if (hasConsent) crashReporter.register();
}
