/*
 * Runs the feed against the back end that openScreen brings along as world, and compares what the
 * store shows with what that back end holds. A test opens the feed, picks a post with find,
 * disturbs or changes the world, and then sends a request through ask, which tells whether it
 * succeeded. The disturbance has to be set before the request that it is meant for. Likes, votes
 * and comments share one shape in acts, so that the same faults can be tried on each of them.
 */
import { openScreen } from '@play/openScreen';
import { waitFor } from '@testing-library/react-native';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import {
  commentRemoval,
  commentSubmission,
  commentsFetch,
  likeRemoval,
  likeSubmission,
  postFetch,
  postRemoval,
  postsFetch,
  updateVotePoll,
  voteSubmission,
} from './actions';
import { getPostComments, getPostDetails } from './api';
import { selectUnsentComment } from './draft/selectors';
import { findPoll, isVoted } from './polls';
import {
  selectComments,
  selectIsPostDeleted,
  selectMetadata,
  selectPost,
  selectPostList,
} from './selectors';
import type { TFeedPost } from './types';

/**
 * The literal type matters: the tab also serves as the key into postsFetch.
 */
const ALL = { tab: 'ALL_FEEDS' } as const;
const MINE = { tab: 'MY_FEEDS' } as const;
/** The first page of all posts, and of the user's own. */
async function openFeed() {
  // Nothing is rendered, so the requests are dispatched by the tests themselves.
  const app = await openScreen(() => null);
  const { getState, dispatch } = app;
  for (const list of [ALL, MINE]) {
    await dispatch(postsFetch[list.tab].request(undefined, { list, offset: 0 }));
  }
  // The dispatches above don't wait for the pages, so both lists are looked for in the state.
  const isLoaded = () => [ALL, MINE].every((list) => selectPostList(getState(), list));
  await waitFor(() => expect(isLoaded()).toBe(true));

  const find = (isMeant: (post: TFeedPost) => boolean) => {
    const posts: readonly TFeedPost[] = Object.values(getState().activityFeed.posts);
    const post = posts.find(isMeant);
    // A test that finds no fitting post stops here with a reason, not later on an undefined one.
    if (!post) throw new Error('No such post among the latest');
    return post;
  };
  return {
    ...app,
    find,
    /** Dispatches a request, and resolves when it is over. */
    async ask(action: { type: string }, { actionBaseName }: { actionBaseName: string }) {
      await dispatch(action);
      // The flag has to be up when the dispatch is through: a false left by an earlier request of
      // the same family would end the wait at once.
      await waitFor(() => expect(getState().loading[actionBaseName]).toBe(false));
      // A failure is returned and not thrown, as many tests expect one.
      return !getState().loading[`${actionBaseName}_FAIL`];
    },
  };
}

it('keeps one record of a post, and those of the others as they are', async () => {
  const { find, ask, getState } = await openFeed();
  // Without a reaction of the user's own, the like must add exactly one.
  const { id: postId, reactionsCount } = find((post) => !post.userReaction);
  const before = getState().activityFeed;

  expect(await ask(likeSubmission.request(undefined, { postId }), likeSubmission)).toBe(true);
  const { posts, lists } = getState().activityFeed;
  expect(posts[postId]?.reactionsCount).toBe(reactionsCount + 1);
  // Compared by identity: the other posts must remain the same objects, not merely equal ones.
  expect(Object.keys(posts).filter((id) => posts[id] !== before.posts[id])).toEqual([postId]);
  expect(lists).toBe(before.lists);

  expect(await ask(likeRemoval.request(undefined, { postId }), likeRemoval)).toBe(true);
  expect(selectPost(getState(), postId)).toEqual(before.posts[postId]);
});

const written = { text: 'Well done', mentions: [] };
type TPostFound = { post: TFeedPost; postId: string };

/** What users do with a post: the request, where it goes, and whether a record of the post has it. */
const acts = {
  like: {
    family: likeSubmission,
    path: 'v1/activity-feeds/feeds/*/reactions',
    isMeant: (post: TFeedPost) => !post.userReaction,
    request: ({ postId }: TPostFound) => likeSubmission.request(undefined, { postId }),
    isIn: (post: TFeedPost) => post.userReaction !== undefined,
  },
  vote: {
    family: voteSubmission,
    path: 'v1/activity-feeds/feeds/*/polls/vote',
    isMeant: ({ feedMetadata }: TFeedPost) => {
      const poll = findPoll(feedMetadata);
      // Without an end the date is NaN, which is never greater than now, so posts without a poll
      // drop out here too.
      return Date.parse(poll?.endedAt ?? '') > Date.now() && !isVoted(feedMetadata);
    },
    request: ({ post, postId }: TPostFound) => {
      // The first answer to the first question will do.
      const [question] = Object.values(findPoll(post.feedMetadata)?.questions ?? {});
      const answerId = question?.answers[0]?.id ?? 0;
      return updateVotePoll({ questionId: question?.id ?? 0, answerId }, { postId });
    },
    isIn: ({ feedMetadata }: TFeedPost) => isVoted(feedMetadata),
  },
  comment: {
    family: commentSubmission,
    path: 'v1/activity-feeds/feeds/*/comments/',
    isMeant: () => true,
    request: ({ postId }: TPostFound) => commentSubmission.request(written, { postId }),
    // Nothing else in the record is compared here, so the count has to have grown since the post
    // was picked. The other acts can do without the earlier record.
    isIn: (post: TFeedPost, before: TFeedPost) => post.commentsCount > before.commentsCount,
  },
} as const;

