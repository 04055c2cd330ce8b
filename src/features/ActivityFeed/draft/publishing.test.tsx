/*
 * Tests the publication of feed posts and recognitions, from the dispatched request to what the
 * back end lists afterwards, without a composer on screen. compose() fills a draft in the store
 * and its files on the disk; the helpers it returns send that draft, wait for the snackbar and
 * count requests. Faults set on the world lose a request or its answer, delay it or make it fail,
 * so each has to be set before the sending it should hit. Several tests send again after a
 * failure, which shows what the first try has left in the draft.
 */
import { openScreen } from '@play/openScreen';
import { waitFor } from '@testing-library/react-native';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { setProfile } from '@/auth/profile/actions';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { askAfterSteps } from '@/network/once/actions';
import { whenOver } from '@/network/turns';
import { files } from '@/platform/files';
import { keepComment } from '../actions';
import { getActivityFeedPosts } from '../api';
import { EViewersGroupLevel, FEED_SELECT_GROUP_AS_PERSONAL_ID } from '../constants';
import {
  addAttachment,
  addMedias,
  clearNewPostData,
  openComposer,
  publication,
  removeMedia,
  setSelectedAwardBadge,
  updateNewPostAuthor,
  updateNewPostSelectedViewers,
  updateNewPostText,
  updateRecognitionRecipients,
  updateRecognitionText,
} from './actions';
import { DRAFT_FILES } from './files';
import { selectNewPostData, selectNewPostMedias, selectUnsentComment } from './selectors';
import type { TComposer } from './types';

const written = { text: 'Fridge 3 is back', mentions: [] };
const sofia = { velmoraId: 'V40003', firstName: 'Sofia', lastName: 'Marchetti' };
const FEEDS = 'v1/activity-feeds/feeds';
/**
 * One name serves as id, file name and end of the path. The path lies in DRAFT_FILES, the
 * directory that the tests list to see what is left.
 */
const fileOf = (name: string) => ({ id: name, fileName: name, path: `${DRAFT_FILES}/${name}` });

/** A post with an audience, two photos and a document, as the composer leaves it. */
async function compose() {
  const app = await openScreen(() => null);
  const { getState, dispatch, world } = app;
  await dispatch(updateNewPostAuthor({ id: FEED_SELECT_GROUP_AS_PERSONAL_ID, name: 'Mia' }));
  // The author's viewers come some time after the author is set; before that there is no STORE
  // list to choose from.
  await waitFor(() => expect(selectNewPostData(getState()).directViewers).toBeDefined());
  const STORE = selectNewPostData(getState()).directViewers?.[EViewersGroupLevel.RESTAURANT];
  // slice(-1) takes the last restaurant as a list of one, so the audience is a single group.
  await dispatch(updateNewPostSelectedViewers({ STORE: STORE?.slice(-1) }));
  // Publishing checks that each file exists and reads it, so entries in the draft alone wouldn't
  // do.
  for (const name of ['1.jpg', '2.jpg', 'plan.pdf']) {
    await files.writeText(`${DRAFT_FILES}/${name}`, name);
  }
  await dispatch(addMedias(['1.jpg', '2.jpg'].map((name) => ({ ...fileOf(name), label: '' }))));
  await dispatch(addAttachment({ ...fileOf('plan.pdf'), size: 8 }));

  // Kept for thank(): the recognition composer has a draft of its own, which doesn't share this
  // audience.
  const { selectedViewers } = selectNewPostData(getState());
  /** Resolves when it is over, whatever has become of it. */
  const send = async (composer: TComposer) => {
    await dispatch(publication.request(undefined, { composer }));
    // loading goes back to false after success and failure alike, so each test has to check for
    // itself which it was.
    await waitFor(() => expect(getState().loading[publication.actionBaseName]).toBe(false));
  };
  return {
    ...app,
    async thank(note = 'Fridge 3 is back, thanks!') {
      // Everything is filled in on each call, since a recognition that has been published leaves
      // an empty draft.
      await dispatch(openComposer('CREATE_RECOGNITION'));
      await dispatch(updateNewPostSelectedViewers(selectedViewers));
      await dispatch(setSelectedAwardBadge({ id: 1, title: 'Star', prefilledContents: [] }));
      await dispatch(updateRecognitionRecipients([sofia]));
      await dispatch(updateRecognitionText(note));
      await send('CREATE_RECOGNITION');
    },
    async publish(text = written.text) {
      await dispatch(updateNewPostText({ ...written, text }));
      await send('CREATE_POST');
    },
    says: (text: string) => waitFor(() => expect(selectSnackbarState(getState()).text).toBe(text)),
    sent: async (path: string) => (await world.calls('POST', path)).length,
    published: async (beginning = 'Fridge') => {
      const { items } = await getActivityFeedPosts({ offset: 0, myFeeds: true });
      // An empty beginning is compared exactly: startsWith('') holds for any text and would let
      // all posts through.
      return items.filter(({ content }) =>
        beginning ? content.startsWith(beginning) : content === '',
      );
    },
  };
}

