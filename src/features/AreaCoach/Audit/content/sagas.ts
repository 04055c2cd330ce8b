/*
 * Turns one action on a visit into the further actions that keep its content, choices and progress
 * in step. Sagas that clear something end in clearSaga, which looks up what an item has in the
 * store and puts a removal for it. They work from the second choices up to the answer. State is
 * read by select and changed by put alone, so the order of the steps decides what later selects
 * see.
 */
import { call, put, select } from 'typed-redux-saga';
import {
  removeAuditPhoto,
  type removePicklistContent,
  type removeStandardContent,
  type removeStandardPicklistsContent,
  type removeSubPicklistContent,
  type selectAuditPhotos,
  setAuditPhotos,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  updateVisitProgress,
} from '../actions';
import { hasComment } from '../answers';
import {
  selectComment,
  selectIsStandardNotApplicable,
  selectPhotos,
  selectPickListSubPicklists,
  selectStandardById,
  selectStandardPickLists,
} from '../selectors';
import type { TItemIds } from '../types';

/** What photos and comments change of their standard, and what goes with a choice that is taken back. */

export function* selectAuditPhotosSaga({ payload, meta }: ReturnType<typeof selectAuditPhotos>) {
  // The ids come from meta and are copied onto each photo; picklistId and subPicklistId stay
  // undefined where meta has none. An empty selection puts nothing.
  const { visitId, standardId, picklistId, subPicklistId } = meta;
  const photos = payload.map((photo) => ({
    ...photo,
    visitId,
    standardId,
    picklistId,
    subPicklistId,
  }));
  if (photos.length > 0) yield* put(setAuditPhotos(photos, meta));
}

export type TEntry = ReturnType<
  typeof setAuditPhotos | typeof setStandardOrPicklistComment | typeof removeAuditPhoto
>;

/** An empty comment is saved, too. */
const isAdding = (entry: TEntry) =>
  setStandardOrPicklistComment.match(entry)
    ? Object.values(entry.payload.comment).some((value) => value !== undefined && value !== '')
    : !removeAuditPhoto.match(entry);

/** What gets a photo or a comment applies after all. Whether it is done now has to be looked at. */
export function* reviewStandardSaga(entry: TEntry) {
  // A standard that isn't found ends this without any action. If it isn't “not applicable”, its
  // progress is looked at again, after a removal as well.
  const { visitId, standardId } = entry.meta;
  const standard = yield* select(selectStandardById, standardId);
  if (!standard) return;
  const { categoryId, subCategoryId } = standard;
  const place = { visitId, categoryId, subCategoryId, standardId };
  if (!(yield* select(selectIsStandardNotApplicable, place))) {
    yield* put(updateVisitProgress(place));
  } else if (isAdding(entry) && !entry.meta.isHeld) {
    // An empty list takes back “not applicable”. Removing a photo or saving { text: '' } doesn't
    // get here, but a typed 0 does, as only undefined and '' count as empty. Entries marked isHeld
    // leave the choice alone.
    yield* put(setStandardAndPicklistSelectedState({ ...place, picklistIds: [] }));
  }
}

type TItem = TItemIds & { categoryId: number };
type TStandardPlace = ReturnType<typeof removeStandardContent>['payload'];

/** Also photos that are still on their way: none may arrive for what is no longer chosen. */
function* clearSaga(item: TItem) {
  // A comment is emptied by putting {} in its place, and only if there is one.
  if (hasComment(yield* select(selectComment, item))) {
    yield* put(setStandardOrPicklistComment({ comment: {} }, item));
  }
  // A photo without an id from the back end is removed by its localId.
  for (const { id, localId } of yield* select(selectPhotos, item)) {
    yield* put(removeAuditPhoto({ id: id ?? localId }, item));
  }
}

export function* removeStandardContentSaga({ payload }: ReturnType<typeof removeStandardContent>) {
  yield* call(clearSaga, payload);
}

export function* removeSubPicklistContentSaga({
  payload,
}: ReturnType<typeof removeSubPicklistContent>) {
  yield* call(clearSaga, payload);
}

/**
 * Goes through all second choices, selected or not, before the answer's own content.
 */
function* clearPicklistSaga(picklist: TItem & { picklistId: number }) {
  for (const { id } of yield* select(selectPickListSubPicklists, picklist)) {
    yield* call(clearSaga, { ...picklist, subPicklistId: id });
  }
  yield* call(clearSaga, picklist);
}

/** A standard gets these answers and second choices. What was entered with others goes. */
export function* exchangeChoicesSaga(standard: TStandardPlace, chosen: readonly number[]) {
  // Ids of answers and of second choices come mixed in one list, and each level picks out its own.
  // Say answers 5 and 6 are there, 5 has 51 and 52 below it, and chosen is [5, 51]: 6 is cleared
  // if it was selected, [5] is set, then 52 is cleared if selected and [51] is set.
  const isChosen = ({ id }: { id: number }) => chosen.includes(id);
  const isGone = (item: { id: number; selected: boolean }) => item.selected && !isChosen(item);
  const picklists = yield* select(selectStandardPickLists, standard);
  for (const { id } of picklists.filter(isGone)) {
    yield* call(clearPicklistSaga, { ...standard, picklistId: id });
  }
  const picklistIds = picklists.filter(isChosen).map(({ id }) => id);
  yield* put(setStandardAndPicklistSelectedState({ ...standard, picklistIds }));
  for (const picklistId of picklistIds) {
    const place = { ...standard, picklistId };
    // Read for the answers that stay or are new; second choices of dropped answers were cleared
    // above.
    const below = yield* select(selectPickListSubPicklists, place);
    for (const { id } of below.filter(isGone)) {
      yield* call(clearSaga, { ...place, subPicklistId: id });
    }
    const subPicklistIds = below.filter(isChosen).map(({ id }) => id);
    // An answer without second choices gets no action, while one whose second choices are all
    // unchosen gets an empty list.
    if (below.length > 0) {
      yield* put(setPicklistAndSubPicklistSelectedState({ ...place, subPicklistIds }));
    }
  }
}

export function* removePicklistContentSaga({ payload }: ReturnType<typeof removePicklistContent>) {
  yield* call(clearPicklistSaga, payload);
}

export function* removeStandardPicklistsContentSaga({
  payload,
}: ReturnType<typeof removeStandardPicklistsContent>) {
  // Without replacedBy no id matches undefined, so every answer is cleared; with it, that answer
  // keeps its content.
  const picklists = yield* select(selectStandardPickLists, payload);
  // Those that aren't chosen any more can have something, too.
  for (const { id } of picklists.filter((picklist) => picklist.id !== payload.replacedBy)) {
    yield* call(clearPicklistSaga, { ...payload, picklistId: id });
  }
}
