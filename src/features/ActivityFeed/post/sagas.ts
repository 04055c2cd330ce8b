import { call, put, select } from 'typed-redux-saga';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { isAtFault, isNotFound, isTurnedAway, isUnanswered } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { NobodyKnows } from '@/network/once/errors';
import { letGo, once, oneTimeStep, tellMissed } from '@/network/once/once';
import { selectIsUnclear } from '@/network/once/selectors';
import { loadTask, requestTask } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { EReducerBasename } from '@/state/slices';
import { onEvery, onLatestOfEach } from '@/state/tasks';
import {
  commentRemoval,
  commentSubmission,
  commentsFetch,
  keepComment,
  likeRemoval,
  likeSubmission,
  postFetch,
  postRemoval,
  reactionsFetch,
  registerPostsView,
  singleCommentFetch,
  translationFetch,
  viewsFetch,
  voteSubmission,
} from '../actions';
import {
  getFeedTranslation,
  getPostCommentById,
  getPostComments,
  getPostDetails,
  getPostReactions,
  getPostViews,
  postUserComment,
  postUserReaction,
  postUserVotePoll,
  registerPostView,
  removeComment,
  removePost,
  removeUserReaction,
} from '../api';
import { asChanged, getDomains } from '../asking';
import { FEED_STEPS } from '../constants';
import { selectCommentGroupId, selectUnsentComment } from '../draft/selectors';
import { findPoll, isVoted } from '../polls';
import { selectComments, selectPost } from '../selectors';
import type { TSentComment } from '../stateTypes';
import { readMarkup, toMarkup } from '../text/markup';
import type { TFeedComment, TFeedPage } from '../types';

const details = 'mobile.feed.post.details';

const loadPost = requestTask(
  postFetch,
  ({ meta }) => asChanged(() => getPostDetails(meta.postId)),
  function* tell(error) {
    if (!isTurnedAway(error)) return;
    const text = (name: string) => translate(`${details}.errors.unableToFetchPostDetails.${name}`);
    yield* call(handleError, error, { title: text('title'), subtitle: text('description') });
  },
);

/** Somebody has deleted the post, or it isn't for this user any more: it leaves the lists, too. */
function* dropMissingPost({ payload, meta }: ReturnType<typeof postFetch.fail>) {
  if (isAtFault(payload)) yield* put(postRemoval.success(undefined, meta));
}

const loadComments = requestTask(
  commentsFetch,
  ({ meta }) => asChanged(() => getPostComments(meta.postId, meta.offset)),
  function* tell(error) {
    // That the post is gone is told by the post's own request.
    if (!isTurnedAway(error) || isNotFound(error)) return;
    const subtitle = translate(`${details}.comments.errors.unableToFetchPostComments`);
    yield* call(handleError, error, { subtitle });
  },
);
const loadReactions = loadTask(reactionsFetch, ({ meta }) =>
  asChanged(() => getPostReactions(meta.postId, meta.offset)),
);
const loadViews = loadTask(viewsFetch, ({ meta }) => getPostViews(meta.postId, meta.offset));
const loadSingleComment = requestTask(
  singleCommentFetch,
  ({ meta }) => getPostCommentById(meta.postId, meta.commentId),
  function* tell(error) {
    const text = (name: string) => translate(`${details}.errors.${name}`);
    // The post and the other comments are there.
    if (isNotFound(error)) yield* put(showSnackbar({ text: text('commentDeleted') }));
    else if (isTurnedAway(error)) {
      yield* call(handleError, error, { subtitle: text('unableToFetchComment') });
    }
  },
);

/** The user has pressed for this, and has to hear of it also without a network. */
const tellFailure = (key: TTextKey) =>
  function* tell(error: unknown) {
    yield* call(handleSaveError, error, { title: translate(key) });
  };

const translatePost = requestTask(
  translationFetch,
  async ({ payload, meta }) => (await getFeedTranslation(meta.postId, payload.language)).content,
  tellFailure(`${details}.errors.unableToTranslatePost`),
);

/** Nobody has asked for this: what fails is left out, with all that was seen after it. */
function* registerViews({ payload }: ReturnType<typeof registerPostsView>) {
  for (const postId of payload) {
    try {
      yield* call(registerPostView, postId);
    } catch {
      return;
    }
  }
}

// Likes and votes

/** A heart is soon pressed again: a word is enough, unless the back end has a reason. */
const tellHeartFailure = (key: TTextKey) =>
  function* tell(error: unknown) {
    const text = isUnanswered(error) ? 'mobile.feed.post.heart.unchanged' : key;
    if (isTurnedAway(error)) yield* call(tellFailure(key), error);
    else yield* put(showSnackbar({ text: translate(text) }));
  };

const like = requestTask(
  likeSubmission,
  ({ meta: { postId } }) =>
    unlessArrived(
      () => postUserReaction(postId),
      async () => (await getPostDetails(postId)).userReaction,
    ),
  tellHeartFailure('mobile.feed.my.feeds.list.errors.unableToPostReaction'),
);

/** It is gone, whoever has removed it. */
const removed = (removal: Promise<unknown>) => foundOr(undefined, removal);

const unlike = requestTask(
  likeRemoval,
  function* ({ meta: { postId } }) {
    const known = yield* select(selectPost, postId);
    const { userReaction } = known?.userReaction ? known : yield* call(getPostDetails, postId);
    if (!userReaction) return undefined;
    yield* unlessArrived(
      () => removed(removeUserReaction(postId, userReaction.id)),
      async () => !(await getPostDetails(postId)).userReaction,
    );
    return undefined;
  },
  tellHeartFailure('mobile.feed.my.feeds.list.errors.unableToRemoveReaction'),
);

