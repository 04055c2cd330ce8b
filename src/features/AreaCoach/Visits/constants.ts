/** What the visits and audits of an area coach are told by. Texts are the back end's, to the letter. */
import { AppIcons } from '@/components/icons/AssetsManager';
import { IS_TABLET } from '@/platform/facts';
import { colors } from '@/theme/colors';

type TValues<Names> = Names[keyof Names];

// Visit types

/** In the name of a programme's variant that a third party carries out. */
export const THIRD_PARTY_LABEL = '3rd-P';

/** The visit types of the brands' audit programmes. */
export const EOXAAndKDSPVisitTypes = {
  DVOXA: 'OXA 3rd-P',
  DVKDSP: 'DV KDSP 3rd-P',
  DVSelfOXA: 'Self OXA',
  DVSelfKDSP: 'DV Self KDSP',
  QVRKDSP: 'QVR KDSP 3rd-P',
  QVRPLEK: 'PLEK 3rd-P',
  QVRSelfKDSP: 'QVR Self KDSP',
  QVRSelfPLEK: 'Self PLEK',
  FRCStandards: 'FRC Standards 3rd-P',
  FRCSelfStandards: 'Self FRC Standards',
  USA_PLEK: 'USA PLEK 3rd-P',
  USA_SELF: 'USA Self PLEK',
  Perfect: 'Perfect Food',
  Perfect3rd: 'Perfect Food 3rd-P',
  SelfPerfect: 'Self Perfect Food',
  PerfectOps: 'Perfect Ops',
  PerfectOps3rd: 'Perfect Ops 3rd-P',
  SelfPerfectOps: 'Self Perfect Ops',
  TrelkSafetyCheck: 'Trelk Safety Check',
  TrelkSafetyCheck3rd: 'Trelk Safety Check 3rd-P',
  SelfTrelkSafetyCheck: 'Trelk Self Safety Check',
  TrelkKDSP: 'Trelk KDSP 3rd-P',
  SelfTrelkKDSP: 'Trelk Self KDSP',
} as const;
export type EOXAAndKDSPVisitTypes = TValues<typeof EOXAAndKDSPVisitTypes>;

export const EOtherVisitTypes = {
  Safety: 'Safety',
  DVTaste: 'DV Taste',
  DVSpeed: 'DV Speed',
  Training: 'Training',
  NewStoreOpening: 'New Store Opening',
  EquipmentProfile: 'Equipment Profile',
  WeeklyBusinessReview: 'Weekly Business Review',
  SmartVisit: 'Smart Visit',
  QVRTaste: 'QVR Taste',
  QVRSpeed: 'QVR Speed',
} as const;

/** Visits that look at the quality of one product. */
export const EQAVisitTypes = {
  ClassicCrust: 'Classic Crust',
  ClassicCrustCuttings: 'Classic Crust Cuttings',
  ThinCrust: 'Thin Crust',
  ThinCrustCuttings: 'Thin Crust Cuttings',
  GarlicBread: 'Garlic Bread',
  Wings: 'Wings',
  Wedges: 'Wedges',
  Pasta: 'Pasta',
  Cookies: 'Cookies',
} as const;

/** The tile of a visit type that has no colour of its own. */
export const VISIT_TYPE_HOMEPAGE_FALLBACK_BGC = colors.primary500;

// Level, permission and status

export const EVisitLevel = { COUNTRY_LEVEL: 'COUNTRY', STORE_LEVEL: 'STORE' } as const;
export type EVisitLevel = TValues<typeof EVisitLevel>;

/** Which visit types are meant: those one may create, those one may view, or all met so far. */
export const EVisitTypePermission = { CREATION: 'creation', VIEW: 'view', ALL: 'all' } as const;
export type EVisitTypePermission = TValues<typeof EVisitTypePermission>;

export const EVisitRatingsStatus = {
  NEW: 'NEW',
  IN_PROGRESS: 'IN_PROGRESS',
  COMPLETED: 'COMPLETED',
  /** Closed as a failed attempt. */
  FAILED: 'FAILED',
  /** A Smart Visit that is still being created. */
  DRAFT: 'DRAFT',
} as const;

