import type { EntityState } from '@reduxjs/toolkit';
import type {
  TChecklist,
  TChecklistGroup,
  TChecklistItem,
  TChecklistSection,
} from '../questions/types';

export type TChecklistProgress = { totalItemsNumber: number; completedItemNumber: number };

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
