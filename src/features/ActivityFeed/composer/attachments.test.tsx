import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { navigate, navigationRef } from '@/navigation/service';
import { files } from '@/platform/files';
import { pickPhotos, resizePhoto } from '@/platform/photos';
import { EActivityFeedNavigatorRoutes } from '../constants';
import { newPostGroupsFetch, postCreation, updateNewPostSelectedViewers } from '../draft/actions';
import { DRAFT_FILES } from '../draft/files';
import { selectNewPostData } from '../draft/selectors';
import { ActivityFeedNavigator } from '../navigator';

const photoAt = async (uri: string, fileSize: number) => {
  await files.writeText(uri, 'x'.repeat(fileSize));
  return { uri, fileSize, width: 4000, height: 3000, fileName: 'a.jpg', type: 'image/jpeg' };
};

beforeEach(() => {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
});

/** Chooses a photo that takes its time to be made smaller. */
async function choosePhoto() {
  let finish = () => {};
  const photo = await photoAt('documents/photos/a.jpg', 2_000_000);
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: [photo] });
  jest.mocked(resizePhoto).mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => {
      finish = resolve;
    });
    return (await photoAt('documents/photos/small.jpg', 1000)).uri;
  });
  await fireEvent.press(await screen.findByRole('button', { name: 'Add photos' }));
  await fireEvent.press(await screen.findByText('Gallery'));
  await waitFor(() => expect(resizePhoto).toHaveBeenCalled());
  jest.mocked(resizePhoto).mockClear();
  return () => act(async () => finish());
}

it('a photo goes with the post that it was chosen for, and with no other', async () => {
  const { dispatch, getState, world } = await openScreen(ActivityFeedNavigator);
  const open = () => act(() => navigate(EActivityFeedNavigatorRoutes.CREATE_POST));
  await open();
  await dispatch(newPostGroupsFetch.request(undefined, {}));
  await waitFor(() => expect(selectNewPostData(getState()).viewers).toBeDefined());
  await dispatch(updateNewPostSelectedViewers(selectNewPostData(getState()).viewers));

  const finish = await choosePhoto();
  const onSuccess = jest.fn();
  await dispatch(postCreation.request({ text: 'Look!', mentions: [] }, { onSuccess }));
  await finish();
  await waitFor(() => expect(onSuccess).toHaveBeenCalled());
  expect(await world.calls('POST', 'v1/activity-feeds/feeds')).toMatchObject([
    { body: { medias: [{}] } },
  ]);

  const finishLate = await choosePhoto();
  await act(() => navigationRef.goBack());
  // The composer is still sliding away.
  await finishLate();
  await waitFor(async () => expect(await files.list(DRAFT_FILES)).toEqual([]));
  expect(selectNewPostData(getState()).postMedias).toBeUndefined();
});
