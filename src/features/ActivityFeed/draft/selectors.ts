import { emptyArray } from '@/state/slices';
import { FEED_SELECT_GROUP_AS_PERSONAL_ID } from '../constants';
import type { TPostAuthor } from '../stateTypes';
import type { TComposer, TFeedDraftState, TNewPostDraft } from './types';

type TState = { feedDraft: TFeedDraftState };

export const selectDraft = (state: TState, composer: TComposer) => state.feedDraft.drafts[composer];
/** The one in hand. */
export const selectComposer = (state: TState) => state.feedDraft.composer;
export const selectNewPostData = (state: TState) => selectDraft(state, selectComposer(state));

/** Those of all drafts, anybody's. */
export const selectDraftFiles = ({ feedDraft }: TState) =>
  [feedDraft, ...Object.values(feedDraft.waiting)]
    .flatMap(({ drafts }) => Object.values(drafts))
    .flatMap(({ postMedias = [], postAttachments = [] }) => [...postMedias, ...postAttachments]);

export const selectLastPostId = (state: TState) => state.feedDraft.lastPostId;

/** What the user has begun to write about a post, or couldn't send: they go on from it. */
export const selectUnsentComment = (state: TState, postId: string) =>
  state.feedDraft.comments[postId];

const selectField =
  <Field extends keyof TNewPostDraft>(field: Field) =>
  (state: TState) =>
    selectNewPostData(state)[field];

export const selectPostAs = selectField('postAs');
export const selectCommentAs = (state: TState) => state.feedDraft.commentAs;

/** The group on whose behalf it is written; none when the user writes it alone. */
export const groupIdOf = (author?: TPostAuthor) =>
  author?.id === FEED_SELECT_GROUP_AS_PERSONAL_ID ? undefined : author?.id;
export const selectIsPostAsGroup = (state: TState) => groupIdOf(selectPostAs(state)) !== undefined;
export const selectCommentGroupId = (state: TState) => groupIdOf(selectCommentAs(state));

export const selectNewPostViewers = selectField('viewers');
export const selectNewPostDirectViewers = selectField('directViewers');
export const selectNewPostViewerOutsideOfHierarchy = selectField('viewerOutsideOfHierarchy');
export const selectNewPostSelectedViewers = selectField('selectedViewers');
export const selectNewPostViewersAsCG = (state: TState) =>
  selectNewPostData(state).customGroupViewers ?? emptyArray;
export const selectNewPostViewerSectionSelected = selectField('viewerSectionSelected');
export const selectNewPostRecipientsSectionSelected = selectField('recipientSectionSelected');

export const selectRecipientsGroup = selectField('recipientGroups');
export const selectRecipientsPeople = (state: TState) =>
  selectNewPostData(state).recipientPeople ?? emptyArray;

export const selectNewPostText = selectField('written');
export const selectNewPostMedias = (state: TState) =>
  selectNewPostData(state).postMedias ?? emptyArray;
export const selectNewPostAttachments = (state: TState) =>
  selectNewPostData(state).postAttachments ?? emptyArray;
export const selectNewPostTips = (state: TState) => selectNewPostData(state).postTips ?? emptyArray;
/**
 * A group holds no polls, and a poll stands beside no documents. One that was written before waits until its author
 * writes alone again, and has removed what they have attached meanwhile.
 */
export const pollOf = ({ postAs, pollAttachment, postAttachments = [] }: TNewPostDraft) =>
  groupIdOf(postAs) === undefined && postAttachments.length === 0 ? pollAttachment : undefined;
export const selectNewPostPoll = (state: TState) => pollOf(selectNewPostData(state));

export const selectRecognitionText = (state: TState) =>
  selectNewPostData(state).recognitionText ?? '';
export const selectSelectedAwardBadge = selectField('badgeId');
export const selectSelectedPremadeTexts = (state: TState) =>
  selectNewPostData(state).premadeTexts ?? emptyArray;
export const selectIsNewPostUpdate = selectField('isManualInput');
