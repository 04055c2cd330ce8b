import type { ETypeChecklist } from '../questions/constants';
import type { ESnoozeStatus, ESnoozeType } from './constants';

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

export type TSnoozeListQuery = { storeId: number; offset: number; pageSize?: number };
export type TSnoozeList = { items: TChecklistSnooze[]; totalElements: number; offset: number };

export type TSnoozeRequest = {
  checklistId: number;
  checklistItemId: number;
  sectionId: number;
  snoozeOptionId: number;
  expiredDate: string;
  snoozedBy: number | string;
};
export type TSnoozeResult = TChecklistSnooze & TSnoozePlace;

/** From a routine the request says where the question is; from the list of snoozed tasks not. */
export type TRestoreRequest = { checklistItemId: number; checklistId?: number; sectionId?: number };