/** The filters of the list of all visits. */
export const EVisitStatus = {
  ALL_STATUS: 'ALL_STATUS',
  IN_PROGRESS: 'IN_PROGRESS',
  FINISHED: 'FINISHED',
} as const;
export type EVisitStatus = TValues<typeof EVisitStatus>;
export const EVisitEntityType = { ALL: 'ALL', TEST: 'TEST', REAL: 'REAL' } as const;
export type EVisitEntityType = TValues<typeof EVisitEntityType>;
export const ALL_VISITS_VALUE = 'ALL_VISITS';
export const ALL_VISITS_PAGE_SIZE = 20;

// Score matrices and ratings

export const EScoreMatrix = { Audit: 'Audit', QA: 'QA', NonScoring: 'Non-scoring' } as const;
export type EScoreMatrix = TValues<typeof EScoreMatrix>;

export const EOXAScoreMatrixRating = {
  BrandStandard: 'Brand Standard',
  AtStandard: 'At Standard',
  Marginal: 'Marginal',
  Underperforming: 'Underperforming',
  Fail: 'Fail',
  ReadyForGrowth: 'Ready for Growth',
  MissingOpportunities: 'Missing Opportunities',
  Lagging: 'Lagging',
  Iconic: 'Iconic',
  HighRisk: 'High Risk',
  MediumRisk: 'Medium Risk',
  LowRisk: 'Low Risk',
  PerfectFoodSafety: 'Perfect Food Safety',
  NotAtStandard: 'Not At Standard',
  Pass: 'Pass',
  PerfectOps: 'Perfect Ops',
  WellDone: 'Well Done!',
  Revisit: 'Revisit',
} as const;
export type EOXAScoreMatrixRating = TValues<typeof EOXAScoreMatrixRating>;

/** Green is at or above standard, gold is middling, red is below. */
type TRatingIcon = { color: string; iconName: string };
const green = (iconName: string): TRatingIcon => ({ color: colors.green500, iconName });
const gold = (iconName: string): TRatingIcon => ({ color: colors.secondary400, iconName });
const red = (iconName: string): TRatingIcon => ({ color: colors.primary700, iconName });

const ratingIcons: Record<EOXAScoreMatrixRating, TRatingIcon> = {
  'Brand Standard': green(AppIcons.BS),
  'At Standard': green(AppIcons.AS),
  Marginal: gold(AppIcons.MA),
  Underperforming: red(AppIcons.UN),
  Fail: red(AppIcons.F),
  'Ready for Growth': green(AppIcons.RG),
  'Missing Opportunities': gold(AppIcons.MO),
  Lagging: red(AppIcons.LA),
  Iconic: green(AppIcons.IC),
  'High Risk': red(AppIcons.HR),
  'Medium Risk': gold(AppIcons.MR),
  'Low Risk': green(AppIcons.LR),
  'Perfect Food Safety': green(AppIcons.PF),
  'Not At Standard': red(AppIcons.NS),
  Pass: green(AppIcons.PS),
  'Perfect Ops': green(AppIcons.PO),
  'Well Done!': green(AppIcons.WD),
  Revisit: red(AppIcons.RE),
};

const isRating = (rating: string): rating is EOXAScoreMatrixRating =>
  Object.hasOwn(ratingIcons, rating);

/** Food safety has no "Iconic": there it shows as "At Standard". */
export function getOverallScoreIconAndColor(
  rating: string,
  isIconicAllowed = true,
): TRatingIcon | undefined {
  const { Iconic, AtStandard } = EOXAScoreMatrixRating;
  const shown = rating === Iconic && !isIconicAllowed ? AtStandard : rating;
  return isRating(shown) ? ratingIcons[shown] : undefined;
}

export const EQAScoringMatrix = {
  AtStandard: 'At Standard',
  BrandStandard: 'Brand Standard',
  Fail: 'Fail',
  Underperforming: 'Underperforming',
  Iconic: 'Iconic',
  WellDone: 'Well Done!',
  Revisit: 'Revisit',
} as const;
export type EQAScoringMatrix = TValues<typeof EQAScoringMatrix>;

