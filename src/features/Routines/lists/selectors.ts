import { createSelector } from '@reduxjs/toolkit';
import { shallowEqual } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { makeSelectIsLoading } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import { getStateKey, setKeyWithIds, stateKeys } from '../questions/keys';
import { getAllItemsFromSection, isItemCompleted } from '../questions/rules';
import type {
  TAnswer,
  TChecklist,
  TChecklistItem,
  TChecklistSection,
  TRoutineItemMeta,
} from '../questions/types';
import type { TChecklistsState } from '../types';
import { dynamicFetch, listFetch } from './actions';
import { findItems } from './findItems';

type TState = { checklists: TChecklistsState };
type TStateWithUser = TState & { profile: TUserProfile };

export const selectChecklistsState = (state: TState) => state.checklists;
export const selectCurrentChecklists = (state: TState) => state.checklists.current;
export const selectIsRefreshChecklists = (state: TState) => state.checklists.isRefreshChecklists;
export const selectRoutineDataType = (state: TState) => state.checklists.routineDataType;

/**
 * The routines of the generation that shows. Some of the other are held, too: which one it is, the back end says
 * a while after each start.
 */
export const selectShownChecklists = createSelector(
  [selectChecklistsState, selectFeatureDecisions],
  (checklists, { includeDynamicRoutine }): TChecklistsState =>
    includeDynamicRoutine()
      ? { ...checklists, current: [] }
      : { ...checklists, dataMandatoryRoutines: {}, dataSuccessRoutines: {} },
);

/** The answers of a routine as they show, by question. */
export const selectAnswers = (
  state: Parameters<typeof selectShownChecklists>[0],
  { storeId, checklistId }: Pick<TRoutineItemMeta, 'storeId' | 'checklistId'>,
): Record<string, TAnswer> =>
  Object.fromEntries(
    findItems(
      selectShownChecklists(state),
      (_, id, ownId) => id === checklistId && ownId === storeId,
    ).map(({ item: { id, value, notAvailable } }) => [id, { value, notAvailable }]),
  );

const selectCurrentStore = (state: TStateWithUser) => {
  const assignedId = selectAssignedStoreId(state);
  return state.checklists.current.find(({ storeId }) => storeId === assignedId);
};
export const selectCurrentChecklistsData = (state: TStateWithUser): TChecklist[] =>
  selectCurrentStore(state)?.data ?? emptyArray;
export const selectIsChecklistsLoaded = (state: TStateWithUser) =>
  selectCurrentStore(state)?.isLoaded ?? false;
/** There may be none, but somebody has said so. */
export const selectAreChecklistsKnown = (state: TStateWithUser) =>
  selectCurrentStore(state)?.data !== undefined;

export const selectShiftChecklists = createSelector([selectCurrentChecklistsData], (checklists) =>
  checklists.filter(({ dueDate }) => dueDate),
);
export const selectSuccessRoutinesChecklists = createSelector(
  [selectCurrentChecklistsData],
  (checklists) => checklists.filter(({ dueDate }) => dueDate === undefined),
);

/** Whether the routine can be worked on. As long as there is no list, nobody has said that it can't. */
export const selectIsRoutineOpen = (state: TStateWithUser, id: number) =>
  !selectAreChecklistsKnown(state) ||
  selectCurrentChecklistsData(state).some((checklist) => checklist.id === id);

const noChecklist: Partial<TChecklist> = {};
export const selectChecklistData = (state: TStateWithUser, id: number): Partial<TChecklist> =>
  selectCurrentChecklistsData(state).find((checklist) => checklist.id === id) ?? noChecklist;
/**
 * Whether two states of a routine differ in their answers only. What shows none of them passes this to
 * `useSelector`, and isn't drawn again for each.
 */
export const isSameButAnswers = (
  { sections: _, ...one }: Partial<TChecklist>,
  { sections: __, ...other }: Partial<TChecklist>,
) => shallowEqual(one, other);
export const areSameButAnswers = (all: readonly TChecklist[], others: readonly TChecklist[]) =>
  all.length === others.length &&
  all.every((one, index) => isSameButAnswers(one, others[index] ?? {}));
export const selectChecklistSections = (state: TStateWithUser, id: number): TChecklistSection[] =>
  selectChecklistData(state, id).sections ?? emptyArray;
export const selectChecklistSection = (state: TStateWithUser, id: number, sectionId: number) =>
  selectChecklistSections(state, id).find((section) => section.id === sectionId);
