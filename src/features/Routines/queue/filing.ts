import { now } from '@/utils/clock';
import { renewTimes } from '@/utils/notedTimes';
import { EChecklistItemPropertyContentTypes as EContentTypes } from '../answers/constants';
import type { TItemChange } from '../answers/types';
import { CHECKLIST_STATUS_COMPLETED, CHECKLIST_STATUS_IN_PROGRESS } from '../questions/constants';
import type { TAnswer, TChecklist, TChecklistItem } from '../questions/types';
import type { TChecklistsState, TStoredChecklists } from '../types';
import type {
  TEntry,
  TPendingAddress,
  TPendingChecklist,
  TPendingChecklists,
  TReplaced,
  TSettled,
  TWaitingActions,
  TWaitingAnswer,
  TWaitingPhoto,
} from './types';

export const findPending = (
  pending: TPendingChecklists,
  { userId, storeId, checklistId }: TPendingAddress,
): TPendingChecklist | undefined => pending[userId]?.[storeId]?.[checklistId];

export const recordsOf = (pending: TPendingChecklists) =>
  Object.entries(pending).flatMap(([userId, stores]) =>
    Object.entries(stores).flatMap(([storeId, records]) =>
      Object.values(records).map((record) => ({
        address: { userId, storeId: Number(storeId), checklistId: record.id },
        record,
      })),
    ),
  );

export const isSubmitted = (record?: Pick<TPendingChecklist, 'status'>) =>
  record?.status === CHECKLIST_STATUS_COMPLETED;

/** Whether something that a user has done of a routine still waits to be sent. */
export const hasUnsentWork = (record?: TPendingChecklist) =>
  Boolean(
    record &&
      (isSubmitted(record) || record.items.length > 0 || record.actions || record.photos?.length),
  );

/** Whether the back end still lacks something of a question. */
export const isUnsent = (
  { items, actions = {}, withdrawnActions = {} }: Partial<TPendingChecklist> = {},
  itemId: number,
) => items?.some(({ id }) => id === itemId) || itemId in actions || itemId in withdrawnActions;

/** The same of its photos, which have nothing to do with its answer. */
export const lacksPhoto = ({ photos }: Partial<TPendingChecklist> = {}, itemId: number) =>
  photos?.some((photo) => photo.itemId === itemId);

/** Whether anybody's answer to the question still waits. */
export const isAwaited = (
  pending: TPendingChecklists,
  { storeId, checklistId }: Omit<TPendingAddress, 'userId'>,
  itemId: number,
) =>
  Object.keys(pending).some((userId) =>
    isUnsent(findPending(pending, { userId, storeId, checklistId }), itemId),
  );

const withEntry = <Value>(
  map: Record<string, Value> = {},
  key: number | string,
  value: Value | undefined,
): Record<string, Value> | undefined => {
  if (value !== undefined) return { ...map, [key]: value };
  const { [key]: _removed, ...others } = map;
  return Object.keys(others).length > 0 ? others : undefined;
};

/** Files a record, or removes it; maps that are left empty go with it. */
export function setPending(
  pending: TPendingChecklists,
  { userId, storeId, checklistId }: TPendingAddress,
  record: TPendingChecklist | undefined,
): TPendingChecklists {
  const ofUser = pending[userId];
  const ofStore = withEntry(ofUser?.[storeId], checklistId, record);
  return withEntry(pending, userId, withEntry(ofUser, storeId, ofStore)) ?? {};
}

/** What of a question a change says anew. A photo takes the answer along that stood there before. */
function entriesOf(change: TItemChange): TEntry[] {
  const entries: TEntry[] = [];
  if ('value' in change && change.contentType.includes(EContentTypes.VALUE)) entries.push('answer');
  if ('comment' in change) entries.push('comment');
  return entries;
}