export const OVERALL_QA_SCORE_ICON_COLOR_MAPPING: Record<EQAScoringMatrix, TRatingIcon> = {
  'At Standard': ratingIcons['At Standard'],
  'Brand Standard': ratingIcons['Brand Standard'],
  Fail: ratingIcons.Fail,
  Underperforming: ratingIcons.Underperforming,
  Iconic: ratingIcons.Iconic,
  'Well Done!': ratingIcons['Well Done!'],
  Revisit: ratingIcons.Revisit,
};
/** For a QA rating that is missing or unknown. */
export const FallBackRatingIcon = green(AppIcons.NotAvailable);

export const ESummaryCategory = {
  FoodSafety: 'Food Safety',
  LocalStandards: 'Local Standards',
  BrandStandards: 'Brand Standards',
  GrowthOptimization: 'Growth Optimization',
  Operations: 'Operations',
  PerfectOps: 'Perfect Ops',
  FRCStandards: 'FRC Standards',
} as const;
export type ESummaryCategory = TValues<typeof ESummaryCategory>;
/** Rated on a scale of their own, which never decides the restaurant's overall rating. */
export const AUDIT_CATEGORIES_THAT_DO_NOT_EFFECT_RESTAURANT_SCORE: readonly string[] = [
  ESummaryCategory.GrowthOptimization,
];

// The tree of standards

export const EDataType = {
  Category: 'Category',
  SubCategory: 'SubCategory',
  Standard: 'Standard',
  Picklist: 'Picklist',
  SubPicklist: 'SubPicklist',
} as const;
export type EDataType = TValues<typeof EDataType>;

/** How an answer is judged: as it should be, a small or a great deviation, not applicable, or not at all. */
export const EScoring = { G: 'G', Y: 'Y', R: 'R', NA: 'NA', W: 'W' } as const;
export type EScoring = TValues<typeof EScoring>;

/** How grave a standard's deviation is. */
export const EBizLevel = { Level0: 0, Level1: 1, Level2: 2, Level3: 3 } as const;
export type EBizLevel = TValues<typeof EBizLevel>;
export const ACCEPTED_OXA_BIZ_LEVELS = [1, 2, 3] as const;

export const EBizType = {
  CLEAN: 'CLEAN',
  RM: 'RM',
  EXM: 'EXM',
  GROW: 'GROW',
  OSAT: 'OSAT',
  PEOPLE: 'PEOPLE',
  PROFITABILITY: 'PROFITABILITY',
  'PLEK/KDSP': 'PLEK/KDSP',
  SALES: 'SALES',
  SPEED: 'SPEED',
  TASTE: 'TASTE',
  XM: 'XM',
  CXM: 'CXM',
} as const;

/** There is no 2. */
export const EQAScoringValue = { SCORE_0: 0, SCORE_1: 1, SCORE_3: 3 } as const;
export const EQAScoring = {
  AVERAGE_SCORE: 'average',
  SCORE_0: 'score0',
  SCORE_1: 'score1',
  SCORE_3: 'score3',
} as const;

export const EStandardTextColors = {
  NotDeviated: colors.green500,
  DeviatedLowLevel: colors.secondary500,
  DeviatedHighLevel: colors.orange800,
  DeviatedRiskLevel: colors.primary800,
  NotAvailableStandard: colors.gray400,
  NotAvailablePickList: colors.black,
  DataOnly: colors.gray400,
} as const;
export const EStandardIconColors = {
  NotDeviated: colors.green400,
  DeviatedLowLevel: colors.secondary300,
  DeviatedHighLevel: colors.orange500,
  DeviatedRiskLevel: colors.primary400,
  NotAvailablePickList: colors.black,
  DataOnly: colors.black,
} as const;

// Typed comments

