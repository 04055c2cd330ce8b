/*
 * Keeps the comments on answers and second choices, from the user's entry to the back end's
 * confirmation. setComment stores a comment in the visit and as pending; heldComments lists beside
 * it what the back end may have meanwhile, to which noteTried adds comments. confirmComment clears
 * both once the pending comment is the one that was sent.
 */
import { isSame } from '@/utils/records';
import type {
  postStandardOrPickListCommentSuccess,
  setStandardOrPicklistComment,
  tryComments,
} from '../actions';
import { generateCommentReduxStateId, itemIdOf } from '../keys';
import { updateOrRemoveProperty } from '../pending';
import type { TAuditComment, TAuditState } from '../types';
import { changePending, changeVisit } from './records';
import { endRequest } from './requests';

/** The comment with some of its fields changed; those that are undefined go. Without any, all of it goes. */
const change = (comment: TAuditComment | undefined, changes: TAuditComment): TAuditComment =>
  Object.keys(changes).length === 0
    ? {}
    : Object.fromEntries(
        Object.entries({ ...comment, ...changes }).filter(([, value]) => value !== undefined),
      );

/**
 * Without a list the item's entry is removed.
 */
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
  const comment = change(visit.standardComment?.[key], payload.comment);
  const standardComment = { ...visit.standardComment, [key]: comment };
  const itemId = itemIdOf(meta);
  // While a comment waits, the list isn't started anew. With 3 on record, entering 5 and then 7
  // holds 3 and leaves 7 pending.
  const isWaiting = state.pendingVisits[meta.visitId]?.pendingComments?.[itemId] !== undefined;
  const noted = isWaiting ? state : changeHeld(state, itemId, [visit.standardComment?.[key] ?? {}]);
  // The whole comment is filed, not just its changed fields. An empty one is filed too, as it
  // still has to be told.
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
    // Comments are noted just for items that have a list, which setComment starts.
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
  // If 5 was sent and 7 entered since, 5 is now the one held, and 7 stays pending.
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
