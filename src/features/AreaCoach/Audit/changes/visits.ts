/*
 * Puts visits from the back end into the audit state, takes them out again and changes single
 * parts of them. Loading and creating both run through storeVisit, which moves the standards to
 * the shared table and leaves lists of their ids in the visit; deleting and clearing run through
 * dropVisit, which empties both places. The table and the id lists must therefore change together.
 * Data that hasn't changed keeps its reference where it can, so that readers which compare by
 * reference see no change.
 */
import type { EntityState } from '@reduxjs/toolkit';
import type { clockDifferenceChange } from '@/network/connectivity/actions';
import { correctTimes } from '@/utils/notedTimes';
import { keep } from '@/utils/records';
import type { createVisitSuccess } from '../../VisitCreation/actions';
import type {
  clearVisitInfoFromStore,
  fetchActiveVisitSuccess,
  saveVisitFeedback,
  updateVisitInformationSuccess,
} from '../actions';
import { AUDIT_PHOTO_STATE_KEY } from '../constants';
import { isNothingPending, updateOrRemoveProperty } from '../pending';
import { calculateNextStandardToAnswerKey, hasPlace } from '../progress';
import { extractVisitData } from '../tree';
import type { TAuditState, TAuditVisit, TServerVisit, TStandard, TVisitNotes } from '../types';
import { changePending, changeProgress, changeVisit } from './records';

/**
 * Takes over the received keys and no others, each with the value that keep chooses between the
 * known and the received one.
 */
function keepKnown<Value>(known: Record<string, Value> = {}, received: Record<string, Value>) {
  const entries = Object.entries(received).map(([key, value]): [string, Value] => [
    key,
    keep(known[key], value),
  ]);
  // The count is compared too, because a key that has gone would otherwise pass unseen: with a and
  // b known and only a received, the one entry may match, but 1 is not 2, and a new map without b
  // is returned.
  const isAllKnown =
    entries.length === Object.keys(known).length &&
    entries.every(([key, value]) => value === known[key]);
  return isAllKnown ? known : Object.fromEntries(entries);
}

type TPhotos = NonNullable<TAuditVisit['picklistsPhotos']>;

/** A photo that was taken here keeps its file: without a network there is nothing else to show of it. */
const keepFiles = (known: TPhotos = {}, received: TPhotos = {}): TPhotos =>
  Object.fromEntries(
    Object.entries(received).map(([key, photos]) => [
      key,
      photos.map((photo) => {
        // The known photo is looked up by id under the same key. Where there is none, the photo's
        // own two fields are put back unchanged.
        const { localId, localUrl } = known[key]?.find(({ id }) => id === photo.id) ?? photo;
        return { ...photo, localId, localUrl };
      }),
    ]),
  );

/** Exchanges a visit's standards in the table of all. */
function exchangeStandards(
  table: EntityState<TStandard, number>,
  before: TAuditVisit | undefined,
  standards: readonly TStandard[],
): EntityState<TStandard, number> {
  // Works on a copy: the visit's old standards are all taken out first and the new ones put in, so
  // one that is no longer received doesn't stay behind.
  const entities = { ...table.entities };
  for (const id of Object.values(before?.standards ?? {}).flat()) delete entities[id];
  for (const standard of standards) {
    // Compared with the table as it came in, since the copy has just lost the visit's old
    // standards.
    entities[standard.id] = keep(table.entities[standard.id], standard);
  }
  // Known ids come first and so keep their order; the Set drops doubles. With ids 1, 2, 3 and a
  // visit that had 2 and 3 and now has 3 and 4, the Set holds 1, 2, 3, 4, and the filter takes out
  // 2, which has no entity any more.
  const ids = new Set([...table.ids, ...standards.map(({ id }) => id)]);
  return { ids: [...ids].filter((id) => entities[id]), entities };
}

/** Files a visit: its standards go to the table of all, and it keeps their ids. */
function storeVisit(
  state: TAuditState,
  received: TServerVisit,
  complete = (visit: TAuditVisit) => visit,
): TAuditState {
  // The earlier copy is needed for the photo files, for the references to keep and for the ids
  // that leave the table. It is undefined for a visit that is new here.
  const before = state.visits[received.id];
  const { standards, ...data } = extractVisitData(received);
  const ids = Object.entries(standards).map(([key, list]) => [key, list.map(({ id }) => id)]);
  const photos = Object.values(AUDIT_PHOTO_STATE_KEY);
  // complete runs last, so it is given the visit with its files and known references already in
  // place.
  const visit = complete({
    ...photos.reduce(
      (result, map) => updateOrRemoveProperty(result, map, keepFiles(before?.[map], result[map])),
      data,
    ),
    categories: keepKnown(before?.categories, data.categories),
    standards: keepKnown(before?.standards, Object.fromEntries(ids)),
    pickLists: keepKnown(before?.pickLists, data.pickLists),
    subPicklists: keepKnown(before?.subPicklists, data.subPicklists),
  });
  return {
    ...state,
    visits: { ...state.visits, [received.id]: visit },
    visitsStandards: exchangeStandards(
      state.visitsStandards,
      before,
      Object.values(standards).flat(),
    ),
  };
}

