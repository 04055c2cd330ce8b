import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  CameraType,
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker';
import { Image } from 'react-native';
import { files } from '@/platform/files';
import { PHOTOS_FOLDER } from '@/utils/folders';

/** `uri` is a path of `@/platform/files`: the photo stays until the app removes it. */
export type TPhoto = {
  uri: string;
  width: number;
  height: number;
  /** In bytes. */
  fileSize: number;
  fileName: string;
  /** A MIME type. */
  type: string;
};

export type TPhotoOptions = {
  /** From 0 to 1. */
  quality?: number;
  maxWidth?: number;
  maxHeight?: number;
  /** How many photos may be picked; 1 when not given, 0 for any number. */
  selectionLimit?: number;
  /** Told once the user has chosen: big photos take a moment from there. */
  onChosen?: () => void;
};

/** Without `assets` the user has cancelled. */
export type TPickedPhotos = {
  assets?: TPhoto[];
  /** The names of those that are no pictures, or broken ones, … */
  unreadable?: string[];
  /** … and of those that the device has no room for. */
  unkept?: string[];
};

class UnreadableError extends Error {}

/** Where phones' pickers leave their copies, in full size. */
const LEFTOVERS = `${files.cachesDirectory}/ImagePicker`;

type TDrawing = {
  bounds?: { maxWidth?: number; maxHeight?: number };
  size?: { width: number; height: number };
  quality?: number;
};

/** Draws a picture anew, smaller, and keeps the result as a file of ours. */
async function draw(
  address: string,
  name: string,
  { bounds, size, quality: compress = 0.8 }: TDrawing,
) {
  const context = ImageManipulator.manipulate(address, bounds);
  try {
    const image = await (size ? context.resize(size) : context).renderAsync().catch((cause) => {
      throw new UnreadableError('The photo can’t be read', { cause });
    });
    try {
      const { uri, width, height } = await image.saveAsync({ compress, format: SaveFormat.JPEG });
      return { path: await files.keep(uri, PHOTOS_FOLDER, name), width, height };
    } finally {
      // A picture in memory is big, and the engine doesn't know how big.
      image.release();
    }
  } finally {
    context.release();
  }
}

async function keepPhoto(
  { uri, width, height, fileName, mimeType }: ImagePickerAsset,
  { quality, maxWidth, maxHeight }: TPhotoOptions,
): Promise<TPhoto> {
  const name = (fileName ?? 'photo').replace(/\.\w+$/, '');
  // A GIF drawn anew would stand still.
  const isGif = mimeType === 'image/gif';
  const photo = isGif
    ? { path: await files.keep(uri, PHOTOS_FOLDER, `${name}.gif`), width, height }
    : await draw(uri, `${name}.jpg`, { bounds: { maxWidth, maxHeight }, quality });
  const { size = 0 } = (await files.stat(photo.path)) ?? {};
  return {
    uri: photo.path,
    width: photo.width,
    height: photo.height,
    fileSize: size,
    fileName: photo.path.slice(PHOTOS_FOLDER.length + 1),
    type: isGif ? 'image/gif' : 'image/jpeg',
  };
}

async function runPicker(
  launch: typeof launchCameraAsync,
  options: TPhotoOptions,
  pickerOptions: ImagePickerOptions,
): Promise<TPickedPhotos> {
  // What lies there is told from what comes now.
  await files.remove(LEFTOVERS).catch(() => {});
  const { assets } = await launch({ ...pickerOptions, mediaTypes: ['images'] });
  if (!assets) return {};
  options.onChosen?.();
  // Not every picker holds the user to the limit.
  const wanted = assets.slice(-(options.selectionLimit ?? 1));
  const unreadable: string[] = [];
  const unkept: string[] = [];
  const kept = await Promise.all(
    wanted.map((asset) =>
      keepPhoto(asset, options).catch((error: unknown) => {
        (error instanceof UnreadableError ? unreadable : unkept).push(asset.fileName ?? '');
      }),
    ),
  );
  // The system would clear them away some day.
  await files.remove(LEFTOVERS).catch(() => {});
  return { assets: kept.filter((photo) => photo !== undefined), unreadable, unkept };
}

/** Opens the camera for one photo. Needs the camera permission. */
export const takePhoto = (options: TPhotoOptions = {}): Promise<TPickedPhotos> =>
  runPicker(launchCameraAsync, options, { cameraType: CameraType.back });

/**
 * The photo that was taken while the app wasn't there to receive it, if there is one. The picker tells of it
 * only when it was warned of the end; the camera's own file is there in any case.
 */
export async function findTakenPhoto(options: TPhotoOptions): Promise<TPhoto | undefined> {
  const pending = await getPendingResultAsync();
  const [asset] = (pending && 'assets' in pending && pending.assets) || [];
  if (asset) return keepPhoto(asset, options);
  for (const name of await files.list(LEFTOVERS)) {
    const path = `${LEFTOVERS}/${name}`;
    // The camera is given an empty file.
    if (!(await files.stat(path))?.size) continue;
    return keepPhoto({ uri: files.toDisplayUri(path), width: 0, height: 0 }, options);
  }
  return undefined;
}

/** Opens the photo library. */
export const pickPhotos = (options: TPhotoOptions = {}): Promise<TPickedPhotos> => {
  const { selectionLimit = 1 } = options;
  return runPicker(launchImageLibraryAsync, options, {
    allowsMultipleSelection: selectionLimit !== 1,
    selectionLimit,
  });
};

/** Writes a new photo of the given size beside the others and gives its path. */
export async function resizePhoto(
  uri: string,
  size: { width: number; height: number },
): Promise<string> {
  const { path } = await draw(files.toDisplayUri(uri), 'photo.jpg', { size });
  return path;
}

/** The size in pixels of a photo of ours or of a web image. Fails when it can't be read. */
export const getImageSize = (uri: string) =>
  new Promise<{ width: number; height: number }>((resolve, reject) => {
    Image.getSize(
      files.toDisplayUri(uri),
      (width, height) => resolve({ width, height }),
      () => reject(new Error('The image can’t be read')),
    );
  });
