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

/** Some of the photos couldn't be put in their place; the others are there. */
export class UnkeptPhotos extends Error {
  constructor(
    readonly names: readonly string[],
    options: ErrorOptions,
  ) {
    super('Not all photos could be kept', options);
  }
}

/** Whoever has chosen several wants to know which one is missing. */
const describeUnkept = (names: readonly string[], count: number) =>
  [
    translate(UNABLE_TO_STORE),
    ...(count > 1 && names.length > 0
      ? [translate('mobile.common.error.images.notAdded', { names: names.join(', ') })]
      : []),
  ].join('\n');

export type TPhotoPickerSettings = {
  /** Photos have come back: time to close what offered the picker. */
  onClose: () => void;
  callback: (photos: { assets: TPhoto[] }) => unknown;
  selectionLimit?: number;
  options?: TPhotoOptions;
  sizeLimitMegabytes?: number;
  /** Called once the user has chosen; gives what is called when the photos are there, or couldn't be added. */
  begin?: () => () => void;
  /** The user has been told that not all photos could be added. */
  onFailure?: () => void;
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
  begin,
  onFailure,
  place,
}: TPhotoPickerSettings) {
  const dispatch = useDispatch();
  const tell = (subtitle: string) => {
    dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
    onFailure?.();
  };

  /** A failure ends the pick; the user can try again. */
  const guard = async (step: () => unknown, describe: (error: unknown) => string) => {
    try {
      await step();
    } catch (error) {
      crashReporter.captureException(error, { message: 'Unable to add photos' });
      tell(describe(error));
    }
  };

  // Other pictures are made smaller; one that moves would stand still.
  const isOversize = ({ type, fileSize }: TPhoto) =>
    type === EMimeType.Gif && fileSize / BYTES_IN_MEGABYTE >= sizeLimitMegabytes;

  const receive = async (picked: TPickedPhotos | undefined) => {
    const photos = picked?.assets;
    if (!photos) return;
    onClose();

    const { unreadable = [], unkept = [] } = picked;
    const count = photos.length + unreadable.length + unkept.length;
    const oversize = photos.filter(isOversize);
    const faults = [
      unreadable.length > 0 && translate(UNREADABLE, { names: unreadable.join(', ') }),
      unkept.length > 0 && describeUnkept(unkept, count),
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
    if (assets.length === 0) return;
    await guard(
      () => callback({ assets }),
      (error) => describeUnkept(error instanceof UnkeptPhotos ? error.names : [], assets.length),
    );
  };

  const open = async (launch: (chosen: TPhotoOptions) => Promise<TPickedPhotos | undefined>) => {
    let end: (() => void) | undefined;
    const onChosen = () => {
      end ??= begin?.();
    };
    await guard(
      async () => {
        const picked = await launch({ onChosen });
        if (picked?.assets) onChosen();
        await receive(picked);
      },
      () => translate('mobile.common.error.subtitle'),
    );
    end?.();
  };
  return {
    openCamera: () =>
      open((chosen) => CameraInstance.launchCamera({ ...options, ...chosen }, place)),
    openGallery: () =>
      open((chosen) => CameraInstance.launchGallery({ selectionLimit, ...options, ...chosen })),
  };
}
