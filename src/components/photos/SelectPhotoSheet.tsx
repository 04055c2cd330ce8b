import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useTranslator } from '@/components/hooks/useTranslator';
import { AppIcons } from '@/components/icons/AssetsManager';
import { begin } from '@/network/turns';
import { files } from '@/platform/files';
import type { TPhoto } from '@/platform/photos';
import type { TPhotoPlace } from './interruptedPhoto';
import { resizePhotoIfNeeded } from './resizePhotoIfNeeded';
import { UnkeptPhotos, usePhotoPicker } from './usePhotoPicker';

/** What the back end takes. */
const SIZE_LIMIT_MEGABYTES = 1;

type TProps = {
  /** Closes the sheet that holds this. */
  handleClose: () => void;
  onConfirmPhoto: (paths: string[], photos: TPhoto[]) => unknown;
  selectionLimit?: number;
  /**
   * The photos go into this folder of `@/platform/files`, which their owner looks after. Until they are
   * there, the folder is a subject of `@/network/turns`.
   */
  folderPath?: string;
  sizeLimitMegabytes?: number;
  /** Files a photo of the camera when the app is ended behind it. */
  filePhoto?: TPhotoPlace['file'];
  /** The user has been told that not all photos could be added. */
  onFailure?: () => void;
};

async function shrink(photo: TPhoto) {
  const small = await resizePhotoIfNeeded(photo, SIZE_LIMIT_MEGABYTES);
  if (small.uri !== photo.uri) await files.remove(photo.uri);
  return small;
}

/** Moves a photo; when that fails it stays where it is, which is just as safe. */
async function moveTo(folderPath: string, photo: TPhoto) {
  try {
    const uri = await files.keep(photo.uri, folderPath, photo.fileName);
    await files.remove(photo.uri);
    return { ...photo, uri };
  } catch {
    return photo;
  }
}

/** The content of a sheet that offers the camera and the photo library. */
export function SelectPhotoSheet({
  handleClose,
  onConfirmPhoto,
  selectionLimit,
  folderPath = '',
  sizeLimitMegabytes,
  filePhoto,
  onFailure,
}: TProps) {
  const { t } = useTranslator();
  const { openCamera, openGallery } = usePhotoPicker({
    onClose: handleClose,
    selectionLimit,
    sizeLimitMegabytes,
    place: filePhoto && { file: filePhoto, folderPath },
    begin: () => begin({ key: folderPath }),
    onFailure,
    async callback({ assets }) {
      const wanted = assets.slice(-(selectionLimit ?? 0));
      const outcomes = await Promise.allSettled(
        wanted.map(async (photo) => {
          const small = await shrink(photo);
          return folderPath ? moveTo(folderPath, small) : small;
        }),
      );
      const photos = outcomes.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
      if (photos.length > 0) {
        onConfirmPhoto(
          photos.map(({ uri }) => uri),
          photos,
        );
      }
      const failures = outcomes.flatMap((one, index) =>
        one.status === 'rejected' ? [{ name: wanted[index]?.fileName, cause: one.reason }] : [],
      );
      if (failures.length > 0) {
        const names = failures.flatMap(({ name }) => name ?? []);
        throw new UnkeptPhotos(names, { cause: failures[0]?.cause });
      }
    },
  });

  return (
    <>
      <BottomSheetItemComponent
        title={t('mobile.common.camera')}
        iconName={AppIcons.CameraShot2}
        onPress={() => void openCamera()}
      />
      <BottomSheetItemComponent
        title={t('mobile.common.gallery')}
        iconName={AppIcons.Gallery}
        onPress={() => void openGallery()}
      />
    </>
  );
}
