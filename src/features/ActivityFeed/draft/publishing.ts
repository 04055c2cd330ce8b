/*
 * Takes a composer's draft to the back end and deals with whatever comes of it. A publication
 * waits for pending additions, checks the links, uploads the files, turns the draft into a request
 * body and hands that to a one-time step, which can search the user's own posts when an answer is
 * lost. Uploads are noted in the draft as they succeed, so a later try resumes from there, and the
 * body must be built after them. A success ends in finish, which closes the composer and empties
 * the draft unless that has changed since; a failure ends in tellFailure.
 */
import { all, call, put, select } from 'typed-redux-saga';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { whenTypingRests } from '@/components/inputs/typing';
import { showSnackbar } from '@/components/snackbar/actions';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { closeScreen } from '@/navigation/service';
import { isOfflineSaga, isTurnedAway, isUnanswered } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { ArrivedBefore, isUnsettled } from '@/network/once/errors';
import { once, oneTimeStep, tellMissed } from '@/network/once/once';
import { requestTask } from '@/network/requestTask';
import { ofEndedSession } from '@/network/responseError';
import { files } from '@/platform/files';
import { EReducerBasename } from '@/state/slices';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { now } from '@/utils/clock';
import { isSame } from '@/utils/records';
import { MIN_IN_MS } from '@/utils/time';
import {
  getActivityFeedPosts,
  PUBLISHING_LIMIT,
  postAttachment,
  postMedia,
  postNewPost,
  postNewRecognition,
} from '../api';
import { getDomains } from '../asking';
import { getViewersToPost } from '../audience/levels';
import { FEED_STEPS } from '../constants';
import { languageOf } from '../text/language';
import { linksOf } from '../text/links';
import { escapeTags, readMarkup, toMarkup } from '../text/markup';
import type { TMarkedText } from '../text/types';
import type { TFeedPost, TStoredFile } from '../types';
import { clearNewPostData, fileStored, publication } from './actions';
import { Incomplete, whilePublishing } from './files';
import { groupIdOf, pollOf, selectDraft, selectLastPostId } from './selectors';
import type { TComposer, TDraftFile, TNewPostDraft, TSentPost } from './types';

const say = (text: string) => put(showSnackbar({ text }));

// Its files

class MissingFile extends Error {}

/** Gives the error, if there is one: what the others have brought so far isn't sent again. */
function* storeFile({ id, path, fileName, stored }: TDraftFile, send: typeof postMedia) {
  if (stored) return undefined;
  try {
    // Checked before reading, so that a vanished file gets an error of its own. Its message is the
    // file name, which describeFailure puts into the text for the user.
    if (!(yield* call(files.exists, path))) throw new MissingFile(fileName);
    const base64data = yield* call(files.readBase64, path);
    // Noted file by file: if one of two photos fails, the other keeps its mark and is skipped next
    // time.
    yield* put(fileStored({ id, stored: yield* call(send, { fileName, base64data }) }));
    return undefined;
  } catch (error) {
    // Returned, not thrown: an error thrown inside `all` would cancel the uploads still running,
    // and what they achieve would go unrecorded.
    return { error };
  }
}

/** All or none: a post never goes out without one of its photos. */
function* storeFiles({ postAttachments = [], postMedias = [] }: TNewPostDraft) {
  const outcomes = yield* all([
    ...postAttachments.map((file) => call(storeFile, file, postAttachment)),
    ...postMedias.map((file) => call(storeFile, file, postMedia)),
  ]);
  // Looked at only when all uploads are over. Documents come before photos, so if one of each
  // fails, the document's error is the one thrown.
  for (const outcome of outcomes) if (outcome) throw outcome.error;
}

/** The back end has refused a post: perhaps it has forgotten the files, and they are sent anew. */
function* forgetStoredFiles({ postMedias = [], postAttachments = [] }: TNewPostDraft) {
  // Without `stored` the mark is cleared, and the next try uploads the file again from the device.
  for (const { id } of [...postMedias, ...postAttachments]) yield* put(fileStored({ id }));
}

// The post

const POLL_DAYS = 2;
const nothing: TMarkedText = { text: '', mentions: [] };

/** One that the back end doesn't have yet is like none that it has. */
const storedOf = (draftFiles: readonly TDraftFile[] = []): TStoredFile[] =>
  draftFiles.map(({ id, stored }) => stored ?? { id });

