/*
 * Holds what a user has begun to write for the feed: a draft for each composer, unsent comments by
 * post id, and under waiting the begun work of other users. Most cases go through change or
 * replace, which by default touch the draft of the composer in hand and leave the other one alone.
 * A new author resets the audience, and the group answers that follow fill it from broad to
 * narrow. A profile action decides whose work is in hand by comparing its id with ownerId.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { setProfile, setVelmoraProfile } from '@/auth/profile/actions';
import type { TUserProfile } from '@/auth/profile/types';
import { isSame } from '@/utils/records';
import { commentSubmission, keepComment } from '../actions';
import { getOfferedLevels, getViewersByGroupLevel, withoutNarrower } from '../audience/levels';
import { IMAGE_SELECTION_LIMIT } from '../constants';
import type { TPostAuthor } from '../stateTypes';
import type { TMarkedText } from '../text/types';
import type { TViewerGroup, TViewersByLevel } from '../types';
import {
  addAttachment,
  addMedias,
  addPoll,
  addPollOption,
  cleanRecognitionRecipients,
  clearNewPostData,
  fileStored,
  newPostGroupsFetch,
  onChangePollOption,
  onChangePollQuestion,
  openComposer,
  postMediaLabel,
  publication,
  recognitionTextGeneration,
  removeAttachment,
  removeMedia,
  removePoll,
  removePollOption,
  removePostTip,
  setFeedFormInfoCommentAs,
  setNewPostUpdate,
  setSelectedAwardBadge,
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
import { hasBegun } from './stored';
import type { TBegun, TFeedDraftState, TNewPostDraft, TPollDraft } from './types';

/**
 * Serves twice: as the base of the initial state, and in handOver for a user who has nothing
 * waiting.
 */
const nothing: TBegun = {
  composer: 'CREATE_POST',
  drafts: { CREATE_POST: {}, CREATE_RECOGNITION: {} },
  comments: {},
};

const draftOf = ({ composer, drafts }: TBegun) => drafts[composer];

/**
 * Puts the given draft in place of the old one, dropping fields it doesn't carry. The default also
 * applies when undefined is passed, which is how clearNewPostData without a payload empties the
 * draft in hand.
 */
const replace = (
  state: TFeedDraftState,
  draft: TNewPostDraft,
  composer = state.composer,
): TFeedDraftState => ({ ...state, drafts: { ...state.drafts, [composer]: draft } });

/**
 * The merge is shallow, and a key that is present with the value undefined overwrites the old one.
 * Cases rely on this to clear a field, as removePoll does with pollAttachment.
 */
const change = (state: TFeedDraftState, draft: Partial<TNewPostDraft>) =>
  replace(state, { ...draftOf(state), ...draft });

/** Who has signed in goes on with what they had begun. */
function handOver(state: TFeedDraftState, { id, velmoraId }: TUserProfile): TFeedDraftState {
  // What remains in begun is all that goes with the user: composer, drafts, comments, and also
  // commentAs and lastPostId if set.
  const { ownerId, waiting, ...begun } = state;
  // Not everybody has both.
  const userId = String(id || velmoraId);
  // A profile can be set again for the same user, which must not disturb what they are writing.
  if (ownerId === userId) return state;
  // What was begun before anybody was known goes to the first user whose profile arrives.
  if (!ownerId) return { ...state, ownerId: userId };
  // The new user's work is taken out of waiting, so it is never in hand and waiting at once. With
  // owner 7 and work of 8 waiting, a profile of 8 brings that work into hand and leaves 7's under
  // waiting.
  const { [userId]: own = nothing, ...others } = waiting;
  // Work that hasBegun turns down is dropped here, so waiting doesn't grow with every user who
  // signs in and writes nothing.
  const left = Object.entries({ ...others, [ownerId]: begun }).filter(([, one]) => hasBegun(one));
  // The old state is deliberately not spread: a field missing from own, such as lastPostId, would
  // otherwise stay from the previous user. commentAs is reset because it was stored along with the
  // rest of begun.
  return {
    ...own,
    commentAs: undefined,
    ownerId: userId,
    waiting: Object.fromEntries(left),
  };
}

/**
 * Takes over just these two fields and gives the state a mentions array of its own, apart from the
 * one in the payload.
 */
const copyText = ({ text, mentions }: TMarkedText) => ({ text, mentions: [...mentions] });

/** As long as there is a poll. */
const changePoll = (state: TFeedDraftState, changed: (poll: TPollDraft) => Partial<TPollDraft>) => {
  const { pollAttachment: poll } = draftOf(state);
  // Returning the state itself keeps a late edit from bringing back a poll that has been removed.
  return poll ? change(state, { pollAttachment: { ...poll, ...changed(poll) } }) : state;
};

