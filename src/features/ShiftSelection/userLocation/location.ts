import { showPermissionDenied } from '@/components/showPermissionDenied';
import { translate } from '@/i18n/translate';
import { showAlert } from '@/platform/alert';
import { crashReporter } from '@/platform/crashReporter';
import { checkPermission, requestPermission } from '@/platform/permissions';
import { readPosition } from '@/platform/position';
import type { TPosition } from '../types';

const TIMEOUT_IN_MS = 10_000;

/** Whether the app may know where the user is. Never asks the user. */
export const checkLocationPermission = async () =>
  (await checkPermission('location')) === 'granted';

/** The same, but asks a user who hasn't decided yet. */
const hasLocationPermission = async () => (await requestPermission('location')) === 'granted';

/**
 * Where the user is now; nothing when they don't allow it or it can't be found out. What has only so much
 * patience wasn't asked for by the user.
 */
export async function getCurrentPosition(patience?: number): Promise<TPosition | undefined> {
  if (!(await hasLocationPermission())) return undefined;
  try {
    const { latitude, longitude } = await readPosition({
      timeout: patience ?? TIMEOUT_IN_MS,
      highAccuracy: true,
      isWanted: patience === undefined,
    });
    return { latitude, longitude };
  } catch (error) {
    crashReporter.addBreadcrumb({
      category: 'API',
      message: 'Unable to GetCurrentUserPosition in Restaurant Maps',
      data: { error },
      level: 'debug',
    });
    return undefined;
  }
}

/** Says why there is no map: the user doesn't allow it, or their device can't find out where it is. */
export async function explainNoPosition() {
  if (await checkLocationPermission()) {
    showAlert(
      translate('mobile.restaurantMap.noPosition.title'),
      translate('mobile.restaurantMap.noPosition.subtitle'),
      [{ text: translate('mobile.common.ok') }],
    );
  } else showPermissionDenied(translate('mobile.bluetooth.permission.denied.accessLocation'));
}
