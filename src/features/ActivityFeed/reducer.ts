/*
 * Keeps what the back end has told about the feed: posts by id, and apart from them the lists,
 * comments, reactions, views, votes and translations that belong to them. Lists hold only ids, so
 * a like or a comment changes a post in one place for every list that shows it. Answers that carry
 * a total overwrite the counts on the post, while the user's own likes and comments adjust them by
 * one until then. Votes, awaited comments and translations are noted when requested and cleared or
 * filled in when the answer comes.
 */
import { createReducer, isAnyOf, original } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { withPage } from '@/utils/lists';
import { isSame } from '@/utils/records';
import {
  awardBadgesFetch,
  commentRemoval,
  commentSubmission,
  commentsFetch,
  customAuthorsFetch,
  customGroupsFetch,
  fixedAuthorsFetch,
  groupsFetch,
  groupsTotalFetch,
  invitedGroupFetch,
  likeRemoval,
  likeSubmission,
  postFetch,
  postRemoval,
  postsFetch,
  reactionsFetch,
  showTranslation,
  singleCommentFetch,
  translationFetch,
  userRecognitionsFetch,
  viewsFetch,
  voteSubmission,
  whitelistedDomainsFetch,
} from './actions';
import { keyOfList, withPostsPage } from './lists';
import { withVote } from './polls';
import type { TActivityFeedState, TPaged } from './stateTypes';

/**
 * Maps start empty so that they can be indexed straight away. Fields such as groups or
 * customGroups are left out, and stay undefined until their first answer.
 */
const activityFeedInitialState: TActivityFeedState = {
  posts: {},
  deletedPosts: {},
  lists: {},
  comments: {},
  reactions: {},
  views: {},
  translations: {},
  votes: {},
  singleComments: {},
  awaitedComments: {},
  invitedGroups: {},
  customAuthors: {},
};

const idOf = ({ id }: { id: string | number }) => id;

/** The list without the item, which the back end doesn't count any more either. */
function without<Item>(list: TPaged<Item>, isGone: (item: Item) => boolean) {
  const items = list.items.filter((item) => !isGone(item));
  // Nothing was taken out, so the counts must stay too. A removal that is reported twice would
  // otherwise be subtracted twice.
  if (items.length === list.items.length) return list;
  const { totalElements, nextOffset } = list;
  // The offset moves along because later items have moved up. With 20 of 50 loaded and one
  // removed, 19 of 49 are left and the next page starts at 19. Starting at 20 would skip one.
  return { ...list, items, totalElements: totalElements - 1, nextOffset: nextOffset - 1 };
}

// Large maps are changed in place: a copy of thousands of posts takes longer than a frame has.

