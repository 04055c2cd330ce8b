import { waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { whenOver } from '@/network/turns';
import { files } from '@/platform/files';
import { getActivityFeedPosts } from '../api';
import { EViewersGroupLevel, FEED_SELECT_GROUP_AS_PERSONAL_ID } from '../constants';
import {
  addAttachment,
  addMedias,
  clearNewPostData,
  postCreation,
  recognitionCreation,
  removeMedia,
  setSelectedAwardBadge,
  updateNewPostAuthor,
  updateNewPostSelectedViewers,
  updateRecognitionRecipients,
} from './actions';
import { DRAFT_FILES } from './files';
import { selectDiscardedPost, selectNewPostData, selectNewPostMedias } from './selectors';

const written = { text: 'Fridge 3 is back', mentions: [] };
const sofia = { velmoraId: 'V40003', firstName: 'Sofia', lastName: 'Marchetti' };
const FEEDS = 'v1/activity-feeds/feeds';
const fileOf = (name: string) => ({ id: name, fileName: name, path: `${DRAFT_FILES}/${name}` });

/** A post with an audience, two photos and a document, as the composer leaves it. */
async function compose() {
  const app = await openScreen(() => null);
  const { getState, dispatch, world } = app;
  await dispatch(updateNewPostAuthor({ id: FEED_SELECT_GROUP_AS_PERSONAL_ID, name: 'Mia' }));
  await waitFor(() => expect(selectNewPostData(getState()).directViewers).toBeDefined());
  const STORE = selectNewPostData(getState()).directViewers?.[EViewersGroupLevel.RESTAURANT];
  await dispatch(updateNewPostSelectedViewers({ STORE: STORE?.slice(-1) }));
  for (const name of ['1.jpg', '2.jpg', 'plan.pdf']) {
    await files.writeText(`${DRAFT_FILES}/${name}`, name);
  }
  await dispatch(addMedias(['1.jpg', '2.jpg'].map((name) => ({ ...fileOf(name), label: '' }))));
  await dispatch(addAttachment({ ...fileOf('plan.pdf'), size: 8 }));

  const onSuccess = jest.fn();
  const { selectedViewers } = selectNewPostData(getState());
  return {
    ...app,
    onSuccess,
    async thank(note = 'Fridge 3 is back, thanks!') {
      await dispatch(updateNewPostSelectedViewers(selectedViewers));
      await dispatch(setSelectedAwardBadge({ id: 1, title: 'Star', prefilledContents: [] }));
      await dispatch(updateRecognitionRecipients([sofia]));
      await dispatch(recognitionCreation.request(note, { onSuccess }));
      await waitFor(() =>
        expect(getState().loading[recognitionCreation.actionBaseName]).toBe(false),
      );
    },
    /** Resolves when it is over, whatever has become of it. */
    async publish(text = written.text) {
      await dispatch(postCreation.request({ ...written, text }, { onSuccess }));
      await waitFor(() => expect(getState().loading[postCreation.actionBaseName]).toBe(false));
    },
    says: (text: string) => waitFor(() => expect(selectSnackbarState(getState()).text).toBe(text)),
    sent: async (path: string) => (await world.calls('POST', path)).length,
    published: async (beginning = 'Fridge') => {
      const { items } = await getActivityFeedPosts({ offset: 0, myFeeds: true });
      return items.filter(({ content }) =>
        beginning ? content.startsWith(beginning) : content === '',
      );
    },
  };
}

it('publishes a post once with all that belongs to it, and leaves nothing behind', async () => {
  const { publish, published, sent, onSuccess, getState, dispatch, says } = await compose();
  await dispatch(postCreation.request(written, { onSuccess }));
  await publish();

  const posts = await published();
  expect(posts).toHaveLength(1);
  expect(posts[0]).toMatchObject({ medias: [{}, {}], attachments: [{ fileName: 'plan.pdf' }] });
  expect(onSuccess.mock.calls).toEqual([[posts[0]?.id]]);
  expect(await sent(FEEDS)).toBe(1);
  await says('Your post has been published successfully!');
  await waitFor(async () => expect(await files.list(DRAFT_FILES)).toEqual([]));
  expect(selectNewPostData(getState())).toEqual({});
});

it('sends again only what hasn’t arrived', async () => {
  const { publish, published, sent, says, getState, world } = await compose();
  await world.disturb({ method: 'POST', path: 'v1/activity-feeds/medias/', status: 500 });
  await publish();
  await says('Something went wrong. Please try again.');
  expect(await published()).toEqual([]);
  expect(selectNewPostMedias(getState())).toHaveLength(2);

  await publish();
  expect(await published()).toHaveLength(1);
  expect(await sent('v1/activity-feeds/medias/')).toBe(3);
  expect(await sent('v1/activity-feeds/attachments/')).toBe(1);
});

it.each([
  ['the answer gets lost', 0, written.text, 1],
  ['the connection goes with it, and the user tries again', 1, written.text, 1],
  ['the user changes the text before they try again', 1, 'Fridge 3 and 4 are back', 2],
])('has one post when %s', async (_, failures, text, requests) => {
  const { publish, published, sent, onSuccess, world } = await compose();
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  if (failures > 0) {
    await world.disturb({ method: 'GET', path: 'v2/activity-feeds/feeds', lose: 'request' });
  }
  await publish();
  expect(onSuccess).toHaveBeenCalledTimes(1 - failures);
  if (failures > 0) await publish(text);

  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect((await published()).map(({ content }) => content)).toEqual([text]);
  expect(await sent(FEEDS)).toBe(requests);
});

it('doesn’t take an earlier post of the same words for one that was lost', async () => {
  const { thank, published, onSuccess, world } = await compose();
  await thank();
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'request' });
  await thank();
  expect(onSuccess).toHaveBeenCalledTimes(1);
  await thank('Fridge 3 is back!');
  expect(await published()).toHaveLength(2);
});

