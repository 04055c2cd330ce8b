import * as v from 'valibot';
import { detail, listOf } from '@/network/answers';
import type { ETypeChecklist } from '../questions/constants';
import { ESnoozeStatus, ESnoozeType } from './constants';

/** Where a snoozed question belongs; the app adds it to the back end's answer. */
type TSnoozePlace = {
  storeId?: number;
  shiftId?: number;
  routineDataType?: ETypeChecklist;
  sectionId?: number;
  checklistId?: number;
};

/** A question that was put off, as the back end gives it. */
export const snooze = v.object({
  id: v.number(),
  snoozeOptionId: detail(v.number()),
  expiredAt: v.string(),
  snoozedBy: detail(v.string()),
  status: v.enum(ESnoozeStatus),
  snoozedItem: detail(v.object({ id: v.number(), name: v.string() })),
});
export type TChecklistSnooze = TSnoozePlace & v.InferOutput<typeof snooze>;

export const snoozeOption = v.object({
  id: v.number(),
  name: v.enum(ESnoozeType),
  maxSnoozeTimestamp: v.string(),
});
export type TSnoozeOption = v.InferOutput<typeof snoozeOption>;

export type TSnoozeListQuery = { storeId: number; offset: number; pageSize?: number };
export const snoozePage = v.object({ items: listOf(snooze), totalElements: v.number() });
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