/** Another author reaches other people. A group writes for exactly its own groups. */
function withAuthor(draft: TNewPostDraft, postAs?: TPostAuthor): TNewPostDraft {
  const groups = postAs?.groups?.map((group) => ({ ...group, assigned: true, guest: false }));
  // Undefined for an author without groups, and that matters: it makes loadAuthorsGroups request
  // the author's groups, and lets withOwnGroups fill in the broadest level.
  const viewers = groups?.length ? getViewersByGroupLevel(groups, false) : undefined;
  // Text, photos, documents, tips and the poll survive through the spread, as they don't depend on
  // who writes. Viewers and recipients chosen for the former author must go.
  return {
    ...draft,
    postAs,
    viewers,
    selectedViewers: viewers,
    customGroupViewers: undefined,
    recipientPeople: undefined,
    recipientGroups: undefined,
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
  // With BRAND 1 and STORE 4 in the answer, viewers becomes BRAND 1 alone, while directViewers
  // holds both. Viewers that are already there win, so the answer can't widen what a group writes
  // for. An empty answer gives an empty object, not undefined. A group counts as outside of the
  // hierarchy only if assigned is exactly false; a missing value doesn't.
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
  // The level of the parent is needed to know what is narrower, and the id alone doesn't tell it.
  const parent = Object.values(viewers)
    .flat()
    .find(({ id }) => id === groupId);
  // With BRAND 1, REGION 2 and AREA 3 on offer, an answer of STORE 4 for group 2 leaves BRAND 1,
  // REGION 2 and STORE 4. If the parent isn't on offer, nothing is spread and the answer stands
  // alone.
  return {
    ...(parent && withoutNarrower(viewers, parent.level)),
    ...getViewersByGroupLevel(groups),
  };
}

const feedDraftInitialState: TFeedDraftState = { ...nothing, waiting: {} };

/**
 * Immer allows a case either to return a new state or to write to the one it was given, but not
 * both in one run. Most cases here return; those for fileStored and for comments write.
 */
export const feedDraftReducer = createReducer(feedDraftInitialState, (builder) =>
  builder
    .addCase(openComposer, (state, { payload: composer }) => ({ ...state, composer }))
    .addCase(clearNewPostData, (state, { payload: composer }) => ({
      ...replace(state, {}, composer),
      commentAs: undefined,
    }))
    .addCase(updateNewPostAuthor, (state, { payload }) => {
      const draft = draftOf(state);
      // Choosing the same author again must not run withAuthor, which would throw away the chosen
      // viewers and recipients.
      return isSame(draft.postAs, payload) ? state : replace(state, withAuthor(draft, payload));
    })
    .addCase(setFeedFormInfoCommentAs, (state, { payload }) => ({ ...state, commentAs: payload }))

    .addCase(newPostGroupsFetch.success, (state, { payload, meta: { groupId } }) => {
      const draft = draftOf(state);
      // loadViewerGroups answers null when the viewers have changed since it asked.
      if (!payload) return state;
      // Compared with undefined, so that any id, even 0, counts as a question about a group.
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
        postMedias: [...(draftOf(state).postMedias ?? []), ...payload].slice(
          0,
          IMAGE_SELECTION_LIMIT,
        ),
      }),
    )
    .addCase(postMediaLabel, (state, { payload: { id, label } }) =>
      change(state, {
        postMedias: draftOf(state).postMedias?.map((media) =>
          media.id === id ? { ...media, label } : media,
        ),
      }),
    )
    .addCase(addAttachment, (state, { payload }) =>
      change(state, { postAttachments: [...(draftOf(state).postAttachments ?? []), payload] }),
    )
    .addCase(fileStored, (state, { payload: { id, stored } }) => {
      // Both drafts are searched, not just the one in hand, since the other composer may have been
      // opened while the file was being stored.
      const file = Object.values(state.drafts)
        .flatMap(({ postMedias = [], postAttachments = [] }) => [...postMedias, ...postAttachments])
        .find((one) => one.id === id);
      // The file found is part of the Immer draft, so this write reaches the state. If it has been
      // removed meanwhile, nothing happens.
      if (file) file.stored = stored;
    })

    .addCase(tipsAttachment.success, (state, { payload }) => {
      const { postTips = [] } = draftOf(state);
      // attachTips leaves out attached tips before it loads, but two runs may overlap, so the
      // check is repeated on arrival. With A attached and A, B, B arriving, B is added once: the
      // first condition drops A, the second the repeated B.
      const added = payload.filter(
        ({ tipId }, index) =>
          !postTips.some((tip) => tip.tipId === tipId) &&
          payload.findIndex((tip) => tip.tipId === tipId) === index,
      );
      return change(state, { postTips: [...postTips, ...added] });
    })
    .addCase(removePostTip, (state, { payload }) =>
      change(state, {
        postTips: draftOf(state).postTips?.filter(({ tipId }) => tipId !== payload),
      }),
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
      draftOf(state).badgeId === id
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
        premadeTexts: draftOf(state).premadeTexts?.map((text) => ({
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

    .addCase(publication.success, (state, { payload }) => ({ ...state, lastPostId: payload }))

    .addCase(keepComment, (state, { payload, meta }) => {
      // An emptied comment loses its entry, so selectUnsentComment returns undefined for that
      // post.
      if (payload) state.comments[meta.postId] = copyText(payload);
      else delete state.comments[meta.postId];
    })
    .addCase(commentSubmission.request, (state, { payload, meta }) => {
      // The text is stored when sending starts and deleted on success. After a failure it is
      // therefore still there to go on from.
      state.comments[meta.postId] = copyText(payload);
    })
    .addCase(commentSubmission.success, (state, { meta }) => {
      delete state.comments[meta.postId];
    })

    // Without an owner it would be the next user's.
    .addCase(cleanUserSessionData, (state, { payload }) =>
      state.ownerId || payload?.keepVendorTool
        ? { ...state, commentAs: undefined }
        : feedDraftInitialState,
    )

    .addMatcher(isAnyOf(setProfile, setVelmoraProfile), (state, { payload }) =>
      handOver(state, payload),
    )
    .addMatcher(isAnyOf(removeMedia, removeAttachment), (state, { payload: { id } }) => {
      const { postMedias, postAttachments } = draftOf(state);
      // One handler serves both actions, so the id is looked for in both lists. A list that was
      // never set stays undefined.
      return change(state, {
        postMedias: postMedias?.filter((media) => media.id !== id),
        postAttachments: postAttachments?.filter((attachment) => attachment.id !== id),
      });
    }),
);