export const selectChecklistSectionItems = createSelector([selectChecklistSection], (section) =>
  section ? getAllItemsFromSection(section) : emptyArray,
);
export const selectChecklistSectionItemById = (
  state: TStateWithUser,
  checklistId: number,
  sectionId: number,
  itemId: number,
): TChecklistItem | undefined =>
  selectChecklistSectionItems(state, checklistId, sectionId).find(({ id }) => id === itemId);
/**
 * The question at an address, whatever restaurant and kind of routine the user has turned to since.
 * Without a state key, it is one of the list storage.
 */
export const selectItemAt = (
  { checklists }: TState,
  { stateKey, storeId, checklistId, sectionId, groupId, itemId }: TRoutineItemMeta,
): TChecklistItem | undefined => {
  if (stateKey) {
    const key = setKeyWithIds(checklistId, sectionId, groupId, itemId);
    return checklists[stateKey][storeId]?.itemsAdapter.entities[key];
  }
  const section = checklists.current
    .find((store) => store.storeId === storeId)
    ?.data?.find(({ id }) => id === checklistId)
    ?.sections?.find(({ id }) => id === sectionId);
  return section && getAllItemsFromSection(section).find(({ id }) => id === itemId);
};
/**
 * The dynamic storage that holds the question. The screens may show the other kind of routines already
 * when its last answer comes: a form can be closed together with the list of forms below it.
 */
export function selectStateKeyOf(state: TState, meta: TRoutineItemMeta) {
  const shown = getStateKey(selectRoutineDataType(state));
  const holds = (stateKey: typeof shown) => selectItemAt(state, { ...meta, stateKey });
  return [shown, ...stateKeys].find(holds) ?? shown;
}

const selectAllChecklistItems = createSelector([selectChecklistSections], (sections) =>
  sections.flatMap((section) => getAllItemsFromSection(section)),
);
/** What couldn't be read is still to be done. */
export const selectTotalChecklistItemsNumber = (state: TStateWithUser, id: number) =>
  selectAllChecklistItems(state, id).length + Number(selectChecklistData(state, id).isPartial ?? 0);
export const selectCompletedChecklistItemsNumberV2 = createSelector(
  [selectAllChecklistItems],
  (items) => items.filter(isItemCompleted).length,
);
export const selectIsAllItemsCompletedV2 = (state: TStateWithUser, id: number) =>
  selectCompletedChecklistItemsNumberV2(state, id) === selectTotalChecklistItemsNumber(state, id);

/** Whether nothing is open but questions whose answer stands typed in its field. */
export function selectIsCompleteButTyped(
  state: TStateWithUser,
  id: number,
  typed: ReadonlyMap<string, boolean>,
) {
  const { isPartial, sections = emptyArray } = selectChecklistData(state, id);
  const storeId = selectAssignedStoreId(state);
  const isDone = (item: TChecklistItem, sectionId: number, groupId?: number) =>
    isItemCompleted(item) ||
    (typed.get(setKeyWithIds(storeId, id, sectionId, groupId, item.id)) &&
      isItemCompleted({ ...item, value: 'typed', outOfRange: false }));
  return (
    !isPartial &&
    sections.every(
      ({ id: sectionId, items = emptyArray, groups = emptyArray }) =>
        items.every((item: TChecklistItem) => isDone(item, sectionId)) &&
        groups.every((group) => group.items.every((item) => isDone(item, sectionId, group.id))),
    )
  );
}

const isSectionCompleted = (section: TChecklistSection) =>
  getAllItemsFromSection(section).every(isItemCompleted);
/** Where to go on once a section is done: the next one that isn't, the first ones coming last. */
export const selectNextOpenSection = createSelector(
  [selectChecklistSections, (_state: unknown, _id: number, sectionId: number) => sectionId],
  (sections, sectionId) => {
    const index = sections.findIndex(({ id }) => id === sectionId);
    const [section, ...others] = [...sections.slice(index), ...sections.slice(0, index)];
    return section && isSectionCompleted(section)
      ? others.find((other) => !isSectionCompleted(other))
      : undefined;
  },
);
/** A share from 0 to 1; not a number for a section without questions. */
export const selectRateOfCompletedItemsV2 = createSelector(
  [selectChecklistSectionItems],
  (items) => items.filter(isItemCompleted).length / items.length,
);

export const selectIsChecklistsFetching = makeSelectIsLoading(listFetch, dynamicFetch);
export const selectIsChecklistsFetchingV2 = makeSelectIsLoading(dynamicFetch);
