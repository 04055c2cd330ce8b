/*
 * Reducers for the answers chosen for a standard and the second choices below them. A choice by
 * the user is marked in the visit, the standard's progress is counted anew, and storeChoices then
 * notes the choice in madeChoices and files it under the pending visit until confirmChoices finds
 * it told. What the back end has on record comes in through follow, which marks and counts in the
 * same way but files nothing. Marking comes before counting, and counting before the search for
 * the next standard, as each reads the result of the one before.
 */
import type {
  choiceStands,
  followChoice,
  selectMultiPicklistsSuccess,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  updateVisitProgress,
} from '../actions';
import { mapSelectedPickListToScoring } from '../answers';
import {
  generatePicklistReduxStateId,
  generateSubPicklistPhotoReduxStateId,
  generateSubPicklistReduxStateId,
  isPhotoId,
} from '../keys';
import { getNewPendingVisitForPicklists, nameChoice, updateOrRemoveProperty } from '../pending';
import {
  calculateNextStandardToAnswerKey,
  checkIsStandardApplicable,
  isStandardFullyFinished,
} from '../progress';
import { getStandardColor } from '../tags';
import type {
  TAuditState,
  TAuditVisit,
  TCategoryProgress,
  TPendingVisit,
  TPicklist,
  TStandard,
  TSubPicklist,
} from '../types';
import { leftBehind } from './photos';
import {
  changePending,
  changeProgress,
  changeVisit,
  mapChanged,
  type TProgressMarks,
  without,
} from './records';
import { endRequest } from './requests';
import type { TEntry } from './visits';

type TStandardIds = { categoryId: number; standardId: number };
type TChoice = ReturnType<
  typeof setStandardAndPicklistSelectedState | typeof setPicklistAndSubPicklistSelectedState
>;

/**
 * Sets the whole selection, not an addition to it: with ids [5], item 5 becomes selected and any
 * other item unselected. Items that already stand right are kept as the same objects, and
 * selectPicklists relies on that to tell which answers have changed.
 */
const markSelected = <Item extends { id: number; selected: boolean }>(
  items: Item[],
  ids: readonly number[],
) =>
  mapChanged(items, (item) => {
    const selected = ids.includes(item.id);
    return item.selected === selected ? item : { ...item, selected };
  });

const idsOfSelected = (items: readonly { id: number; selected: boolean }[] = []) =>
  items.flatMap(({ id, selected }) => (selected ? [id] : []));

const picklistsOf = (visit: TAuditVisit, { categoryId, standardId }: TStandardIds) =>
  visit.pickLists[generatePicklistReduxStateId(categoryId, standardId)] ?? [];

const subPicklistsOf = (visit: TAuditVisit, { id, standardId }: TPicklist): TSubPicklist[] =>
  visit.subPicklists[generateSubPicklistReduxStateId(standardId, id)] ?? [];

// Progress

const setDone = (ids: number[], id: number, isDone: boolean) => {
  // Gives back the same array when nothing changes, which countStandard uses to see that there is
  // nothing to store. With [4, 7] and id 7, done leaves the array alone and not done gives [4].
  if (ids.includes(id) === isDone) return ids;
  return isDone ? [...ids, id] : ids.filter((other) => other !== id);
};

/** Counts a standard anew, by its answers as they now are. */
function countStandard(
  visit: TAuditVisit,
  ids: TStandardIds,
  isSelected: boolean,
  applicableMore = 0,
): TAuditVisit {
  const { categoryId, standardId } = ids;
  const before: TCategoryProgress | undefined = visit.progress[categoryId];
  // A category without progress isn't counted, and none is created for it here.
  if (!before) return visit;
  const picklists = picklistsOf(visit, ids);
  // An answered standard that isn't applicable doesn't count as done. The second choices of all
  // its answers are handed over together, in one flat list.
  const isDone =
    checkIsStandardApplicable(isSelected, picklists) &&
    isStandardFullyFinished(
      { id: standardId, categoryId, selected: isSelected },
      picklists,
      picklists.flatMap((picklist) => subPicklistsOf(visit, picklist)),
      visit,
    );
  const doneStandardsIds = setDone(before.doneStandardsIds, standardId, isDone);
  if (doneStandardsIds === before.doneStandardsIds && applicableMore === 0) return visit;
  // applicableMore is the change, not the total: 1 when the standard has become applicable, -1
  // when it no longer is, 0 when that stays as it was.
  const totalApplicable = before.totalApplicable + applicableMore;
  const category = { totalApplicable, doneStandardsIds };
  return { ...visit, progress: { ...visit.progress, [categoryId]: category } };
}

