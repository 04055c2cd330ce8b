import type { TStandardSelection } from './actions';
import {
  AUDIT_PHOTO_PENDING_LABEL_STATE_KEY,
  AUDIT_PHOTO_PENDING_REMOVE_STATE_KEY,
  AUDIT_PHOTO_PENDING_STATE_KEY,
  AUDIT_PHOTO_STATE_KEY,
  EPendingStatus,
} from './constants';
import {
  generatePicklistPhotoReduxStateId,
  generateStandardPhotoReduxStateId,
  generateSubPicklistPhotoReduxStateId,
} from './keys';
import type { TAuditState, TAuditVisit, TItemIds, TPendingVisit } from './types';

/** What the back end hasn't confirmed yet of a visit, and the requests that tell it. */

const isEmpty = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === '' ||
  (typeof value === 'object' && Object.keys(value).length === 0);

/**
 * The record with a new value, or without it when there is nothing in it: absent and empty mean the
 * same. Where nothing changes, it stays the same object.
 */
export function updateOrRemoveProperty<Item extends object, Key extends keyof Item>(
  item: Item,
  key: Key,
  value: Item[Key] | undefined,
): Item {
  if (value !== undefined && !isEmpty(value)) {
    return item[key] === value ? item : { ...item, [key]: value };
  }
  if (!(key in item)) return item;
  const rest = { ...item };
  delete rest[key];
  return rest;
}

/** Whether a record says nothing. */
export const isNothingPending = (pending: TPendingVisit = {}) =>
  Object.values(pending).every(isEmpty);

/** Whether something waits to be sent; requests alone are nothing that waits. */
export const hasPendingWork = ({ pendingActions: _, ...work }: TPendingVisit = {}) =>
  !isNothingPending(work);

const entered = [
  'info',
  'pickLists',
  'subPicklists',
  'standardComment',
  'standardsPhotos',
  'picklistsPhotos',
  'subpicklistsPhotos',
] as const satisfies readonly (keyof TAuditVisit)[];

type TVisits = Pick<TAuditState, 'visits' | 'pendingVisits'>;

/**
 * Whether the back end's answer may lack what was entered or still on its way when the visit was asked
 * for, or since. Then it has to be asked again.
 */
export const isVisitAnswerOutdated = (whenAsked: TVisits, now: TVisits, visitId: number) =>
  !isNothingPending(whenAsked.pendingVisits[visitId]) ||
  entered.some((map) => whenAsked.visits[visitId]?.[map] !== now.visits[visitId]?.[map]);

// Requests

type TRequestStatus = typeof EPendingStatus.InProgress | typeof EPendingStatus.Failed;

export const getPendingActionsByStatus = (
  pending: TPendingVisit | undefined,
  status: TRequestStatus,
): string[] => pending?.pendingActions?.[status] ?? [];

const { InProgress, Failed } = EPendingStatus;

function setActions(pending: TPendingVisit, inProgress: string[], failed: string[]) {
  const running = updateOrRemoveProperty(pending.pendingActions ?? {}, InProgress, inProgress);
  const actions = updateOrRemoveProperty(running, Failed, failed);
  return updateOrRemoveProperty(pending, 'pendingActions', actions);
}

export function updatePendingVisitOnRequestAction(
  pending: TPendingVisit = {},
  actionIds: readonly string[],
): TPendingVisit {
  const inProgress = getPendingActionsByStatus(pending, InProgress);
  const failed = getPendingActionsByStatus(pending, Failed);
  return setActions(
    pending,
    [...new Set([...inProgress, ...actionIds])],
    failed.filter((id) => !actionIds.includes(id)),
  );
}

export function updatePendingVisitOnSuccessAction(
  pending: TPendingVisit,
  actionId: string,
): TPendingVisit {
  const inProgress = getPendingActionsByStatus(pending, InProgress);
  const failed = getPendingActionsByStatus(pending, Failed);
  if (![...inProgress, ...failed].includes(actionId)) return pending;
  const isOther = (id: string) => id !== actionId;
  return setActions(pending, inProgress.filter(isOther), failed.filter(isOther));
}

