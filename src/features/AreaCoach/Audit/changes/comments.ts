import { isSame } from '@/utils/records';
import type {
  postStandardOrPickListCommentSuccess,
  setStandardOrPicklistComment,
  tryComments,
} from '../actions';
import { EPicklistSpecialName } from '../constants';
import { generateCommentReduxStateId, generatePicklistReduxStateId, itemIdOf } from '../keys';
import { updateOrRemoveProperty } from '../pending';
import type { TAuditComment, TAuditState, TAuditVisit } from '../types';
import { changePending, changeVisit } from './records';
import { endRequest } from './requests';

type TPlace = Parameters<typeof setStandardOrPicklistComment>[1];

const isOtherAnswer = (visit: TAuditVisit, place: TPlace) =>
  visit.pickLists[generatePicklistReduxStateId(place.categoryId, place.standardId)]?.some(
    ({ id, keyName }) => id === place.picklistId && keyName === EPicklistSpecialName.Other,
  );

/** The earlier comment with the fields of the later one; those that are undefined go. */
const merge = (earlier: TAuditComment | undefined, later: TAuditComment): TAuditComment =>
  Object.fromEntries(
    Object.entries({ ...earlier, ...later }).filter(([, value]) => value !== undefined),
  );

const changeHeld = (state: TAuditState, itemId: number, held?: TAuditComment[]): TAuditState => ({
  ...state,
  heldComments: updateOrRemoveProperty(state.heldComments ?? {}, `${itemId}`, held),
});

export function setComment(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof setStandardOrPicklistComment>,
): TAuditState {
  const visit = state.visits[meta.visitId];
  if (!visit) return state;
  const key = generateCommentReduxStateId(meta);
  const isPart = Object.keys(payload.comment).length > 0 && isOtherAnswer(visit, meta);
  const comment = merge(isPart ? visit.standardComment?.[key] : undefined, payload.comment);
  const standardComment = { ...visit.standardComment, [key]: comment };
  const itemId = itemIdOf(meta);
  const isWaiting = state.pendingVisits[meta.visitId]?.pendingComments?.[itemId] !== undefined;
  const noted = isWaiting ? state : changeHeld(state, itemId, [visit.standardComment?.[key] ?? {}]);
  return changePending(
    changeVisit(noted, meta.visitId, () => ({ ...visit, standardComment })),
    meta.visitId,
    (pending) => ({
      ...pending,
      pendingComments: { ...pending.pendingComments, [itemId]: comment },
    }),
    meta.userId,
  );
}

export const addTried = (held: TAuditComment[], comment: TAuditComment) =>
  held.some((known) => isSame(known, comment)) ? held : [...held, comment];

export const noteTried = (
  state: TAuditState,
  { payload }: ReturnType<typeof tryComments>,
): TAuditState =>
  payload.reduce((all, [itemId, comment]) => {
    const held = all.heldComments?.[itemId];
    return held ? changeHeld(all, itemId, addTried(held, comment)) : all;
  }, state);

/** A comment that has changed since it was sent stays to be told. */
export function confirmComment(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof postStandardOrPickListCommentSuccess>,
): TAuditState {
  const itemId = itemIdOf(meta);
  const isSettled = isSame(
    state.pendingVisits[meta.visitId]?.pendingComments?.[itemId],
    payload.comment,
  );
  const noted = state.heldComments?.[itemId]
    ? changeHeld(state, itemId, isSettled ? undefined : [payload.comment])
    : state;
  return changePending(endRequest(noted, { meta }), meta.visitId, (pending) => {
    const { pendingComments = {} } = pending;
    if (!isSame(pendingComments[itemId], payload.comment)) return pending;
    const left = updateOrRemoveProperty(pendingComments, `${itemId}`, undefined);
    return updateOrRemoveProperty(pending, 'pendingComments', left);
  });
}