/**
 * Needs a visit whose answers and progress are already up to date, as the key is worked out from
 * the visit passed in. Further marks go in with the same change.
 */
const findNextStandard = (visit: TAuditVisit, marks: TProgressMarks = {}) =>
  changeProgress(visit, {
    ...marks,
    nextStandardToAnswerKey: calculateNextStandardToAnswerKey(visit),
  });

export const recountStandard = (
  state: TAuditState,
  { payload }: ReturnType<typeof updateVisitProgress>,
): TAuditState => {
  // Whether the standard is selected comes from the table of standards. The choices themselves
  // don't change here, so the number of applicable standards stays.
  const standard = state.visitsStandards.entities[payload.standardId];
  if (!standard) return state;
  return changeVisit(state, payload.visitId, (visit) =>
    findNextStandard(countStandard(visit, payload, standard.selected)),
  );
};

// Choices

type TPhotos = NonNullable<TAuditVisit['subpicklistsPhotos']>;

/** Takes back the second choices of answers that are no longer chosen, and gives their photos. */
function clearSubPicklists(visit: TAuditVisit, picklists: readonly TPicklist[]) {
  const gone: TPhotos = {};
  let { subPicklists } = visit;
  for (const picklist of picklists) {
    const own = subPicklistsOf(visit, picklist);
    // An answer that is still chosen keeps its second choices; one without any has nothing to take
    // back.
    if (picklist.selected || own.length === 0) continue;
    const key = generateSubPicklistReduxStateId(picklist.standardId, picklist.id);
    subPicklists = updateOrRemoveProperty(subPicklists, key, markSelected(own, []));
    // Photos are collected for each second choice, whether it was selected or not. They are
    // returned under their keys so that forgetSubPicklistPhotos can clear what waits for them.
    for (const { id } of own) {
      const photoKey = generateSubPicklistPhotoReduxStateId(picklist.id, id);
      const photos = visit.subpicklistsPhotos?.[photoKey];
      if (photos) gone[photoKey] = photos;
    }
  }
  const photos = without(visit.subpicklistsPhotos, Object.keys(gone));
  const cleared = subPicklists === visit.subPicklists ? visit : { ...visit, subPicklists };
  return { visit: updateOrRemoveProperty(cleared, 'subpicklistsPhotos', photos), gone };
}

/** The back end drops photos with their answer; only those that may still be on their way are left. */
function forgetSubPicklistPhotos(pending: TPendingVisit, gone: TPhotos) {
  const keys = Object.keys(gone);
  // leftBehind names a photo by its id once it has one, and by its file name while it has only
  // been tried. The filter then takes out what isPhotoId recognises, also among the removals that
  // were waiting already.
  const removals = Object.entries(gone).reduce((left, [key, photos]) => {
    const ids = [...(left[key] ?? []), ...photos.flatMap(leftBehind)];
    return updateOrRemoveProperty(
      left,
      key,
      ids.filter((id) => !isPhotoId(id)),
    );
  }, pending.pendingSubpicklistsPhotosToRemove ?? {});
  // Uploads and labels that wait for these photos go too, or they would be sent for an answer that
  // is no longer chosen.
  return (['pendingSubpicklistsPhotos', 'pendingSubpicklistsPhotoLabel'] as const).reduce(
    (left, map) => updateOrRemoveProperty(left, map, without(left[map], keys)),
    updateOrRemoveProperty(pending, 'pendingSubpicklistsPhotosToRemove', removals),
  );
}

/** All that is chosen for the standard goes out together. */
function fileChoices(pending: TPendingVisit, visit: TAuditVisit, ids: TStandardIds): TPendingVisit {
  const picklists = picklistsOf(visit, ids);
  // An answer that isn't chosen passes an empty list, so second choices filed for it earlier don't
  // go out with the standard.
  const subPicklistIds = picklists.reduce(
    (filed, picklist) =>
      updateOrRemoveProperty(
        filed,
        `${picklist.id}`,
        picklist.selected ? idsOfSelected(subPicklistsOf(visit, picklist)) : [],
      ),
    pending.pendingSubPicklistIds ?? {},
  );
  return {
    ...updateOrRemoveProperty(pending, 'pendingSubPicklistIds', subPicklistIds),
    // An empty list, too: it takes back what the back end has.
    pendingPicklistIds: {
      ...pending.pendingPicklistIds,
      [ids.standardId]: idsOfSelected(picklists),
    },
  };
}

