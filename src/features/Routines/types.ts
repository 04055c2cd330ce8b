import type { EntityState } from '@reduxjs/toolkit';
import type { TContentWebViewParams } from '@/features/MicroApps/types';
import type {
  EChecklistItemInputSources,
  EChecklistItemPropertyContentTypes,
  ESnoozeStatus,
  ESnoozeType,
  EStatusDependency,
  ETypeChecklist,
} from './constants';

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

/** Where a snoozed question belongs; the app adds it to the back end's answer. */
export type TSnoozePlace = {
  storeId?: number;
  shiftId?: number;
  routineDataType?: ETypeChecklist;
  sectionId?: number;
  checklistId?: number;
};

export type TChecklistSnooze = TSnoozePlace & {
  id: number;
  snoozeOptionId?: number;
  expiredAt: string;
  snoozedBy?: string;
  status: ESnoozeStatus;
  snoozedItem?: { id: number; name: string };
};

export type TSnoozeOption = { id: number; name: ESnoozeType; maxSnoozeTimestamp: string };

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

export type TChecklistProgress = { totalItemsNumber: number; completedItemNumber: number };

/** The routines of one restaurant, as the older screens use them. */
export type TCurrentChecklists = {
  storeId: number;
  shiftId: number;
  data?: TChecklist[];
  /** A load has ended, well or not. */
  isLoaded: boolean;
};

/** The two storages of the dynamic routines, one for each kind. */
export type TRoutineStateKey = 'dataMandatoryRoutines' | 'dataSuccessRoutines';

/** Routines taken apart, so that a question is found by its key. */
export type TRoutineEntities = {
  checklistAdapter: EntityState<TChecklist, number>;
  sectionsAdapter: EntityState<TChecklistSection, string>;
  groupsAdapter: EntityState<TChecklistGroup, string>;
  itemsAdapter: EntityState<TChecklistItem, string>;
};

/** The dynamic routines of one restaurant. */
export type TRoutineStoreData = TRoutineEntities & {
  storeId: number;
  shiftId: number;
  isLoaded: boolean;
  /** By routine. Counted once at the load, and adjusted by each change. */
  completedSections: Record<string, TChecklistProgress>;
};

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

/** A filled sheet of corrective actions. */
export type TCorrectiveActionsChange = {
  comment?: string | null;
  imageUrl?: string | null;
  actions: TCorrectiveAction[];
};

/** One change of one question: only the fields that change, and what kind of change it is. */
export type TItemChange = {
  contentType: EChecklistItemPropertyContentTypes[];
  id?: number;
  value?: string | number | null;
  inputSource?: EChecklistItemInputSources;
  notAvailable?: boolean;
  outOfRange?: boolean;
  comment?: string | null;
  correctiveActions?: TCorrectiveActionsChange;
  imageUrl?: string | null;
  imageId?: number | null;
  imageStoragePath?: string | null;
  imageThumbnail?: string | null;
};

/** A question's answer as the back end takes it, and as it waits in the offline queue. */
export type TItemAnswerBody = Omit<
  TItemChange,
  'id' | 'imageStoragePath' | 'imageThumbnail' | 'imageUrl' | 'outOfRange' | 'correctiveActions'
> & {
  id: number;
  type: string;
  imageBase64: string | null;
};

/** A routine that waits for the network: its answers, and whether it was submitted. */
export type TPendingChecklist = {
  id: number;
  dueDate?: string | null;
  category?: string | null;
  name?: string;
  qualifier?: string | null;
  status?: string;
  submitTimestamp?: string;
  lead?: string;
  items: TItemAnswerBody[];
  /** Corrective actions that a later answer withdrew, by question; the back end still has them. */
  withdrawnActions?: Record<string, number>;
  /** Changes of which nobody has heard yet whether the back end took them. */
  doubts?: string[];
};

/** By user, restaurant and routine. */
export type TPendingChecklists = Record<string, Record<string, Record<string, TPendingChecklist>>>;

export type TPendingAddress = { userId: number | string; storeId: number; checklistId: number };

/** What a call to the back end has settled of a waiting routine. */
export type TSettled = {
  /** Answers as they were sent. */
  items?: readonly TItemAnswerBody[];
  /** Questions whose withdrawn corrective actions the back end has cleared. */
  clearedActions?: readonly number[];
  isSubmission?: boolean;
  doubts?: readonly string[];
};