/** A question's answer as it stands after a change, the way the back end takes it. */
export const createAnswerBody = (
  { id, type, value, comment, notAvailable, inputSource, imageId, before }: TChecklistItem,
  change?: TItemChange,
  imageBase64: string | null = null,
): TWaitingAnswer => ({
  contentType: change?.contentType ?? [EContentTypes.VALUE],
  id,
  type: type.name,
  value,
  comment,
  notAvailable,
  inputSource: inputSource ?? undefined,
  imageId,
  imageBase64,
  entered: change && entriesOf(change),
  before: before && [before],
});

/** What was chosen about a question's answer, if it has a record of that. */
export function createWaitingActions({
  id: itemId,
  value,
  correctiveActions,
  choiceBefore = '',
}: TChecklistItem): TWaitingActions | undefined {
  if (!correctiveActions) return undefined;
  const { id: recordId, comment, imageUrl, actions = [] } = correctiveActions;
  const choice = { value, comment, imageUrl, actions };
  return { itemId, recordId, ...choice, at: now(), known: [choiceBefore] };
}

export const pickAnswer = ({ value, notAvailable, comment }: TAnswer): TAnswer => ({
  value,
  notAvailable,
  comment,
});

/** The back end may write a number in its own way. */
export const textOf = (value: unknown) => {
  const text = String(value ?? '').trim();
  return text === '' || Number.isNaN(Number(text)) ? text : String(Number(text));
};

export const everything: readonly TEntry[] = ['answer', 'comment'];

/** Whether two answers say the same, as far as the user has entered it. */
export const isAlike = (one: TAnswer, other: TAnswer, entered: readonly TEntry[] = everything) =>
  (!entered.includes('answer') ||
    (textOf(one.value) === textOf(other.value) &&
      Boolean(one.notAvailable) === Boolean(other.notAvailable))) &&
  (!entered.includes('comment') || textOf(one.comment) === textOf(other.comment));

const mergeEntries = (earlier?: TEntry[], later?: TEntry[]) =>
  earlier && later && [...new Set([...earlier, ...later])];

/** One body for two changes of a question: the later one's fields count. */
export function mergePendingChecklistItemContentTypes(
  earlier: TWaitingAnswer,
  later: TWaitingAnswer,
): TWaitingAnswer {
  const hasNewPhoto = later.contentType.includes(EContentTypes.PHOTO);
  return {
    ...earlier,
    ...later,
    entered: mergeEntries(earlier.entered, later.entered),
    isUnasked: (later.entered?.includes('answer') === false ? earlier : later).isUnasked,
    before: earlier.before && [...earlier.before, pickAnswer(earlier)],
    contentType: [...new Set([...earlier.contentType, ...later.contentType])],
    imageBase64: hasNewPhoto ? later.imageBase64 : earlier.imageBase64,
  };
}

/** Adds an answer to those that wait: one for each question, in the order of their first filing. */
export function mergePendingChecklistItems(
  items: readonly TWaitingAnswer[],
  item?: TWaitingAnswer,
): TWaitingAnswer[] {
  if (!item) return [...items];
  if (!items.some(({ id }) => id === item.id)) return [...items, item];
  return items.map((earlier) =>
    earlier.id === item.id ? mergePendingChecklistItemContentTypes(earlier, item) : earlier,
  );
}

type TFiling = {
  item?: TWaitingAnswer;
  /** The record of the item's corrective actions, when the answer withdraws them. */
  withdrawnActionsId?: number;
  actions?: TWaitingActions;
  photo?: TWaitingPhoto;
  isDynamic?: boolean;
  userName?: string;
  times?: Pick<TPendingChecklist, 'submitTimestamp' | 'unsureTimes'>;
  location?: TPendingChecklist['location'];
  submitted?: TPendingChecklist['submitted'];
  isCompleted?: boolean;
};

/** What its author has answered since belongs to it, and nothing that only a refresh has brought. */
const withAnswer = (submitted: TPendingChecklist['submitted'], item?: TWaitingAnswer) =>
  submitted && item && (item.entered ?? everything).includes('answer')
    ? { ...submitted, [item.id]: { value: item.value, notAvailable: item.notAvailable } }
    : submitted;

