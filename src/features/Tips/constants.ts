/** The screens behind the app's route "TIPS". */
export const ETipsNavigatorRoutes = {
  ALL_TIPS_PAGE: 'ALL_TIPS_PAGE',
  CATEGORY_TIPS: 'CATEGORY_TIPS',
  SAVED_TIPS: 'SAVED_TIPS',
  TIP_STEPPER: 'TIP_STEPPER',
} as const;

/** What a tip can be about: mostly a part of the app. */
export const ETipsCategoryType = {
  Opportunity: 'opportunities',
  Routine: 'routines',
  Restaurant: 'my-restaurant',
  Profile: 'my-profile',
  MicroApp: 'micro-apps',
  PushNotification: 'push-notifications',
  ActivityFeed: 'activity-feed',
} as const;
export type ETipsCategoryType = (typeof ETipsCategoryType)[keyof typeof ETipsCategoryType];

/** Categories with the title of a part of the app. Others have only the one that the wiki gives them. */
export const tipCategoryTitles: Readonly<Partial<Record<string, TTextKey>>> = {
  [ETipsCategoryType.Opportunity]: 'mobile.opportunities.title',
  [ETipsCategoryType.Routine]: 'mobile.routines.title',
  [ETipsCategoryType.Restaurant]: 'mobile.dashboard.headerTitle',
  [ETipsCategoryType.Profile]: 'mobile.profile.headerTitle',
  [ETipsCategoryType.PushNotification]: 'mobile.push.notification.title',
  [ETipsCategoryType.ActivityFeed]: 'mobile.feed.home.headerTitle',
};

/** The places of clicks. */
export const ETipEventLogger = {
  TipMyProfile: 'tip_my_profile',
  TipQuestionMarks: 'tip_question_marks',
  TipAccessATipFromCategory: 'tip_access_a_tip_category',
  TipAccessATipFromFeatured: 'tip_access_a_featured_tip',
  TipFinishBtn: 'tip_finish_btn',
  TipLastStep: 'tip_last_step',
  TipLastStepExitBtn: 'tip_last_step_exit_btn',
  TipLastStepBackBtn: 'tip_last_step_back_btn',
  TipLastStepAndroidBackBtn: 'tip_last_step_android_back_btn',
} as const;
export type ETipEventLogger = (typeof ETipEventLogger)[keyof typeof ETipEventLogger];

/** Set once the user has opened a tip. */
export const COMPLETED = 'COMPLETED';

/** As many as a list shows. */
export const TIPS_LIMIT = 50;
/** How much of the screen's height a step's picture takes. */
export const IMAGE_TO_SCREEN_HEIGHT_RATIO = 0.56;
/** The width of the screens that the pictures behind it are drawn for. */
export const DEVICE_DEFAULT_WIDTH = 360;