/** A reading of a restaurant's sensor. */
export type TSensorReading = {
  deviceId: string;
  equipmentItem: string;
  order: number;
  /** Celsius; empty when the sensor had none. */
  value: string;
  /** Seconds since 1970. */
  timestamp: number;
};

/** A past routine as the history search answers it; opened, it has its sections too. */
export type THistoryChecklist = TChecklist & {
  submittedBy?: string | null;
  lead?: string | null;
  successRoutine?: boolean;
  storeName?: string;
  shiftStartTimestamp?: string;
  shiftType?: string;
};

/** A past routine taken apart. */
export type THistoryEntities = Pick<TRoutineEntities, 'sectionsAdapter' | 'itemsAdapter'> & {
  checklistAdapter: EntityState<THistoryChecklist, number>;
};

/** What has been loaded of a history list so far. */
export type THistoryList = {
  storeId: number;
  items: THistoryChecklist[];
  isLoaded: boolean;
  totalElements: number;
  nextOffset: number;
  /** Other filters hold by now: a search with them runs, or has failed. */
  isOutdated?: boolean;
};

/** The history's part of the routines' state. */
export type THistoryState = {
  /** By restaurant, or MULTIPLE_STORES_KEY. */
  history: Record<string, THistoryList>;
  /** The past routine that was opened last. */
  detailHistoryRoutines: THistoryEntities;
};

/** All that the routines keep in the state. */
export type TChecklistsState = THistoryState & Record<TRoutineStateKey, Record<string, TRoutineStoreData>> & {
  current: TCurrentChecklists[];
  pending: TPendingChecklists;
  /** The dynamic storage that screens and tasks address. */
  routineDataType: ETypeChecklist;
  /** A snooze or its end has changed which questions are asked. */
  isRefreshChecklists: boolean;
  snoozeList: { items: TChecklistSnooze[]; totalElements: number; offset: number };
  IoTData?: { data: TSensorReading[]; error: number };
};

/** The part of it that is kept on the device. */
export type TStoredChecklists = Pick<TChecklistsState, 'current' | 'pending' | TRoutineStateKey>;

/** What the notice after a submission shows. */
export type TSubmitNoticeParams = {
  title: string;
  subtitle: string;
  storeId: number;
  checklistId: number;
  /** The submission came in time, and earns points. */
  showPoint: boolean;
};
declare module '@/components/modals/types' {
  interface IModalParams {
    SUCCESS_SUBMIT_CHECKLIST: TSubmitNoticeParams;
    OFFLINE_SUBMIT_CHECKLIST: TSubmitNoticeParams;
  }
}

/** The tabs above the lists of routines. */
export type TRoutinesTabsParams = {
  CHECKLISTS_CURRENT: undefined;
  /** The statuses that the history opens with. */
  CHECKLISTS_HISTORY: { statuses?: string | string[] } | undefined;
};

/** What a routine is opened with. */
export type TRoutineParams = {
  id: number;
  storeId: number;
  isOverdue?: boolean;
  /** A form done when needed. */
  successRoutine?: boolean;
  /** For the header. */
  title?: string;
  subTitle?: string;
};

/** The screens of the routines and what they are opened with. */
export type TRoutinesParams = {
  CHECKLISTS_TAB_NAVIGATOR: undefined;
  CHECKLIST_DETAILS: TRoutineParams;
  IN_PROGRESS: TRoutineParams;
  OTHER_FORMS: undefined;
  CREATE_SNOOZE: {
    snoozeOptions: TSnoozeOption[];
    checklistId: number;
    sectionId: number;
    itemId: number;
  };
  CHECKLIST_HISTORY_DETAILS: {
    id: number;
    countryIsoCode?: string;
    title?: string;
    status?: string;
  };
  SNOOZE_LIST: undefined;
  ADD_PHOTOS: {
    /** The question's. */
    name: string;
    /** None in a past routine, where nothing can be changed. */
    routineItemMeta?: TRoutineItemMeta;
    /** The photos of a past routine; those of a current one are in the state. */
    attachments: TAttachment[];
  };
} & TContentWebViewParams;
