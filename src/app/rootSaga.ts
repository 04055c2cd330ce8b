import type { Task } from 'redux-saga';
import { cancel, fork } from 'redux-saga/effects';
import { call, put, select, take } from 'typed-redux-saga';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { selectIsResuming, selectSelectedVendorTool } from '@/auth/launch/selectors';
import { userLaunchSaga } from '@/auth/launch/userSagas';
import { legalAcknowledgementSaga } from '@/auth/legal/sagas';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { userReportingSaga } from '@/auth/profile/reporting';
import { profileSaga } from '@/auth/profile/sagas';
import { cleanProfile } from '@/auth/session/actions';
import { autologoutSaga } from '@/auth/shiftEnd/sagas';
import { feedDraftSaga } from '@/features/ActivityFeed/draft/sagas';
import { feedLikesSaga } from '@/features/ActivityFeed/likes/sagas';
import { feedPostSaga } from '@/features/ActivityFeed/post/sagas';
import { activityFeedSaga } from '@/features/ActivityFeed/sagas';
import { updateReminderSaga } from '@/features/AppUpdate/sagas';
import { actionPlanSaga } from '@/features/AreaCoach/ActionPlan/sagas';
import { auditSaga } from '@/features/AreaCoach/Audit/sagas';
import { auditSummarySaga } from '@/features/AreaCoach/AuditSummary/sagas';
import { calendarSaga } from '@/features/AreaCoach/Calendar/sagas';
import { arlDashboardSaga } from '@/features/AreaCoach/Dashboard/sagas';
import { visitCreationSaga } from '@/features/AreaCoach/VisitCreation/sagas';
import { visitFormSaga } from '@/features/AreaCoach/VisitCreation/visitForm/sagas';
import { visitsSaga } from '@/features/AreaCoach/Visits/sagas';
import { badgesSaga } from '@/features/Badges/sagas';
import { chatBotSaga } from '@/features/ChatBot/sagas';
import { dashboardSaga } from '@/features/Dashboard/sagas';
import { storeFeedbackSaga } from '@/features/GuestFeedback/sagas';
import { metricsSaga } from '@/features/Metrics/sagas';
import { microAppsSaga } from '@/features/MicroApps/sagas';
import { notificationCenterSaga } from '@/features/Notifications/center/sagas';
import { notificationSaga } from '@/features/Notifications/taps/sagas';
import { opportunitiesSaga } from '@/features/Opportunities/sagas';
import { pointsSaga } from '@/features/Points/sagas';
import { routineHistorySaga } from '@/features/RoutineHistory/sagas';
import { checklistDetailsSaga, checklistsSaga } from '@/features/Routines/sagas';
import { shiftNotesSaga } from '@/features/ShiftNotes/sagas';
import { sendNotesSaga } from '@/features/ShiftNotes/sending';
import { shiftSelectionSaga } from '@/features/ShiftSelection/sagas';
import { userLocationSaga } from '@/features/ShiftSelection/userLocation/sagas';
import { storeScheduleSaga } from '@/features/StoreProfile/sagas';
import { storeSaga } from '@/features/stores/sagas';
import { tipsSaga } from '@/features/Tips/sagas';
import { trainingsSaga } from '@/features/Training/sagas';
import { userScoresSaga } from '@/features/UserScores/sagas';
import { connectionChange } from '@/network/connectivity/actions';
import { oneTimeStepsSaga } from '@/network/once/sagas';
import { checkConnection } from '@/platform/connectivity';
import { removeOpenedDocuments } from '@/platform/documents';
import { onEvery, start } from '@/state/tasks';
import { interruptedPhotoSaga } from './interruptedPhoto';
import { unsentWorkSaga } from './unsentWork';
import { unusedPhotosSaga } from './unusedPhotos';

/** Reports and colleagues' files that somebody has opened are nothing to the next one. */
function* openedDocumentsSaga() {
  yield onEvery(cleanProfile, removeOpenedDocuments);
}

/** The tasks that every signed-in user needs, one line for each feature; they outlive the session. */
const sharedTasks = [
  userLaunchSaga,
  profileSaga,
  userReportingSaga,
  storeSaga,
  storeScheduleSaga,
  checklistsSaga,
  auditSaga,
  calendarSaga,
  routineHistorySaga,
  sendNotesSaga,
  opportunitiesSaga,
  activityFeedSaga,
  feedPostSaga,
  feedDraftSaga,
  userLocationSaga,
  legalAcknowledgementSaga,
  updateReminderSaga,
  feedLikesSaga,
  userScoresSaga,
  pointsSaga,
  badgesSaga,
  tipsSaga,
  chatBotSaga,
  unsentWorkSaga,
  oneTimeStepsSaga,
  notificationSaga,
  notificationCenterSaga,
  microAppsSaga,
  interruptedPhotoSaga,
  unusedPhotosSaga,
  openedDocumentsSaga,
];

/** The tasks of one role; they end when another role is chosen. */
const roleTasks: Partial<Record<EVendorToolApplication, (() => Generator)[]>> = {
  [EVendorToolApplication.ShiftManager]: [
    checklistDetailsSaga,
    shiftSelectionSaga,
    autologoutSaga,
    dashboardSaga,
    metricsSaga,
    storeFeedbackSaga,
    trainingsSaga,
    shiftNotesSaga,
  ],
  [EVendorToolApplication.AreaCoachVisit]: [
    visitsSaga,
    visitCreationSaga,
    visitFormSaga,
    auditSummarySaga,
    actionPlanSaga,
    arlDashboardSaga,
    // A restaurant's page shows the scores and counts that its managers see, too.
    dashboardSaga,
    metricsSaga,
  ],
};

export function* sharedSaga() {
  for (const task of sharedTasks) yield start(task);
}

/** Starts the tasks of the role chosen now, and tells them at once whether there is a network. */
export function* defineAppSaga() {
  const tool = yield* select(selectSelectedVendorTool);
  for (const task of (tool && roleTasks[tool]) ?? []) yield start(task);
  // A launch that lets a known user in tells it when their screen is there.
  if (yield* select(selectIsResuming)) return;
  yield* put(connectionChange(yield* call(checkConnection)));
}

/** Each choice of a role, also of the same or of none, ends the tasks of the role before. */
export function* initAppSaga() {
  let running: Task | undefined;
  while (true) {
    yield* take(setSelectedVendorTool);
    if (running) yield cancel(running);
    running = yield start(defineAppSaga);
  }
}

/** What a user's work needs. Starts with the first sign-in or the first launch that finds a user. */
export function* rootSaga() {
  yield fork(initAppSaga);
  yield fork(sharedSaga);
}