// Three acts with three faults each make nine cases. Only with a lost answer has the back end
// carried out the request, so only then must the app come to a success in spite of the fault.
it.each(
  Object.entries(acts).flatMap(([name, act]) => [
    { name, act, fault: 'a lost answer', isDone: true },
    { name, act, fault: 'a lost request', isDone: false },
    { name, act, fault: 'an error', isDone: false },
  ]),
)('shows of a $name with $fault what the back end has', async ({ act, fault, isDone }) => {
  const { find, ask, getState, world, notice } = await openFeed();
  const post = find(act.isMeant);
  const postId = post.id;
  await ask(commentsFetch.request(undefined, { postId, offset: 0 }), commentsFetch);
  // An error gets 'request' here as well, but the disturbance then takes the status and leaves
  // this out.
  const lose = fault === 'a lost answer' ? 'answer' : 'request';
  await world.disturb({
    method: 'POST',
    path: act.path,
    ...(fault === 'an error' ? { status: 503 } : { lose }),
  });

  expect(await ask(act.request({ post, postId }), act.family)).toBe(isDone);
  // A failure may be told by a notice or by the snackbar; a success must be told by neither.
  const isTold = () => Boolean(notice().name || selectSnackbarState(getState()).text);
  await waitFor(() => expect(isTold()).toBe(!isDone));
  // Asked for past the store, so that the store can be held against it.
  const there = await getPostDetails(postId);
  expect(act.isIn(there, post)).toBe(isDone);
  const shown = selectPost(getState(), postId);
  expect(shown && act.isIn(shown, post)).toBe(isDone);
  expect(isVoted(selectMetadata(getState(), postId))).toBe(isVoted(there.feedMetadata));
});

it.each(Object.entries(acts))(
  'says once that a post has gone, and lets go of it: %s',
  async (_, act) => {
    const { find, ask, getState, world, notice } = await openFeed();
    const post = find(act.isMeant);
    await ask(commentsFetch.request(undefined, { postId: post.id, offset: 0 }), commentsFetch);
    // The post goes only after it was loaded: the store still has it when the user acts.
    await world.change('feed', { posts: { [post.id]: null } });
    expect(await ask(act.request({ post, postId: post.id }), act.family)).toBe(false);
    expect(notice().subtitle).toBe('This post isn’t available any more.');
    await waitFor(() => expect(selectIsPostDeleted(getState(), post.id)).toBe(true));
    // Only the post itself can say so.
    expect(await world.calls('GET', `v2/activity-feeds/feeds/${post.id}`)).toHaveLength(1);
  },
);

it.each([
  { name: 'a vote', method: 'POST', ...acts.vote },
  {
    name: 'the removal of a post',
    method: 'DELETE',
    family: postRemoval,
    path: 'v1/activity-feeds/feeds/*',
    isMeant: ({ createdBy }: TFeedPost) => createdBy?.velmoraId === 'V0000201',
    request: ({ postId }: TPostFound) => postRemoval.request(undefined, { postId }),
  },
] as const)('finds what is done after its request was given up: $name', async (act) => {
  const { find, ask, world, notice } = await openFeed();
  const post = find(act.isMeant);
  // A gateway timeout leaves open whether the work behind it still gets done.
  await world.disturb({ method: act.method, path: act.path, status: 504 });
  // Not awaited yet: the work is done below while the app is still finding out.
  const isDone = ask(act.request({ post, postId: post.id }), act.family);
  const looks = () => world.calls('GET', `v2/activity-feeds/feeds/${post.id}`);
  await waitFor(async () => expect(await looks()).not.toEqual([]));
  const { idToken } = await world.signIn('mia.hartley');
  // Repeats the app's own request past the app, once it has begun to look. That is how the work
  // gets done late.
  for (const { path, body } of await world.calls(act.method, act.path)) {
    await world.ask(act.method, path, body, idToken);
  }
  expect(await isDone).toBe(true);
  expect(notice().name).toBeUndefined();
});

