import { files } from '@/platform/files';
import { resizePhoto, type TPhoto } from '@/platform/photos';
import { BYTES_IN_MEGABYTE, EMimeType } from './constants';

/** Shrinks a photo until its file fits. The photo that was given stays where it is. */
export async function resizePhotoIfNeeded(photo: TPhoto, limitMegabytes: number): Promise<TPhoto> {
  const limit = limitMegabytes * BYTES_IN_MEGABYTE;
  let current = photo;
  while (true) {
    const fileSize = (await files.stat(current.uri))?.size;
    if (fileSize === undefined) return current;
    current = { ...current, fileSize };
    if (fileSize <= limit) return current;

    // A file is about as big as its number of pixels.
    const factor = Math.sqrt(limit / fileSize);
    const width = Math.floor(current.width * factor);
    const height = Math.floor(current.height * factor);
    if (width === 0 || height === 0) return current;

    const uri = await resizePhoto(current.uri, { width, height });
    if (current.uri !== photo.uri) await files.remove(current.uri);
    const fileName = photo.fileName.replace(/(\.\w+)?$/, '.jpg');
    current = { ...current, uri, width, height, fileName, type: EMimeType.Jpeg };
  }
}
