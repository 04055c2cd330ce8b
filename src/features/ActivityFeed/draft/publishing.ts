import { all, call, delay, put, race, select, take } from 'typed-redux-saga';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { showSnackbar } from '@/components/snackbar/actions';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { connectionChange } from '@/network/connectivity/actions';
import { isOfflineSaga, isTurnedAway, isUnanswered } from '@/network/failures';
import { networkManager } from '@/network/networkManager';
import { createOrFind } from '@/network/once';
import { requestTask } from '@/network/requestTask';
import { ofEndedSession } from '@/network/responseError';
import { files } from '@/platform/files';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { postRemoval } from '../actions';
import {
  getActivityFeedPosts,
  PUBLISHING_LIMIT,
  postAttachment,
  postMedia,
  postNewPost,
  postNewRecognition,
  removePost,
} from '../api';
import { getDomains } from '../asking';
import { getViewersToPost } from '../audience/levels';
import { languageOf } from '../text/language';
import { linksOf } from '../text/links';
import { escapeTags, readMarkup, toMarkup } from '../text/markup';
import type { TFeedPost, TStoredFile } from '../types';
import {
  clearNewPostData,
  discardedPostGone,
  fileStored,
  postCreation,
  recognitionCreation,
  setUnclearPost,
} from './actions';
import { Incomplete, whilePublishing } from './files';
import {
  selectDiscardedPost,
  selectLastPostId,
  selectNewPostData,
  selectPostGroupId,
  selectUnclearPost,
} from './selectors';
import type { TDraftFile, TSentPost } from './types';

const say = (text: string) => put(showSnackbar({ text }));

// Its files

class MissingFile extends Error {}

/** Gives the error, if there is one: what the others have brought so far isn't sent again. */
function* storeFile({ id, path, fileName, stored }: TDraftFile, send: typeof postMedia) {
  if (stored) return { stored };
  try {
    if (!(yield* call(files.exists, path))) throw new MissingFile(fileName);
    const base64data = yield* call(files.readBase64, path);
    const answer = yield* call(send, { fileName, base64data });
    yield* put(fileStored({ id, stored: answer }));
    return { stored: answer };
  } catch (error) {
    return { error };
  }
}

/**
 * All or none: a post never goes out without one of its photos, nor in the name of whoever has signed in
 * meanwhile.
 */
function* storeFiles(draftFiles: readonly TDraftFile[] = [], send: typeof postMedia) {
  const isOver = networkManager.followSession();
  const outcomes = yield* all(draftFiles.map((file) => call(storeFile, file, send)));
  if (isOver()) throw ofEndedSession();
  return outcomes.map(({ stored, error }) => {
    if (!stored) throw error;
    return stored;
  });
}

/** The back end has refused a post: perhaps it has forgotten the files, and they are sent anew. */
function* forgetStoredFiles() {
  const { postMedias = [], postAttachments = [] } = yield* select(selectNewPostData);
  for (const { id } of [...postMedias, ...postAttachments]) yield* put(fileStored({ id }));
}

// The post

const POLL_DAYS = 2;

function send({ body, sentAt }: TSentPost) {
  if ('badgeId' in body) return postNewRecognition(body);
  const { survey, ...post } = body;
  const endedAt = date(sentAt).add(POLL_DAYS, 'day').toISOString();
  return postNewPost({ ...post, poll: survey && { endedAt, survey } });
}

const hasFiles = (there: readonly { id: string }[], sent: readonly TStoredFile[]) =>
  there.length === sent.length &&
  sent.every((file) => there.some(({ id }) => id === String(file.id)));

/** Many are thanked in the same words. */
const isForSame = ({ taggedUsers }: TFeedPost, body: TSentPost['body']) => {
  const people = ('taggedUsers' in body && body.taggedUsers) || [];
  return people.every((one) => taggedUsers.some(({ velmoraId }) => velmoraId === one.velmoraId));
};

const isSent = (post: TFeedPost, { body, sentAt }: TSentPost) =>
  Date.parse(post.createdAt ?? '') > sentAt - MIN_IN_MS &&
  readMarkup(post.content).text.trim() === readMarkup(body.content).text.trim() &&
  isForSame(post, body) &&
  hasFiles(post.medias, 'medias' in body ? body.medias : []) &&
  hasFiles(post.attachments, 'attachments' in body ? body.attachments : []);