/** A draft as it goes out. Nothing for a recognition without a badge, or for nobody. */
function describe(
  composer: TComposer,
  draft: TNewPostDraft,
  domains: readonly string[],
): TSentPost['body'] | undefined {
  const { written = nothing, recognitionText: note = '' } = draft;
  const poll = pollOf(draft);
  const audience = {
    groups: getViewersToPost(draft.selectedViewers),
    customGroupViewers: (draft.customGroupViewers ?? []).map(({ id }) => id),
    customGroupId: groupIdOf(draft.postAs),
  };
  if (composer === 'CREATE_POST') {
    return {
      ...toMarkup(written, domains),
      ...audience,
      language: languageOf(written),
      attachments: storedOf(draft.postAttachments),
      medias: storedOf(draft.postMedias),
      tips: draft.postTips,
      survey: poll && { questions: [poll] },
    };
  }
  const { badgeId, recipientPeople, recipientGroups } = draft;
  const groups = getViewersToPost(recipientGroups);
  // The badge is compared with undefined, so an id of 0 would count as chosen. An empty list of
  // people is as good as none when there are no groups either.
  if (badgeId === undefined || !(recipientPeople?.length || groups.length)) return undefined;
  return {
    content: escapeTags(note),
    ...audience,
    badgeId,
    language: languageOf({ text: note, mentions: [] }),
    ...(recipientPeople ? { taggedUsers: recipientPeople } : { taggedGroups: groups }),
  };
}

/**
 * Only a recognition has a badgeId, which decides the endpoint. A poll's end is reckoned from
 * sentAt, not from the moment of the call, so the same record gives the same end: sent on Monday
 * at 10:00, it closes on Wednesday at 10:00.
 */
function send({ body, sentAt }: TSentPost) {
  if ('badgeId' in body) return postNewRecognition(body);
  const { survey, ...post } = body;
  const endedAt = date(sentAt).add(POLL_DAYS, 'day').toISOString();
  return postNewPost({ ...post, poll: survey && { endedAt, survey } });
}

/**
 * The order doesn't matter, but the number does: 7 and 8 match '8' and '7', but not '7' alone. Two
 * empty lists match. Ids are compared as strings, since those sent needn't be.
 */
const hasFiles = (there: readonly { id: string }[], sent: readonly TStoredFile[]) =>
  there.length === sent.length &&
  sent.every((file) => there.some(({ id }) => id === String(file.id)));

/**
 * Each group sent has to be there; further ones there don't count against it. A list that wasn't
 * sent asks for nothing.
 */
const hasGroups = (
  there: readonly { levelId: string }[],
  sent: readonly { levelId: string }[] = [],
) => sent.every((group) => there.some(({ levelId }) => levelId === group.levelId));

/** Many are thanked in the same words, and different people may be told the same. */
const isForSame = (post: TFeedPost, body: TSentPost['body']) => {
  // For a plain post both checks of the thanked pass, as there is nobody to look for, and the
  // audience decides.
  const thanked = 'badgeId' in body ? body : undefined;
  return (
    (thanked?.taggedUsers ?? []).every((one) =>
      post.taggedUsers.some(({ velmoraId }) => velmoraId === one.velmoraId),
    ) &&
    hasGroups(post.taggedGroups, thanked?.taggedGroups) &&
    // What is for a custom group doesn't say so by that group's id.
    (body.customGroupViewers.length > 0 || hasGroups(post.groups, body.groups))
  );
};

/**
 * sentAt is the device's time and createdAt comes with the post, so a minute's difference is
 * allowed: sent at 10:00:00, a post of 9:59:30 may be it, one of 9:58:50 can't. Without createdAt
 * the date is NaN and the comparison fails. The texts are compared without markup and outer
 * blanks.
 */
const isSent = (post: TFeedPost, { body, sentAt }: TSentPost) =>
  Date.parse(post.createdAt ?? '') > sentAt - MIN_IN_MS &&
  readMarkup(post.content).text.trim() === readMarkup(body.content).text.trim() &&
  isForSame(post, body) &&
  hasFiles(post.medias, 'medias' in body ? body.medias : []) &&
  hasFiles(post.attachments, 'attachments' in body ? body.attachments : []);

