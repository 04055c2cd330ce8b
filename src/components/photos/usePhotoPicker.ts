import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import type { TPhoto, TPhotoOptions, TPickedPhotos } from '@/platform/photos';
import { CameraInstance } from './Camera';
import { BYTES_IN_MEGABYTE, EMimeType } from './constants';

export type TPhotoPickerSettings = {
  /** Photos have come back: time to close what offered the picker. */
  onClose: () => void;
  callback: (photos: Required<TPickedPhotos>) => unknown;
  selectionLimit?: number;
  options?: TPhotoOptions;
  sizeLimitMegabytes?: number;
};

/** Opens the camera or the photo library and hands over what the user chose. */
export function usePhotoPicker({
  onClose,
  callback,
  selectionLimit = 1,
  options,
  sizeLimitMegabytes = 5,
}: TPhotoPickerSettings) {
  const dispatch = useDispatch();

  /** A failure ends the pick; the user can try again. */
  async function guard(step: () => unknown) {
    try {
      await step();
    } catch (error) {
      crashReporter.captureException(error, { message: 'Unable to add photos' });
      const subtitle = translate('mobile.coach.audit.errors.unableToStore');
      dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
    }
  }

  // Other pictures are made smaller; one that moves would stand still.
  const isOversize = ({ type, fileSize }: TPhoto) =>
    type === EMimeType.Gif && fileSize / BYTES_IN_MEGABYTE >= sizeLimitMegabytes;

  const receive = (picked: TPickedPhotos | undefined) => {
    const photos = picked?.assets;
    if (!photos) return;
    onClose();

    const oversize = photos.filter(isOversize);
    if (oversize.length > 0) {
      const subtitle = translate('mobile.common.error.images.oversize', {
        totalImages: photos.length,
        oversizeImages: oversize.length,
        sizeLimitMegabytes,
      });
      dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
      for (const { uri } of oversize) void files.remove(uri);
    }

    const assets = photos.filter((photo) => !isOversize(photo));
    if (assets.length > 0) void guard(() => callback({ assets }));
  };

  return {
    openCamera: () => guard(async () => receive(await CameraInstance.launchCamera(options))),
    openGallery: () =>
      guard(async () =>
        receive(await CameraInstance.launchGallery({ selectionLimit, ...options })),
      ),
  };
}
