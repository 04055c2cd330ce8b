/*
 * Each function here turns one wish of the feed into a request: it builds the path and the
 * parameters, sends them through networkManager and gives the pending reply to answerOf, together
 * with the shape from './types' that is expected of it. Ids enter a path through the pathOf tag
 * rather than by joining strings. Nothing is remembered between calls, so the caller keeps the
 * offsets of its pages. The caller also sees to the order when publishing: a post lists files as
 * TStoredFile, so they are uploaded first and the post is sent after them.
 */
import { answerOf, done, orNothing } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { SEC_IN_MS } from '@/utils/time';
import { EPostReactionType, FEED_PAGE_SIZE } from './constants';
import type { toMarkup } from './text/markup';
import {
  awardBadgeCategories,
  commentsPage,
  createdPost,
  customGroupDetail,
  customGroupsPage,
  domains,
  feedComment,
  feedPost,
  feedUsersPage,
  generatedNote,
  postsPage,
  reaction,
  reactionsPage,
  storedFiles,
  type TPostTip,
  type TStoredFile,
  type TViewerGroup,
  type TVote,
  translation,
  userRecognitionsPage,
  viewerGroups,
  viewsPage,
} from './types';

// Posts

type TPostsQuery = {
  /**
   * The one field that has to be given; the others set the size of the page or narrow down the
   * list.
   */
  offset: number;
  pageSize?: number;
  storeId?: number;
  myFeeds?: boolean;
  groupId?: number;
  customGroupId?: number;
};

/**
 * The page size is taken out of the query just to get its default and is then put back: { offset:
 * 20 } goes out as offset 20 with FEED_PAGE_SIZE. An explicit undefined gets the default too. The
 * other fields pass through as the caller gave them.
 */
export const getActivityFeedPosts = (
  { pageSize = FEED_PAGE_SIZE, ...query }: TPostsQuery,
  options?: { timeout: number },
) =>
  answerOf(
    postsPage,
    networkManager.get('/v2/activity-feeds/feeds', { ...query, pageSize }, options),
  );

export const getPostDetails = (postId: string) =>
  answerOf(feedPost, networkManager.get(pathOf`/v2/activity-feeds/feeds/${postId}`));

export const getFeedTranslation = (postId: string, language: string) =>
  answerOf(
    translation,
    networkManager.get(pathOf`/v1/activity-feeds/feeds/${postId}/translation`, { language }),
  );

export const removePost = (postId: string) =>
  answerOf(done, networkManager.delete(pathOf`/v1/activity-feeds/feeds/${postId}`));

export const registerPostView = (postId: string) =>
  answerOf(done, networkManager.post(pathOf`/v1/activity-feeds/feeds/${postId}/views`));

export const getPostViews = (postId: string, offset: number) =>
  answerOf(
    viewsPage,
    networkManager.get(pathOf`/v1/activity-feeds/feeds/${postId}/views`, {
      offset,
      pageSize: FEED_PAGE_SIZE,
    }),
  );

/**
 * The body holds a list of questions, each with a list of answers, while a vote is one answer to
 * one question. Both are therefore wrapped: question 3 with answer 7 becomes questions: [{ id: 3,
 * answers: [{ id: 7 }] }].
 */
export const postUserVotePoll = (
  postId: string,
  campaignId: number,
  { questionId, answerId }: TVote,
) =>
  answerOf(
    done,
    networkManager.post(pathOf`/v1/activity-feeds/feeds/${postId}/polls/vote`, {
      campaignId,
      questions: [{ id: questionId, answers: [{ id: answerId }] }],
    }),
  );

// Likes

export const getPostReactions = (postId: string, offset: number) =>
  answerOf(
    reactionsPage,
    networkManager.get(pathOf`/v1/activity-feeds/feeds/${postId}/reactions`, {
      offset,
      pageSize: FEED_PAGE_SIZE,
    }),
  );

/**
 * A like is a reaction of the type HEART. Taking it back goes by the id of the reaction, not by
 * its type, so removeUserReaction needs that id beside the post's.
 */
export const postUserReaction = (postId: string) =>
  answerOf(
    reaction,
    networkManager.post(pathOf`/v1/activity-feeds/feeds/${postId}/reactions`, {
      type: EPostReactionType.HEART,
    }),
  );

export const removeUserReaction = (postId: string, reactionId: string) =>
  answerOf(
    done,
    networkManager.delete(pathOf`/v1/activity-feeds/feeds/${postId}/reactions/${reactionId}/`),
  );

// Comments

export const getPostComments = (postId: string, offset: number) =>
  answerOf(
    commentsPage,
    networkManager.get(pathOf`/v2/activity-feeds/feeds/${postId}/comments`, {
      offset,
      pageSize: FEED_PAGE_SIZE,
    }),
  );

export const getPostCommentById = (postId: string, commentId: string) =>
  answerOf(
    feedComment,
    networkManager.get(pathOf`/v2/activity-feeds/feeds/${postId}/comments/${commentId}`),
  );

/** A text with its links and mentions, as it is sent. */
type TMarkup = ReturnType<typeof toMarkup>;

/**
 * The body has the type that toMarkup returns, with customGroupId beside those fields, so a change
 * to what toMarkup returns changes what is sent here.
 */
export const postUserComment = (postId: string, comment: TMarkup & { customGroupId?: number }) =>
  answerOf(
    feedComment,
    networkManager.post(pathOf`/v1/activity-feeds/feeds/${postId}/comments/`, comment),
  );

export const removeComment = (postId: string, commentId: string) =>
  answerOf(
    done,
    networkManager.delete(pathOf`/v1/activity-feeds/feeds/${postId}/comments/${commentId}/`),
  );

// Groups and people

