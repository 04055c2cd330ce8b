import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TFeedList } from './stateTypes';
import type { TMarkedText } from './text/types';
import type {
  TAwardBadgeCategory,
  TCustomGroupsPage,
  TFeedComment,
  TFeedCustomGroup,
  TFeedPage,
  TFeedPerson,
  TFeedPost,
  TFeedReaction,
  TPostsPage,
  TUserRecognition,
  TViewerGroup,
  TVote,
} from './types';

const DOMAIN = EReducerBasename.ActivityFeed.toUpperCase();

/** What is asked for stands in the meta, and the answer is filed under it. */

export type TPostMeta = { postId: string };
type TOffset = { offset: number };

// What is shown

const makePostsFetch = (baseName: string) =>
  makeApiActions<undefined, TPostsPage, unknown, TOffset & { list: TFeedList }>(baseName, DOMAIN);

/** A page of a list, by the list's tab: each has its own flags. */
export const postsFetch = {
  ALL_FEEDS: makePostsFetch('FETCH_ALL_POSTS'),
  MY_FEEDS: makePostsFetch('FETCH_MY_POSTS'),
  GROUPS: makePostsFetch('FETCH_POSTS_BY_GROUP'),
};

export const postFetch = makeApiActions<undefined, TFeedPost, unknown, TPostMeta>(
  'FETCH_POST_DETAILS',
  DOMAIN,
);

const makePostPageFetch = <Item>(baseName: string) =>
  makeApiActions<undefined, TFeedPage<Item>, unknown, TPostMeta & TOffset>(baseName, DOMAIN);

export const commentsFetch = makePostPageFetch<TFeedComment>('FETCH_POST_COMMENTS');
export const reactionsFetch = makePostPageFetch<TFeedReaction>('FETCH_POST_REACTIONS');
export const viewsFetch = makePostPageFetch<TFeedPerson>('FETCH_POST_VIEWS');

/** One comment, which a notification tells of. */
export const singleCommentFetch = makeApiActions<
  undefined,
  TFeedComment,
  unknown,
  TPostMeta & { commentId: string }
>('FETCH_POST_COMMENT_BY_ID', DOMAIN);

/** Asks for the text in this language, and shows it then. */
export const translationFetch = makeApiActions<{ language: string }, string, unknown, TPostMeta>(
  'FETCH_CONTENT_TRANSLATION',
  DOMAIN,
);
/** Shows the text that has been translated, or the one that was written. */
export const showTranslation = createAction(
  `SHOW_TRANSLATION@${DOMAIN}`,
  (isShown: boolean, meta: TPostMeta) => ({ payload: isShown, meta }),
);

/** The user has seen these. */
export const registerPostsView = createAction<readonly string[]>(`REGISTER_POST_VIEW@${DOMAIN}`);

// Groups

/** The groups of the organisation that the user belongs to. */
export const groupsFetch = makeApiActions<undefined, readonly TViewerGroup[]>(
  'FETCH_GROUPS',
  DOMAIN,
);
export const customGroupsFetch = makeApiActions<undefined, TCustomGroupsPage, unknown, TOffset>(
  'FETCH_FEED_CUSTOM_GROUPS',
  DOMAIN,
);
/** A group that a notification invites to; null when it isn't one for this user. */
export const invitedGroupFetch = makeApiActions<
  undefined,
  TFeedCustomGroup | null,
  unknown,
  { groupId: string }
>('FETCH_CUSTOM_GROUP_BY_ID', DOMAIN);
/** How many groups of all kinds the user has. */
export const groupsTotalFetch = makeApiActions<undefined, number>(
  'LOAD_TOTAL_CUSTOM_GROUP_FEED',
  DOMAIN,
);

/** The groups that the user can write for. */
export const fixedAuthorsFetch = makeApiActions<undefined, TCustomGroupsPage>(
  'GET_FEED_FORM_INFO_FIXED_GROUPS',
  DOMAIN,
);
export const customAuthorsFetch = makeApiActions<
  undefined,
  TCustomGroupsPage,
  unknown,
  TOffset & { query: string }
>('GET_FEED_FORM_INFO_CUSTOM_GROUPS', DOMAIN);

// Reference lists

export const whitelistedDomainsFetch = makeApiActions<undefined, readonly string[]>(
  'FETCH_WHITE_LISTED_DOMAINS',
  DOMAIN,
);
export const awardBadgesFetch = makeApiActions<undefined, readonly TAwardBadgeCategory[]>(
  'FETCH_AWARD_BADGES',
  DOMAIN,
);
/** The recognitions that the user has received. */
export const userRecognitionsFetch = makeApiActions<
  undefined,
  TFeedPage<TUserRecognition>,
  unknown,
  TOffset
>('FETCH_USER_RECOGNITIONS', DOMAIN);

// What the user does with a post

export const likeSubmission = makeApiActions<undefined, TFeedReaction, unknown, TPostMeta>(
  'POST_USER_REACTION',
  DOMAIN,
);
export const likeRemoval = makeApiActions<undefined, undefined, unknown, TPostMeta>(
  'REMOVE_USER_REACTION',
  DOMAIN,
);

export const voteSubmission = makeApiActions<TVote, undefined, unknown, TPostMeta>(
  'UPDATE_VOTE_POLL',
  DOMAIN,
);
export const updateVotePoll = voteSubmission.request;

export const commentSubmission = makeApiActions<TMarkedText, TFeedComment, unknown, TPostMeta>(
  'POST_USER_COMMENT',
  DOMAIN,
);
/** A comment that is being written, or nothing when its writer has thought better of it. */
export const keepComment = createAction(
  `KEEP_COMMENT@${DOMAIN}`,
  (comment: TMarkedText | undefined, meta: TPostMeta) => ({ payload: comment, meta }),
);
export const commentRemoval = makeApiActions<
  undefined,
  undefined,
  unknown,
  TPostMeta & { commentId: string }
>('REMOVE_COMMENT', DOMAIN);

export const postRemoval = makeApiActions<undefined, undefined, unknown, TPostMeta>(
  'REMOVE_POST',
  DOMAIN,
);
