import type { TChecklistSnooze, TSnoozeOption } from '../snoozes/types';
import type { EChecklistItemInputSources, EStatusDependency } from './constants';

/** Bounds of an acceptable answer; "eq" lists the answers of a yes/no question. */
export type TLimits = {
  lt?: number;
  lte?: number;
  gt?: number;
  gte?: number;
  eq?: number | string[];
};

export type TCorrectiveAction = { actionId: number; action: string; selected: boolean };

/** What must be done when an answer is out of range. */
export type TCorrectiveActions = {
  id: number;
  value?: TLimits | null;
  unitType?: string | null;
  actions?: TCorrectiveAction[];
  commentRequired?: boolean;
  imageRequired?: boolean;
  comment?: string | null;
  imageUrl?: string | null;
  outOfRange?: boolean;
};

export type TItemDependency = {
  parentItemId: number;
  expectedValue?: TLimits | null;
  status?: EStatusDependency;
};

export type TItemValidation = {
  type?: string;
  min?: number | null;
  max?: number | null;
  unit?: string | null;
};

export type TAttachment = {
  id: number;
  imageUrl?: string;
  imageThumbnail?: string;
  url?: string;
  fileName?: string;
  width?: number;
  height?: number;
};

export type TChecklistItemType = {
  name: string;
  values?: { key: string; description: string }[] | null;
  imageSupported?: boolean;
  commentSupported?: boolean;
  imageRequired?: boolean;
  commentRequired?: boolean;
};

/** How the last change of an item stands with the back end. */
export type TUploadMarks = {
  isUploading?: boolean;
  isUploadFailed?: boolean;
  isUploadingPhoto?: boolean;
  isUploadPhotoFailed?: boolean;
  /** The chosen corrective actions haven't reached the back end, and nothing will send them by itself. */
  areActionsUnsaved?: boolean;
};

/** One question. */
export type TChecklistItem = TUploadMarks & {
  id: number;
  name: string;
  type: TChecklistItemType;
  value?: string | number | null;
  comment?: string | null;
  details?: string | null;
  matrixQuestionTitle?: string | null;
  imageId?: number | null;
  imageUrl?: string | null;
  imageThumbnail?: string | null;
  imageStoragePath?: string | null;
  notAvailable?: boolean;
  inputTypes?: EChecklistItemInputSources[];
  inputSource?: EChecklistItemInputSources | null;
  validation?: TItemValidation | null;
  correctiveActions?: TCorrectiveActions | null;
  outOfRange?: boolean;
  attachments?: TAttachment[];
  equipment?: string | null;
  order?: number | null;
  tagName?: string | null;
  dependency?: TItemDependency | null;
  dependents?: number[] | null;
  snooze?: TChecklistSnooze | null;
  snoozeOptions?: TSnoozeOption[] | null;
  key?: string;
  checklistId?: number;
  sectionId?: number;
  groupId?: number;
  isItemCompleted?: boolean;
};

/** Like questions, shown as one grid. */
export type TChecklistGroup = {
  id: number;
  name: string;
  description?: string | null;
  detail?: string | null;
  items: TChecklistItem[];
  key?: string;
  checklistId?: number;
  sectionId?: number;
};

export type TChecklistSection = {
  id: number;
  name: string;
  description?: string | null;
  details?: string | null;
  items?: TChecklistItem[];
  groups?: TChecklistGroup[];
  key?: string;
  checklistId?: number;
};

/** One routine. Timestamps carry the restaurant's own offset. */
export type TChecklist = {
  id: number;
  name: string;
  status: string;
  dueDate?: string | null;
  submitTimestamp?: string | null;
  category?: string | null;
  qualifier?: string | null;
  checklistGroup?: string | null;
  recurring?: boolean;
  lastSubmittedDate?: string | null;
  description?: string | null;
  details?: string | null;
  sections?: TChecklistSection[];
  isAllowedMft?: boolean;
  isAllowedIOT?: boolean;
  /** Submitted on this device: it leaves the list when the user has seen the notice. */
  isSubmitted?: boolean;
};

/** The two storages of the dynamic routines, one for each kind. */
export type TRoutineStateKey = 'dataMandatoryRoutines' | 'dataSuccessRoutines';

/** The address of one question. */
export type TRoutineItemMeta = {
  storeId: number;
  checklistId: number;
  sectionId: number;
  groupId?: number;
  itemId: number;
  name?: string;
  stateKey?: TRoutineStateKey;
  isPhoto?: boolean;
};