const vote = requestTask(
  voteSubmission,
  function* ({ payload, meta: { postId } }) {
    const post = (yield* select(selectPost, postId)) ?? (yield* call(getPostDetails, postId));
    const poll = findPoll(post.feedMetadata);
    if (!poll) throw new Error('A vote without a poll');
    yield* unlessArrived(
      () => postUserVotePoll(postId, poll.campaignId, payload),
      async () => isVoted((await getPostDetails(postId)).feedMetadata),
    );
    return undefined;
  },
  tellFailure('mobile.feed.post.poll.notVoted'),
);

/**
 * Who has voted on another device, or too late, sees what came of it. Only the post's own answer says that it
 * has gone, and they have been told of the failure by now.
 */
function* followPost({ payload, meta }: ReturnType<typeof voteSubmission.fail>) {
  if (!isNotFound(payload)) {
    yield* put(postFetch.request(undefined, meta));
    return;
  }
  try {
    const post = yield* asChanged(() => getPostDetails(meta.postId));
    yield* put(postFetch.success(post, meta));
  } catch (error) {
    if (isAtFault(error)) yield* put(postRemoval.success(undefined, meta));
  }
}

// Comments

const comments = oneTimeStep({
  ...FEED_STEPS.COMMENT,
  draftIn: EReducerBasename.FeedDraft,
  send: ({ postId, body }: TSentComment) => postUserComment(postId, body),
  *find({ postId, body, known }: TSentComment) {
    const me = yield* select(selectUserVelmoraId);
    const { text } = readMarkup(body.content);
    const asked = getPostComments(postId, 0);
    // With its post they have all gone.
    const page = yield* call(() => foundOr<TFeedPage<TFeedComment> | undefined>(undefined, asked));
    return page?.items.find(
      ({ id, createdBy, content }) =>
        createdBy?.velmoraId === me && !known.includes(id) && readMarkup(content).text === text,
    );
  },
  *arrived(comment: TFeedComment, { postId, body }: TSentComment) {
    const written = yield* select(selectUnsentComment, postId);
    yield* put(commentSubmission.success(comment, { postId }));
    // What has been written since is another one.
    if (written && written.text.trim() !== readMarkup(body.content).text.trim()) {
      yield* put(keepComment(written, { postId }));
    }
    yield* put(showSnackbar({ text: translate('mobile.feed.createComment.arrived') }));
  },
  *missed({ postId }, about) {
    // Who has thrown it away doesn't wait for it.
    if (about !== postId) return;
    yield* tellMissed(translate('mobile.feed.createComment.notArrived'));
  },
});

const sendComment = requestTask(
  commentSubmission,
  function* ({ payload, meta: { postId } }) {
    try {
      const domains = yield* getDomains(payload);
      const customGroupId = yield* select(selectCommentGroupId);
      const { items } =
        (yield* select(selectComments, postId)) ?? (yield* call(getPostComments, postId, 0));
      const body = { ...toMarkup(payload, domains), customGroupId };
      return yield* once(comments, postId, { postId, body, known: items.map(({ id }) => id) });
    } catch (error) {
      // The comment needs data that couldn't be loaded, and nobody knows yet whether the earlier comment has arrived.
      const isUnclear = yield* select(selectIsUnclear, comments.kind, postId);
      throw isUnclear && isUnanswered(error) ? new NobodyKnows() : error;
    }
  },
  tellFailure('mobile.feed.createComment.errors.unableToPostComment'),
);

/** What is written next is another comment. */
function* forgetComment({ payload, meta }: ReturnType<typeof keepComment>) {
  if (!payload) yield* letGo(FEED_STEPS.COMMENT, meta.postId);
}

/** What can't be found any more is gone. */
function* removeOrMiss(remove: () => Promise<unknown>, look: () => Promise<unknown>) {
  yield* unlessArrived<unknown>(
    () => removed(remove()),
    async () => !(await removed(look())),
  );
  return undefined;
}

const deleteComment = requestTask(
  commentRemoval,
  ({ meta: { postId, commentId } }) =>
    removeOrMiss(
      () => removeComment(postId, commentId),
      () => getPostCommentById(postId, commentId),
    ),
  tellFailure(`${details}.errors.unableToRemoveComment`),
);
const deletePost = requestTask(
  postRemoval,
  ({ meta: { postId } }) =>
    removeOrMiss(
      () => removePost(postId),
      () => getPostDetails(postId),
    ),
  tellFailure(`${details}.errors.unableToRemovePost`),
);

/** One post: what is asked for about it, and what the user does with it. */
export function* feedPostSaga() {
  yield onEvery(postFetch.request, loadPost);
  yield onEvery(postFetch.fail, dropMissingPost);
  yield onLatestOfEach(commentsFetch.request, loadComments);
  yield onLatestOfEach(reactionsFetch.request, loadReactions);
  yield onLatestOfEach(viewsFetch.request, loadViews);
  yield onEvery(singleCommentFetch.request, loadSingleComment);
  yield onEvery(translationFetch.request, translatePost);
  yield onEvery(registerPostsView, registerViews);

  yield onEvery(likeSubmission.request, like);
  yield onEvery(likeRemoval.request, unlike);
  yield onEvery(voteSubmission.request, vote);
  const acts = [likeSubmission, likeRemoval, voteSubmission, commentSubmission];
  yield onEvery(
    acts.map(({ fail }) => fail.type),
    followPost,
  );
  yield onEvery(commentSubmission.request, sendComment);
  yield onEvery(keepComment, forgetComment);
  yield onEvery(commentRemoval.request, deleteComment);
  yield onEvery(postRemoval.request, deletePost);
}
