import { showPermissionDenied } from '@/components/showPermissionDenied';
import { translate } from '@/i18n/translate';
import { CAN_END_BEHIND_CAMERA, NEEDS_STORAGE_FOR_CAMERA } from '@/platform/facts';
import { requestPermission } from '@/platform/permissions';
import { pickPhotos, type TPhotoOptions, type TPickedPhotos, takePhoto } from '@/platform/photos';
import { SEC_IN_MS } from '@/utils/time';
import { cameraState } from './cameraState';
import { EImageQualityPreset, getImagePickerQualityPreset } from './constants';
import { forgetPhotoPlace, notePhotoPlace, type TPhotoPlace } from './interruptedPhoto';

type TPicker = (options: TPhotoOptions) => Promise<TPickedPhotos>;

/** Says so when the user doesn't allow the camera: pressing again wouldn't help. */
async function isCameraAllowed() {
  if ((await requestPermission('camera')) !== 'granted') {
    showPermissionDenied(translate('mobile.common.camera'));
    return false;
  }
  if (!NEEDS_STORAGE_FOR_CAMERA || (await requestPermission('photos')) === 'granted') return true;
  showPermissionDenied(translate('mobile.common.storage'));
  return false;
}

/** The device's camera and photo library, with the app's own picture size. */
class Camera {
  /** The app is behind one of its pickers: that it leaves the foreground means nothing then. */
  get isOpen() {
    return cameraState.isOpen;
  }

  /** When the picker that hasn't answered yet was asked for. */
  private askedAt = Number.NEGATIVE_INFINITY;

  /** Gives nothing when the user doesn't allow the camera. */
  launchCamera = (options?: TPhotoOptions, place?: TPhotoPlace) =>
    this.open(async (ownOptions) => {
      if (!(await isCameraAllowed())) return {};
      if (!place || !CAN_END_BEHIND_CAMERA) return takePhoto(ownOptions);
      // Full storage is no reason to take no photo.
      await notePhotoPlace(place).catch(() => {});
      try {
        return await takePhoto(ownOptions);
      } finally {
        await forgetPhotoPlace();
      }
    }, options);

  launchGallery = (options?: TPhotoOptions) => this.open(pickPhotos, options);

  private async open(picker: TPicker, options?: TPhotoOptions) {
    // The second tap of two: its picker would end at once, and seem to be the end of the first.
    if (performance.now() - this.askedAt < SEC_IN_MS) return undefined;
    this.askedAt = performance.now();
    try {
      cameraState.isOpen = true;
      return await picker({ ...getImagePickerQualityPreset(EImageQualityPreset.HD), ...options });
    } finally {
      cameraState.isOpen = false;
      this.askedAt = Number.NEGATIVE_INFINITY;
    }
  }
}

export const CameraInstance = new Camera();