/**
 * Names the whole choice of a standard by its selected ids. With answer 5 and its second choice 51
 * selected, and answer 6 not, the name is made from [5, 51]; second choices below an unselected
 * answer don't count.
 */
const nameChosen = (visit: TAuditVisit, ids: TStandardIds) =>
  nameChoice(
    picklistsOf(visit, ids).flatMap((picklist) =>
      picklist.selected ? [picklist.id, ...idsOfSelected(subPicklistsOf(visit, picklist))] : [],
    ),
  );

/**
 * Called without a record, it removes the one that is there.
 */
const noteMade = (state: TAuditState, key: string, made?: Record<string, number>) =>
  updateOrRemoveProperty(
    state,
    'madeChoices',
    updateOrRemoveProperty(state.madeChoices ?? {}, key, made),
  );

/** The back end has nothing newer: what waits of the standard can go out. */
export const releaseChoice = (
  state: TAuditState,
  { payload }: Pick<ReturnType<typeof choiceStands>, 'payload'>,
) =>
  updateOrRemoveProperty(
    state,
    'replacedChoices',
    updateOrRemoveProperty(state.replacedChoices ?? {}, `${payload}`, undefined),
  );

/** Whoever goes on with an answer stands by it. */
export function standByChoice(state: TAuditState, { payload, meta }: TEntry) {
  // Where both have a field, that of meta wins. Without a picklistId the action doesn't concern an
  // answer, and the state stays as it is.
  const { standardId, picklistId } = Object({ ...payload, ...meta });
  return picklistId ? releaseChoice(state, { payload: standardId }) : state;
}

/** Notes the standard's new choice beside those that it replaces. */
function countChoice(
  state: TAuditState,
  visit: TAuditVisit,
  { visitId, ...ids }: TStandardIds & { visitId: number },
): TAuditState {
  const key = `${ids.standardId}`;
  const before = state.visits[visitId];
  // Must be read before the new choice is filed, as storeChoices does: afterwards something would
  // be waiting in any case.
  const isWaiting = state.pendingVisits[visitId]?.pendingPicklistIds?.[key] !== undefined;
  // If nothing waits, the record starts with the choice that stood before, counted once. Going
  // from A to B gives A 1 and B 1; going back to A while that still waits gives A 2 and B 1.
  const known = isWaiting || !before ? state.madeChoices?.[key] : { [nameChosen(before, ids)]: 1 };
  const choice = nameChosen(visit, ids);
  // Of what an earlier version has stored nobody knows what was there before.
  const made = known && { ...known, [choice]: (known[choice] ?? 0) + 1 };
  return noteMade(releaseChoice(state, { payload: ids.standardId }), key, made);
}

/** Keeps a visit with new choices. Whether it can be finished is for its screens to say anew. */
function storeChoices(
  state: TAuditState,
  visit: TAuditVisit,
  { payload, meta }: TChoice,
  gone: TPhotos = {},
) {
  // The inner call comes first: countChoice needs the visit and the pending choices as they were
  // before this change.
  const changed = findNextStandard(visit, { isVisitCompletable: false });
  return changePending(
    changeVisit(countChoice(state, changed, payload), payload.visitId, () => changed),
    payload.visitId,
    (pending) => fileChoices(forgetSubPicklistPhotos(pending, gone), changed, payload),
    meta.userId,
  );
}

/** The standard looks as its answers make it. */
function markStandard(
  table: TAuditState['visitsStandards'],
  standard: TStandard,
  selected: boolean,
  picklists: readonly TPicklist[],
) {
  const activeColor = getStandardColor(mapSelectedPickListToScoring(picklists));
  const isSame = standard.selected === selected && standard.activeColor === activeColor;
  // A standard that was unselected and stays so keeps its colour, even if another one has been
  // worked out for it.
  if (isSame || !(standard.selected || selected)) return table;
  const entities = { ...table.entities, [standard.id]: { ...standard, selected, activeColor } };
  return { ...table, entities };
}

