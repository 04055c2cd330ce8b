/*
 * Collects the reducers of the features into one map and decides which of them are stored in an
 * entry of their own. Plain reducers stand in `slices`; `createFeatureSlices` spreads them and
 * then puts a wrapped reducer over some of the same keys, so the spread has to come first. The
 * wrapping uses the persistence that is passed in, which also notes each such slice so that
 * `isWritten` asks the right entry. A slice stored with others isn't wrapped here: the root entry
 * picks it by its key in the state, which must therefore equal its name in `EReducerBasename`.
 */
import type { StateFromReducersMapObject } from '@reduxjs/toolkit';
import { legalReducer } from '@/auth/legal/reducer';
import { bluetoothReducer } from '@/devices/reducer';
import { feedDraftReducer } from '@/features/ActivityFeed/draft/reducer';
import { feedDraftPersistence } from '@/features/ActivityFeed/draft/stored';
import { feedLikesReducer } from '@/features/ActivityFeed/likes/reducer';
import { activityFeedReducer } from '@/features/ActivityFeed/reducer';
import { updateReminderSlice } from '@/features/AppUpdate/reducer';
import { actionPlanReducer, unsavedActionsReducer } from '@/features/AreaCoach/ActionPlan/reducer';
import { auditReducer } from '@/features/AreaCoach/Audit/reducer';
import { auditPersistence } from '@/features/AreaCoach/Audit/stored';
import { auditSummaryReducer } from '@/features/AreaCoach/AuditSummary/reducer';
import { calendarReducer } from '@/features/AreaCoach/Calendar/reducer';
import {
  arlDashboardPersistence,
  arlDashboardReducer,
} from '@/features/AreaCoach/Dashboard/reducer';
import { visitCreationReducer } from '@/features/AreaCoach/VisitCreation/reducer';
import { visitFormReducer } from '@/features/AreaCoach/VisitCreation/visitForm/reducer';
import { allVisitsReducer, visitsHomeReducer } from '@/features/AreaCoach/Visits/reducer';
import { badgesPersistence, badgesReducer } from '@/features/Badges/reducer';
import { chatBotPersistence, chatBotReducer } from '@/features/ChatBot/reducer';
import { leaderboardReducer, scoreCardReducer } from '@/features/Dashboard/reducer';
import { widgetsSlice } from '@/features/Dashboard/widgetPeriod';
import { storeFeedbackReducer } from '@/features/GuestFeedback/reducer';
import { metricsReducer } from '@/features/Metrics/reducer';
import { microAppsReducer } from '@/features/MicroApps/reducer';
import { notificationCenterReducer } from '@/features/Notifications/center/reducer';
import { notificationReducer } from '@/features/Notifications/taps/reducer';
import { pointsReducer } from '@/features/Points/reducer';
import { historyFiltersReducer } from '@/features/RoutineHistory/filters/reducer';
import { actionsDraftsReducer, correctiveActionsReducer } from '@/features/RoutineInputs/reducer';
import { waitingAnswers } from '@/features/Routines/queue/perishable';
import {
  checklistPersistenceWhitelist,
  checklistsReducer,
  tidyUpChecklists,
} from '@/features/Routines/reducer';
import { shiftNotesPersistence, shiftNotesReducer } from '@/features/ShiftNotes/reducer';
import { userLocationReducer } from '@/features/ShiftSelection/userLocation/reducer';
import { storeProfileReducer } from '@/features/StoreProfile/reducer';
import { storesReducer } from '@/features/stores/reducer';
import { tipsPersistence, tipsReducer } from '@/features/Tips/reducer';
import { trainingsReducer } from '@/features/Training/reducer';
import { userScoresReducer } from '@/features/UserScores/reducer';
import { clockReducer } from '@/network/connectivity/reducer';
import { oneTimeStepsPersistence, oneTimeStepsReducer } from '@/network/once/reducer';
import { EReducerBasename } from '@/state/slices';
import { forOneUser } from './forOneUser';
import type { TPersistence } from './persistence';
import type { createSignInSlices } from './signInSlices';

