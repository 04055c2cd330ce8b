/*
 * Drives `SelectPhotoSheet` from a tap to the photos it confirms, with the picker, camera, resizer
 * and permissions answered by mocks. Each test makes files with `photoOf`, queues them as the
 * answer of a mock, renders the sheet and taps a row through `choose`. What comes back is read in
 * three places: the callbacks, the modal in the store and the files that are left. The answers
 * have to be queued before the tap that uses them up.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { closeModal } from '@/components/modals/actions';
import { modalReducer } from '@/components/modals/reducer';
import { showAlert } from '@/platform/alert';
import * as facts from '@/platform/facts';
import { files } from '@/platform/files';
import { requestPermission } from '@/platform/permissions';
import { pickPhotos, resizePhoto, type TPhoto, takePhoto } from '@/platform/photos';
import { openAppSettings } from '@/platform/urlOpener';
import { CameraInstance } from './Camera';
import { SelectPhotoSheet } from './SelectPhotoSheet';

// Jest lifts this call above the imports, so that whatever loads the sheet library gets the mock
// that ships with it. That is also why the factory requires the module itself and uses nothing
// imported above.
jest.mock('@gorhom/bottom-sheet', () => jest.requireActual('@gorhom/bottom-sheet/mock'));

const MEGABYTE = 1024 * 1024;

/**
 * Goes on counting through all tests, so that no two photos share a path.
 */
let count = 0;
/**
 * Writes a file that really has `fileSize` bytes, one for each `x`, because `resizePhotoIfNeeded`
 * measures the file and doesn't go by the photo's own `fileSize`. `changes` come last and win, but
 * they don't alter the file.
 */
async function photoOf(fileSize: number, changes: Partial<TPhoto> = {}): Promise<TPhoto> {
  count += 1;
  const uri = `documents/photos/${count}.jpg`;
  await files.writeText(uri, 'x'.repeat(fileSize));
  const photo = {
    uri,
    fileSize,
    width: 4000,
    height: 3000,
    fileName: 'IMG.jpg',
    type: 'image/jpeg',
  };
  return { ...photo, ...changes };
}

/**
 * Gives every test its own store, with the modal slice in which the messages to the user end up.
 * `props` are spread last: a test that passes its own callback leaves the mock returned here
 * uncalled.
 */
async function renderSheet(props: Partial<Parameters<typeof SelectPhotoSheet>[0]> = {}) {
  const store = configureStore({ reducer: { modal: modalReducer } });
  const handleClose = jest.fn();
  const onConfirmPhoto = jest.fn();
  await render(
    <Provider store={store}>
      <SelectPhotoSheet handleClose={handleClose} onConfirmPhoto={onConfirmPhoto} {...props} />
    </Provider>,
  );
  const choose = async (row: string) => {
    await fireEvent.press(screen.getByText(row));
    // The tap doesn't wait for picking, resizing and moving. These 50 real milliseconds let that
    // chain finish, inside `act` so that the state it sets is rendered before the test looks.
    await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  };
  return { store, handleClose, onConfirmPhoto, choose };
}

// The folder has to start empty for the test that lists it at its end. `mockReset` also drops
// answers that were queued but not used, which would otherwise reach the next test.
beforeEach(async () => {
  await files.remove('documents/photos');
  jest.mocked(resizePhoto).mockReset();
});

it('shrinks photos until they fit and leaves only the last file of each', async () => {
  const picked = [await photoOf(4 * MEGABYTE), await photoOf(1000)];
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: picked });
  // The first pass is not enough.
  jest
    .mocked(resizePhoto)
    .mockImplementationOnce(async () => (await photoOf(1.5 * MEGABYTE)).uri)
    .mockImplementationOnce(async () => (await photoOf(900_000)).uri);

  const { handleClose, onConfirmPhoto, choose } = await renderSheet({
    selectionLimit: 3,
    folderPath: 'documents/visitPhotos/7',
  });
  await choose('Gallery');

  expect(handleClose).toHaveBeenCalledTimes(1);
  // The file is four times the limit of one megabyte, and the square root of 1/4 halves both
  // sides: 4000 × 3000 becomes 2000 × 1500.
  expect(resizePhoto).toHaveBeenNthCalledWith(1, picked[0]?.uri, { width: 2000, height: 1500 });
  const [paths, photos] = onConfirmPhoto.mock.calls[0] ?? [];
  for (const path of paths) expect(path).toMatch(/^documents\/visitPhotos\/7\/IMG-[\w-]+\.jpg$/);
  // The second pass starts from 1.5 megabytes: 2000 × √(1/1.5) is 1632.99, rounded down to 1632.
  // Its 900,000 bytes fit, so the loop ends there.
  expect(photos[0]).toMatchObject({ uri: paths[0], width: 1632, fileSize: 900_000 });
  expect((await files.stat(paths[1]))?.size).toBe(1000);
  // Neither the picked files nor the result of the first pass may stay behind.
  expect(await files.list('documents/photos')).toEqual([]);
});