/** Counts and colours a standard by its answers as they now are. */
function reviewStandard(
  state: TAuditState,
  visit: TAuditVisit,
  ids: TStandardIds,
  earlier: readonly TPicklist[],
) {
  const standard = state.visitsStandards.entities[ids.standardId];
  // A standard missing from the table is neither coloured nor counted.
  if (!standard) return { state, visit };
  const picklists = picklistsOf(visit, ids);
  const selected = picklists.some((picklist) => picklist.selected);
  // Applicable now minus applicable before: a first answer that makes the standard applicable
  // gives 1 - 0 = 1, a change between two applicable answers 1 - 1 = 0. The earlier answers have
  // to come from the visit before it was marked.
  const applicableMore =
    Number(checkIsStandardApplicable(selected, picklists)) -
    Number(checkIsStandardApplicable(standard.selected, earlier));
  const visitsStandards = markStandard(state.visitsStandards, standard, selected, picklists);
  return {
    state: { ...state, visitsStandards },
    visit: countStandard(visit, ids, selected, applicableMore),
  };
}

export function selectPicklists(
  state: TAuditState,
  action: ReturnType<typeof setStandardAndPicklistSelectedState>,
): TAuditState {
  const { visitId, categoryId, standardId, picklistIds } = action.payload;
  const before = state.visits[visitId];
  if (!before) return state;
  const earlier = picklistsOf(before, action.payload);
  const picklists = markSelected(earlier, picklistIds);
  const key = generatePicklistReduxStateId(categoryId, standardId);
  const marked =
    picklists === earlier
      ? before
      : { ...before, pickLists: { ...before.pickLists, [key]: picklists } };
  // What an answer has that wasn't chosen before either is none of this.
  const changed = picklists.filter((picklist) => !earlier.includes(picklist));
  // Second choices are cleared before the review, so that the count doesn't see those of a former
  // answer.
  const { visit, gone } = clearSubPicklists(marked, changed);
  const reviewed = reviewStandard(state, visit, action.payload, earlier);
  return storeChoices(reviewed.state, reviewed.visit, action, gone);
}

export function selectSubPicklists(
  state: TAuditState,
  action: ReturnType<typeof setPicklistAndSubPicklistSelectedState>,
): TAuditState {
  const { visitId, standardId, picklistId, subPicklistIds } = action.payload;
  const before = state.visits[visitId];
  if (!before) return state;
  const key = generateSubPicklistReduxStateId(standardId, picklistId);
  const own = markSelected(before.subPicklists[key] ?? [], subPicklistIds);
  const subPicklists = updateOrRemoveProperty(before.subPicklists, key, own);
  const marked = updateOrRemoveProperty(before, 'subPicklists', subPicklists);
  // The standard counts as selected, since a second choice is made below an answer. Its colour and
  // the number of applicable standards are left alone.
  return storeChoices(state, countStandard(marked, action.payload, true), action);
}

/** Shows what a standard has on record. What was entered with its former answers stays with these. */
export function follow(
  state: TAuditState,
  { payload }: ReturnType<typeof followChoice>,
): TAuditState {
  const { visitId, categoryId, standardId, chosen } = payload;
  const visit = state.visits[visitId];
  if (!visit) return state;
  const earlier = picklistsOf(visit, payload);
  // chosen holds the ids of answers and second choices in one list, so the same list marks both:
  // [5, 51] selects answer 5 and, below it, 51.
  const pickLists = {
    ...visit.pickLists,
    [generatePicklistReduxStateId(categoryId, standardId)]: markSelected(earlier, chosen),
  };
  const subPicklists = { ...visit.subPicklists };
  for (const { id } of earlier) {
    const key = generateSubPicklistReduxStateId(standardId, id);
    if (subPicklists[key]) subPicklists[key] = markSelected(subPicklists[key], chosen);
  }
  // The result goes into the visit alone. Nothing is filed as pending, since this choice doesn't
  // have to be told.
  const reviewed = reviewStandard(state, { ...visit, pickLists, subPicklists }, payload, earlier);
  return changeVisit(reviewed.state, visitId, () =>
    findNextStandard(reviewed.visit, { isVisitCompletable: false }),
  );
}

/** Choices that have changed since they were sent stay to be told. */
export function confirmChoices(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof selectMultiPicklistsSuccess>,
): TAuditState {
  const { visitId, standards } = payload;
  const ended = endRequest(state, { meta: { ...meta, visitId } });
  const confirmed = changePending(ended, visitId, (pending) =>
    standards.reduce(
      (left, { id, picklists, subPicklists }) =>
        getNewPendingVisitForPicklists(left, id, picklists, subPicklists),
      pending,
    ),
  );
  // Read after the confirmation: a standard whose choice still waits keeps its record of made
  // choices, the others lose theirs.
  const { pendingPicklistIds = {} } = confirmed.pendingVisits[visitId] ?? {};
  return standards.reduce(
    (all, { id }) => (id in pendingPicklistIds ? all : noteMade(all, `${id}`)),
    confirmed,
  );
}
