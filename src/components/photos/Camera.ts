import { requestPermission } from '@/platform/permissions';
import { pickPhotos, type TPhotoOptions, type TPickedPhotos, takePhoto } from '@/platform/photos';
import { cameraState } from './cameraState';
import { EImageQualityPreset, getImagePickerQualityPreset } from './constants';

type TPicker = (options: TPhotoOptions) => Promise<TPickedPhotos>;

/** The device's camera and photo library, with the app's own picture size. */
class Camera {
  /** The app is behind one of its pickers: that it leaves the foreground means nothing then. */
  get isOpen() {
    return cameraState.isOpen;
  }

  /** Gives nothing when the user doesn't allow the camera. */
  launchCamera = (options?: TPhotoOptions) => this.open(takePhoto, options);

  launchGallery = (options?: TPhotoOptions) => this.open(pickPhotos, options);

  private async open(picker: TPicker, options?: TPhotoOptions) {
    if ((await requestPermission('camera')) !== 'granted') return undefined;
    cameraState.isOpen = true;
    try {
      return await picker({ ...getImagePickerQualityPreset(EImageQualityPreset.HD), ...options });
    } finally {
      cameraState.isOpen = false;
    }
  }
}

export const CameraInstance = new Camera();
