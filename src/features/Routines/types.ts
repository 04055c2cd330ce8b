import type { TContentWebViewParams } from '@/features/MicroApps/types';
import type { THistoryState } from '@/features/RoutineHistory/types';
import type { TRoutineStoreData } from './dynamic/types';
import type { TCurrentChecklists } from './lists/types';
import type { TNewAttachment } from './photos/types';
import type { ETypeChecklist } from './questions/constants';
import type { TAttachment, TRoutineItemMeta, TRoutineStateKey } from './questions/types';
import type { TPendingChecklists } from './queue/types';
import type { TSensorReading } from './sensors/types';
import type { TSnoozeList, TSnoozeOption } from './snoozes/types';

/** All that the routines keep in the state. */
export type TChecklistsState = THistoryState &
  Record<TRoutineStateKey, Record<string, TRoutineStoreData>> & {
    current: TCurrentChecklists[];
    pending: TPendingChecklists;
    /** The dynamic storage that screens and tasks address. */
    routineDataType: ETypeChecklist;
    /** A snooze or its end has changed which questions are asked. */
    isRefreshChecklists: boolean;
    /** The photo that was sent last, with its question's key. */
    sentPhoto?: { key: string; photo: TNewAttachment };
    /** Not loaded, nobody knows whether there are any. */
    snoozeList: TSnoozeList & { isLoaded?: boolean };
    /** Without `data` the sensors couldn't be asked; `error` is the back end's status, if there was one. */
    IoTData?: { data?: TSensorReading[]; error: number };
  };

/** The part of it that is kept on the device. */
export type TStoredChecklists = Pick<TChecklistsState, 'current' | 'pending' | TRoutineStateKey>;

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
  CHECKLISTS_TAB_NAVIGATOR: { screen: keyof TRoutinesTabsParams } | undefined;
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
    /** The list that it is opened from: a restaurant's id, or MULTIPLE_STORES_KEY. */
    storeId?: number | string;
    countryIsoCode?: string;
    title?: string;
    status?: string;
  };
  SNOOZE_LIST: undefined;
  SHIFT_NOTES: undefined;
  CURRENT_SHIFT_NOTES_FORM: undefined;
  ADD_PHOTOS: {
    /** The question's. */
    name: string;
    /** None in a past routine, where nothing can be changed. */
    routineItemMeta?: TRoutineItemMeta;
    /** The photos of a past routine; those of a current one are in the state. */
    attachments: TAttachment[];
  };
} & TContentWebViewParams;