export function createPendingChecklistItem(
  checklistId: number,
  queued: TPendingChecklist | undefined,
  routine: TChecklist | undefined,
  filing: TFiling,
): TPendingChecklist {
  const { item, withdrawnActionsId, actions, photo, userName, isCompleted } = filing;
  const { dueDate, category, name, qualifier } = routine ?? queued ?? {};
  const record: TPendingChecklist = {
    ...queued,
    id: checklistId,
    dueDate,
    category,
    name,
    qualifier,
    // A routine that waits as submitted stays so, whatever is filed later.
    status:
      isCompleted || isSubmitted(queued)
        ? CHECKLIST_STATUS_COMPLETED
        : CHECKLIST_STATUS_IN_PROGRESS,
    // Filed once more, it was pressed when it was: that may have been put right since.
    ...(!isSubmitted(queued) && filing.times),
    location: filing.location ?? queued?.location,
    submitted: filing.submitted ?? withAnswer(queued?.submitted, item),
    lead: userName,
    items: mergePendingChecklistItems(queued?.items ?? [], item),
  };
  if (item) {
    record.suspects = queued?.suspects?.filter((id) => id !== item.id);
  }
  if (item && withdrawnActionsId) {
    record.actions = withEntry(queued?.actions, item.id, undefined);
    record.withdrawnActions = { ...queued?.withdrawnActions, [item.id]: withdrawnActionsId };
  }
  if (photo) record.photos = [...(queued?.photos ?? []), photo];
  if (actions) {
    const { known = [] } = queued?.actions?.[actions.itemId] ?? {};
    const merged = { ...actions, known: [...known, ...(actions.known ?? [])] };
    record.actions = { ...record.actions, [actions.itemId]: merged };
  }
  return record;
}

export function findRoutine(
  { current, dataMandatoryRoutines, dataSuccessRoutines }: TChecklistsState,
  { storeId, checklistId }: Omit<TPendingAddress, 'userId'>,
): TChecklist | undefined {
  const inList = current
    .find((entry) => entry.storeId === storeId)
    ?.data?.find(({ id }) => id === checklistId);
  return (
    inList ??
    dataMandatoryRoutines[storeId]?.checklistAdapter.entities[checklistId] ??
    dataSuccessRoutines[storeId]?.checklistAdapter.entities[checklistId]
  );
}

/** All that is listed of a restaurant is of the shift that is going on there. */
const findShiftId = (
  { current, dataMandatoryRoutines, dataSuccessRoutines }: TChecklistsState,
  { storeId }: Pick<TPendingAddress, 'storeId'>,
) =>
  (
    current.find((entry) => entry.storeId === storeId) ??
    dataMandatoryRoutines[storeId] ??
    dataSuccessRoutines[storeId]
  )?.shiftId;

const isListedAsDynamic = (
  { dataMandatoryRoutines, dataSuccessRoutines }: TStoredChecklists,
  { storeId, checklistId }: Omit<TPendingAddress, 'userId'>,
) =>
  [dataMandatoryRoutines, dataSuccessRoutines].some(
    (stores) => stores[storeId]?.checklistAdapter.entities[checklistId],
  );

/** Files an answer, a submission, or both, with what is already waiting of the routine. */
export function createPendingChecklistState(
  state: TChecklistsState,
  address: TPendingAddress,
  filing: TFiling,
): TPendingChecklists {
  const queued = findPending(state.pending, address);
  const routine = findRoutine(state, address);
  const record = createPendingChecklistItem(address.checklistId, queued, routine, filing);
  const shiftId = queued?.shiftId ?? findShiftId(state, address);
  const isListed = routine && isListedAsDynamic(state, address);
  const isDynamic = filing.isDynamic ?? queued?.isDynamic ?? isListed;
  return setPending(state.pending, address, { ...record, shiftId, isDynamic });
}

export const isEmpty = ({
  items,
  photos = [],
  actions = {},
  withdrawnActions = {},
  ...record
}: TPendingChecklist) =>
  items.length + photos.length === 0 &&
  Object.keys(actions).length === 0 &&
  Object.keys(withdrawnActions).length === 0 &&
  !isSubmitted(record) &&
  !record.doubts?.length &&
  !record.notices?.length;