it('publishes a post once with all that belongs to it, and leaves nothing behind', async () => {
  const { publish, published, sent, getState, dispatch, says } = await compose();
  await dispatch(updateNewPostText(written));
  // The end of this request isn't awaited, and publish() asks for the same draft again: both
  // together may make only one post and one call.
  await dispatch(publication.request(undefined, { composer: 'CREATE_POST' }));
  await publish();

  const posts = await published();
  expect(posts).toHaveLength(1);
  expect(posts[0]).toMatchObject({ medias: [{}, {}], attachments: [{ fileName: 'plan.pdf' }] });
  expect(await sent(FEEDS)).toBe(1);
  await says('Your post has been published successfully!');
  // The files are removed after the success, so the directory is read until it is empty.
  await waitFor(async () => expect(await files.list(DRAFT_FILES)).toEqual([]));
  expect(selectNewPostData(getState())).toEqual({});
});

it('sends again only what hasn’t arrived', async () => {
  const { publish, published, sent, says, getState, world } = await compose();
  // Without `times` the fault hits one request: one photo fails, while the other and the document
  // get through.
  await world.disturb({ method: 'POST', path: 'v1/activity-feeds/medias/', status: 500 });
  await publish();
  await says('Something went wrong. Please try again.');
  expect(await published()).toEqual([]);
  expect(selectNewPostMedias(getState())).toHaveLength(2);

  await publish();
  expect(await published()).toHaveLength(1);
  // Two photos at first and the failed one again make 3. The document got through the first time,
  // so it stays at 1.
  expect(await sent('v1/activity-feeds/medias/')).toBe(3);
  expect(await sent('v1/activity-feeds/attachments/')).toBe(1);
});

it('doesn’t take an earlier post of the same words for one that was lost', async () => {
  const { thank, published, says, world } = await compose();
  await thank();
  // The recognition before had the same note, badge and recipient. It is known as the last one
  // published, so the search for the lost one must not settle for it.
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'request' });
  await thank();
  await says('The connection broke off. Please try again. Nothing you entered is lost.');
  await thank();
  expect(await published()).toHaveLength(2);
});

it('doesn’t take a post that others can read for one that was lost', async () => {
  const { publish, published, says, dispatch, getState, notice, world } = await compose();
  // Read before the draft is emptied, because the lists of viewers go with it.
  const { STORE, AREA } = selectNewPostData(getState()).directViewers ?? {};
  // Takes the photos and the document away, too, so that the two posts differ in nothing but their
  // audience.
  await dispatch(clearNewPostData());
  await dispatch(updateNewPostSelectedViewers({ AREA }));
  // The back end gets this post but its answer is lost. As the list of posts can't be reached
  // either, it stays open whether the post has arrived.
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  await world.disturb({ path: 'v2/activity-feeds/feeds', lose: 'request', times: 'always' });
  await publish();
  await waitFor(() => expect(notice().title).toMatch(/^We don’t know yet/));
  // It was meant for the restaurant alone.
  await dispatch(clearNewPostData());
  await dispatch(updateNewPostSelectedViewers({ STORE }));
  await world.clearFaults();
  // Now the request itself is lost, while the list can be read and holds the area's post with the
  // same words.
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'request' });
  await publish();
  await says('The connection broke off. Please try again. Nothing you entered is lost.');
  await publish();
  await waitFor(async () =>
    expect((await published()).map(({ groups }) => groups[0]?.level)).toEqual(['STORE', 'AREA']),
  );
});

it('says that a post hasn’t arrived after all', async () => {
  const { publish, notice, dispatch, world } = await compose();
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'request' });
  // With the list within reach, the loss would be told at once; without it the outcome stays open.
  await world.disturb({ path: 'v2/activity-feeds/feeds', lose: 'request', times: 'always' });
  await publish();
  await waitFor(() => expect(notice().title).toMatch(/^We don’t know yet/));
  await world.clearFaults();
  // Has the open step looked into again. The list now answers, and the post isn't in it.
  await dispatch(askAfterSteps());
  const subtitle = 'Your post hasn’t arrived. You can publish it again.';
  await waitFor(() => expect(notice()).toMatchObject({ subtitle }));
});

