import type { StateFromReducersMapObject } from '@reduxjs/toolkit';
import { legalReducer } from '@/auth/legal/reducer';
import { bluetoothReducer } from '@/devices/reducer';
import { feedDraftReducer } from '@/features/ActivityFeed/draft/reducer';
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
import { oneTimeStepsPersistence, oneTimeStepsReducer } from '@/network/once/reducer';
import { EReducerBasename } from '@/state/slices';
import { forOneUser, throughShifts } from './forOneUser';
import type { TPersistence } from './persistence';
import type { createSignInSlices } from './signInSlices';

/** One line for each feature's slice. They join those of the sign-in with the first user. */
export const createFeatureSlices = ({ withOwnEntry }: TPersistence) => ({
  stores: storesReducer,
  storeProfile: storeProfileReducer,
  userLocation: userLocationReducer,
  checklists: withOwnEntry(EReducerBasename.Checklists, checklistsReducer, {
    whitelist: checklistPersistenceWhitelist,
    tidyUp: tidyUpChecklists,
    perishable: waitingAnswers,
  }),
  shiftNotes: withOwnEntry(EReducerBasename.ShiftNotes, shiftNotesReducer, shiftNotesPersistence),
  visitsHome: visitsHomeReducer,
  allVisits: allVisitsReducer,
  visitCreation: visitCreationReducer,
  visitForm: forOneUser(visitFormReducer),
  calendar: forOneUser(calendarReducer),
  audit: withOwnEntry(EReducerBasename.Audit, auditReducer, auditPersistence),
  auditSummary: withOwnEntry(EReducerBasename.AuditSummary, auditSummaryReducer, {}),
  arlDashboard: withOwnEntry(
    EReducerBasename.ArlDashboard,
    arlDashboardReducer,
    arlDashboardPersistence,
  ),
  actionPlan: actionPlanReducer,
  unsavedActions: unsavedActionsReducer,
  correctiveActions: correctiveActionsReducer,
  actionsDrafts: actionsDraftsReducer,
  bluetoothConnection: bluetoothReducer,
  historyFilters: historyFiltersReducer,
  widgets: widgetsSlice.reducer,
  scoreCard: scoreCardReducer,
  leaderboard: leaderboardReducer,
  metrics: metricsReducer,
  storeFeedback: storeFeedbackReducer,
  trainings: trainingsReducer,
  activityFeed: forOneUser(activityFeedReducer),
  feedDraft: withOwnEntry(EReducerBasename.FeedDraft, feedDraftReducer, {}),
  feedLikes: forOneUser(feedLikesReducer),
  oneTimeSteps: withOwnEntry(
    EReducerBasename.OneTimeSteps,
    oneTimeStepsReducer,
    oneTimeStepsPersistence,
  ),
  notification: notificationReducer,
  notificationCenterV2: forOneUser(notificationCenterReducer),
  microApps: withOwnEntry(EReducerBasename.MicroApps, forOneUser(microAppsReducer), {}),
  userScores: forOneUser(userScoresReducer),
  pointDistributor: pointsReducer,
  badges: withOwnEntry(EReducerBasename.Badges, forOneUser(badgesReducer), badgesPersistence),
  tips: withOwnEntry(EReducerBasename.Tips, forOneUser(tipsReducer), tipsPersistence),
  DUDChatBot: withOwnEntry(
    EReducerBasename.DUDChatBot,
    throughShifts(chatBotReducer),
    chatBotPersistence,
  ),
  legal: legalReducer,
  updateReminder: updateReminderSlice.reducer,
});

export type TSignInState = StateFromReducersMapObject<ReturnType<typeof createSignInSlices>>;
export type TFeatureState = StateFromReducersMapObject<ReturnType<typeof createFeatureSlices>>;
export type TRootState = TSignInState & TFeatureState;