const posts = oneTimeStep({
  ...FEED_STEPS.POST,
  draftIn: EReducerBasename.FeedDraft,
  send,
  *find(sent: TSentPost): Generator<unknown, { id: string } | undefined> {
    const me = yield* select(selectUserVelmoraId);
    // The post published last is another one: it is known to have arrived.
    const lastPostId = yield* select(selectLastPostId);
    const own = { offset: 0, myFeeds: true };
    const { items } = yield* call(getActivityFeedPosts, own, PUBLISHING_LIMIT);
    // The newest come first.
    const before = items.findIndex(({ id }) => id === sent.after);
    // With C, B, A listed and B the last post known at sending, only C is left. If that post is
    // first, nothing is; if it isn't on the page, or there was none, the whole page is searched.
    const newer = before < 0 ? items : items.slice(0, before);
    // lastPostId is read now and may be newer than sent.after: a post published in between mustn't
    // be claimed a second time.
    return newer.find(
      (one) => one.id !== lastPostId && one.createdBy?.velmoraId === me && isSent(one, sent),
    );
  },
  *arrived({ id }: { id: string }, { composer, body, domains }: TSentPost, about) {
    // The draft is compared next, which would go wrong with words that are still being typed.
    yield* call(whenTypingRests);
    const draft = yield* select(selectDraft, composer);
    // The present draft is described with the domains used at sending; with others, the same text
    // could come out with different markup and look changed.
    const isSameStill = isSame(describe(composer, draft, domains), body);
    const since = about === composer ? 'changed' : 'givenUp';
    yield* put(publication.success(id, { composer, since: isSameStill ? undefined : since }));
  },
  *missed({ composer }, about) {
    // Who has thrown it away doesn't wait for it.
    if (about === composer) yield* tellMissed(translate('mobile.feed.createPost.notArrived'));
  },
});

class BlockedLink extends Error {}

function* describeFailure(error: unknown) {
  if (error instanceof MissingFile) {
    return translate('mobile.feed.createPost.missingFile', { name: error.message });
  }
  if (error instanceof BlockedLink) return translate('mobile.feed.createPost.unauthorizedLink');
  // The two errors raised here before posting are handled above, since the back end's answer plays
  // no part in them. What it did answer gets the general text; only without an answer is the
  // connection blamed.
  if (!isUnanswered(error)) return translate('mobile.feed.createPost.postCreationError');
  const reason = (yield* call(isOfflineSaga, error)) ? 'offline' : 'again';
  const kept = translate('mobile.feed.createPost.kept');
  return `${translate(`mobile.common.notSaved.${reason}`)} ${kept}`;
}

function* tellFailure(error: unknown) {
  // They know already.
  if (error instanceof Incomplete) return;
  // When it is unknown whether the post has arrived, an invitation to try again would be wrong, so
  // this isn't told by snackbar.
  if (isUnsettled(error)) yield* call(handleSaveError, error);
  else yield* say(yield* call(describeFailure, error));
}

const publish = requestTask(
  publication,
  function* send({ meta: { composer } }) {
    // Taken before the wait for pending additions, so that a change of user during that wait is
    // noticed as well.
    const isOver = networkManager.followSession();
    /** Whoever has signed in meanwhile has a draft and a name of their own. */
    const stayInSession = () => {
      if (isOver()) throw ofEndedSession();
    };
    return yield* whilePublishing(function* () {
      stayInSession();
      // Read only now that pending additions are in; earlier, a photo still being prepared would
      // be left out.
      const draft = yield* select(selectDraft, composer);
      const { written = nothing } = draft;
      const domains = yield* call(getDomains, written);
      // Checked before the uploads, so that a blocked link doesn't cost any.
      if (linksOf(written, domains).blocked.length > 0) throw new BlockedLink();
      yield* storeFiles(draft);
      // Uploads take time, and the post would go out under the name of whoever is signed in by
      // then.
      stayInSession();
      // The draft is read again because `draft` is from before the uploads and lacks what the back
      // end has returned for the files.
      const body = describe(composer, yield* select(selectDraft, composer), domains);
      if (!body) throw new Error('The composer should have asked for more');
      // Marks where the search for a lost post stops: anything from this one back was there
      // before.
      const after = yield* select(selectLastPostId);
      try {
        const sent = { composer, body, domains, sentAt: now(), after };
        return (yield* once(posts, composer, sent)).id;
      } catch (error) {
        // Only a refusal clears the marks. After a lost connection they stay, and the next try
        // needn't upload again.
        if (isTurnedAway(error)) yield* forgetStoredFiles(draft);
        throw error;
      }
    });
  },
  tellFailure,
);

/** It is there. The composer leaves first, so that nobody sees it empty itself. */
function* finish({ payload: postId, meta }: ReturnType<typeof publication.success>) {
  const { composer, since } = meta;
  // The draft holds changes that the published post lacks, so it is kept and the composer stays
  // open.
  if (since === 'changed') {
    yield* call(handleSaveError, new ArrivedBefore());
  } else {
    // Only an unchanged draft is cleared. After 'givenUp' the draft there is a different one, and
    // the user just hears of the success. The composer is named, since another may be in hand by
    // now.
    if (!since) {
      closeScreen(composer);
      yield* put(clearNewPostData(composer));
    }
    yield* say(translate('mobile.feed.createPost.postCreated'));
  }
  if (composer === 'CREATE_POST') logEvent(ECustomEvents.PostCreated, { where: postId });
}

export const publishing = { publish, finish, tellFailure };
