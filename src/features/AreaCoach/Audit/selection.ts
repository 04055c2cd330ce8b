import type { Store } from '@reduxjs/toolkit';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { getISODate } from '@/utils/dates';
import { EScoring } from '../Visits/standards';
import {
  removePicklistContent,
  removeStandardContent,
  removeStandardPicklistsContent,
  removeSubPicklistContent,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setVisitStartedAt,
} from './actions';
import { getIsMultipleAllowed, getSelectedSet, mapSelectedPickListToScoring } from './answers';
import {
  selectComment,
  selectIsVisitStarted,
  selectPhotos,
  selectPickListSubPicklists,
  selectPickListsIdsWithComment,
  selectStandardById,
  selectStandardPickLists,
  selectSubPicklistsIdsWithComment,
  selectSubPicklistsPhotos,
} from './selectors';
import type { TAuditState } from './types';

/**
 * What a press on an answer does: it joins the chosen ones, takes their place or is taken back. What
 * would erase photos or comments asks first; then these go, and the new choice comes last.
 */

type TState = { audit: TAuditState };
export type TAuditStore = Pick<Store<TState>, 'getState' | 'dispatch'>;

export type TStandardPlace = {
  visitId: number;
  categoryId: number;
  subCategoryId: number;
  standardId: number;
};
export type TPicklistPlace = TStandardPlace & { picklistId: number };
export type TSubPicklistPlace = TPicklistPlace & { subPicklistId: number };

/** Runs once the item is chosen: at once, after the user's word, or never. */
type TNext = () => void;
const nothing: TNext = () => {};

const SELECT_TEXT = 'mobile.coach.audit.picklist.changeSelectionModal.selectText';
const SELECT_NA_TEXT = 'mobile.coach.audit.picklist.changeSelectionModal.selectNAText';

function askToErase({ dispatch }: TAuditStore, subtitle: string, erase: () => void) {
  const params = {
    subtitle,
    confirmButtonText: 'mobile.common.confirm',
    cancelButtonText: 'mobile.common.back',
    onConfirm: (close: () => void) => {
      close();
      erase();
    },
  };
  dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
}

// What would be lost

/** An answer's own photos and comment, and those of its second choices. */
const hasPicklistContent = (state: TState, place: TPicklistPlace) =>
  selectPhotos(state, place).length > 0 ||
  selectPickListsIdsWithComment(state, place).includes(place.picklistId) ||
  selectSubPicklistsPhotos(state, place).length > 0 ||
  selectSubPicklistsIdsWithComment(state, place).length > 0;

const hasStandardContent = (state: TState, place: TStandardPlace) =>
  selectPhotos(state, place).length > 0 || Boolean(selectComment(state, place).text);

// Presses

/** A visit begins with its first answer. */
function startVisit({ getState, dispatch }: TAuditStore, visitId: number) {
  if (selectIsVisitStarted(getState(), visitId)) return;
  dispatch(setVisitStartedAt({ visitId, startedAt: getISODate() }));
}

export function pressPicklist(
  store: TAuditStore,
  { picklistId, ...standard }: TPicklistPlace,
  next = nothing,
) {
  const { dispatch } = store;
  startVisit(store, standard.visitId);
  const state = store.getState();
  const picklists = selectStandardPickLists(state, standard);
  const pressed = picklists.find(({ id }) => id === picklistId);
  if (!pressed) return;
  const chosen = mapSelectedPickListToScoring(picklists);
  const isNotApplicable = pressed.scoring === EScoring.NA;

  const choose = (picklistIds: number[]) => {
    dispatch(setStandardAndPicklistSelectedState({ ...standard, picklistIds }));
    next();
  };

  if (pressed.selected) {
    const takeBack = () => choose([...chosen.keys()].filter((id) => id !== picklistId));
    if (isNotApplicable || !hasPicklistContent(state, { ...standard, picklistId })) takeBack();
    else {
      askToErase(store, SELECT_TEXT, () => {
        dispatch(removePicklistContent({ ...standard, picklistId }));
        takeBack();
      });
    }
    return;
  }

  const isSingle = selectStandardById(state, standard.standardId)?.singlePicklistDriven;
  if (!isSingle && getIsMultipleAllowed(pressed.scoring, chosen)) {
    choose([...chosen.keys(), picklistId]);
    return;
  }
  // What the pressed answer has from an earlier time stays with it.
  const isErasing =
    picklists.some(
      ({ id }) => id !== picklistId && hasPicklistContent(state, { ...standard, picklistId: id }),
    ) ||
    (isNotApplicable && hasStandardContent(state, standard));
  if (!isErasing) choose([picklistId]);
  else {
    askToErase(store, isNotApplicable ? SELECT_NA_TEXT : SELECT_TEXT, () => {
      dispatch(removeStandardPicklistsContent({ ...standard, replacedBy: picklistId }));
      if (isNotApplicable) dispatch(removeStandardContent(standard));
      choose([picklistId]);
    });
  }
}

/**
 * Goes on with an answer that is chosen, or chooses it first. One that was pressed a moment ago may not be
 * drawn as chosen yet: another press would take it back.
 */
export function choosePicklist(store: TAuditStore, place: TPicklistPlace, next: TNext) {
  const isChosen = selectStandardPickLists(store.getState(), place).some(
    ({ id, selected }) => id === place.picklistId && selected,
  );
  if (isChosen) next();
  else pressPicklist(store, place, next);
}

/** Any number of second choices can be made. The first one also chooses the answer that it belongs to. */
export function pressSubPicklist(
  store: TAuditStore,
  { subPicklistId, ...picklist }: TSubPicklistPlace,
  next = nothing,
) {
  const { dispatch } = store;
  startVisit(store, picklist.visitId);
  const state = store.getState();
  const chosen = getSelectedSet(selectPickListSubPicklists(state, picklist));

  const choose = (subPicklistIds: number[]) => {
    dispatch(setPicklistAndSubPicklistSelectedState({ ...picklist, subPicklistIds }));
    next();
  };

  if (!chosen.has(subPicklistId)) {
    choosePicklist(store, picklist, () => choose([...chosen, subPicklistId]));
    return;
  }

  const takeBack = () => choose([...chosen].filter((id) => id !== subPicklistId));
  const place = { ...picklist, subPicklistId };
  const hasContent =
    selectPhotos(state, place).length > 0 ||
    selectSubPicklistsIdsWithComment(state, picklist).includes(subPicklistId);
  if (!hasContent) takeBack();
  else {
    askToErase(store, SELECT_TEXT, () => {
      dispatch(removeSubPicklistContent(place));
      takeBack();
    });
  }
}

/** The same for a second choice. */
export function chooseSubPicklist(store: TAuditStore, place: TSubPicklistPlace, next: TNext) {
  const chosen = getSelectedSet(selectPickListSubPicklists(store.getState(), place));
  if (chosen.has(place.subPicklistId)) next();
  else pressSubPicklist(store, place, next);
}
