import { IS_TABLET } from '@/platform/facts';
import { EOXAAndKDSPVisitTypes } from '../Visits/constants';

type TValues<Names> = Names[keyof Names];

export const EAuditRoutes = {
  AuditHome: 'AreaCoachHome',
  Category: 'Category',
  SubCategory: 'SubCategory',
  StandardPhotos: 'StandardPhotos',
  StandardSearch: 'StandardSearch',
  FailedVisitAttempt: 'FailedVisitAttempt',
  VisitInformation: 'VisitInformation',
} as const;

/** What ends a visit, and is sent once. */
export const VISIT_ENDS = {
  failedAttempt: { kind: 'failedVisit' },
  report: { kind: 'visitReport' },
} as const;

/** What the menu of an open visit offers. */
export const EMoreOptions = {
  SEARCH: 'Search',
  VISIT_INFO: 'Visit information',
  FAILED_VISIT: 'Failed visit',
  AUTO_COMPLETE: 'Autocomplete',
  AUTO_COMPLETE_SCORING_G: 'Autocomplete with all G score',
  HOW_TO_CONDUCT_THIS_VISIT: 'How to conduct this visit?',
} as const;
export type EMoreOptions = TValues<typeof EMoreOptions>;

export const EStandardTagType = {
  NonScoring: 'nonScoring',
  FoodSafety: 'foodSafety',
  LocalStandards: 'localStandards',
  BrandStandards: 'brandStandards',
  EmergencyClosureReferral: 'emergencyClosureReferral',
  DataOnly: 'dataOnly',
  ImminentHealthHazard: 'imminentHealthHazard',
} as const;
export type EStandardTagType = TValues<typeof EStandardTagType>;

/** Why a deviation may close the restaurant at once. */
export const EClosureType = { IHH: 'IHH', EC: 'EC' } as const;
export type EClosureType = TValues<typeof EClosureType>;

export const EAuditPhotoStatus = { Uploaded: 'uploaded' } as const;

/** The key name of an answer that takes a text of its own. */
export const EPicklistSpecialName = { Other: 'Other' } as const;

/** How far the sending of something is, and of a visit as a whole. */
export const EPendingStatus = {
  Waiting: 'WAITING',
  InProgress: 'IN_PROGRESS',
  Failed: 'FAILED',
  Finished: 'FINISHED',
} as const;
export type EPendingStatus = TValues<typeof EPendingStatus>;

export const EPickListPhotoButtonType = {
  PHOTO_BUTTON: 'PHOTO_BUTTON',
  BIG_BUTTON: 'BIG_BUTTON',
  IMAGE_BUTTON: 'IMAGE_BUTTON',
} as const;

/** What is sent: the first part of a request's id. */
export const EDataItemType = {
  PHOTO: 'PHOTO',
  SELECTED_PICKLIST: 'SELECTED_PICKLIST',
  LABEL: 'LABEL',
  COMMENT: 'COMMENT',
} as const;

// Where photos are kept: in the visit, to be uploaded, to be removed, and with a label to be sent.
export const AUDIT_PHOTO_STATE_KEY = {
  PICKLIST_PHOTOS: 'picklistsPhotos',
  SUBPICKLIST_PHOTOS: 'subpicklistsPhotos',
  STANDARD_PHOTOS: 'standardsPhotos',
} as const;
export const AUDIT_PHOTO_PENDING_STATE_KEY = {
  PICKLIST_PHOTOS: 'pendingPicklistsPhotos',
  SUBPICKLIST_PHOTOS: 'pendingSubpicklistsPhotos',
  STANDARD_PHOTOS: 'pendingStandardsPhotos',
} as const;
export const AUDIT_PHOTO_PENDING_REMOVE_STATE_KEY = {
  PICKLIST_PHOTOS: 'pendingPicklistsPhotosToRemove',
  SUBPICKLIST_PHOTOS: 'pendingSubpicklistsPhotosToRemove',
  STANDARD_PHOTOS: 'pendingStandardsPhotosToRemove',
} as const;
export const AUDIT_PHOTO_PENDING_LABEL_STATE_KEY = {
  PICKLIST_PHOTOS: 'pendingPicklistsPhotoLabel',
  SUBPICKLIST_PHOTOS: 'pendingSubpicklistsPhotoLabel',
  STANDARD_PHOTOS: 'pendingStandardsPhotoLabel',
} as const;

export const MAX_NUMBER_OF_REQUEST_RETRIES = 3;
export const DELAY_FOR_REQUEST_RETRIES = 5000;
export const PHOTOS_LOCAL_ID_PREFIX = 'local';
export const COMPLETE_PROGRESS = 100;
/** For items that don't say how many photos they take; the second for those with a typed value. */
export const MAX_AUDIT_PHOTOS_PER_STANDARD = 5;
export const MAX_AUDIT_PHOTOS_PER_BELT_STANDARD = 1;
export const MIN_TEXT_LENGTH_FOR_STANDARD_SEARCH = 2;
export const PICKLIST_HIGHLIGHT_DURATION = 3000;
export const MAX_TEXT_COMMENT_LENGTH = 1000;
export const MIN_HEIGHT_INPUT_COMMENT = 132;
export const HUMIDITY_FIELD_NAME = 'humidity';
export const PERCENTAGE_FIELD_NAME = 'percentage';
export const DATE_FIELD_NAME = 'date';
export const PHOTO_COMMENT_RANGE_NOTE_DEFAULT = '0…1000';
export const PHOTO_COMMENT_RANGE_PHOTO_DEFAULT = '0…80';
export const SUB_CATEGORY_ARROW_ICON_SIZE = IS_TABLET ? 16 : 14;
export const SMART_VISIT_RATING_BOTTOM_SHEET_CONTENT_HEIGHT = 400;

const allTypes = Object.values(EOXAAndKDSPVisitTypes);
const allBut = (...types: EOXAAndKDSPVisitTypes[]): readonly string[] =>
  allTypes.filter((type) => !types.includes(type));
const { DVKDSP, DVSelfKDSP, DVSelfOXA, QVRKDSP, QVRSelfKDSP, USA_PLEK, USA_SELF } =
  EOXAAndKDSPVisitTypes;

/** The names of the visit types that some tags and menu entries are for. */
export const VisitTypeBelongsToOXAOrKDSP = allBut(DVSelfOXA, DVSelfKDSP);
export const VisitTypeNeedCheckEmergencyClosure = allBut(USA_PLEK, USA_SELF);
export const VisitTypeNeedCheckFoodSafety = allBut(
  DVKDSP,
  DVSelfKDSP,
  QVRKDSP,
  QVRSelfKDSP,
  USA_PLEK,
  USA_SELF,
);
