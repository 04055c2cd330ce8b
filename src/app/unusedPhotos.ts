import { call, delay, select } from 'typed-redux-saga';
import { files } from '@/platform/files';
import { isStateWhole } from '@/state/storedState';
import { PHOTOS_FOLDER } from '@/utils/folders';

/** Until then the app has better things to do. */
const PATIENCE = 10_000;

/** Adds the paths of photos that stand anywhere in the value. */
function collectPhotos(value: unknown, found: Set<string>) {
  if (typeof value === 'string') {
    if (value.startsWith(`${PHOTOS_FOLDER}/`)) found.add(value);
  } else if (typeof value === 'object' && value !== null) {
    for (const child of Object.values(value)) collectPhotos(child, found);
  }
}

/**
 * Removes the photos that nothing speaks of any more: what was done with them ended before the last run
 * of the app did. Those of this run may still be in a form, or on their way, so it begins with what
 * the start has found.
 */
export function* unusedPhotosSaga() {
  const state: object = yield* select();
  const names = yield* call(files.list, PHOTOS_FOLDER);
  if (names.length === 0) return;
  yield* delay(PATIENCE);
  const used = new Set<string>();
  for (const slice of Object.values(state)) {
    collectPhotos(slice, used);
    // Some slices are large: in between, the app answers.
    yield* delay(0);
  }
  // What couldn't be read is still there, and may speak of any of them.
  if (!isStateWhole()) return;
  for (const name of names) {
    const path = `${PHOTOS_FOLDER}/${name}`;
    if (!used.has(path)) yield* call(files.remove, path);
  }
}
