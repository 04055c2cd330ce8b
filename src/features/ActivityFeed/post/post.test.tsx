/*
 * Tries the screen of a post against a back end that runs with the tests. `openPost` picks a post
 * that fits, opens the screen on it and returns the app with ways to look the post up again. The
 * tests then press and type as a user would, make chosen paths fail or answer late, and compare
 * what is shown with what the back end holds or was asked. A disturbance has to be set before the
 * call it is meant for.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/navigation/service';
import { findMember } from '../../../../backend/feed/members.ts';
import { commentsFetch } from '../actions';
import { setFeedFormInfoCommentAs } from '../draft/actions';
import { selectComments } from '../selectors';
import { commentItemTestID } from './components/CommentItem';
import { PostDetails } from './screens/PostDetails';

/**
 * Matches the beginning only, as the label goes on with the draft once there is one: "Add comment:
 * Hello".
 */
const bar = () => screen.getByLabelText(/^Add comment/);
const save = () => screen.getByRole('button', { name: 'Save' });
/**
 * Waits for the field, which comes with the sheet.
 */
const field = () => screen.findByLabelText('Add a comment');

/**
 * Tells the user's own posts and comments from those of others.
 */
const MIA = 'V0000201';

type TWorld = Awaited<ReturnType<typeof openScreen>>['world'];
type TPost = Awaited<ReturnType<typeof readPosts>>[number];
/**
 * Asks the back end anew with each call, so a test sees what its own steps have changed.
 */
const readPosts = async (world: TWorld) => Object.values((await world.held('feed')).posts);

/** Opens a post of this kind, as Mia Hartley. */
async function openPost(isWanted: (post: TPost) => boolean, commentPlace?: number, delay?: number) {
  // Handed to `openScreen` while still empty and filled in `prepare`. It has to stay the same
  // object: a copy would miss the ids.
  const params: { postId?: string; commentId?: string } = {};
  const app = await openScreen(PostDetails, {
    params,
    prepare: async (world) => {
      // Where links may lead stays unknown: what holds none goes out all the same.
      const domains = 'v1/wiki/content/feedWhitelistedDomain/all';
      await world.disturb({ path: domains, times: 'always', status: 500 });
      // Takes the last post that fits and stops with a clear error when none does, rather than
      // opening the screen without an id.
      const post = (await readPosts(world)).findLast(isWanted);
      if (!post) throw new Error('There is no such post.');
      params.postId = String(post.id);
      if (delay) await world.disturb({ path: 'v2/activity-feeds/feeds/*/comments', delay });
      // A comment's id is made of its post's id and its place: place 30 in post 12 gives 12030.
      if (commentPlace !== undefined) params.commentId = String(post.id * 1000 + commentPlace);
    },
  });
  // Compares as texts, because the params hold the id as one.
  const findPost = async () =>
    (await readPosts(app.world)).find(({ id }) => String(id) === params.postId);
  return { ...app, findPost, params };
}

it('keeps a comment until it is there', async () => {
  // With no comments before, the one sent later is the only one, which `getByTestId` needs: it
  // fails when it finds several buttons.
  const app = await openPost(({ createdBy, before }) => createdBy !== MIA && before.comments === 0);
  await app.shows('No comments yet!');
  await fireEvent.press(bar());
  await fireEvent.changeText(await field(), '  ');
  expect(save()).toBeDisabled();
  await fireEvent.changeText(await field(), 'Hell');
  // Without `times: 'always'` this fails one call only, so the second try further down gets
  // through.
  await app.world.disturb({
    method: 'POST',
    path: 'v1/activity-feeds/feeds/*/comments',
    status: 503,
  });
  // Both are looked up beforehand, as nothing can be awaited between the events that follow.
  const [input, button] = [await field(), save()];
  // The last letter and two taps come before the screen is drawn again. What goes out must be
  // "Hello", not the "Hell" of the last drawing, and it must go out once.
  await atOnce(
    () => fireEvent.changeText(input, 'Hello'),
    () => fireEvent.press(button),
    () => fireEvent.press(button),
  );
  await screen.findByLabelText('Add comment: Hello');
  // The notice marks the end of the failed request; only then is it worth counting the calls.
  await waitFor(() => expect(app.notice().title).toBe('Unable to post Comment'));
  expect(screen.getByText('No comments yet!')).toBeOnTheScreen();
  expect(await app.world.calls('POST', 'v1/activity-feeds/feeds/*/comments')).toHaveLength(1);

  await fireEvent.press(bar());
  // The draft has outlived both the failure and the closed sheet.
  expect(await field()).toHaveTextContent('Hello');
  await fireEvent.press(save());
  await waitFor(() => expect(screen.queryByText('No comments yet!')).toBeNull());
  expect(bar()).toHaveTextContent('Add comment');
  expect((await app.findPost())?.comments).toMatchObject([{ content: 'Hello', createdBy: MIA }]);

  // Only one's own can be deleted.
  await fireEvent.press(screen.getByTestId(commentItemTestID.ActionButton.testID));
  await fireEvent.press(await screen.findByText('Delete'));
  await app.confirm();
  await app.shows('No comments yet!');
});