/** The user's own groups or, with an id, those within a group. */
export const getActivityFeedGroups = (storeId?: number, groupId?: number) =>
  answerOf(
    viewerGroups,
    networkManager.get(
      groupId === undefined
        ? '/v1/activity-feeds/groups'
        : pathOf`/v1/activity-feeds/groups/${groupId}/child`,
      { storeId },
    ),
  );

type TCustomGroupsQuery = {
  offset: number;
  pageSize: number;
  type?: 'ALL' | 'FIXED' | 'CUSTOM';
  query?: string;
  /**
   * Either true or left out; the type doesn't allow false.
   */
  includeStaticGroup?: true;
};

/**
 * The query goes out as it is. Unlike the posts and the recognitions, this list has no default
 * page size, so the caller has to choose one.
 */
export const getFeedCustomGroup = (query: TCustomGroupsQuery) =>
  answerOf(customGroupsPage, networkManager.get('/v1/activity-feeds/custom-groups', query));

/** Nothing when there is no such group any more. */
export const getFeedCustomGroupDetailById = (groupId: string) =>
  answerOf(
    orNothing(customGroupDetail),
    networkManager.get(pathOf`/v1/activity-feeds/custom-groups/${groupId}`),
  );

/** People to mention or to recognise, by name. */
export const getUsers = (query: string, signal?: AbortSignal) =>
  answerOf(
    feedUsersPage,
    networkManager.get('/v1/activity-feeds/users/search', { query, offset: 0 }, { signal }),
  );

// Reference lists

export const getWhitelistedDomain = () =>
  answerOf(domains, networkManager.get('/v1/wiki/content/feedWhitelistedDomain/all'));

export const getActivityFeedAwardBadges = () =>
  answerOf(awardBadgeCategories, networkManager.get('/v1/activity-feeds/award-badges'));

export const getUserRecognitions = (offset: number, pageSize = FEED_PAGE_SIZE) =>
  answerOf(
    userRecognitionsPage,
    networkManager.get('/v1/activity-feeds/users/recognitions', { offset, pageSize }),
  );

// Publishing

type TUpload = { fileName: string; base64data: string };

/** Each file has a request of its own. */
const postFile = async (path: string, upload: TUpload) => {
  // The request and its answer are both lists, so the one file is wrapped on the way out and the
  // first entry is taken on the way back. An empty list would give undefined here.
  const [stored] = await answerOf(storedFiles, networkManager.post(path, [upload]));
  return stored;
};
export const postAttachment = (upload: TUpload) =>
  postFile('/v1/activity-feeds/attachments/', upload);
export const postMedia = (upload: TUpload) => postFile('/v1/activity-feeds/medias/', upload);

/** Who sees it: groups of the organisation, or groups that people have put together. */
type TAudience = {
  groups: readonly TViewerGroup[];
  /**
   * Ids of the groups that people have put together. A single one is enough for the other field to
   * be left out of the request.
   */
  customGroupViewers: readonly number[];
};

/**
 * Gives one of the two kinds, never both: groups [a, b] with customGroupViewers [4] becomes {
 * customGroupViewers: [4] }. When both are empty the result is { groups: [] }, so the field is
 * there even then.
 */
const audienceOf = ({ groups, customGroupViewers }: TAudience) =>
  customGroupViewers.length > 0 ? { customGroupViewers } : { groups };

type TWritten = TAudience & {
  /** A code, or null when it isn't known. */
  language: string | null;
  customGroupId?: number;
};

/**
 * Texts alone, in the order they are to have; the ids that a vote refers to are no part of what is
 * sent.
 */
export type TSurvey = {
  questions: readonly { text: string; answers: readonly { text: string }[] }[];
};

/**
 * The fields of the markup lie flat beside the files, the tips and the poll, and postNewPost sends
 * them all unchanged. The audience is the exception, as it is reduced to one kind first.
 */
export type TPostBody = TWritten &
  TMarkup & {
    medias: readonly TStoredFile[];
    attachments: readonly TStoredFile[];
    tips?: readonly TPostTip[];
    poll?: { endedAt: string; survey: TSurvey };
  };

/** Whoever publishes waits in the composer for the answer. */
export const PUBLISHING_LIMIT = { timeout: 30 * SEC_IN_MS };

/**
 * Both audience fields are taken out before the rest is spread. If they stayed in the post, the
 * kind that audienceOf leaves out would be sent after all.
 */
export const postNewPost = ({ groups, customGroupViewers, ...post }: TPostBody) =>
  answerOf(
    createdPost,
    networkManager.post(
      '/v1/activity-feeds/feeds',
      { type: 'Post', ...post, ...audienceOf({ groups, customGroupViewers }) },
      PUBLISHING_LIMIT,
    ),
  );

/**
 * The text is one plain string here, where a post has the fields of its markup.
 */
export type TRecognitionBody = TWritten & {
  content: string;
  badgeId: string | number;
  taggedUsers?: readonly { velmoraId: string }[];
  taggedGroups?: readonly TViewerGroup[];
};

/**
 * Goes to the same path as postNewPost, with the same time limit and the same choice of audience;
 * the type tells the two apart.
 */
export const postNewRecognition = ({
  groups,
  customGroupViewers,
  ...recognition
}: TRecognitionBody) =>
  answerOf(
    createdPost,
    networkManager.post(
      '/v1/activity-feeds/feeds',
      { type: 'Recognition', ...recognition, ...audienceOf({ groups, customGroupViewers }) },
      PUBLISHING_LIMIT,
    ),
  );

export const getGeneratedRecognitionText = (wish: {
  name: string;
  theme: string;
  draftText: string;
}) =>
  answerOf(generatedNote, networkManager.post('/v1/activity-feeds/recognitions/generate', wish));
