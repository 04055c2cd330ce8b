/*
 * Tests that publishing waits for the photos, documents and tips of a post, and what happens if
 * one fails or an answer is lost. Each test opens the composer through openComposer, which gives
 * the post its audience. Slow steps are promises that the test settles by hand, so it can press
 * "Publish" or leave while they are still open. The played server causes faults and records which
 * posts were sent.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getDocumentAsync } from 'expo-document-picker';
import { closeModal } from '@/components/modals/actions';
import { isShown, navigate, navigationRef } from '@/navigation/service';
import { askAfterSteps } from '@/network/once/actions';
import { files } from '@/platform/files';
import { pickPhotos, resizePhoto } from '@/platform/photos';
import { EActivityFeedNavigatorRoutes } from '../constants';
import { newPostGroupsFetch, publication, updateNewPostSelectedViewers } from '../draft/actions';
import { DRAFT_FILES } from '../draft/files';
import { selectNewPostData } from '../draft/selectors';
import { ActivityFeedNavigator } from '../navigator';

// Jest puts automatic mocks in its place; each document choice below gives getDocumentAsync its
// result for one call.
jest.mock('expo-document-picker');

/**
 * The file is really written with that many bytes, so its size on disk agrees with the size in the
 * photo's data.
 */
const photoAt = async (uri: string, fileSize: number) => {
  await files.writeText(uri, 'x'.repeat(fileSize));
  return { uri, fileSize, width: 4000, height: 3000, fileName: 'a.jpg', type: 'image/jpeg' };
};

beforeEach(() => {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
});

/** Chooses a photo that takes its time to be made smaller, which may fail. */
async function choosePhoto(isGood = true) {
  // Does nothing until the mocked resizing starts and puts its own resolve here. The returned
  // function reads the variable when it is called, so it ends the right promise.
  let finish = () => {};
  const photo = await photoAt('documents/photos/a.jpg', 2_000_000);
  jest.mocked(pickPhotos).mockResolvedValueOnce({ assets: [photo] });
  jest.mocked(resizePhoto).mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => {
      finish = resolve;
    });
    // Thrown after the wait, so the failure comes while the publication is already waiting for the
    // photo.
    if (!isGood) throw new Error('No space left');
    return (await photoAt('documents/photos/small.jpg', 1000)).uri;
  });
  await fireEvent.press(await screen.findByRole('button', { name: 'Add photos' }));
  await fireEvent.press(await screen.findByText('Gallery'));
  // Without this wait the caller could finish too early, while finish still does nothing, and the
  // resizing would hang.
  await waitFor(() => expect(resizePhoto).toHaveBeenCalled());
  // Forgets the recorded call. Otherwise the wait above would pass at once for the next photo, on
  // account of this one.
  jest.mocked(resizePhoto).mockClear();
  return () => act(async () => finish());
}

const publishButton = () => screen.findByRole('button', { name: 'Publish' });

/** The composer of a post that has its audience. */
async function openComposer() {
  const app = await openScreen(ActivityFeedNavigator);
  const { dispatch, getState, world } = app;
  const open = () => act(() => navigate(EActivityFeedNavigatorRoutes.CREATE_POST));
  await open();
  // The order matters: the groups must have arrived before the viewers can be read from the draft
  // and selected.
  await dispatch(newPostGroupsFetch.request(undefined, {}));
  await waitFor(() => expect(selectNewPostData(getState()).viewers).toBeDefined());
  await dispatch(updateNewPostSelectedViewers(selectNewPostData(getState()).viewers));
  // The open function is handed out too, for a test that needs the composer a second time. The
  // sent function reads the posts that have reached the server so far.
  return { ...app, open, sent: () => world.calls('POST', 'v1/activity-feeds/feeds') };
}

it('a photo goes with the post that it was chosen for, and with no other', async () => {
  const { dispatch, getState, notice, open, sent } = await openComposer();
  const fail = await choosePhoto(false);
  // Publishing is asked for while the photo is still being made smaller. When that fails, the
  // notice appears and no post is sent.
  await dispatch(publication.request(undefined, { composer: 'CREATE_POST' }));
  await fail();
  await waitFor(() => expect(notice().subtitle).toMatch(/storage may be full/));
  await dispatch(closeModal());
  await waitFor(async () => expect(await publishButton()).not.toBeBusy());
  expect(await sent()).toEqual([]);

  const finish = await choosePhoto();
  await dispatch(publication.request(undefined, { composer: 'CREATE_POST' }));
  await finish();
  // The list must match in length too: one post with one photo, so the failed one hasn't come
  // along.
  await waitFor(async () => expect(await sent()).toMatchObject([{ body: { medias: [{}] } }]));
  await waitFor(() => expect(isShown(EActivityFeedNavigatorRoutes.CREATE_POST)).toBe(false));
  await open();

  const finishLate = await choosePhoto();
  // The composer is left before its photo is ready. The late file must be removed from the draft
  // folder and must not turn up in the draft of another post.
  await act(() => navigationRef.goBack());
  // The composer is still sliding away.
  await finishLate();
  await waitFor(async () => expect(await files.list(DRAFT_FILES)).toEqual([]));
  expect(selectNewPostData(getState()).postMedias).toBeUndefined();
});