/** A record without what somebody has replaced since: sent later, it would take their place. */
function withoutReplaced(
  record: TPendingChecklist,
  { id, entered = [...everything], isSame }: TReplaced,
): TPendingChecklist {
  const items = record.items.flatMap((item) => {
    if (item.id !== id) return [item];
    const own = (item.entered ?? everything).filter((entry) => !entered.includes(entry));
    return own.length > 0 ? [{ ...item, entered: own }] : [];
  });
  const isActedOn = entered.includes('answer') || entered.includes('actions');
  if (isSame || !isActedOn) return { ...record, items };
  return {
    ...record,
    items,
    actions: withEntry(record.actions, id, undefined),
    withdrawnActions: withEntry(record.withdrawnActions, id, undefined),
  };
}

/** Takes from the queues of earlier users what this one has entered anew on the same device. */
export const withoutReplacedByOthers = (
  pending: TPendingChecklists,
  { userId, storeId, checklistId }: TPendingAddress,
  answer: TReplaced,
) =>
  Object.keys(pending)
    .filter((otherId) => otherId !== String(userId))
    .reduce((all, otherId) => {
      const address = { userId: otherId, storeId, checklistId };
      const record = findPending(all, address);
      const left = record && withoutReplaced(record, answer);
      return left ? setPending(all, address, isEmpty(left) ? undefined : left) : all;
    }, pending);

/** Takes what is settled from a record, but no answer that has changed since it was sent. */
export function settlePending(
  record: TPendingChecklist,
  {
    items,
    photos,
    actions = [],
    clearedActions = [],
    replaced = [],
    isSubmission,
    doubts,
    notices,
    suspects,
    failingSince,
    failedAt,
    isRefused,
  }: TSettled,
): TPendingChecklist | undefined {
  const sent = new Set(items);
  const left = replaced.reduce(withoutReplaced, {
    ...record,
    items: record.items.filter((item) => !sent.has(item)),
  });
  if (photos) left.photos = record.photos?.filter((photo) => !photos.includes(photo));
  for (const one of actions) {
    if (left.actions?.[one.itemId] !== one) continue;
    left.actions = withEntry(left.actions, one.itemId, undefined);
    // They stand where those were that had been withdrawn before.
    if (!isRefused) left.withdrawnActions = withEntry(left.withdrawnActions, one.itemId, undefined);
  }
  for (const itemId of clearedActions) {
    left.withdrawnActions = withEntry(left.withdrawnActions, itemId, undefined);
  }
  if (isSubmission) {
    left.status = CHECKLIST_STATUS_IN_PROGRESS;
    delete left.submitTimestamp;
    delete left.unsureTimes;
    delete left.location;
    delete left.submitted;
  }
  if (suspects) left.suspects = [...(left.suspects ?? []), ...suspects.map(({ id }) => id)];
  if (failingSince !== undefined) {
    left.failingSince = failingSince ?? undefined;
    left.failedAt = failedAt;
  }
  if (doubts) left.doubts = record.doubts?.filter((doubt) => !doubts.includes(doubt));
  if (notices) left.notices = record.notices?.filter((notice) => !notices.includes(notice));
  return isEmpty(left) ? undefined : left;
}

/**
 * What waits, after a start: its photos may have been on their way when the app ended, and earlier versions didn't
 * note which routines are dynamic, nor how their unsure times are put right.
 */
export const pendingAfterStart = (state: TStoredChecklists) =>
  recordsOf(state.pending).reduce((all, { address, record }) => {
    const photos = record.photos?.map((photo) => ({ ...photo, isCutOff: true }));
    const isDynamic = record.isDynamic ?? (isListedAsDynamic(state, address) || undefined);
    return setPending(all, address, {
      ...renewTimes(record),
      ...(photos && { photos }),
      isDynamic,
    });
  }, state.pending);
