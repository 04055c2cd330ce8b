import type { ETypeChecklist } from '../questions/constants';
import type { TChecklist, TRoutineStateKey } from '../questions/types';

/** The routines of one restaurant, as the older screens use them. */
export type TCurrentChecklists = {
  storeId: number;
  shiftId: number;
  data?: TChecklist[];
  /** A load has ended, well or not. */
  isLoaded: boolean;
};

export type TRoutinePlace = { storeId: number; checklistId: number };

export type TShiftMeta = { storeId: number; shiftId: number };

export type TFetchChecklistsV2 = TShiftMeta & {
  stateKey: TRoutineStateKey;
  type: ETypeChecklist;
  /** The wanted statuses, joined by commas. */
  status: string;
};
