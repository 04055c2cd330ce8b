import type { TStandardSelection } from '../actions';
import { generatePicklistReduxStateId, generateSubPicklistReduxStateId } from '../keys';
import { getPhotoStateRefKey, getStandardsToSelect } from '../pending';
import type { TAuditComment, TAuditState, TItemIds } from '../types';
import { isRefused } from './refused';

/** What of a visit is to be sent next, as its record says. */

export function findStandards({ pendingVisits }: TAuditState, visitId: number) {
  const { pendingPicklistIds, pendingSubPicklistIds } = pendingVisits[visitId] ?? {};
  return getStandardsToSelect(pendingPicklistIds, pendingSubPicklistIds).filter(
    (standard) => !isRefused(visitId, standard),
  );
}

export const findComments = (
  { pendingVisits }: TAuditState,
  visitId: number,
): [itemId: number, comment: TAuditComment][] =>
  Object.entries(pendingVisits[visitId]?.pendingComments ?? {})
    .map(([itemId, comment]): [number, TAuditComment] => [Number(itemId), comment])
    .filter((entry) => !isRefused(visitId, entry));

/** The answers of a standard that aren't chosen, and the second choices that aren't made. */
function findUnselected(
  { visits, visitsStandards }: TAuditState,
  visitId: number,
  { id: standardId, picklists, subPicklists }: TStandardSelection,
): TItemIds[] {
  const visit = visits[visitId];
  const categoryId = visitsStandards.entities[standardId]?.categoryId ?? 0;
  const offered = visit?.pickLists[generatePicklistReduxStateId(categoryId, standardId)] ?? [];
  return offered.flatMap(({ id: picklistId }) => {
    const item = { visitId, standardId, picklistId };
    const key = generateSubPicklistReduxStateId(standardId, picklistId);
    const below = (visit?.subPicklists[key] ?? []).filter(({ id }) => !subPicklists.includes(id));
    const items: TItemIds[] = below.map(({ id }) => ({ ...item, subPicklistId: id }));
    return picklists.includes(picklistId) ? items : [item, ...items];
  });
}

/**
 * What is still to be taken from answers that these choices take back: the back end drops it together
 * with them.
 */
export function findGone(
  audit: TAuditState,
  visitId: number,
  standards: readonly TStandardSelection[],
) {
  const pending = audit.pendingVisits[visitId] ?? {};
  return standards
    .flatMap((standard) => findUnselected(audit, visitId, standard))
    .map((item) => {
      const comment = pending.pendingComments?.[item.subPicklistId ?? item.picklistId ?? 0];
      const place = getPhotoStateRefKey(item);
      const photoIds = (place && pending[place.pendingRemoveStateKey]?.[place.photoKey]) ?? [];
      return { item, photoIds, hasComment: comment && Object.keys(comment).length === 0 };
    });
}
