import { showPermissionDenied } from '@/components/showPermissionDenied';
import { translate } from '@/i18n/translate';
import { checkPermission, requestPermission } from '@/platform/permissions';

/** In the order in which the user is asked. */
const permissions = [
  ['preciseLocation', 'mobile.bluetooth.permission.denied.accessLocation'],
  ['bluetoothScan', 'mobile.bluetooth.permission.denied.bluetoothScan'],
  ['bluetoothConnect', 'mobile.bluetooth.permission.denied.bluetoothConnect'],
] as const;

/** Whether the app may use Bluetooth. Never asks the user. */
export async function hasBluetoothPermission() {
  for (const [kind] of permissions) if ((await checkPermission(kind)) !== 'granted') return false;
  return true;
}

/** The same, but asks a user who hasn't decided yet, and says so when something is refused. */
export async function requestBluetoothPermission() {
  for (const [kind, name] of permissions) {
    if ((await requestPermission(kind)) === 'granted') continue;
    showPermissionDenied(translate(name));
    return false;
  }
  return true;
}
