import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import type { TPhoto, TPhotoOptions, TPickedPhotos } from '@/platform/photos';
import { CameraInstance } from './Camera';
import { BYTES_IN_MEGABYTE, EMimeType } from './constants';
import type { TPhotoPlace } from './interruptedPhoto';

const UNREADABLE = 'mobile.common.error.images.unreadable';
const UNABLE_TO_STORE = 'mobile.common.error.unableToStore';

export type TPhotoPickerSettings = {
  /** Photos have come back: time to close what offered the picker. */
  onClose: () => void;
  callback: (photos: { assets: TPhoto[] }) => unknown;
  selectionLimit?: number;
  options?: TPhotoOptions;
  sizeLimitMegabytes?: number;
  /** Where a photo of the camera goes when the app is ended behind it: then nobody is called. */
  place?: TPhotoPlace;
};

/** Opens the camera or the photo library and hands over what the user chose. */
export function usePhotoPicker({
  onClose,
  callback,
  selectionLimit = 1,
  options,
  sizeLimitMegabytes = 5,
  place,
}: TPhotoPickerSettings) {
  const dispatch = useDispatch();
  const tell = (subtitle: string) =>
    dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));

  /** A failure ends the pick; the user can try again. */
  const guard = async (step: () => unknown, reason: TTextKey) => {
    try {
      await step();
    } catch (error) {
      crashReporter.captureException(error, { message: 'Unable to add photos' });
      tell(translate(reason));
    }
  };

  // Other pictures are made smaller; one that moves would stand still.
  const isOversize = ({ type, fileSize }: TPhoto) =>
    type === EMimeType.Gif && fileSize / BYTES_IN_MEGABYTE >= sizeLimitMegabytes;

  const receive = (picked: TPickedPhotos | undefined) => {
    const photos = picked?.assets;
    if (!photos) return;
    onClose();

    const { unreadable = [], unkept = [] } = picked;
    const oversize = photos.filter(isOversize);
    const faults = [
      unreadable.length > 0 && translate(UNREADABLE, { names: unreadable.join(', ') }),
      unkept.length > 0 && translate(UNABLE_TO_STORE),
      oversize.length > 0 &&
        translate('mobile.common.error.images.oversize', {
          totalImages: photos.length,
          oversizeImages: oversize.length,
          sizeLimitMegabytes,
        }),
    ].filter(Boolean);
    if (faults.length > 0) tell(faults.join('\n'));
    for (const { uri } of oversize) void files.remove(uri);

    const assets = photos.filter((photo) => !isOversize(photo));
    // Whoever gets them makes them smaller and puts them in their place.
    if (assets.length > 0) void guard(() => callback({ assets }), UNABLE_TO_STORE);
  };

  const open = (launch: () => Promise<TPickedPhotos | undefined>) =>
    guard(async () => receive(await launch()), 'mobile.common.error.subtitle');
  return {
    openCamera: () => open(() => CameraInstance.launchCamera(options, place)),
    openGallery: () => open(() => CameraInstance.launchGallery({ selectionLimit, ...options })),
  };
}
