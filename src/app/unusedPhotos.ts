import { call, delay, select } from 'typed-redux-saga';
import { readPhotoNote } from '@/components/photos/interruptedPhoto';
import { files } from '@/platform/files';
import { isStateWhole } from '@/state/storedState';
import { PHOTOS_FOLDER } from '@/utils/folders';
import { DAY_IN_MS } from '@/utils/time';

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

/** Removes those of the photos that nothing speaks of, neither now nor in what is stored. */
function* removeUnusedSaga(names: readonly string[], stored: object) {
  const state: object = yield* select();
  const used = new Set<string>();
  // Its user may not be back yet.
  collectPhotos(yield* call(readPhotoNote), used);
  for (const slice of new Set([...Object.values(stored), ...Object.values(state)])) {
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

/**
 * Removes the photos that nothing speaks of any more: after a start those that it has found, and each day
 * those of the day before, as nobody starts a restaurant's tablet anew. A later one may still be in a form,
 * or on its way.
 */
export function* unusedPhotosSaga() {
  // A full device keeps that, and goes back to it with the next start.
  let stored: object = yield* select();
  let pause = PATIENCE;
  while (true) {
    const names = yield* call(files.list, PHOTOS_FOLDER);
    yield* delay(pause);
    if (names.length > 0) yield* call(removeUnusedSaga, names, stored);
    stored = {};
    pause = DAY_IN_MS;
  }
}
