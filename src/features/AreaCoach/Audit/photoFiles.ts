import { files } from '@/platform/files';
import { AUDIT_IMAGES_FOLDER } from '@/utils/folders';

/**
 * Removes the file of a photo that is gone. One that lies elsewhere isn't ours to remove: other photos
 * may have been made from it, too.
 */
export async function removePhotoFile(path: string) {
  if (path.startsWith(`${AUDIT_IMAGES_FOLDER}/`)) await files.remove(path).catch(() => undefined);
}
