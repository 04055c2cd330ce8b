import type { EntityState } from '@reduxjs/toolkit';
import * as v from 'valibot';
import type { TRoutineEntities } from '@/features/Routines/dynamic/types';
import { checklist, section, type TChecklist } from '@/features/Routines/questions/types';
import { detail, listOf, pageOf } from '@/network/answers';

const text = detail(v.string());

const pastFacts = v.object({
  submittedBy: text,
  lead: text,
  successRoutine: detail(v.boolean()),
  storeName: text,
  shiftStartTimestamp: text,
  shiftType: text,
});
/** A past routine as the history search answers it; opened, it has its sections too. */
const historyChecklist = v.object({ ...checklist.entries, ...pastFacts.entries });
export const historyDetailsAnswer = v.object({
  ...historyChecklist.entries,
  sections: listOf(section),
});
export type THistoryChecklist = TChecklist & v.InferOutput<typeof pastFacts>;

export const historyAnswer = pageOf(historyChecklist);

/** A past routine taken apart. */
export type THistoryEntities = Pick<TRoutineEntities, 'itemsAdapter'> & {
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

export type THistorySearch = {
  offset: number;
  pageSize: number;
  dateFrom?: string | Date | null;
  dateTo?: string | Date | null;
  name?: string[] | null;
  status?: string[] | null;
  duration?: '' | 'asc' | 'desc' | null;
};
export type THistoryPage = {
  items?: THistoryChecklist[];
  totalElements: number;
  nextOffset: number;
  isPaginationPreload: boolean;
};

/** The list that a past routine is opened from: a restaurant's id, or MULTIPLE_STORES_KEY. */
export type THistoryKey = { storeId?: number | string };

/** One restaurant, or several; an empty list stands for all that the user may see. */
export type THistoryScope = { storeId?: number; storeIds?: number[] };
