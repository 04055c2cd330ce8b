import { isSame } from '@/utils/records';
import type {
  postStandardOrPickListCommentSuccess,
  setStandardOrPicklistComment,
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
  const waiting = state.pendingVisits[meta.visitId]?.pendingComments?.[itemId];
  const earlier = waiting ? state.seenComments?.[itemId] : [];
  const { text = '' } = waiting ?? visit.standardComment?.[key] ?? {};
  const seen = meta.picklistId || !earlier ? undefined : { [itemId]: [...earlier, text] };
  const noted = seen ? { ...state, seenComments: { ...state.seenComments, ...seen } } : state;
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
  const seen = isSettled ? undefined : [payload.comment.text ?? ''];
  const noted = state.seenComments?.[itemId]
    ? {
        ...state,
        seenComments: updateOrRemoveProperty(state.seenComments, `${itemId}`, seen),
      }
    : state;
  return changePending(endRequest(noted, { meta }), meta.visitId, (pending) => {
    const { pendingComments = {} } = pending;
    if (!isSame(pendingComments[itemId], payload.comment)) return pending;
    const left = updateOrRemoveProperty(pendingComments, `${itemId}`, undefined);
    return updateOrRemoveProperty(pending, 'pendingComments', left);
  });
}