it.each([
  { when: 'later', isRead: true, isRefreshed: false },
  { when: 'before the others have come', isRead: false, isRefreshed: false },
  { when: 'after a refresh has shown it', isRead: true, isRefreshed: true },
])('keeps a comment that couldn’t be sent, and sends it once: $when', async (how) => {
  const { isRead, isRefreshed } = how;
  const { find, ask, getState, world } = await openFeed();
  const { id: postId, commentsCount } = find(() => true);
  const send = () => ask(commentSubmission.request(written, { postId }), commentSubmission);
  const load = () => ask(commentsFetch.request(undefined, { postId, offset: 0 }), commentsFetch);
  const reading = { method: 'GET', path: 'v2/activity-feeds/feeds/*/comments' } as const;
  if (isRead) await load();
  // The first look is for what is there before.
  else await world.disturb({ ...reading, delay: 1 });
  // Together these leave the app in the dark: the comment arrives, its answer is lost, and so is
  // the look that could have found it. The test counts on disturbances of one path being used up
  // in turn, so an unread list gets its slow look first and the 503 after it.
  await world.disturb({ method: 'POST', path: acts.comment.path, lose: 'answer' });
  await world.disturb({ ...reading, status: 503 });

  expect(await send()).toBe(false);
  expect(selectUnsentComment(getState(), postId)).toEqual(written);
  await waitFor(() => expect(getState().loading[postFetch.actionBaseName]).toBe(false));
  // The refreshed list already contains the comment that arrived. The next try must still
  // recognise it as the one that was sent, and not as an older one with the same text.
  if (isRefreshed) await load();
  expect(await send()).toBe(true);
  expect(selectUnsentComment(getState(), postId)).toBeUndefined();
  // The second try succeeded without another POST: it found the comment of the first.
  expect(await world.calls('POST', acts.comment.path)).toHaveLength(1);
  if (!isRead) await load();

  const { items, totalElements } = await getPostComments(postId, 0);
  expect(totalElements).toBe(commentsCount + 1);
  expect(selectComments(getState(), postId)?.items).toEqual(items);
  expect(selectPost(getState(), postId)?.commentsCount).toBe(totalElements);
  const commentId = items[0]?.id ?? '';
  await world.disturb({ method: 'DELETE', path: '**', lose: 'answer' });
  const removal = commentRemoval.request(undefined, { postId, commentId });
  // Both removals succeed, the second of a comment that is gone already, but the count falls only
  // once: from 3 it went to 4 with the comment, and stays at 3 after either removal.
  for (const _ of ['once', 'when it is gone']) {
    expect(await ask(removal, commentRemoval)).toBe(true);
    expect(selectComments(getState(), postId)?.totalElements).toBe(commentsCount);
    expect(selectPost(getState(), postId)?.commentsCount).toBe(commentsCount);
  }
});

it('prolongs a list page by page, and refreshes it without throwing anybody to its top', async () => {
  const { dispatch, getState, ask, world } = await openFeed();
  const load = (offset: number) =>
    ask(postsFetch.ALL_FEEDS.request(undefined, { list: ALL, offset }), postsFetch.ALL_FEEDS);
  await load(20);
  const list = () => selectPostList(getState(), ALL);
  const known = list()?.items ?? [];
  // Two pages of 20 without a post in common; a duplicate would make the set smaller.
  expect(new Set(known).size).toBe(40);

  // Of two pages at once only the later one counts, or there would be a hole.
  for (const delay of [50, 250]) {
    await world.disturb({ method: 'GET', path: 'v2/activity-feeds/feeds', delay });
  }
  // Left running, so that the refresh overtakes it. This page would arrive first, after 50 ms
  // against 250, and still has to be dropped.
  await dispatch(postsFetch.ALL_FEEDS.request(undefined, { list: ALL, offset: 40 }));
  await load(0);
  // The refresh brings the first 20 again and nothing new, so the 20 behind them are kept and the
  // next page still begins at 40.
  expect(list()).toMatchObject({ items: known, nextOffset: 40 });

  const [postId = ''] = selectPostList(getState(), MINE)?.items ?? [];
  // Otherwise its removal couldn't show in the list of all posts.
  expect(known).toContain(postId);
  await world.disturb({ method: 'DELETE', path: '**', lose: 'answer' });
  expect(await ask(postRemoval.request(undefined, { postId }), postRemoval)).toBe(true);
  expect(selectIsPostDeleted(getState(), postId)).toBe(true);
  // The posts behind the removed one have moved up by one. Going on from 40 would skip a post.
  expect(list()).toMatchObject({ items: known.filter((id) => id !== postId), nextOffset: 39 });
});

it('shows a manager the feed of the restaurant that they have gone to, not a late one', async () => {
  const { dispatch, getState, world } = await openFeed();
  const asked = async () =>
    (await world.calls('GET', 'v2/activity-feeds/feeds')).map(({ query }) => query);
  // Calls made while the feed was opened are left out of the comparison.
  const before = (await asked()).length;
  // Keeps the first request open until the shift has changed.
  await world.disturb({ method: 'GET', path: 'v2/activity-feeds/feeds', delay: 300 });
  const { assignedShift: shift } = getState().profile;
  if (!shift) throw new Error('She is in no shift');
  const { ALL_FEEDS } = postsFetch;
  await dispatch(ALL_FEEDS.request(undefined, { list: ALL, offset: 0 }));
  await dispatch(assignShiftSuccess({ shift: { ...shift, storeId: 1102 } }));
  await waitFor(() => expect(getState().loading[ALL_FEEDS.actionBaseName]).toBe(false));
  // An array has to match in length too: one request for each restaurant, and no third.
  expect((await asked()).slice(before)).toMatchObject([{ storeId: '1101' }, { storeId: '1102' }]);
});