it('drops moving pictures that are too big, and says so', async () => {
  const gif = { type: 'image/gif', fileName: 'a.gif' };
  // The first is exactly as big as the limit, which already counts as too big: the check is `>=`.
  const assets = [await photoOf(2 * MEGABYTE, gif), await photoOf(1000, gif)];
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets });
  const { store, onConfirmPhoto, choose } = await renderSheet({
    selectionLimit: 2,
    sizeLimitMegabytes: 2,
  });
  await choose('Gallery');

  expect(store.getState().modal).toMatchObject({
    name: 'BASE_MODAL',
    params: {
      subtitle: '1 out of 2 selected images are removed due to having size bigger than 2 megabytes',
    },
  });
  expect(onConfirmPhoto).toHaveBeenCalledWith([assets[1]?.uri], [assets[1]]);
});

it('takes the good ones of several photos, and says what has become of the others', async () => {
  const good = await photoOf(1000);
  // One good, one unreadable and one unkept photo make three chosen, so the message names the one
  // that wasn't added.
  const picked = { assets: [good], unreadable: ['fryer.jpg'], unkept: ['belt.jpg'] };
  jest.mocked(pickPhotos).mockResolvedValueOnce(picked);
  const { store, onConfirmPhoto, choose } = await renderSheet({ selectionLimit: 3 });
  const told = () => store.getState().modal.params;
  await choose('Gallery');
  expect(onConfirmPhoto).toHaveBeenCalledWith([good.uri], [good]);
  const isFull = 'This device can’t keep what you enter: its storage may be full.';
  expect(told()).toEqual({
    subtitle: `Can’t be read as a photo: fryer.jpg\n${isFull}\nNot added: belt.jpg`,
  });
  // Empties the modal, so that the next message can't be mistaken for this one.
  await act(() => store.dispatch(closeModal()));

  jest.mocked(takePhoto).mockResolvedValueOnce({ assets: [await photoOf(2 * MEGABYTE)] });
  jest.mocked(resizePhoto).mockRejectedValueOnce(new Error('No space left'));
  await choose('Camera');
  // With a single photo there is no doubt which one is missing, so its name is left out.
  expect(told()).toEqual({ subtitle: isFull });
  expect(onConfirmPhoto).toHaveBeenCalledTimes(1);
  await act(() => store.dispatch(closeModal()));

  const [bad, next] = [await photoOf(2 * MEGABYTE, { fileName: 'oven.jpg' }), await photoOf(1000)];
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: [bad, next] });
  jest.mocked(resizePhoto).mockRejectedValueOnce(new Error('No space left'));
  await choose('Gallery');
  expect(told()).toEqual({ subtitle: `${isFull}\nNot added: oven.jpg` });
  // The failure of the first photo doesn't hold up the second, which is still confirmed.
  expect(onConfirmPhoto).toHaveBeenLastCalledWith([next.uri], [next]);
});

it('stays open when the user takes no photo or doesn’t allow the camera', async () => {
  const { handleClose, onConfirmPhoto, choose } = await renderSheet();
  // Answers late, so that the second tap comes while the camera is open. A result without `assets`
  // means that nothing was taken, and `receive` then returns before it closes the sheet.
  jest.mocked(takePhoto).mockImplementationOnce(async () => {
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(CameraInstance.isOpen).toBe(true);
    return {};
  });
  // Forgets the calls of earlier tests but keeps the answer queued above, which `mockReset` would
  // drop.
  jest.mocked(takePhoto).mockClear();
  // A double tap opens one camera.
  await fireEvent.press(screen.getByText('Camera'));
  await choose('Camera');
  expect(takePhoto).toHaveBeenCalledTimes(1);
  expect(CameraInstance.isOpen).toBe(false);

  // Who has refused the camera, or what an old one needs, learns where that can be changed, and has the
  // library all the same.
  const old = jest.replaceProperty(facts, 'NEEDS_STORAGE_FOR_CAMERA', true);
  // Each round refuses one kind of permission and grants the rest. The count of `takePhoto` stays
  // at the one call from before, so a refusal stops the camera from opening.
  for (const [refused, name] of Object.entries({ camera: 'Camera', photos: 'Storage' })) {
    jest
      .mocked(requestPermission)
      .mockImplementation(async (kind) => (kind === refused ? 'blocked' : 'granted'));
    await choose('Camera');
    expect(takePhoto).toHaveBeenCalledTimes(1);
    expect(showAlert).toHaveBeenLastCalledWith('Access Denied', expect.stringContaining(name), [
      { text: 'Open Settings', onPress: openAppSettings },
      expect.anything(),
    ]);
  }
  old.restore();
  jest.mocked(pickPhotos).mockClear();
  // The permission mock of the last round still refuses `photos`, yet the library opens.
  await choose('Gallery');
  expect(pickPhotos).toHaveBeenCalledTimes(1);
  expect(handleClose).not.toHaveBeenCalled();
  expect(onConfirmPhoto).not.toHaveBeenCalled();
});
