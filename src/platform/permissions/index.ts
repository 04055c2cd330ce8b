import * as ImagePicker from 'expo-image-picker';
import * as Location from 'expo-location';
import { bluetoothFacilities } from './bluetooth';
import { createPermissions, type TPermissionStatus } from './createPermissions';

export type { TPermissionStatus } from './createPermissions';

const facilities = {
  camera: {
    check: ImagePicker.getCameraPermissionsAsync,
    ask: ImagePicker.requestCameraPermissionsAsync,
  },
  photos: {
    check: () => ImagePicker.getMediaLibraryPermissionsAsync(),
    ask: () => ImagePicker.requestMediaLibraryPermissionsAsync(),
  },
  location: {
    check: Location.getForegroundPermissionsAsync,
    ask: Location.requestForegroundPermissionsAsync,
  },
  ...bluetoothFacilities,
};

type TAnswer = { granted: boolean; canAskAgain: boolean };

function toStatus({ granted, canAskAgain }: TAnswer): TPermissionStatus {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

export const { checkPermission, requestPermission } = createPermissions({
  check: async (kind) => toStatus(await facilities[kind].check()),
  ask: async (kind) => toStatus(await facilities[kind].ask()),
});
