import type { UnknownAction } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { clockDifferenceChange } from '@/network/connectivity/actions';
import { normalizeArray } from '@/utils/lists';
import { noteTime } from '@/utils/notedTimes';
import { keep } from '@/utils/records';
import { completeVisitSuccess } from '../AuditSummary/actions';
import { createVisitSuccess } from '../VisitCreation/actions';
import { deleteActiveVisitSuccess } from '../Visits/actions';
import { EQAVisitTypes } from '../Visits/constants';
import {
  choiceStands,
  clearActiveVisit,
  clearAndReuploadAuditPhotos,
  clearVisitInfoFromStore,
  fetchActiveVisitSuccess,
  fetchCategoryIconsSuccess,
  followChoice,
  keepRating,
  postRemoveAuditPhotoFail,
  postRemoveAuditPhotoSuccess,
  postStandardOrPickListCommentFail,
  postStandardOrPickListCommentSuccess,
  removeAuditPhoto,
  saveVisitFeedback,
  selectMultiPicklistsFail,
  selectMultiPicklistsSuccess,
  setActiveCategory,
  setActiveVisitId,
  setAuditGuides,
  setAuditGuidesShown,
  setAuditPhotoLabel,
  setAuditPhotos,
  setIsVisitCompletableStatus,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  setVisitStartedAt,
  tryComments,
  updatePendingActionsInProgress,
  updateVisitInformationSuccess,
  updateVisitProgress,
  uploadAuditPhoto,
  uploadAuditPhotoFail,
  uploadAuditPhotoLabelFail,
  uploadAuditPhotoLabelSuccess,
  uploadAuditPhotoSuccess,
  visitClosed,
  visitEntries,
} from './actions';
import {
  confirmChoices,
  follow,
  recountStandard,
  releaseChoice,
  selectPicklists,
  selectSubPicklists,
  standByChoice,
} from './changes/answers';
import { confirmComment, noteTried, setComment } from './changes/comments';
import {
  addPhotos,
  confirmLabel,
  confirmRemoval,
  labelPhoto,
  receivePhotos,
  removePhoto,
  sendAnew,
  tryPhotos,
} from './changes/photos';
import { changePending, changeProgress, changeVisit } from './changes/records';
import { failRequest, startRequests } from './changes/requests';
import type { TEntry } from './changes/visits';
import {
  addCreatedVisit,
  clearVisit,
  correctVisitTimes,
  deleteVisit,
  loadVisit,
  noteEntry,
  setFeedback,
  setInformation,
} from './changes/visits';
import { standardsAdapter } from './standards';
import type { TAuditGuide, TAuditState } from './types';

const DEFAULT_AUDIT_GUIDES = normalizeArray<string, TAuditGuide>(Object.values(EQAVisitTypes), {
  selectId: (name) => name,
  selectValue: () => ({ hasShown: false, localizedContent: '' }),
});

export const auditInitialState: TAuditState = {
  activeVisitId: null,
  activeCategoryId: 0,
  visits: {},
  visitsStandards: standardsAdapter.getInitialState(),
  pendingVisits: {},
  pendingOwners: {},
  auditGuides: DEFAULT_AUDIT_GUIDES,
  categoryIcons: {},
};

type TCreator<Action> = { match: (action: unknown) => action is Action };

const on =
  <Action>(
    { match }: TCreator<Action>,
    change: (state: TAuditState, action: Action) => TAuditState,
  ) =>
  (state: TAuditState, action: unknown) =>
    match(action) ? change(state, action) : state;

const noneOpen = { activeVisitId: null, activeCategoryId: 0 };

const changeGuide = (state: TAuditState, name: string, guide: TAuditGuide): TAuditState => ({
  ...state,
  auditGuides: { ...state.auditGuides, [name]: { ...state.auditGuides[name], ...guide } },
});