const post = {
  create: send,
  *find(sent: TSentPost): Generator<unknown, { id: string } | undefined> {
    const me = yield* select(selectUserVelmoraId);
    // That one has arrived, whatever has become of this.
    const lastPostId = yield* select(selectLastPostId);
    const own = { offset: 0, myFeeds: true };
    const { items } = yield* call(getActivityFeedPosts, own, PUBLISHING_LIMIT);
    // The newest come first.
    const before = items.findIndex(({ id }) => id === sent.after);
    const newer = before < 0 ? items : items.slice(0, before);
    return newer.find(
      (one) => one.id !== lastPostId && one.createdBy?.velmoraId === me && isSent(one, sent),
    );
  },
  remove: ({ id }: { id: string }) => removePost(id),
  recall: () => select(selectUnclearPost),
  /** Before it goes out: the app may end before the answer comes. */
  *remember(sent?: TSentPost) {
    yield* put(setUnclearPost(sent));
    if (sent) yield* call(storeNow, EReducerBasename.FeedDraft);
  },
};

function* publish(body: TSentPost['body']) {
  try {
    const after = yield* select(selectLastPostId);
    return (yield* createOrFind(post, { body, sentAt: now(), after })).id;
  } catch (error) {
    if (isTurnedAway(error)) yield* forgetStoredFiles();
    throw error;
  }
}

/** Who sees it, and on whose behalf it is written. */
function* getAudience() {
  const { selectedViewers, customGroupViewers = [] } = yield* select(selectNewPostData);
  return {
    groups: getViewersToPost(selectedViewers),
    customGroupViewers: customGroupViewers.map(({ id }) => id),
    customGroupId: yield* select(selectPostGroupId),
  };
}

class BlockedLink extends Error {}

function* describeFailure(error: unknown) {
  if (error instanceof MissingFile) {
    return translate('mobile.feed.createPost.missingFile', { name: error.message });
  }
  if (error instanceof BlockedLink) return translate('mobile.feed.createPost.unauthorizedLink');
  if (!isUnanswered(error)) return translate('mobile.feed.createPost.postCreationError');
  const reason = (yield* call(isOfflineSaga, error)) ? 'offline' : 'again';
  return translate(`mobile.common.notSaved.${reason}`);
}

function* tellFailure(error: unknown) {
  // They know already.
  if (error instanceof Incomplete) return;
  yield* say(yield* call(describeFailure, error));
}

const publishPost = requestTask(
  postCreation,
  ({ payload: written }) =>
    whilePublishing(function* () {
      const { postAttachments, postMedias, postTips, pollAttachment } =
        yield* select(selectNewPostData);
      const domains = yield* call(getDomains, written);
      if (linksOf(written, domains).blocked.length > 0) throw new BlockedLink();
      return yield* publish({
        ...toMarkup(written, domains),
        ...(yield* getAudience()),
        language: languageOf(written),
        attachments: yield* storeFiles(postAttachments, postAttachment),
        medias: yield* storeFiles(postMedias, postMedia),
        tips: postTips,
        survey: pollAttachment && { questions: [pollAttachment] },
      });
    }),
  tellFailure,
);

const publishRecognition = requestTask(
  recognitionCreation,
  ({ payload: note }) =>
    whilePublishing(function* () {
      const { badgeId, recipientPeople, recipientGroups } = yield* select(selectNewPostData);
      const groups = getViewersToPost(recipientGroups);
      if (badgeId === undefined || !(recipientPeople?.length || groups.length)) {
        throw new Error('A recognition without a badge, or for nobody');
      }
      return yield* publish({
        content: escapeTags(note),
        ...(yield* getAudience()),
        badgeId,
        language: languageOf({ text: note, mentions: [] }),
        ...(recipientPeople ? { taggedUsers: recipientPeople } : { taggedGroups: groups }),
      });
    }),
  tellFailure,
);

/** It is there. The composer leaves first, so that nobody sees it empty itself. */
function* finish(action: ReturnType<typeof postCreation.success>) {
  const { payload: postId, meta } = action;
  meta.onSuccess(postId);
  yield* put(clearNewPostData());
  yield* say(translate('mobile.feed.createPost.postCreated'));
  if (postCreation.success.match(action)) logEvent(ECustomEvents.PostCreated, { where: postId });
}

/**
 * The user was told that it couldn’t be published, and has thrown it away: if it has arrived all the same,
 * it goes, as soon as there is an answer.
 */
function* takeBack() {
  for (;;) {
    const sent = yield* select(selectDiscardedPost);
    if (!sent) return;
    try {
      const arrived = yield* post.find(sent);
      if (arrived) {
        yield* call(removePost, arrived.id);
        yield* put(postRemoval.success(undefined, { postId: arrived.id }));
      }
      yield* put(discardedPostGone());
    } catch (error) {
      if (isTurnedAway(error)) yield* put(discardedPostGone());
      else yield* race([delay(MIN_IN_MS), take(connectionChange)]);
    }
  }
}

export const publishing = { publishPost, publishRecognition, finish, takeBack, tellFailure };
