import { emptyArray } from '@/state/slices';
import { FEED_SELECT_GROUP_AS_PERSONAL_ID } from '../constants';
import type { TPostAuthor } from '../types';
import type { TFeedDraftState, TNewPostDraft } from './types';

type TState = { feedDraft: TFeedDraftState };

export const selectNewPostData = (state: TState) => state.feedDraft.draft;

/** Those of both composers. */
export const selectDraftFiles = ({ feedDraft: { draft, other } }: TState) =>
  [draft, other?.draft ?? {}].flatMap(({ postMedias = [], postAttachments = [] }) => [
    ...postMedias,
    ...postAttachments,
  ]);

export const selectUnclearPost = (state: TState) => state.feedDraft.unclear;
export const selectDiscardedPost = (state: TState) => state.feedDraft.discarded;
export const selectLastPostId = (state: TState) => state.feedDraft.lastPostId;

const selectField =
  <Field extends keyof TNewPostDraft>(field: Field) =>
  (state: TState) =>
    selectNewPostData(state)[field];

export const selectPostAs = selectField('postAs');
export const selectCommentAs = (state: TState) => state.feedDraft.commentAs;

const groupIdOf = (author?: TPostAuthor) =>
  author?.id === FEED_SELECT_GROUP_AS_PERSONAL_ID ? undefined : author?.id;
/** The group on whose behalf the post is written; none when the user writes it alone. */
export const selectPostGroupId = (state: TState) => groupIdOf(selectPostAs(state));
export const selectIsPostAsGroup = (state: TState) => selectPostGroupId(state) !== undefined;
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
export const selectNewPostPoll = selectField('pollAttachment');

export const selectRecognitionText = (state: TState) =>
  selectNewPostData(state).recognitionText ?? '';
export const selectSelectedAwardBadge = selectField('badgeId');
export const selectSelectedPremadeTexts = (state: TState) =>
  selectNewPostData(state).premadeTexts ?? emptyArray;
export const selectIsNewPostUpdate = selectField('isManualInput');