const cases = [
  // What is open
  on(setActiveVisitId, (state, { payload }) => ({ ...state, activeVisitId: payload })),
  on(setActiveCategory, (state, { payload }) => ({
    ...state,
    activeCategoryId: payload.categoryId,
  })),
  on(clearActiveVisit, (state) => ({ ...state, ...noneOpen })),
  // Visits and what waits of them stay: nothing of it may be lost with a session.
  on(cleanUserSessionData, (state) => ({ ...state, ...noneOpen })),

  // Visits
  on(fetchActiveVisitSuccess, loadVisit),
  on(createVisitSuccess, addCreatedVisit),
  on(deleteActiveVisitSuccess, deleteVisit),
  on(visitClosed, deleteVisit),
  // Whoever completes a visit has been told what the back end won't have of it.
  on(completeVisitSuccess, (state, { payload }) =>
    changePending(state, payload.visitId, () => ({})),
  ),
  on(clearVisitInfoFromStore, clearVisit),
  on(updateVisitInformationSuccess, setInformation),
  on(saveVisitFeedback, setFeedback),
  on(setIsVisitCompletableStatus, (state, { payload: { visitId, status } }) =>
    changeVisit(state, visitId, (visit) => changeProgress(visit, { isVisitCompletable: status })),
  ),
  on(setVisitStartedAt, (state, { payload: { visitId, startedAt }, meta }) =>
    changeVisit(state, visitId, (visit) =>
      changeProgress(visit, noteTime(visit.progress, 'startedAt', startedAt, meta.reading)),
    ),
  ),
  on(setVisitFinishedAt, (state, { payload: { visitId, finishedAt }, meta }) =>
    state.visits[visitId]
      ? {
          ...changeVisit(state, visitId, (visit) =>
            changeProgress(visit, {
              ...noteTime(visit.progress, 'finishedAt', finishedAt, meta.reading),
              ...(visit.progress.hasGoneOn && { hasGoneOn: false }),
            }),
          ),
          activeCategoryId: 0,
        }
      : state,
  ),
  on(clockDifferenceChange, correctVisitTimes),
  on(keepRating, (state, { payload: { visitId, rating } }) =>
    changeVisit(state, visitId, (visit) => changeProgress(visit, { rating })),
  ),

  // Answers, comments and photos
  on(setStandardAndPicklistSelectedState, selectPicklists),
  on(setPicklistAndSubPicklistSelectedState, selectSubPicklists),
  on(updateVisitProgress, recountStandard),
  on(setStandardOrPicklistComment, setComment),
  on(setAuditPhotos, addPhotos),
  on(setAuditPhotoLabel, labelPhoto),
  on(removeAuditPhoto, removePhoto),
  ...visitEntries.flatMap((entry) => [
    on<TEntry>(entry, noteEntry),
    on<TEntry>(entry, standByChoice),
  ]),

  // Sending
  on(updatePendingActionsInProgress, startRequests),
  on(selectMultiPicklistsSuccess, confirmChoices),
  on(choiceStands, releaseChoice),
  on(followChoice, follow),
  on(tryComments, noteTried),
  on(postStandardOrPickListCommentSuccess, confirmComment),
  on(uploadAuditPhoto, tryPhotos),
  on(uploadAuditPhotoSuccess, receivePhotos),
  on(clearAndReuploadAuditPhotos, sendAnew),
  on(uploadAuditPhotoLabelSuccess, confirmLabel),
  on(postRemoveAuditPhotoSuccess, confirmRemoval),
  ...[
    selectMultiPicklistsFail,
    postStandardOrPickListCommentFail,
    uploadAuditPhotoFail,
    uploadAuditPhotoLabelFail,
    postRemoveAuditPhotoFail,
  ].map((fail) => on(fail, failRequest)),

  // Guides and icons
  on(setAuditGuides, (state, { payload }) =>
    payload.reduce(
      (all, { visitName, localizedContent }) => changeGuide(all, visitName, { localizedContent }),
      state,
    ),
  ),
  on(setAuditGuidesShown, (state, { payload }) => changeGuide(state, payload, { hasShown: true })),
  on(fetchCategoryIconsSuccess, (state, { payload }) => ({
    ...state,
    categoryIcons: keep(state.categoryIcons, {
      ...state.categoryIcons,
      ...normalizeArray(payload, { selectId: ({ name }) => name }),
    }),
  })),
];

export const auditReducer = (state = auditInitialState, action: UnknownAction): TAuditState =>
  cases.reduce((result, apply) => apply(result, action), state);
