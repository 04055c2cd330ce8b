export const CURRENT_BADGES_PAGE_SIZE = 20;

/** The screens behind the app's route "USER_BADGES". */
export const EBadgesRoutes = {
  UserBadges: 'BADGES',
  UserRecognitionAndOtherBadges: 'USER_RECOGNITION_AND_OTHER_BADGES',
  BadgeDetails: 'BADGES_DETAILS',
} as const;

/** The tabs: what colleagues gave, and what was earned. */
export const EUserBadgeTypeRoute = { RECOGNITION: 'RECOGNITION', OTHER: 'OTHER' } as const;
export type EUserBadgeTypeRoute = (typeof EUserBadgeTypeRoute)[keyof typeof EUserBadgeTypeRoute];

/** What a badge is for. Its code begins with one of these. */
export const EBadgeCodeCodes = {
  SafetyExterminator: 'STEM',
  ChecklistPunctual: 'CLPT',
  LeaderBoardChampion: 'LBCP',
  OpportunityChampion: 'OTCP',
  CustomerGreatB2B: 'CMGB',
  CustomerGreatOSAT: 'CMGO',
  CustomerB2BEnhancer: 'CMBE',
  CustomerOSATEnhancer: 'CMOE',
} as const;
export type EBadgeCodeCodes = (typeof EBadgeCodeCodes)[keyof typeof EBadgeCodeCodes];
