import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { isSame } from '@/utils/records';
import { getOfferedLevels, getViewersByGroupLevel, withoutNarrower } from '../audience/levels';
import { FEED_SELECT_GROUP_AS_PERSONAL_ID, IMAGE_SELECTION_LIMIT } from '../constants';
import type { TPostAuthor, TViewerGroup, TViewersByLevel } from '../types';
import {
  addAttachment,
  addMedias,
  addPoll,
  addPollOption,
  cleanRecognitionRecipients,
  clearNewPostData,
  discardedPostGone,
  fileStored,
  newPostGroupsFetch,
  onChangePollOption,
  onChangePollQuestion,
  openComposer,
  postCreation,
  postMediaLabel,
  recognitionCreation,
  recognitionTextGeneration,
  removeAttachment,
  removeMedia,
  removePoll,
  removePollOption,
  removePostTip,
  setFeedFormInfoCommentAs,
  setNewPostUpdate,
  setSelectedAwardBadge,
  setUnclearPost,
  tipsAttachment,
  updateNewPostAuthor,
  updateNewPostRecipientsSectionSelected,
  updateNewPostSelectedViewers,
  updateNewPostText,
  updateNewPostViewerSectionSelected,
  updateNewPostViewers,
  updateNewPostViewersAsCG,
  updatePremadeTexts,
  updateRecognitionGroup,
  updateRecognitionRecipients,
  updateRecognitionText,
} from './actions';
import type { TFeedDraftState, TNewPostDraft, TPollDraft } from './types';

const feedDraftInitialState: TFeedDraftState = { draft: {} };

const change = (state: TFeedDraftState, draft: Partial<TNewPostDraft>): TFeedDraftState => ({
  ...state,
  draft: { ...state.draft, ...draft },
});

/** As long as there is a poll. */
const changePoll = (state: TFeedDraftState, changed: (poll: TPollDraft) => Partial<TPollDraft>) => {
  const { pollAttachment: poll } = state.draft;
  return poll ? change(state, { pollAttachment: { ...poll, ...changed(poll) } }) : state;
};

/** Another author reaches other people. A group writes for exactly its own groups, and holds no polls. */
function withAuthor(draft: TNewPostDraft, postAs?: TPostAuthor): TNewPostDraft {
  const groups = postAs?.groups?.map((group) => ({ ...group, assigned: true, guest: false }));
  const viewers = groups?.length ? getViewersByGroupLevel(groups, false) : undefined;
  const isGroup = postAs && postAs.id !== FEED_SELECT_GROUP_AS_PERSONAL_ID;
  return {
    ...draft,
    postAs,
    viewers,
    selectedViewers: viewers,
    customGroupViewers: undefined,
    recipientPeople: undefined,
    recipientGroups: undefined,
    pollAttachment: isGroup ? undefined : draft.pollAttachment,
    isManualInput: true,
  };
}

/** What the author is offered first: their broadest level. A group writes for its own. */
function withOwnGroups(
  groups: readonly TViewerGroup[],
  { viewers }: TNewPostDraft,
): Partial<TNewPostDraft> {
  const directViewers = getViewersByGroupLevel(groups);
  const [broadest] = getOfferedLevels(directViewers);
  return {
    directViewers,
    viewers: viewers ?? (broadest ? { [broadest.level]: directViewers[broadest.level] } : {}),
    viewerOutsideOfHierarchy: directViewers.STORE?.find(({ assigned }) => assigned === false),
  };
}

/** The groups within one that is on offer take the place of all that are narrower than it. */
function withGroupsOf(
  groupId: number,
  groups: readonly TViewerGroup[],
  viewers: TViewersByLevel = {},
): TViewersByLevel {
  const parent = Object.values(viewers)
    .flat()
    .find(({ id }) => id === groupId);
  return {
    ...(parent && withoutNarrower(viewers, parent.level)),
    ...getViewersByGroupLevel(groups),
  };
}