it('publishes nothing in the name of whoever has signed in meanwhile', async () => {
  const { dispatch, sent, world } = await compose();
  // The delay leaves time to change the session while both photos are on their way.
  await world.disturb({ method: 'POST', path: 'v1/activity-feeds/medias/', delay: 300 });
  await dispatch(publication.request(undefined, { composer: 'CREATE_POST' }));
  await waitFor(async () => expect(await sent('v1/activity-feeds/medias/')).toBe(2));
  const { idToken } = await world.signIn('ben.okafor');
  await networkManager.cleanTokens();
  // From here on a request would carry the other user's token, so the post has to be stopped after
  // the uploads.
  networkManager.addAuthHeader(idToken);
  // Waits for the publication to end; counted earlier, 0 could just mean that the uploads weren't
  // done yet.
  await whenOver();
  expect(await sent(FEEDS)).toBe(0);
});

it('names a photo that is gone, and publishes nothing without it', async () => {
  const { publish, published, sent, says, getState, dispatch } = await compose();
  // Only the file goes; the draft still lists the photo.
  await files.remove(`${DRAFT_FILES}/2.jpg`);
  await publish();
  await says('“2.jpg” is no longer on this device. Remove it or add it again, then publish.');
  expect(await sent(FEEDS)).toBe(0);

  // slice(1) spares 1.jpg and takes off the entry whose file is gone, so one photo is left to
  // publish.
  for (const media of selectNewPostMedias(getState()).slice(1)) await dispatch(removeMedia(media));
  await publish();
  expect((await published())[0]?.medias).toHaveLength(1);
});

it('says that there is no network, and publishes photos alone once there is', async () => {
  const { publish, published, says, getState, dispatch, world } = await compose();
  await world.disturb({ path: '**', lose: 'request', times: 'always' });
  await dispatch(connectionChange(false));
  await publish('');
  await says('You’re offline. Connect to the internet and try again. Nothing you entered is lost.');
  expect(selectNewPostMedias(getState())).toHaveLength(2);

  await world.clearFaults();
  await dispatch(connectionChange(true));
  await publish('');
  await says('Your post has been published successfully!');
  // The photos kept from the failed try go out with the second one, and the content stays empty.
  expect(await published('')).toMatchObject([{ medias: [{}, {}] }]);
});

it('holds back a link to elsewhere, though nobody knew before where links may lead', async () => {
  const { publish, sent, says } = await compose();
  // The domains haven't been asked for yet: the publication fetches them itself before it checks
  // the link.
  await publish('see https://other.test/x');
  await says('Oops! The link is unauthorized. Please remove it to publish your post.');
  expect(await sent(FEEDS)).toBe(0);
});

it('keeps what was begun for its author, over the end of the session, and hides it from others', async () => {
  const { dispatch, getState, params } = { params: { postId: '1' }, ...(await compose()) };
  const { profile } = getState();
  await dispatch(keepComment(written, params));
  const begun = selectNewPostData(getState());

  await dispatch(cleanUserSessionData());
  // Not everybody has a group-wide id.
  await dispatch(setProfile({ ...profile, id: 40003, velmoraId: undefined }));
  expect(selectNewPostData(getState())).toEqual({});
  expect(selectUnsentComment(getState(), params.postId)).toBeUndefined();
  // The second person begins a draft and throws it away, which must not touch the files of the
  // first.
  await dispatch(addMedias([{ ...fileOf('3.jpg'), label: '' }]));
  await dispatch(clearNewPostData());

  await dispatch(cleanUserSessionData());
  await dispatch(setProfile(profile));
  expect(selectNewPostData(getState())).toEqual(begun);
  expect(selectUnsentComment(getState(), params.postId)).toEqual(written);
  await whenOver();
  // These are 1.jpg, 2.jpg and plan.pdf from compose(); 3.jpg was never written to the disk.
  expect(await files.list(DRAFT_FILES)).toHaveLength(3);
});

it('thanks somebody with a badge', async () => {
  const { thank, world } = await compose();
  await thank('Thank you!');
  expect(await world.calls('POST', FEEDS)).toEqual([
    expect.objectContaining({ body: expect.objectContaining({ taggedUsers: [sofia] }) }),
  ]);
});