it('takes back what was thrown away after nobody could tell that it had arrived', async () => {
  const { publish, published, dispatch, world } = await compose();
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  await world.disturb({
    method: 'GET',
    path: 'v2/activity-feeds/feeds',
    lose: 'request',
    times: 2,
  });
  await publish();
  await dispatch(clearNewPostData());
  expect(await published()).toHaveLength(1);
  await dispatch(connectionChange(true));
  await waitFor(async () => expect(await published()).toEqual([]));
});

it('takes back only that, and not what was published since in the same words', async () => {
  const { thank, published, dispatch, getState, onSuccess, world } = await compose();
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  const path = 'v2/activity-feeds/feeds';
  await world.disturb({ method: 'GET', path, lose: 'request', times: 2 });
  await thank();
  await dispatch(clearNewPostData());
  await waitFor(async () => expect(await world.calls('GET', path)).toHaveLength(2));
  await thank();
  expect(await published()).toHaveLength(2);
  await dispatch(connectionChange(true));
  await waitFor(() => expect(selectDiscardedPost(getState())).toBeUndefined());
  expect((await published()).map(({ id }) => [id])).toEqual(onSuccess.mock.calls);
});

it('publishes nothing in the name of whoever has signed in meanwhile', async () => {
  const { dispatch, onSuccess, sent, world } = await compose();
  await world.disturb({ method: 'POST', path: 'v1/activity-feeds/medias/', delay: 300 });
  await dispatch(postCreation.request(written, { onSuccess }));
  await waitFor(async () => expect(await sent('v1/activity-feeds/medias/')).toBe(2));
  const { idToken } = await world.signIn('ben.okafor');
  await networkManager.cleanTokens();
  networkManager.addAuthHeader(idToken);
  await whenOver();
  expect(await sent(FEEDS)).toBe(0);
});

it('names a photo that is gone, and publishes nothing without it', async () => {
  const { publish, published, sent, says, getState, dispatch } = await compose();
  await files.remove(`${DRAFT_FILES}/2.jpg`);
  await publish();
  await says('“2.jpg” is no longer on this device. Remove it or add it again, then publish.');
  expect(await sent(FEEDS)).toBe(0);

  for (const media of selectNewPostMedias(getState()).slice(1)) await dispatch(removeMedia(media));
  await publish();
  expect((await published())[0]?.medias).toHaveLength(1);
});

it('says that there is no network, and publishes photos alone once there is', async () => {
  const { publish, published, says, getState, dispatch, world } = await compose();
  await world.disturb({ path: '**', lose: 'request', times: 'always' });
  await dispatch(connectionChange(false));
  await publish('');
  await says('You’re offline. Connect to the internet and try again: nothing you entered is lost.');
  expect(selectNewPostMedias(getState())).toHaveLength(2);

  await world.clearFaults();
  await publish('');
  await says('Your post has been published successfully!');
  expect(await published('')).toMatchObject([{ medias: [{}, {}] }]);
});

it('holds back a link to elsewhere, though nobody knew before where links may lead', async () => {
  const { publish, sent, says } = await compose();
  await publish('see https://other.test/x');
  await says('Oops! The link is unauthorized. Please remove it to publish your post.');
  expect(await sent(FEEDS)).toBe(0);
});

it('keeps neither draft nor files for the next user', async () => {
  const { dispatch, getState } = await compose();
  await dispatch(cleanUserSessionData());
  expect(selectNewPostData(getState())).toEqual({});
  await waitFor(async () => expect(await files.list(DRAFT_FILES)).toEqual([]));
});

it('thanks somebody once, with a badge', async () => {
  const { dispatch, onSuccess, world } = await compose();
  await dispatch(recognitionCreation.request('Thank you!', { onSuccess }));
  await dispatch(setSelectedAwardBadge({ id: 1, title: 'Star', prefilledContents: [] }));
  await dispatch(updateRecognitionRecipients([sofia]));
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  await dispatch(recognitionCreation.request('Thank you!', { onSuccess }));
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
  expect(await world.calls('POST', FEEDS)).toEqual([
    expect.objectContaining({ body: expect.objectContaining({ taggedUsers: [sofia] }) }),
  ]);
});