export const activityFeedReducer = createReducer(activityFeedInitialState, (builder) =>
  builder
    // After a shift comes another restaurant with other posts.
    .addCase(cleanUserSessionData, () => activityFeedInitialState)
    .addCase(postFetch.request, (state, { meta }) => {
      // It may only have been said to be gone.
      delete state.deletedPosts[meta.postId];
    })
    .addCase(postFetch.success, (state, { payload, meta }) => {
      state.posts[meta.postId] = payload;
    })
    .addCase(postRemoval.success, (state, { meta: { postId } }) => {
      // The post itself stays in the map, and this mark tells that it is gone. Requesting the post
      // again lifts the mark.
      state.deletedPosts[postId] = true;
      // The same post may stand in several lists, so each is searched. Lists without it keep their
      // counts.
      for (const [key, list] of Object.entries(state.lists)) {
        // The list is spread first because without is typed as giving a plain page, which lacks
        // fields like updatedAt.
        state.lists[key] = { ...list, ...without(list, (id) => id === postId) };
      }
    })

    .addCase(likeSubmission.success, (state, { payload, meta }) => {
      const post = state.posts[meta.postId];
      if (!post) return;
      // Only a first reaction counts. A post with 5 goes to 6, and swapping one reaction for
      // another leaves it at 6.
      if (!post.userReaction) post.reactionsCount += 1;
      post.userReaction = payload;
    })
    .addCase(likeRemoval.success, (state, { meta: { postId } }) => {
      const post = state.posts[postId];
      const like = post?.userReaction;
      // Without a known reaction of the user there is nothing to take back, so a second answer
      // doesn't lower the count again.
      if (!post || !like) return;
      post.userReaction = undefined;
      post.reactionsCount = Math.max(post.reactionsCount - 1, 0);
      const reactions = state.reactions[postId];
      // Uses the like read before it was cleared from the post, since its id is what finds it
      // among the loaded reactions.
      if (reactions) state.reactions[postId] = without(reactions, ({ id }) => id === like.id);
    })
    .addCase(reactionsFetch.success, (state, { payload, meta: { postId, offset } }) => {
      state.reactions[postId] = withPage(state.reactions[postId], payload, offset, idOf);
      const post = state.posts[postId];
      // The back end's total replaces the count that was kept by adding and subtracting.
      if (post) post.reactionsCount = payload.totalElements;
    })
    .addCase(viewsFetch.success, (state, { payload, meta: { postId, offset } }) => {
      // Viewers are told apart by velmoraId, where the other pages go by id.
      const byPerson = ({ velmoraId }: { velmoraId: string }) => velmoraId;
      state.views[postId] = withPage(state.views[postId], payload, offset, byPerson);
      const post = state.posts[postId];
      if (post) post.viewCount = payload.totalElements;
    })

    // A vote shows at once. Until it has arrived it stands apart from what the back end says.
    .addCase(voteSubmission.request, (state, { payload, meta }) => {
      state.votes[meta.postId] = payload;
    })
    .addCase(voteSubmission.success, (state, { meta: { postId } }) => {
      const post = state.posts[postId];
      const vote = state.votes[postId];
      // The vote moves into the post in the same step in which the waiting one is deleted, so no
      // state in between lacks it. If the post isn't loaded, the waiting vote goes all the same.
      if (post && vote) post.feedMetadata = withVote(post.feedMetadata, vote);
      delete state.votes[postId];
    })
    .addCase(voteSubmission.fail, (state, { meta }) => {
      // Enough to take the vote back, because the post itself wasn't touched while the vote was on
      // its way.
      delete state.votes[meta.postId];
    })

    .addCase(commentsFetch.success, (state, { payload, meta: { postId, offset } }) => {
      state.comments[postId] = withPage(state.comments[postId], payload, offset, idOf);
      const post = state.posts[postId];
      if (post) post.commentsCount = payload.totalElements;
    })
    .addCase(singleCommentFetch.success, (state, { payload, meta }) => {
      state.singleComments[meta.commentId] = payload;
    })
    .addCase(commentSubmission.request, (state, { meta }) => {
      state.awaitedComments[meta.postId] = true;
    })
    .addCase(commentSubmission.fail, (state, { meta }) => {
      delete state.awaitedComments[meta.postId];
    })
    .addCase(commentSubmission.success, (state, { payload, meta: { postId } }) => {
      delete state.awaitedComments[postId];
      const post = state.posts[postId];
      const comments = state.comments[postId];
      // Where only its answer got lost, a refresh may have brought it already.
      if (comments && !comments.items.some(({ id }) => id === payload.id)) {
        // The new comment goes on top and pushes the rest down by one, so the offset grows with
        // the total. With 20 of 30 loaded it becomes 21 of 31, and the next page doesn't repeat
        // the last comment.
        comments.items = [payload, ...comments.items];
        comments.totalElements += 1;
        comments.nextOffset += 1;
      }
      // Loaded comments know the right total, even when a refresh had brought the new one already.
      // Without them the post's own count goes up by one.
      if (post) post.commentsCount = comments?.totalElements ?? post.commentsCount + 1;
    })
    .addCase(commentRemoval.success, (state, { meta: { postId, commentId } }) => {
      delete state.singleComments[commentId];
      const post = state.posts[postId];
      const known = state.comments[postId];
      // A refresh may have left it out already, or a second press found it gone.
      const comments = known && without(known, ({ id }) => id === commentId);
      if (comments) state.comments[postId] = comments;
      // Again the total of the loaded comments wins. Without them one is subtracted, but never
      // below zero.
      if (post) post.commentsCount = comments?.totalElements ?? Math.max(post.commentsCount - 1, 0);
    })

    .addCase(translationFetch.request, (state, { meta: { postId } }) => {
      // Replaces an earlier translation, so the old text isn't kept while a new one loads.
      state.translations[postId] = { isShown: false, isLoading: true };
    })
    .addCase(translationFetch.success, (state, { payload, meta }) => {
      state.translations[meta.postId] = { text: payload, isShown: true, isLoading: false };
    })
    .addCase(translationFetch.fail, (state, { meta }) => {
      // Leaves no trace of the failed attempt, so the post is as it was before a translation was
      // asked for.
      delete state.translations[meta.postId];
    })
    .addCase(showTranslation, (state, { payload, meta }) => {
      // Hiding keeps the text, so it can be shown again without another request.
      const translation = state.translations[meta.postId];
      if (translation) translation.isShown = payload;
    })

    .addCase(groupsFetch.success, (state, { payload }) => ({ ...state, groups: payload }))
    .addCase(groupsTotalFetch.success, (state, { payload }) => {
      state.groupsTotal = payload;
    })
    .addCase(customGroupsFetch.success, (state, { payload, meta }) => ({
      ...state,
      customGroups: withPage(state.customGroups, payload, meta.offset, idOf),
    }))
    .addCase(invitedGroupFetch.success, (state, { payload, meta }) => ({
      ...state,
      invitedGroups: { ...state.invitedGroups, [meta.groupId]: payload },
    }))
    .addCase(fixedAuthorsFetch.success, (state, { payload }) => ({
      ...state,
      fixedAuthors: payload.items,
    }))
    .addCase(customAuthorsFetch.success, (state, { payload, meta: { query, offset } }) => ({
      ...state,
      customAuthors: {
        ...state.customAuthors,
        [query]: withPage(state.customAuthors[query], payload, offset, idOf),
      },
    }))

    .addCase(whitelistedDomainsFetch.success, (state, { payload }) => ({
      ...state,
      whitelistedDomains: payload,
    }))
    .addCase(awardBadgesFetch.success, (state, { payload }) => ({
      ...state,
      awardBadgesCategories: payload,
    }))
    .addCase(userRecognitionsFetch.success, (state, { payload, meta }) => ({
      ...state,
      userRecognitions: withPage(
        state.userRecognitions,
        payload,
        meta.offset,
        ({ feedId }) => feedId,
      ),
    }))

    .addMatcher(
      isAnyOf(postsFetch.ALL_FEEDS.success, postsFetch.MY_FEEDS.success, postsFetch.GROUPS.success),
      (state, { payload, meta: { list, offset } }) => {
        // Takes the plain state from before this action. Comparing many posts through the draft
        // would wrap each of them in a proxy, which is slow.
        const { posts = {}, lists = {} } = original(state) ?? {};
        // A card whose post is as it was isn't drawn again.
        for (const post of payload.items) {
          // An equal post keeps its old object, and that is how components that compare by
          // reference can tell that nothing changed.
          if (!isSame(posts[post.id], post)) state.posts[post.id] = post;
        }
        const key = keyOfList(list);
        const page = { ...payload, items: payload.items.map(({ id }) => id) };
        // Further pages keep the time of the first one: a list fetched at 100 whose second page
        // comes at 200 stays at 100. Only a fetch from offset 0, or a list without a time, takes
        // the new one.
        const updatedAt = (offset > 0 && lists[key]?.updatedAt) || payload.receivedAt;
        state.lists[key] = { ...withPostsPage(lists[key], page, offset), list, updatedAt };
      },
    ),
);
