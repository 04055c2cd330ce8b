import * as ImagePicker from 'expo-image-picker';
import * as Location from 'expo-location';

export type TPermission = 'camera' | 'photos' | 'location';
/** "denied" may be asked for again; "blocked" can only be changed in the system's settings. */
export type TPermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

const facilities = {
  camera: {
    check: ImagePicker.getCameraPermissionsAsync,
    request: ImagePicker.requestCameraPermissionsAsync,
  },
  photos: {
    check: () => ImagePicker.getMediaLibraryPermissionsAsync(),
    request: () => ImagePicker.requestMediaLibraryPermissionsAsync(),
  },
  location: {
    check: Location.getForegroundPermissionsAsync,
    request: Location.requestForegroundPermissionsAsync,
  },
};

function toStatus({ granted, canAskAgain }: { granted: boolean; canAskAgain: boolean }) {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** Reads the permission without asking the user. */
export const checkPermission = async (kind: TPermission): Promise<TPermissionStatus> =>
  toStatus(await facilities[kind].check());

/** Asks the user through the system's dialog, unless that has been settled. */
export const requestPermission = async (kind: TPermission): Promise<TPermissionStatus> =>
  toStatus(await facilities[kind].request());
