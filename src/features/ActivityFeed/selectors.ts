import { createSelector } from '@reduxjs/toolkit';
import { emptyArray } from '@/state/slices';
import { keyOfList } from './lists';
import { withVote } from './polls';
import type { TActivityFeedState, TFeedList } from './stateTypes';

type TState = { activityFeed: TActivityFeedState };

// Undefined means that there is no answer yet, unless it says otherwise.

export const selectPostList = (state: TState, list: TFeedList) =>
  state.activityFeed.lists[keyOfList(list)];
export const selectKnownLists = createSelector(
  [(state: TState) => state.activityFeed.lists],
  (lists) => Object.values(lists).map(({ list }) => list),
);
export const selectPost = (state: TState, postId: string) => state.activityFeed.posts[postId];

/** It is gone: the user, or somebody else, has deleted it. */
export const selectIsPostDeleted = (state: TState, postId: string) =>
  state.activityFeed.deletedPosts[postId] ?? false;

/** How the post is read: translated or as it was written. Nobody has asked when there is none. */
export const selectTranslation = (state: TState, postId: string) =>
  state.activityFeed.translations[postId];

const selectVote = (state: TState, postId: string) => state.activityFeed.votes[postId];
/** What the post carries beside its text, with the user's vote as soon as it is given. */
export const selectMetadata = createSelector([selectPost, selectVote], (post, vote) =>
  post && vote ? withVote(post.feedMetadata, vote) : (post?.feedMetadata ?? emptyArray),
);

const first = <Item extends { id: string | number }>(
  item: Item | undefined,
  others: readonly Item[],
) => (item ? [item, ...others.filter(({ id }) => id !== item.id)] : others);

const selectReactionsPaged = (state: TState, postId: string) =>
  state.activityFeed.reactions[postId];
/** The user's own like comes first, though it may be on a later page. A whole list has it, or it has gone. */
export const selectReactions = createSelector([selectReactionsPaged, selectPost], (paged, post) => {
  if (!paged) return undefined;
  const own = post?.userReaction;
  const isThere =
    paged.nextOffset < paged.totalElements || paged.items.some(({ id }) => id === own?.id);
  return isThere ? { ...paged, items: first(own, paged.items) } : paged;
});
export const selectViews = (state: TState, postId: string) => state.activityFeed.views[postId];

const selectCommentsPaged = (state: TState, postId: string) => state.activityFeed.comments[postId];
export const selectSingleComment = (state: TState, _postId: string, commentId?: string) =>
  commentId === undefined ? undefined : state.activityFeed.singleComments[commentId];
/** The comment that a notification has told of comes first. */
export const selectComments = createSelector(
  [selectCommentsPaged, selectSingleComment],
  (paged, comment) => (paged ? { ...paged, items: first(comment, paged.items) } : undefined),
);
export const selectIsCommentAwaited = (state: TState, postId: string) =>
  state.activityFeed.awaitedComments[postId] ?? false;

export const selectIsVoteAwaited = (state: TState, postId: string) =>
  state.activityFeed.votes[postId] !== undefined;

export const selectGroups = (state: TState) => state.activityFeed.groups;
const selectCustomGroupsPaged = (state: TState) => state.activityFeed.customGroups;
const selectInvitedGroup = (state: TState, groupId?: string) =>
  groupId === undefined ? undefined : state.activityFeed.invitedGroups[groupId];
/** The group that a notification invites to comes first, when it is one for this user. */
export const selectCustomGroups = createSelector(
  [selectCustomGroupsPaged, selectInvitedGroup],
  (paged, invited) =>
    paged ? { ...paged, items: first(invited ?? undefined, paged.items) } : undefined,
);
export const selectGroupsTotal = (state: TState) => state.activityFeed.groupsTotal;

/** The groups that the user can write for: the fixed ones, and the others by search text. */
export const selectFixedAuthors = (state: TState) => state.activityFeed.fixedAuthors;
export const selectCustomAuthors = (state: TState, query = '') =>
  state.activityFeed.customAuthors[query];

export const selectWhitelistedDomains = (state: TState) => state.activityFeed.whitelistedDomains;
export const selectAwardBadgesCategories = (state: TState) =>
  state.activityFeed.awardBadgesCategories;
export const selectUserRecognitions = (state: TState) => state.activityFeed.userRecognitions;