/** One line for each feature's slice. They join those of the sign-in with the first user. */
const slices = {
  ...forOneUser({
    stores: storesReducer,
    storeProfile: storeProfileReducer,
    userLocation: userLocationReducer,
    visitsHome: visitsHomeReducer,
    allVisits: allVisitsReducer,
    visitCreation: visitCreationReducer,
    visitForm: visitFormReducer,
    calendar: calendarReducer,
    arlDashboard: arlDashboardReducer,
    actionPlan: actionPlanReducer,
    correctiveActions: correctiveActionsReducer,
    historyFilters: historyFiltersReducer,
    widgets: widgetsSlice.reducer,
    scoreCard: scoreCardReducer,
    leaderboard: leaderboardReducer,
    metrics: metricsReducer,
    storeFeedback: storeFeedbackReducer,
    trainings: trainingsReducer,
    activityFeed: activityFeedReducer,
    feedLikes: feedLikesReducer,
    notificationCenterV2: notificationCenterReducer,
    microApps: microAppsReducer,
    userScores: userScoresReducer,
    pointDistributor: pointsReducer,
    badges: badgesReducer,
    tips: tipsReducer,
    DUDChatBot: chatBotReducer,
  }),

  // Work that waits for its author: these reducers say themselves what goes with the user.
  checklists: checklistsReducer,
  shiftNotes: shiftNotesReducer,
  feedDraft: feedDraftReducer,
  audit: auditReducer,
  auditSummary: auditSummaryReducer,
  actionsDrafts: actionsDraftsReducer,
  unsavedActions: unsavedActionsReducer,
  oneTimeSteps: oneTimeStepsReducer,
  // What belongs to the device.
  clock: clockReducer,
  notification: notificationReducer,
  bluetoothConnection: bluetoothReducer,
  legal: legalReducer,
  updateReminder: updateReminderSlice.reducer,
};

/**
 * Only what asks for it is stored: here, in an entry of its own, or with others that are small
 * (`STORED_TOGETHER`).
 */
export const createFeatureSlices = ({ withOwnEntry }: TPersistence) => ({
  ...slices,
  checklists: withOwnEntry(EReducerBasename.Checklists, slices.checklists, {
    whitelist: checklistPersistenceWhitelist,
    tidyUp: tidyUpChecklists,
    perishable: waitingAnswers,
  }),
  shiftNotes: withOwnEntry(EReducerBasename.ShiftNotes, slices.shiftNotes, shiftNotesPersistence),
  audit: withOwnEntry(EReducerBasename.Audit, slices.audit, auditPersistence),
  auditSummary: withOwnEntry(EReducerBasename.AuditSummary, slices.auditSummary, {}),
  arlDashboard: withOwnEntry(
    EReducerBasename.ArlDashboard,
    slices.arlDashboard,
    arlDashboardPersistence,
  ),
  feedDraft: withOwnEntry(EReducerBasename.FeedDraft, slices.feedDraft, feedDraftPersistence),
  oneTimeSteps: withOwnEntry(
    EReducerBasename.OneTimeSteps,
    slices.oneTimeSteps,
    oneTimeStepsPersistence,
  ),
  microApps: withOwnEntry(EReducerBasename.MicroApps, slices.microApps, {}),
  badges: withOwnEntry(EReducerBasename.Badges, slices.badges, badgesPersistence),
  tips: withOwnEntry(EReducerBasename.Tips, slices.tips, tipsPersistence),
  DUDChatBot: withOwnEntry(EReducerBasename.DUDChatBot, slices.DUDChatBot, chatBotPersistence),
});

/**
 * Derived from what the function returns, so a slice added there appears here without a second
 * list to keep up. `createSignInSlices` is imported as a type only: the import is gone at run
 * time, and this module doesn't load the sign-in's reducers through it. A plain import would tie
 * the two together, though nothing here calls the function.
 */
export type TSignInState = StateFromReducersMapObject<ReturnType<typeof createSignInSlices>>;
/**
 * Taken from the result of `createFeatureSlices`, not from `slices`, so it describes the reducers
 * after wrapping. `withOwnEntry` hands back the same state type that it was given, which is why
 * `tips`, for example, has the state of `tipsReducer` here and the mark that the storage adds
 * doesn't show. A selector that needs that mark would find no type for it.
 */
export type TFeatureState = StateFromReducersMapObject<ReturnType<typeof createFeatureSlices>>;
/**
 * Both halves together, as selectors see the state once a user has been there. Before the first
 * sign-in only the first half exists at run time, and the type doesn't tell: code that runs that
 * early should keep to `TSignInState`. The two maps share no key now. A key in both would not be
 * overridden by the second; its two state types would be intersected, which may leave a type that
 * no value fits.
 */
export type TRootState = TSignInState & TFeatureState;
