import { createSelector } from '@reduxjs/toolkit';
import { itemsAdapter } from '@/features/Routines/dynamic/entities';
import { getAskedFollowUps } from '@/features/Routines/questions/followUps';
import { getAllItemsFromSection, isItemCompleted } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { makeSelectIsLoading } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import { historyDetails, historyFetch } from './actions';
import type { THistoryChecklist, THistoryKey, THistoryList, THistoryState } from './types';

type TState = { checklists: THistoryState };

export const selectHistoryChecklists = (state: TState) => state.checklists.history;

const noHistory: Partial<THistoryList> = {};
export const selectHistoryChecklistsById = (
  state: TState,
  { storeId }: THistoryKey,
): Partial<THistoryList> => (storeId && state.checklists.history[storeId]) || noHistory;
export const selectHistoryChecklistsItems = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).items ?? emptyArray;
export const selectHistoryChecklistsNextOffset = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).nextOffset ?? 0;
export const selectHistoryChecklistsTotalElements = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).totalElements ?? 0;
/** Also when some of them couldn't be read. */
export const selectIsAllHistoryChecklistsLoaded = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsNextOffset(state, key) >= selectHistoryChecklistsTotalElements(state, key);

const selectHistoryData = (state: TState) => state.checklists.detailHistoryRoutines;
export const selectHistoryCheckListItemById = (state: TState, id: number) =>
  selectHistoryData(state).checklistAdapter.entities[id];
export const selectHistorySectionsItemById = (state: TState, id: number) =>
  selectHistoryData(state).sectionsAdapter.entities[id];
export const { selectAll: selectHistoryItems } = itemsAdapter.getSelectors(
  (state: TState) => selectHistoryData(state).itemsAdapter,
);
export function selectDependentIdsByIdParentHistory(state: TState, id?: number) {
  const items = selectHistoryData(state).itemsAdapter.entities;
  const { dependents } = (id && items[id]) || {};
  return dependents && getAskedFollowUps(dependents, (dependent) => items[dependent]);
}
export const selectSnoozeByCheckListIdHistory = createSelector([selectHistoryItems], (items) =>
  items.filter(({ snoozeOptions }) => snoozeOptions),
);

const nothingKnown: Partial<THistoryChecklist> = {};
/** What is known of a past routine: from its list, or from having been opened. */
export const selectHistoryChecklistsItemById = (
  state: TState,
  { storeId, checklistId }: THistoryKey & { checklistId: number },
): Partial<THistoryChecklist> =>
  selectHistoryChecklistsItems(state, { storeId }).find(({ id }) => id === checklistId) ??
  selectHistoryCheckListItemById(state, checklistId) ??
  nothingKnown;

export const selectIsHistoryChecklistsFetching = makeSelectIsLoading(historyFetch);
export const selectIsHistoryDetailsFetching = makeSelectIsLoading(historyDetails);

/** Whether a past question had all that it needed. Its corrective actions say what was out of range. */
export const isChecklistHistoryItemCompleted = (item: TChecklistItem) =>
  isItemCompleted({ ...item, outOfRange: item.correctiveActions?.outOfRange ?? false });

export function selectIsHistorySectionCompleted(
  state: Parameters<typeof selectHistorySectionsItemById>[0],
  sectionId: number,
) {
  const section = selectHistorySectionsItemById(state, sectionId);
  const items = section ? getAllItemsFromSection(section) : [];
  return items.length > 0 && items.every(isChecklistHistoryItemCompleted);
}
