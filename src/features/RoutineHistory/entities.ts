/*
 * Turns one nested past routine into two entity states: the routine itself, and the questions of
 * all its sections in one flat collection.
 */
import { createEntityAdapter } from '@reduxjs/toolkit';
import { itemsAdapter } from '@/features/Routines/dynamic/entities';
import { getAllItemsFromSection } from '@/features/Routines/questions/rules';
import type { THistoryChecklist, THistoryEntities } from './types';

const pastRoutineAdapter = createEntityAdapter<THistoryChecklist>();

export function toHistoryEntities(checklist: THistoryChecklist): THistoryEntities {
  // A routine without sections gives an empty collection of questions.
  const { sections = [] } = checklist;
  const items = sections.flatMap((section) => getAllItemsFromSection(section));
  return {
    checklistAdapter: pastRoutineAdapter.getInitialState(undefined, [checklist]),
    itemsAdapter: itemsAdapter.getInitialState(undefined, items),
  };
}
