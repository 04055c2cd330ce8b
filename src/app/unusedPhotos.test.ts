import { runSaga } from 'redux-saga';
import { files } from '@/platform/files';
import { clearDevice } from '@/platform/testing';
import { onStoreNow } from '@/state/storedState';
import { PHOTOS_FOLDER } from '@/utils/folders';
import { unusedPhotosSaga } from './unusedPhotos';

it('removes photos that nothing speaks of any more, unless something couldn’t be read', async () => {
  await clearDevice();
  jest.useFakeTimers();
  const save = (name: string) => files.writeText(`${PHOTOS_FOLDER}/${name}`, name);
  const photo = { imageUrl: `${PHOTOS_FOLDER}/waiting.jpg` };
  const state = { checklists: { pending: { 7: { photos: [{ itemId: 1, photo }] } } }, modal: null };

  async function runWhile(taken: string) {
    const task = runSaga({ getState: () => state }, unusedPhotosSaga);
    await jest.advanceTimersByTimeAsync(100);
    await save(taken);
    while (task.isRunning()) await jest.advanceTimersByTimeAsync(1000);
    return (await files.list(PHOTOS_FOLDER)).sort();
  }
  await Promise.all(['sent.jpg', 'waiting.jpg'].map(save));
  // A device that is full needs the room all the more.
  const storeNothing = async () => false;
  onStoreNow(storeNothing, () => false);
  expect(await runWhile('1.jpg')).toEqual(['1.jpg', 'sent.jpg', 'waiting.jpg']);
  onStoreNow(storeNothing, () => true);
  expect(await runWhile('2.jpg')).toEqual(['2.jpg', 'waiting.jpg']);
});
