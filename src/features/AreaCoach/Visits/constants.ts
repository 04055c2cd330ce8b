/** What the visits and audits of an area coach are told by. Texts are the back end's, to the letter. */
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

export const EScoreMatrix = { Audit: 'Audit', QA: 'QA', NonScoring: 'Non-scoring' } as const;
export type EScoreMatrix = TValues<typeof EScoreMatrix>;

/** A user can't have more open visits. */
export const MAX_NUMBER_OF_ACTIVE_VISITS = 5;
/** The grid of visit types: tiles in a row, and the gap between them. */
export const VISIT_TYPES_ROW_SIZE = IS_TABLET ? 6 : 4;
export const VISIT_TYPES_GAP_SIZE = IS_TABLET ? 14 : 4;
