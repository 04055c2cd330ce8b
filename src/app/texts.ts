/*
 * Gathers the texts of the features into one list, registers that list with the translator on
 * import, and derives a type of the keys from it. The list begins with the sign-in texts, which
 * their own module has registered by the time this one runs, so those are handed over twice. Brand
 * texts are imported as types only: their keys count for the type, while their contents are
 * neither loaded nor registered from here. A new texts object has to join the list to reach both
 * the translator and the type.
 */
import { cadenceTexts } from '@/components/cadence/texts';
import { dashboardKitTexts } from '@/components/dashboard/texts';
import { photosTexts } from '@/components/photos/texts';
import { devicesTexts } from '@/devices/texts';
import { feedAudienceTexts } from '@/features/ActivityFeed/audience/texts';
import { feedCardsTexts } from '@/features/ActivityFeed/cards/texts';
import { feedComposerTexts } from '@/features/ActivityFeed/composer/texts';
import { feedListsTexts } from '@/features/ActivityFeed/lists/texts';
import { feedPostTexts } from '@/features/ActivityFeed/post/texts';
import { feedRecognitionTexts } from '@/features/ActivityFeed/recognition/texts';
import { feedTextTexts } from '@/features/ActivityFeed/text/texts';
import { feedTexts } from '@/features/ActivityFeed/texts';
import { appUpdateTexts } from '@/features/AppUpdate/texts';
import { actionPlanTexts } from '@/features/AreaCoach/ActionPlan/texts';
import { openVisitTexts } from '@/features/AreaCoach/Audit/components/texts';
import { auditTexts } from '@/features/AreaCoach/Audit/texts';
import { auditSummaryTexts } from '@/features/AreaCoach/AuditSummary/texts';
import { schedulingTexts } from '@/features/AreaCoach/Calendar/scheduling/texts';
import { calendarTexts } from '@/features/AreaCoach/Calendar/texts';
import { coachDashboardTexts } from '@/features/AreaCoach/Dashboard/texts';
import { visitCreationTexts } from '@/features/AreaCoach/VisitCreation/texts';
import { visitsTexts } from '@/features/AreaCoach/Visits/texts';
import { badgesTexts } from '@/features/Badges/texts';
import { chatBotTexts } from '@/features/ChatBot/texts';
import { dashboardTexts } from '@/features/Dashboard/texts';
import { guestFeedbackTexts } from '@/features/GuestFeedback/texts';
import { metricsTexts } from '@/features/Metrics/texts';
import { microAppsTexts } from '@/features/MicroApps/texts';
import { moreMenuTexts } from '@/features/MoreMenu/texts';
import { notificationsTexts } from '@/features/Notifications/texts';
import { opportunitiesTexts } from '@/features/Opportunities/texts';
import { pointsTexts } from '@/features/Points/texts';
import { profileTexts } from '@/features/Profile/texts';
import { routineHistoryTexts } from '@/features/RoutineHistory/texts';
import { routineInputsTexts } from '@/features/RoutineInputs/texts';
import { dynamicRoutinesTexts } from '@/features/Routines/dynamic/texts';
import { routinesTexts } from '@/features/Routines/texts';
import { shiftNotesTexts } from '@/features/ShiftNotes/texts';
import { shiftSelectionTexts } from '@/features/ShiftSelection/texts';
import { storeProfileTexts } from '@/features/StoreProfile/texts';
import { tipsTexts } from '@/features/Tips/texts';
import { trainingTexts } from '@/features/Training/texts';
import { userScoresTexts } from '@/features/UserScores/texts';
import type { dvUsTexts } from '@/i18n/brandTexts/dvUs';
import type { frcTexts } from '@/i18n/brandTexts/frc';
import type { qvrTexts } from '@/i18n/brandTexts/qvr';
import { addBuiltInTexts } from '@/i18n/translate';
import { signInTexts } from './signInTexts';

/** One line for each feature that has some; a key stands in one file only. */
export const allTexts = [
  ...signInTexts,
  actionPlanTexts,
  appUpdateTexts,
  auditTexts,
  auditSummaryTexts,
  cadenceTexts,
  calendarTexts,
  chatBotTexts,
  coachDashboardTexts,
  schedulingTexts,
  dashboardKitTexts,
  dashboardTexts,
  photosTexts,
  devicesTexts,
  feedCardsTexts,
  dynamicRoutinesTexts,
  feedAudienceTexts,
  feedComposerTexts,
  feedListsTexts,
  feedPostTexts,
  feedRecognitionTexts,
  feedTextTexts,
  feedTexts,
  guestFeedbackTexts,
  metricsTexts,
  microAppsTexts,
  moreMenuTexts,
  notificationsTexts,
  openVisitTexts,
  opportunitiesTexts,
  pointsTexts,
  badgesTexts,
  profileTexts,
  routineHistoryTexts,
  routineInputsTexts,
  routinesTexts,
  shiftNotesTexts,
  shiftSelectionTexts,
  storeProfileTexts,
  tipsTexts,
  trainingTexts,
  userScoresTexts,
  visitCreationTexts,
  visitsTexts,
];

// Runs as a side effect of the import, so whoever needs these texts at run time must have this
// module loaded first. Importing just the type from here doesn't do that, as type imports vanish.
addBuiltInTexts(...allTexts);

/**
 * The conditional is there to distribute: given a union of text objects, it takes keyof of each
 * member and joins the results. A plain keyof of the union would give just the keys that all
 * members share, which for {a} | {b} is never.
 */
type TKeyOf<Texts> = Texts extends unknown ? keyof Texts : never;
/**
 * Includes keys that only a brand's object has. Indexing the list's type with number gives the
 * union of its elements, so an object added to the list widens this type without another edit.
 */
export type TKeyOfAll =
  | TKeyOf<(typeof allTexts)[number]>
  | keyof typeof dvUsTexts
  | keyof typeof frcTexts
  | keyof typeof qvrTexts;