export const feedDraftReducer = createReducer(feedDraftInitialState, (builder) =>
  builder
    .addCase(openComposer, (state, { payload: composer }) => {
      const { draft, unclear, other = feedDraftInitialState } = state;
      if (!state.composer || state.composer === composer) return { ...state, composer };
      const { draft: begun, unclear: sent } = other;
      return { ...state, composer, draft: begun, unclear: sent, other: { draft, unclear } };
    })
    .addCase(clearNewPostData, ({ composer, other, lastPostId, unclear, discarded }) => ({
      ...feedDraftInitialState,
      composer,
      other,
      lastPostId,
      discarded: unclear ?? discarded,
    }))
    .addCase(updateNewPostAuthor, (state, { payload }) =>
      isSame(state.draft.postAs, payload)
        ? state
        : { ...state, draft: withAuthor(state.draft, payload) },
    )
    .addCase(setFeedFormInfoCommentAs, (state, { payload }) => ({ ...state, commentAs: payload }))

    .addCase(newPostGroupsFetch.success, (state, { payload, meta: { groupId } }) => {
      const { draft } = state;
      if (!payload) return state;
      if (groupId === undefined) return change(state, withOwnGroups(payload, draft));
      return change(state, { viewers: withGroupsOf(groupId, payload, draft.viewers) });
    })
    .addCase(updateNewPostViewers, (state, { payload }) => change(state, { viewers: payload }))
    .addCase(updateNewPostSelectedViewers, (state, { payload }) =>
      change(state, { selectedViewers: payload, isManualInput: true }),
    )
    .addCase(updateNewPostViewersAsCG, (state, { payload }) =>
      change(state, { customGroupViewers: payload }),
    )
    .addCase(updateNewPostViewerSectionSelected, (state, { payload }) =>
      change(state, { viewerSectionSelected: payload }),
    )
    .addCase(updateNewPostRecipientsSectionSelected, (state, { payload }) =>
      change(state, { recipientSectionSelected: payload }),
    )
    .addCase(updateRecognitionGroup, (state, { payload }) =>
      change(state, { recipientGroups: payload, recipientPeople: undefined, isManualInput: true }),
    )
    .addCase(updateRecognitionRecipients, (state, { payload }) =>
      change(state, { recipientPeople: payload, recipientGroups: undefined, isManualInput: true }),
    )
    .addCase(cleanRecognitionRecipients, (state) =>
      change(state, { recipientGroups: undefined, recipientPeople: undefined }),
    )

    .addCase(updateNewPostText, (state, { payload }) => change(state, { written: payload }))
    .addCase(addMedias, (state, { payload }) =>
      // Large photos take a moment, in which others may have been chosen.
      change(state, {
        postMedias: [...(state.draft.postMedias ?? []), ...payload].slice(0, IMAGE_SELECTION_LIMIT),
      }),
    )
    .addCase(postMediaLabel, (state, { payload: { id, label } }) =>
      change(state, {
        postMedias: state.draft.postMedias?.map((media) =>
          media.id === id ? { ...media, label } : media,
        ),
      }),
    )
    .addCase(addAttachment, (state, { payload }) =>
      change(state, { postAttachments: [...(state.draft.postAttachments ?? []), payload] }),
    )
    .addCase(fileStored, (state, { payload: { id, stored } }) => {
      const { postMedias = [], postAttachments = [] } = state.draft;
      const file = [...postMedias, ...postAttachments].find((one) => one.id === id);
      if (file) file.stored = stored;
    })

    .addCase(tipsAttachment.success, (state, { payload }) => {
      const { postTips = [] } = state.draft;
      const added = payload.filter(
        ({ tipId }, index) =>
          !postTips.some((tip) => tip.tipId === tipId) &&
          payload.findIndex((tip) => tip.tipId === tipId) === index,
      );
      return change(state, { postTips: [...postTips, ...added] });
    })
    .addCase(removePostTip, (state, { payload }) =>
      change(state, { postTips: state.draft.postTips?.filter(({ tipId }) => tipId !== payload) }),
    )

    .addCase(addPoll, (state) =>
      change(state, { pollAttachment: { text: '', answers: [{ text: '' }, { text: '' }] } }),
    )
    .addCase(removePoll, (state) => change(state, { pollAttachment: undefined }))
    .addCase(onChangePollQuestion, (state, { payload }) =>
      changePoll(state, () => ({ text: payload })),
    )
    .addCase(addPollOption, (state) =>
      changePoll(state, ({ answers }) => ({ answers: [...answers, { text: '' }] })),
    )
    .addCase(removePollOption, (state, { payload }) =>
      changePoll(state, ({ answers }) => ({
        answers: answers.filter((_, index) => index !== payload),
      })),
    )
    .addCase(onChangePollOption, (state, { payload: { optionIndex, value } }) =>
      changePoll(state, ({ answers }) => ({
        answers: answers.map((answer, index) => (index === optionIndex ? { text: value } : answer)),
      })),
    )

    .addCase(setSelectedAwardBadge, (state, { payload: { id, title, prefilledContents } }) =>
      state.draft.badgeId === id
        ? state
        : change(state, {
            badgeId: id,
            badgeName: title,
            premadeTexts: prefilledContents.map(({ content }, index) => ({
              id: index,
              content,
              isSelected: false,
            })),
            isManualInput: true,
          }),
    )
    .addCase(updatePremadeTexts, (state, { payload }) =>
      change(state, {
        premadeTexts: state.draft.premadeTexts?.map((text) => ({
          ...text,
          isSelected: text.id === payload,
        })),
        isManualInput: true,
      }),
    )
    .addCase(updateRecognitionText, (state, { payload }) =>
      change(state, { recognitionText: payload, isManualInput: true }),
    )
    .addCase(recognitionTextGeneration.success, (state, { payload }) =>
      payload === null ? state : change(state, { recognitionText: payload, isManualInput: false }),
    )
    .addCase(setNewPostUpdate, (state, { payload }) => change(state, { isManualInput: payload }))

    .addCase(setUnclearPost, (state, { payload }) => ({ ...state, unclear: payload }))
    .addCase(discardedPostGone, (state) => ({ ...state, discarded: undefined }))

    .addMatcher(
      isAnyOf(postCreation.success, recognitionCreation.success),
      (state, { payload }) => ({ ...state, lastPostId: payload }),
    )
    .addMatcher(isAnyOf(removeMedia, removeAttachment), (state, { payload: { id } }) => {
      const { postMedias, postAttachments } = state.draft;
      return change(state, {
        postMedias: postMedias?.filter((media) => media.id !== id),
        postAttachments: postAttachments?.filter((attachment) => attachment.id !== id),
      });
    }),
);
