import { clearDevice } from '@play/platform';
import { runSaga } from 'redux-saga';
import { notePhotoPlace } from '@/components/photos/interruptedPhoto';
import { files } from '@/platform/files';
import { onStoreNow } from '@/state/storedState';
import { PHOTOS_FOLDER } from '@/utils/folders';
import { DAY_IN_MS, MIN_IN_MS } from '@/utils/time';
import { unusedPhotosSaga } from './unusedPhotos';

it('removes photos that nothing speaks of any more, unless something couldn’t be read', async () => {
  await clearDevice();
  jest.useFakeTimers();
  const save = (name: string) => files.writeText(`${PHOTOS_FOLDER}/${name}`, name);
  const waitingFor = (name: string) => {
    const photo = { imageUrl: `${PHOTOS_FOLDER}/${name}` };
    return { checklists: { pending: { 7: { photos: [{ itemId: 1, photo }] } } }, modal: null };
  };
  let state = waitingFor('waiting.jpg');

  /** A run of the app in which this photo is taken. */
  async function runWhile(taken: string, length = MIN_IN_MS) {
    const task = runSaga({ getState: () => state }, unusedPhotosSaga);
    await jest.advanceTimersByTimeAsync(100);
    await save(taken);
    await jest.advanceTimersByTimeAsync(length);
    task.cancel();
    return (await files.list(PHOTOS_FOLDER)).sort();
  }
  await Promise.all(['sent.jpg', 'waiting.jpg'].map(save));
  // A device that is full needs the room all the more.
  const storeNothing = async () => false;
  onStoreNow(storeNothing, () => false);
  expect(await runWhile('1.jpg')).toEqual(['1.jpg', 'sent.jpg', 'waiting.jpg']);
  onStoreNow(storeNothing, () => true);
  expect(await runWhile('2.jpg')).toEqual(['2.jpg', 'waiting.jpg']);
  expect(await runWhile('3.jpg', 2 * DAY_IN_MS)).toEqual(['waiting.jpg']);
  // Another one takes its place, and that can't be stored.
  const run = runWhile('4.jpg');
  state = waitingFor('4.jpg');
  expect(await run).toEqual(['4.jpg', 'waiting.jpg']);

  // Its camera has outlived the app, and whoever took it isn't back yet.
  let interrupted = '';
  await notePhotoPlace({
    file(path) {
      interrupted = path;
      return { type: 'FILE' };
    },
  });
  await files.writeText(interrupted, 'a');
  await runWhile('4.jpg', 2 * DAY_IN_MS);
  expect(await files.exists(interrupted)).toBe(true);
});
