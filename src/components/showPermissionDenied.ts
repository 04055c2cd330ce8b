import { translate } from '@/i18n/translate';
import { showAlert } from '@/platform/alert';
import { openAppSettings } from '@/platform/urlOpener';

/** Says what the user has refused the app, and leads to where that can be changed. */
export function showPermissionDenied(permissionName: string) {
  showAlert(
    translate('mobile.bluetooth.permission.denied.title'),
    translate('mobile.bluetooth.permission.denied.message', { permissionName }),
    [
      {
        text: translate('mobile.bluetooth.permission.denied.openSettings'),
        onPress: openAppSettings,
      },
      { text: translate('mobile.common.cancel') },
    ],
  );
}