/** What is typed with an answer. Belt times are in milliseconds, temperatures in Celsius. */
export const EPhotoCommentType = {
  TIME: 'TIME',
  TEMPERATURE: 'TEMPERATURE',
  HUMIDITY: 'HUMIDITY',
  NOTE: 'NOTE',
  NUMBER: 'NUMBER',
  PERCENTAGE: 'PERCENTAGE',
  DATE: 'DATE',
} as const;
export type EPhotoCommentType = TValues<typeof EPhotoCommentType>;
export const PHOTO_COMMENT_TYPES: readonly string[] = [
  EPhotoCommentType.NOTE,
  EPhotoCommentType.NUMBER,
  EPhotoCommentType.PERCENTAGE,
  EPhotoCommentType.DATE,
];
/** One character, not three full stops. */
export const RANGE_SEPARATOR = '…';

// Reports and focus areas

export const EPdfActionType = {
  DOWNLOAD_PDF: 'DOWNLOAD_PDF',
  SEND_PDF: 'SEND_PDF',
  RESEND_PDF: 'RESEND_PDF',
} as const;
export const EInstanceType = { VISIT: 'VISIT', ACTION_PLAN: 'ACTION_PLAN' } as const;
/** For a report whose address names no file. */
export const AREA_COACH_VISIT_REPORT_NAME = '/report.pdf';

export const EStatusCategory = { CRITICAL: 'CRITICAL' } as const;
export const configCategoryStatus = {
  [EStatusCategory.CRITICAL]: { color: colors.primary700, background: colors.orange050 },
} as const;
export const EStatusMetric = { RECOGNITION: 'RECOGNITION', DEVIATION: 'DEVIATION' } as const;

/** What analytics call the visits' screens and buttons. */
export const EVisitsLogger = {
  AREA_COACH_VISITS_HOME: 'AreaCoachVisitsHome',
  CALENDAR: 'CALENDAR',
  SELECT_VISIT_TYPE: 'SELECT_VISIT_TYPE',
  CALENDAR_SECTION: 'calendar_section',
  ADD_NEW_ICON: 'add_new_icon',
  SMART_VISIT_BUTTON: 'smart_visit_button',
  SMART_VISIT_SECTION: 'smart_visit_section',
  STORE: 'store',
  AREA_COACH_VISIT_CREATION: 'AreaCoachVisitCreation',
  CREATE_VISIT_BUTTON: 'create_visit_button',
  CREATE_NEW_VISIT: 'cr-new-visit',
  FOCUS_AREA: 'focus_area',
  AREA_LIST: 'area_list',
  GENERATE_QUESTION_BUTTON: 'generate_question_button',
  INFO_ICON: 'info_icon',
  REVIEW_VISIT_BUTTON: 'review_visit_button',
  QUESTION: 'questions - default',
  FINISH_BUTTON: 'finish_visit_button',
  STAR_RATING: 'star_rating',
  SKIP_FEEDBACK: 'skip_feedback_button',
  RATE: 'rate_button',
  VISIT_SUM: 'visit_summary',
  UPLOAD: 'upload_visit_report_button',
  FINISH_SCREEN: 'visit_finish_congratulations',
  ADD_ACTION: 'add_action',
  ADD_ACTION_BUTTON: 'add_action_button',
  DONE_ADD_ACTION: 'done_add_action_plan_button',
  SAVE_AS_DRAFT: 'save_as_draft_button',
  ADD_OR_EDIT: 'add_action/edit_action',
  BACK_BUTTON: 'back_button',
  EDIT_ACTION: 'edit_action_button',
  EXIT_ICON: 'exit_icon',
  CONTINUE_EXIT_ACTION: 'continue_button',
  METRIC_DESCRIPTION: 'metric_description',
  REGCONITION_METRIC: 'recognition_metric',
  SMART_VISIT_WIDGET: 'smart_visit_widget',
  OUTSIDE_FEEDBACK: 'outside_feedback',
  CREATE_ACTION_PLAN_BUTTON: 'create_action_plan_button',
} as const;

/** A user can't have more open visits. */
export const MAX_NUMBER_OF_ACTIVE_VISITS = 5;
/** The grid of visit types: tiles in a row, and the gap between them. */
export const VISIT_TYPES_ROW_SIZE = IS_TABLET ? 6 : 4;
export const VISIT_TYPES_GAP_SIZE = IS_TABLET ? 14 : 4;