it('names the group that a comment is for, also when nobody knows which groups there are', async () => {
  const app = await openPost(({ createdBy }) => createdBy !== MIA);
  // Sets the group straight in the store, without going through the list of authors.
  await app.dispatch(setFeedFormInfoCommentAs({ id: 5, name: 'Closing team' }));
  await fireEvent.press(bar());
  await app.shows('Closing team');
});

it('asks for news when a notification leads to the post that is open', async () => {
  const app = await openPost(({ createdBy, before }) => createdBy !== MIA && before.comments === 0);
  await app.shows('No comments yet!');
  const { idToken } = await app.world.signIn('ben.okafor');
  const path = `/v1/activity-feeds/feeds/${app.params.postId}/comments/`;
  // Another user's comment goes to the back end past the app, so the open screen can only learn of
  // it by asking again.
  await app.world.ask('POST', path, { content: 'Just now' }, idToken);
  // The same ids in a new object, as when a notification leads here once more.
  await act(() => navigationRef.navigate('TESTED_SCREEN', { ...app.params }));
  await app.shows('Just now');
});

it('begins with the comment that a notification has told of', async () => {
  const app = await openPost(
    ({ createdBy, before }) => createdBy === MIA && before.comments > 40,
    30,
  );
  // On one's own post all comments can be deleted.
  const names = (await screen.findAllByLabelText(/^Comment Management: /)).map(
    ({ props }) => props.accessibilityLabel.split(': ')[1],
  );
  const { comments = [] } = (await app.findPost()) ?? {};
  const nameOf = (place: number) => {
    const { firstName, lastName } = findMember(comments[place]?.createdBy ?? '') ?? {};
    return `${firstName} ${lastName}`;
  };
  // The comment told of leads, and the list follows from its start: places 30, 0 and 1.
  expect(names.slice(0, 3)).toEqual([30, 0, 1].map(nameOf));
});

it('goes on with the comments where a page of them couldn’t be loaded', async () => {
  const app = await openPost(({ before }) => before.comments > 40);
  const path = `v2/activity-feeds/feeds/${app.params.postId}/comments`;
  const offsets = async () =>
    (await app.world.calls('GET', path)).map(({ query }) => Object(query).offset);
  // The first page has to be in before the path is disturbed, or the failure would hit that one
  // instead of the second.
  await waitFor(() =>
    expect(selectComments(app.getState(), app.params.postId ?? '')).toBeDefined(),
  );
  await app.world.disturb({ path, status: 500 });
  // The event climbs from the text to the list around it, which handles it.
  await fireEvent(screen.getByText(/ views$/), 'endReached');
  await fireEvent.press(await screen.findByText('Try again'));
  // First page, the second that failed, and the second again: trying again neither starts over nor
  // skips a page.
  await waitFor(async () => expect(await offsets()).toEqual(['0', '20', '20']));
});

it('waits for its own comments also when those of another post come first', async () => {
  // The delay of 1000 keeps this post's own comments out long enough for the other answer to come
  // first.
  const app = await openPost(({ before }) => before.comments === 0, undefined, 1000);
  await screen.findByText(/ views$/);
  const nothing = { items: [], length: 0, totalElements: 0 };
  // An empty answer for post 1. It must not be taken for this post's answer, nor for a failure to
  // load it.
  await app.dispatch(commentsFetch.success(nothing, { postId: '1', offset: 0 }));
  expect(screen.queryByText('This couldn’t be loaded')).toBeNull();
  await app.shows('No comments yet!');
});
