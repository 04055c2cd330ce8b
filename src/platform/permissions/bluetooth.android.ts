import { type Permission, PermissionsAndroid } from 'react-native';
import { ANDROID_API_LEVEL } from '@/platform/facts';
import type { bluetoothFacilities as elsewhere } from './bluetooth';

/** Earlier systems don't know the permission, and have nothing against it. */
const createFacility = (permission: Permission, sinceLevel = 0, ...besides: Permission[]) => {
  const isKnown = ANDROID_API_LEVEL >= sinceLevel;
  return {
    check: async () => ({
      granted: !isKnown || (await PermissionsAndroid.check(permission)),
      canAskAgain: true,
    }),
    async ask() {
      const answers = await PermissionsAndroid.requestMultiple([permission, ...besides]);
      const answer = answers[permission];
      return { granted: answer === 'granted', canAskAgain: answer === 'denied' };
    },
  };
};

export const bluetoothFacilities: typeof elsewhere = {
  preciseLocation: createFacility(
    'android.permission.ACCESS_FINE_LOCATION',
    0,
    // Without it, Android 12 passes over the request.
    'android.permission.ACCESS_COARSE_LOCATION',
  ),
  bluetoothScan: createFacility('android.permission.BLUETOOTH_SCAN', 31),
  bluetoothConnect: createFacility('android.permission.BLUETOOTH_CONNECT', 31),
};
