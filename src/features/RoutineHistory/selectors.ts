/*
 * Reads past routines from two places in the checklists slice: the lists held per store, and the
 * entities of the routine that was opened. Most selectors build on a few base ones, so a missing
 * list, routine or section turns into an empty value in one place. Those empty values are shared
 * constants, since a new object or array on every call would look like a change to useSelector.
 * Derived arrays are memoized for the same reason.
 */
import { createSelector } from '@reduxjs/toolkit';
import { itemsAdapter } from '@/features/Routines/dynamic/entities';
import { getAskedFollowUps } from '@/features/Routines/questions/followUps';
import { getAllItemsFromSection, isItemCompleted } from '@/features/Routines/questions/rules';
import type { TChecklistItem, TChecklistSection } from '@/features/Routines/questions/types';
import { makeSelectIsLoading } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import { historyDetails, historyFetch } from './actions';
import type { THistoryChecklist, THistoryKey, THistoryList, THistoryState } from './types';

type TState = { checklists: THistoryState };

export const selectHistoryChecklists = (state: TState) => state.checklists.history;

const noHistory: Partial<THistoryList> = {};
/**
 * A key without a store id gets the empty list, even if the state holds one for several stores.
 */
export const selectHistoryChecklistsById = (
  state: TState,
  { storeId }: THistoryKey,
): Partial<THistoryList> => (storeId && state.checklists.history[storeId]) || noHistory;
/**
 * Tells a list that was loaded and is empty from one that was never fetched; the items are an
 * empty array in both cases.
 */
export const selectIsHistoryChecklistsInitialLoaded = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).isLoaded ?? false;
export const selectHistoryChecklistsItems = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).items ?? emptyArray;
export const selectHistoryChecklistsNextOffset = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).nextOffset ?? 0;
/**
 * Before anything is loaded, both this and the next offset are 0, and 0 >= 0 counts as all loaded.
 * With a total of 50 and a next offset of 20, more is to come.
 */
export const selectHistoryChecklistsTotalElements = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).totalElements ?? 0;
/** Also when some of them couldn't be read. */
export const selectIsAllHistoryChecklistsLoaded = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsNextOffset(state, key) >= selectHistoryChecklistsTotalElements(state, key);

const selectHistoryData = (state: TState) => state.checklists.detailHistoryRoutines;
/**
 * Undefined when another routine, or none, has been opened.
 */
export const selectHistoryCheckListItemById = (state: TState, id: number) =>
  selectHistoryData(state).checklistAdapter.entities[id];
export const { selectAll: selectHistoryItems } = itemsAdapter.getSelectors(
  (state: TState) => selectHistoryData(state).itemsAdapter,
);
/**
 * Gives undefined without an id, for an unknown question and for one without dependents. The
 * follow-ups are looked up among the opened routine's items, so the callback can give undefined
 * for an id that isn't held.
 */
export function selectDependentIdsByIdParentHistory(state: TState, id?: number) {
  const items = selectHistoryData(state).itemsAdapter.entities;
  const { dependents } = (id && items[id]) || {};
  return dependents && getAskedFollowUps(dependents, (dependent) => items[dependent]);
}
/**
 * Goes by snoozeOptions, not by snooze. The filter makes a new array, so it is memoized and runs
 * again only when the items change.
 */
export const selectSnoozeByCheckListIdHistory = createSelector([selectHistoryItems], (items) =>
  items.filter(({ snoozeOptions }) => snoozeOptions),
);

type TRoutineKey = THistoryKey & { checklistId: number };
type TSectionKey = TRoutineKey & { sectionId: number };

/**
 * Returned when neither place knows the routine, so callers can destructure the result without a
 * check.
 */
const nothingKnown: Partial<THistoryChecklist> = {};
/** What is known of a past routine: from its list, or from having been opened. */
export const selectHistoryChecklistsItemById = (
  state: TState,
  { storeId, checklistId }: TRoutineKey,
): Partial<THistoryChecklist> =>
  selectHistoryChecklistsItems(state, { storeId }).find(({ id }) => id === checklistId) ??
  selectHistoryCheckListItemById(state, checklistId) ??
  nothingKnown;

export const selectIsHistoryChecklistsFetching = makeSelectIsLoading(historyFetch);
export const selectIsHistoryDetailsFetching = makeSelectIsLoading(historyDetails);

/** Whether a past question had all that it needed. Its corrective actions say what was out of range. */
export const isChecklistHistoryItemCompleted = (item: TChecklistItem) =>
  isItemCompleted({ ...item, outOfRange: item.correctiveActions?.outOfRange ?? false });

// The past routine that is open

export const selectSections = (state: TState, { checklistId }: TRoutineKey) =>
  selectHistoryCheckListItemById(state, checklistId)?.sections ?? emptyArray;

const noSection: Partial<TChecklistSection> = {};
/**
 * Looks in the opened routine and not in the lists, so it gives the empty section until the
 * details are there.
 */
export const selectSectionById = (
  state: TState,
  { sectionId, ...routine }: TSectionKey,
): Partial<TChecklistSection> =>
  selectSections(state, routine).find(({ id }) => id === sectionId) ?? noSection;
/**
 * Only the questions directly in the section; those within groups are left out, unlike in
 * selectAllSectionItems.
 */
export const selectSectionItems = (state: TState, key: TSectionKey) =>
  selectSectionById(state, key).items ?? emptyArray;
export const selectSectionGroups = (state: TState, key: TSectionKey) =>
  selectSectionById(state, key).groups ?? emptyArray;

/** With those of its groups. */
export const selectAllSectionItems = createSelector([selectSectionById], (section) =>
  getAllItemsFromSection(section),
);
/**
 * Finds questions within groups too, and gives undefined if there is none. The rest object is new
 * on each call, but the memoized selector compares the section found with it, not the key itself.
 */
export const selectChecklistHistoryDetailItemById = (
  state: TState,
  { itemId, ...section }: TSectionKey & { itemId: number },
) => selectAllSectionItems(state, section).find(({ id }) => id === itemId);

/** From 0 to 1; not a number for a section without questions. */
export const selectRateOfCompletedHistoryItemsV2 = createSelector(
  [selectAllSectionItems],
  (items) => items.filter(isChecklistHistoryItemCompleted).length / items.length,
);