it('a post waits for its tip and for its document, and doesn’t go out without one that fails', async () => {
  const { world, notice, dispatch, sent } = await openComposer();
  const field = await screen.findByLabelText('Write your update here');
  const tip = 'v1/wiki/content/tip/*';
  // The tip is 300 milliseconds late and then fails, so the button is pressed while it is still on
  // its way.
  await world.disturb({ path: tip, status: 500, delay: 300 });
  await fireEvent.changeText(field, 'Look at this [tip:12ab]');
  await fireEvent.press(await publishButton());
  await waitFor(() => expect(notice().subtitle).toBe('mobile.feed.createPost.tips.notLoaded'));
  await dispatch(closeModal());
  await waitFor(async () => expect(await publishButton()).not.toBeBusy());
  expect(await sent()).toEqual([]);

  // Writes the file first and then holds the picker open until the returned function is called, as
  // with the photos.
  const choose = async (fileName: string, content: string) => {
    const uri = `caches/${fileName}`;
    await files.writeText(uri, content);
    let finish = () => {};
    jest.mocked(getDocumentAsync).mockImplementationOnce(async () => {
      await new Promise<void>((resolve) => {
        finish = resolve;
      });
      return { canceled: false, assets: [{ uri, name: fileName, lastModified: 0 }] };
    });
    await fireEvent.press(await screen.findByRole('button', { name: 'Add documents' }));
    return () => act(async () => finish());
  };
  // The file has no bytes at all. Publishing is pressed before the picker returns it, so the post
  // has to wait and is then held back.
  const finishEmpty = await choose('empty.pdf', '');
  await fireEvent.press(await publishButton());
  await finishEmpty();
  await waitFor(() => expect(notice().subtitle).toMatch(/^“empty.pdf” is empty/));
  await dispatch(closeModal());
  await waitFor(async () => expect(await publishButton()).not.toBeBusy());
  expect(await sent()).toEqual([]);

  const finish = await choose('plan.pdf', '%PDF');
  // The tip is late again but now arrives. The post goes out once with both, and its single
  // attachment shows that the empty document was not kept.
  await world.disturb({ path: tip, delay: 300 });
  await fireEvent.changeText(field, 'Look at this [tip:12ab]');
  await fireEvent.press(await publishButton());
  await finish();
  await waitFor(async () =>
    expect(await sent()).toMatchObject([
      { body: { tips: [{ tipId: '12ab' }], attachments: [{}] } },
    ]),
  );
});

it('a post that may have arrived says so, and its composer closes once that is known', async () => {
  const { world, notice, dispatch, shows, sent } = await openComposer();
  await fireEvent.changeText(await screen.findByLabelText('Write your update here'), 'Look!');
  // The server gets the post but its answer is lost. The requests to the v2 path are lost each
  // time as well, so the app can't find out and has to say that it doesn't know.
  await world.disturb({ method: 'POST', path: 'v1/activity-feeds/feeds', lose: 'answer' });
  await world.disturb({ path: 'v2/activity-feeds/feeds', lose: 'request', times: 'always' });
  await fireEvent.press(await publishButton());
  await shows('We don’t know yet whether this has arrived');
  await dispatch(closeModal());

  // Closing now brings a notice about a post that may already have arrived.
  await fireEvent.press(screen.getByRole('button', { name: /^Close/ }));
  await waitFor(() => expect(notice().subtitle).toMatch(/If it has arrived, it stays/));
  await dispatch(closeModal());
  // The faults must go first, or the question that follows would be lost like the ones before. Its
  // answer settles the matter, and the composer closes.
  await world.clearFaults();
  await dispatch(askAfterSteps());
  await waitFor(() => expect(isShown(EActivityFeedNavigatorRoutes.CREATE_POST)).toBe(false));
  // A single POST in all: the app found out by asking, not by sending the post again.
  expect(await sent()).toHaveLength(1);
});