function dropVisit(state: TAuditState, visitId: number): TAuditState {
  // The visit is read before it goes: its id lists tell exchangeStandards which entities to
  // delete.
  const visit = state.visits[visitId];
  if (!visit) return state;
  return {
    ...state,
    visits: updateOrRemoveProperty(state.visits, `${visitId}`, undefined),
    visitsStandards: exchangeStandards(state.visitsStandards, visit, []),
  };
}

/** The back end's copy never replaces what hasn't reached it, nor what only the device knows. */
export function loadVisit(
  state: TAuditState,
  { payload }: ReturnType<typeof fetchActiveVisitSuccess>,
): TAuditState {
  const { id } = payload;
  // Work that waits holds back the whole received copy, not just the part it touches.
  if (!isNothingPending(state.pendingVisits[id])) return state;
  const before = state.visits[id];
  return storeVisit(state, payload, (visit) => {
    // How useful it was is known here only, until the report goes out.
    const info = { ...visit.info, feedbacks: before?.info.feedbacks ?? visit.info.feedbacks };
    // The back end's time counts if it has one; the device's fills the gap.
    const startedAt = visit.progress.startedAt || before?.progress.startedAt;
    const finishedAt = visit.progress.finishedAt || before?.progress.finishedAt;
    // A time that the back end has given is no longer unsure, so its name leaves the list.
    const unsureTimes = before?.progress.unsureTimes?.filter(({ name }) => !visit.progress[name]);
    const { hasGoneOn, rating } = before?.progress ?? {};
    // With satisfies, a key added to TVisitNotes but not carried over here is a type error, so no
    // note is lost unnoticed on loading.
    const notes = { hasGoneOn, rating } satisfies Record<keyof TVisitNotes, unknown>;
    const progress = { ...visit.progress, startedAt, finishedAt, unsureTimes, ...notes };
    const place = before?.progress.nextStandardToAnswerKey;
    // The place on the device is kept if the received visit still has it. Otherwise it is
    // calculated from the merged progress, not from the received one alone.
    const nextStandardToAnswerKey = hasPlace(visit, place)
      ? place
      : calculateNextStandardToAnswerKey({ ...visit, progress });
    return { ...visit, info, progress: { ...progress, nextStandardToAnswerKey } };
  });
}

/** A visit may have been started and ended without a network, by a clock that was wrong. */
export function correctVisitTimes(
  state: TAuditState,
  { payload }: ReturnType<typeof clockDifferenceChange>,
): TAuditState {
  // Each change builds on the state of the one before. If no visit's times need correcting, the
  // result is the very state that came in.
  return Object.values(state.visits).reduce((all, visit) => {
    const progress = correctTimes(visit.progress, payload);
    return progress === visit.progress
      ? all
      : changeVisit(all, visit.info.id, () => ({ ...visit, progress }));
  }, state);
}

export type TEntry = { payload: object; meta?: object };

/** Whoever enters something in a finished visit ends it anew. */
export function noteEntry(state: TAuditState, { payload, meta }: TEntry): TAuditState {
  // The visit's id may come in the payload or in the meta; where both have one, the meta's counts,
  // as it is spread last.
  const { visitId } = Object({ ...payload, ...meta });
  return changeVisit(state, visitId, (visit) =>
    visit.progress.finishedAt ? changeProgress(visit, { hasGoneOn: true }) : visit,
  );
}

export const addCreatedVisit = (
  state: TAuditState,
  { payload }: ReturnType<typeof createVisitSuccess>,
) => storeVisit(state, payload.response);

/** For a visit that is gone, with all that waits of it. */
export const deleteVisit = (state: TAuditState, { payload: visitId }: { payload: number }) =>
  dropVisit(
    changePending(state, visitId, () => ({})),
    visitId,
  );

/** A completed visit goes; what may still wait of it stays. */
export const clearVisit = (
  state: TAuditState,
  { payload: visitId }: ReturnType<typeof clearVisitInfoFromStore>,
): TAuditState => {
  if (!visitId) return state;
  // The category is reset unless another visit is open. With visit 7 active, clearing 5 keeps
  // activeCategoryId; clearing 7, or clearing while none is active, sets it to 0.
  const isOtherOpen = state.activeVisitId !== null && state.activeVisitId !== visitId;
  return {
    ...dropVisit(state, visitId),
    activeCategoryId: isOtherOpen ? state.activeCategoryId : 0,
  };
};

export const setInformation = (
  state: TAuditState,
  { payload: { visitId, result } }: ReturnType<typeof updateVisitInformationSuccess>,
) => {
  // Only these fields are taken from the result. One that is missing there becomes undefined in
  // the visit as well.
  const { mod, type, daypart, modMissedReason, testVisit } = result;
  return changeVisit(state, visitId, (visit) => ({
    ...visit,
    info: { ...visit.info, mod, type, daypart, modMissedReason, testVisit },
  }));
};

/**
 * The new list replaces the earlier one as a whole. A rating of 0 or an empty comment is left out
 * of its entry, but the category stays.
 */
export const setFeedback = (
  state: TAuditState,
  { payload: { visitId, feedbacks } }: ReturnType<typeof saveVisitFeedback>,
) =>
  changeVisit(state, visitId, (visit) => ({
    ...visit,
    info: {
      ...visit.info,
      feedbacks: feedbacks.map(({ rating, comment, category }) => ({
        ...(rating && { rating }),
        ...(comment && { comment }),
        category,
      })),
    },
  }));