/** A failure that comes late or twice changes nothing. */
export function updatePendingVisitOnFailedAction(
  pending: TPendingVisit,
  actionId: string,
): TPendingVisit {
  const inProgress = getPendingActionsByStatus(pending, InProgress);
  if (!inProgress.includes(actionId)) return pending;
  const failed = getPendingActionsByStatus(pending, Failed);
  return setActions(
    pending,
    inProgress.filter((id) => id !== actionId),
    [...new Set([...failed, actionId])],
  );
}

// Answers

type TSelections = TPendingVisit['pendingPicklistIds'];

const subPicklistsOf = (picklists: readonly number[], pending: TSelections) =>
  picklists.flatMap((id) => pending?.[id] ?? []);

/** All standards whose answers have to be sent, in the order of their ids. */
export const getStandardsToSelect = (
  pendingPicklistIds: TSelections = {},
  pendingSubPicklistIds: TSelections = {},
): TStandardSelection[] =>
  Object.entries(pendingPicklistIds).map(([id, picklists]) => ({
    id: Number(id),
    picklists,
    subPicklists: subPicklistsOf(picklists, pendingSubPicklistIds),
  }));

/** All that is chosen for a standard, in one word. */
export const nameChoice = (ids: readonly number[]) => [...ids].sort().join();

const holdsTheSame = (one: readonly number[], other: readonly number[]) => {
  const ids = new Set(one);
  return ids.size === new Set(other).size && other.every((id) => ids.has(id));
};

/** A standard's answers are confirmed. Those that have changed since they were sent stay pending. */
export function getNewPendingVisitForPicklists(
  pending: TPendingVisit,
  standardId: number,
  sentPicklists: readonly number[],
  sentSubPicklists: readonly number[] = [],
): TPendingVisit {
  const { pendingPicklistIds = {}, pendingSubPicklistIds = {} } = pending;
  const picklists = pendingPicklistIds[standardId];
  if (!picklists || !holdsTheSame(picklists, sentPicklists)) return pending;
  const subPicklists = subPicklistsOf(picklists, pendingSubPicklistIds);
  if (!holdsTheSame(subPicklists, sentSubPicklists)) return pending;

  const { [standardId]: _, ...otherStandards } = pendingPicklistIds;
  const others = Object.entries(pendingSubPicklistIds).filter(
    ([id]) => !picklists.includes(Number(id)),
  );
  const left = updateOrRemoveProperty(pending, 'pendingPicklistIds', otherStandards);
  return updateOrRemoveProperty(left, 'pendingSubPicklistIds', Object.fromEntries(others));
}

// Photos

/** Where an item's photos are kept, and what waits to be sent of them. */
export function getPhotoStateRefKey({
  categoryId,
  standardId,
  picklistId,
  subPicklistId,
}: Partial<TItemIds>) {
  const keysOf = (kind: keyof typeof AUDIT_PHOTO_STATE_KEY, photoKey: string) => ({
    photoKey,
    stateKey: AUDIT_PHOTO_STATE_KEY[kind],
    pendingStateKey: AUDIT_PHOTO_PENDING_STATE_KEY[kind],
    pendingRemoveStateKey: AUDIT_PHOTO_PENDING_REMOVE_STATE_KEY[kind],
    pendingLabelStateKey: AUDIT_PHOTO_PENDING_LABEL_STATE_KEY[kind],
  });
  if (picklistId && subPicklistId) {
    const key = generateSubPicklistPhotoReduxStateId(picklistId, subPicklistId);
    return keysOf('SUBPICKLIST_PHOTOS', key);
  }
  if (picklistId) {
    if (!standardId) return undefined;
    return keysOf('PICKLIST_PHOTOS', generatePicklistPhotoReduxStateId(standardId, picklistId));
  }
  if (!standardId || !categoryId) return undefined;
  return keysOf('STANDARD_PHOTOS', generateStandardPhotoReduxStateId(categoryId, standardId));
}

export const extractPhotosToUpload = <Photo extends { localId: string }>(
  photos: readonly Photo[],
  pendingIds: readonly (number | string)[],
) => {
  const ids = new Set(pendingIds.map(String));
  return photos.filter(({ localId }) => ids.has(localId));
};

/** How much waits: items with answers, comments or photos. */
export const getTotalPendingVisits = ({ pendingActions: _, ...work }: TPendingVisit = {}) =>
  Object.values(work).reduce((total, map) => total + Object.keys(map).length, 0);
