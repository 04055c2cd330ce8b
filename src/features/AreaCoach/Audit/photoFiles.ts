import { call, put, select } from 'typed-redux-saga';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { AUDIT_IMAGES_FOLDER } from '@/utils/folders';
import { type checkAndCleanUnUseFolder, cleanLocalPhotoFolder } from './actions';
import { getAuditImageFolderPath } from './keys';
import { selectAudit } from './selectors';

/** The photos of audits on the device: one folder for each visit, named by its id. */

/**
 * Removes the file of a photo that is gone. One that lies elsewhere isn't ours to remove: other photos
 * may have been made from it, too. While the device can't store that the photo is gone, the next start
 * may bring it back, and then needs its file.
 */
export async function removePhotoFile(path: string) {
  if (!path.startsWith(`${AUDIT_IMAGES_FOLDER}/`)) return;
  if (await storeNow(EReducerBasename.Audit)) await files.remove(path).catch(() => undefined);
}

/**
 * Removes what no visit needs any more. A list of visits isn't all there is: it may be another coach's,
 * or older than the last photo.
 */
export function* cleanUnusedFoldersSaga({ payload }: ReturnType<typeof checkAndCleanUnUseFolder>) {
  const listed = new Set(payload.map(({ id }) => String(id)));
  const names = yield* call(files.list, AUDIT_IMAGES_FOLDER);
  const { visits, pendingVisits } = yield* select(selectAudit);
  for (const name of names) {
    const isUsed = listed.has(name) || name in visits || name in pendingVisits;
    if (!isUsed) yield* put(cleanLocalPhotoFolder({ name }));
  }
}

export function* cleanFolderSaga({ payload: { name } }: ReturnType<typeof cleanLocalPhotoFolder>) {
  const photoFolderPath = getAuditImageFolderPath(name);
  try {
    if (name) yield* call(files.remove, photoFolderPath);
  } catch (error) {
    crashReporter.captureException(error, {
      message: 'Error remove the photo folder on hard drive',
      photoFolderPath,
    });
  }
}
