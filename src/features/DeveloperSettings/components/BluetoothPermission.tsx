/*
 * Shows whether the app may use Bluetooth and lets a tester ask for the permission, with the
 * answer updating the shown value.
 */
import { useEffect, useState } from 'react';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { hasBluetoothPermission, requestBluetoothPermission } from '@/devices/permission';
import { SettingsValue } from './SettingsSection';

export function BluetoothPermission() {
  const [hasPermission, setHasPermission] = useState(false);
  // `void` drops the promise, since React would take a returned value for a cleanup function.
  useEffect(() => void hasBluetoothPermission().then(setHasPermission), []);
  return (
    <>
      <SettingsValue label="Has BluetoothPermission:" value={String(hasPermission)} />
      <PrimaryButton
        text="Request BlueTooth Permission"
        onPress={async () => setHasPermission(await requestBluetoothPermission())}
      />
    </>
  );
}
