/*
 * Carries out what users do with opportunities: load lists, choose and submit the focus, mute,
 * observe and complete tasks. Requests run through shared task helpers, and their success or
 * failure actions start follow-up sagas that reload data or open modals. Since several devices may
 * work on the same restaurant, the focus and the observations are compared with the back end's
 * newest state before they are written. A new observation runs as a step that can be taken up
 * again after a lost answer, while a correction is merged with what has been recorded since.
 */
import { call, put, race, select, take } from 'typed-redux-saga';
import { selectAssignedShift } from '@/auth/profile/selectors';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { showSnackbar } from '@/components/snackbar/actions';
import { readPhoto } from '@/features/Routines/photos/photoFile';
import type { TStoreMeta } from '@/features/stores/types';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { goBack, isShown } from '@/navigation/service';
import { isOutdated } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { onLeadingOfUser } from '@/network/inNameOf';
import { networkManager } from '@/network/networkManager';
import { letGo, once, oneTimeStep } from '@/network/once/once';
import { selectStepAt } from '@/network/once/selectors';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { ResponseError } from '@/network/responseError';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery, onLatest, onLatestOfEach } from '@/state/tasks';
import { now } from '@/utils/clock';
import { rebase } from '@/utils/records';
import {
  detailsFetch,
  dropChosenOpportunities,
  focusSelection,
  focusSubmission,
  historyFetch,
  keepObservation,
  muteChange,
  observationSave,
  opportunitiesFetch,
  saveObservation,
  type selectFocusOpportunity,
  taskCompletion,
} from './actions';
import {
  getAllHistoryOpportunities,
  getHistoryOpportunities,
  getOpportunities,
  getOpportunityDetails,
  patchObservation,
  patchOpportunityTask,
  patchOpportunityUnmute,
  patchSelectOpportunities,
  postMuteOpportunity,
  postObservation,
} from './api';
import {
  CURRENT_HISTORY_OPPORTUNITY_SIZE,
  MAX_SELECTED_FOCUS_OPPORTUNITIES,
  MOST_RENEWED_OPPORTUNITIES,
  observationStep,
  TIME_TO_NEXT_OBSERVATION,
} from './constants';
import { getCheckPoint, keyOfObservation, nameOf, type TShiftName } from './observations';
import {
  selectBegunObservation,
  selectChosenOpportunities,
  selectEarnsPoints,
  selectOpportunities,
  selectOpportunityDetails,
  selectOpportunityHistory,
} from './selectors';
import type {
  TObservationInput,
  TOpportunityDetails,
  TOpportunityTask,
  TTaskObservation,
} from './types';

/**
 * Submitting the focus and muting both change what this list holds, so the loading is tied to
 * these two saves.
 */
const loadOpportunities = loadTask(opportunitiesFetch, ({ meta }) =>
  sinceSaved([focusSubmission, muteChange], () => getOpportunities(meta.storeId)),
);

const loadHistory = loadTask(historyFetch, function* ask({ meta }) {
  const { storeId, storeIds, filters, offset } = meta;
  // Without a history there is nothing to renew, and the page gets its usual size.
  const { nextOffset = 0 } = (yield* select(selectOpportunityHistory, storeId)) ?? {};
  // Who has scrolled down stays there when the list comes anew.
  const isRenewed = offset === 0 && nextOffset <= MOST_RENEWED_OPPORTUNITIES;
  // With a usual size of 20 and a list loaded up to 40, a renewal from the start asks for 40 at
  // once, provided that the limit for renewals allows it. Beyond that limit, and for pages further
  // down, it is 20.
  const pageSize = Math.max(isRenewed ? nextOffset : 0, CURRENT_HISTORY_OPPORTUNITY_SIZE);
  const paging = { offset, pageSize };
  // With storeIds the history of several restaurants is asked for, otherwise that of the one
  // store.
  return yield* storeIds
    ? call(getAllHistoryOpportunities, storeIds, filters, paging)
    : call(getHistoryOpportunities, storeId, filters, paging);
});

const loadDetails = loadTask(detailsFetch, ({ meta }) =>
  sinceSaved([observationSave, taskCompletion], () => getOpportunityDetails(meta.storeId, meta.id)),
);

// What to work on

/** Chosen ones that the list no longer holds can't be taken back by anybody. */
function* dropVanished(storeId: number) {
  // If no list is loaded, every chosen id counts as vanished.
  const offered = yield* select(selectOpportunities, storeId);
  const chosen = yield* select(selectChosenOpportunities, storeId);
  const vanished = chosen.filter((id) => !offered?.some((opportunity) => opportunity.id === id));
  if (vanished.length > 0) yield* put(dropChosenOpportunities(vanished, { storeId }));
  // Tells how many chosen ones are left, so the caller needn't select them again.
  return chosen.length - vanished.length;
}

function* selectFocusSaga({ payload: id, meta }: ReturnType<typeof selectFocusOpportunity>) {
  const chosen = yield* select(selectChosenOpportunities, meta.storeId);
  // One that is chosen already is never blocked, since choosing it again takes it back.
  const isFull = chosen.length >= MAX_SELECTED_FOCUS_OPPORTUNITIES && !chosen.includes(id);
  // Vanished ones are looked for only when there is no room. With a limit of 2 and one of two
  // vanished, 1 is left and the new one fits.
  if (!isFull || (yield* dropVanished(meta.storeId)) < MAX_SELECTED_FOCUS_OPPORTUNITIES) {
    yield* put(focusSelection.success(id, meta));
    return;
  }
  const text = (name: string) =>
    translate(`mobile.opportunities.activeTab.modal.cannotSelectMoreThan.${name}`, {
      numberOfOpportunities: MAX_SELECTED_FOCUS_OPPORTUNITIES,
    });
  yield* put(
    openModal({
      name: EModals.CONFIRM,
      params: {
        title: text('title'),
        subtitle: text('subtitle'),
        showCancelButton: false,
        confirmButtonText: text('confirmButton'),
        onConfirm: (close) => close(),
      },
    }),
  );
}

const submitFocus = requestTask(
  focusSubmission,
  function* send({ payload, meta }) {
    // On another device somebody may have been faster, and begun to work on theirs.
    const offered = yield* call(getOpportunities, meta.storeId);
    // Those in focus at the back end may all be part of this payload, as when an earlier
    // submission arrived but its answer didn't. A single one outside the payload means that
    // somebody else has chosen.
    const focus = offered.filter(({ selected }) => selected);
    if (focus.some(({ id }) => !payload.includes(id))) {
      // The fresh list replaces the old one and the refused choice is dropped before the error is
      // thrown, so the user returns to what is really in focus.
      yield* put(opportunitiesFetch.success(offered, meta));
      yield* put(dropChosenOpportunities(payload, meta));
      throw new ResponseError(translate('mobile.opportunities.activeTab.alreadyChosen'));
    }
    yield* call(patchSelectOpportunities, meta.storeId, payload);
    // The reducer keeps just these ids in the list and marks them as selected.
    return payload;
  },
  handleSaveError,
);

function* reloadOpportunities({ meta: { storeId } }: { meta: TStoreMeta }) {
  yield* put(opportunitiesFetch.request(undefined, { storeId }));
}

// Muting

const changeMute = requestTask(
  muteChange,
  async ({ payload, meta: { storeId, id } }) => {
    // The payload holds the state that is wanted: active ends the muting, anything else starts it.
    await (payload.active ? patchOpportunityUnmute : postMuteOpportunity)(storeId, id);
    return payload;
  },
  handleSaveError,
);

function* tellMuteChange({ payload, meta }: ReturnType<typeof muteChange.success>) {
  const opportunities = yield* select(selectOpportunities, meta.storeId);
  const does = payload.active ? 'reactivateOpportunity' : 'muteOpportunity';
  yield* put(
    openModal({
      name: EModals.BASE_MODAL,
      params: {
        title: translate(`mobile.opportunities.modal.${does}`),
        subtitle: opportunities?.find(({ id }) => id === meta.id)?.title,
        pressedText: translate('mobile.opportunities.modal.confirmButton'),
      },
    }),
  );
  // Only a reactivation asks for the list anew. After muting, the change that the reducer has made
  // to the entry is enough.
  if (payload.active) yield* put(opportunitiesFetch.request(undefined, { storeId: meta.storeId }));
}

// Observing

type TObservationMeta = ReturnType<typeof observationSave.request>['meta'];

const findTask = ({ tasks }: TOpportunityDetails, taskId: number) =>
  tasks.find(({ id }) => id === taskId);

/** What the back end knows of a task: another device may have been faster. */
function* lookUpTask({ storeId, id, taskId }: TObservationMeta) {
  // The answer also goes into the state, so selectors used after this see the same details. If the
  // request fails, the state stays as it was.
  const opportunity = yield* call(getOpportunityDetails, storeId, id);
  yield* put(detailsFetch.success(opportunity, { storeId, id }));
  return findTask(opportunity, taskId);
}

/**
 * Tells whether an observation already says what is to be sent. An undefined photo means that it
 * wasn't touched and isn't compared. Otherwise only its presence counts: null needs an observation
 * without an image, a new photo needs one with any image.
 */
const isSaid = ({ status, comment, photo }: TObservationInput, observation?: TTaskObservation) =>
  observation?.status === status &&
  observation.comment === comment &&
  (photo === undefined || Boolean(photo) === Boolean(observation.imageUrl));

/** The photo as it is sent: an empty text for none. */
async function readNewPhoto(photo: string | null | undefined) {
  // Null stands for a removed photo and is sent as an empty text, while undefined leaves the
  // recorded one alone. A photo that can't be read throws, so nothing is sent without it.
  if (!photo) return photo === null ? '' : undefined;
  const content = await readPhoto(photo);
  if (content) return content;
  throw new ResponseError(translate('mobile.checklists.currentItem.questionUploadPhotoFailed'));
}

type TWords = Pick<TObservationInput, 'status' | 'comment'>;

/**
 * Leaves the photo out, because that is compared and sent on its own.
 */
const wordsOf = ({ status, comment }: TWords): TWords => ({ status, comment });

const findObservation = (task: TOpportunityTask | undefined, observationId: number) =>
  task?.taskObservations.find(({ id }) => id === observationId);

/** Somebody else has recorded this check point, or said more of it. */
class ObservedBefore extends ResponseError {}

/** What users of this device have read of observations, or written: that may arrive unheard, and is no colleague's. */
const readOrSent = new Set<string>();

/** Of a photo's address, the rest may be signed anew for each answer. */
const addressOf = ({ imageUrl }: { imageUrl?: string }) => imageUrl?.split('?')[0] ?? '';

/** Changes of an observation what is other than before: somebody else may have corrected the rest. */
async function correctObservation(
  meta: TObservationMeta,
  observationId: number,
  before: (TWords & { imageUrl?: string; photo?: string | null }) | undefined,
  input: TObservationInput,
) {
  // What is shown may be old, so the comparison uses what is recorded right now. If the
  // observation is no longer found, the input is sent as it is.
  const opportunity = await getOpportunityDetails(meta.storeId, meta.id);
  const recorded = findObservation(findTask(opportunity, meta.taskId), observationId);
  // User, observation and text make up the key, such as “7 31 Fine”. What one user has read
  // doesn't count as read by the next one on this device.
  const toKey = (what: string) => [networkManager.session.userId, observationId, what].join(' ');
  // What was sent with a photo has that one.
  const otherPhoto =
    before && !before.photo && recorded && addressOf(recorded) !== addressOf(before)
      ? addressOf(recorded)
      : '';
  // The one that was to go has gone already.
  const photo = otherPhoto && input.photo === null ? undefined : await readNewPhoto(input.photo);
  // A comment that the user left alone can't overwrite anybody's, so only a changed one is
  // checked.
  if (before && recorded && input.comment !== before.comment) {
    const { comment } = recorded;
    // Nothing is lost by replacing an empty comment, the one the user started from or one equal to
    // the new text.
    const isKnown = ['', before.comment, input.comment].includes(comment);
    if (!isKnown && !readOrSent.has(toKey(comment))) {
      // Noted before the error is thrown, so the user is stopped once and a second save goes
      // through. If “Fine” was seen, “Better” is entered and “Dusty” is recorded, the first save
      // shows “Dusty” and the next one replaces it.
      readOrSent.add(toKey(comment));
      const text = translate('mobile.opportunities.details.commentedSince', { comment });
      throw new ObservedBefore(text);
    }
  }
  // It may also be one's own that arrived unheard: nobody can tell.
  if (input.photo && otherPhoto && !readOrSent.has(toKey(otherPhoto))) {
    // As with comments, the second attempt to send the photo is let through.
    readOrSent.add(toKey(otherPhoto));
    throw new ObservedBefore(translate('mobile.opportunities.details.photographedSince'));
  }
  // Noted before it is sent: if the answer gets lost, the user's own comment isn't taken for a
  // colleague's at the next attempt.
  readOrSent.add(toKey(input.comment));
  // With all three versions at hand, the user's changes are applied to what is recorded now.
  // Without an earlier or a recorded one there is nothing to compare, and the input's words are
  // used.
  const words =
    before && recorded
      ? rebase(wordsOf(recorded), wordsOf(before), wordsOf(input))
      : wordsOf(input);
  await patchObservation(meta, observationId, { ...input, ...words }, photo);
}

type TSentObservation = {
  body: TObservationInput;
  meta: TObservationMeta;
  shift: TShiftName;
  /** The check point that it was entered for. */
  checkPoint?: string;
  /** What was there before. */
  known: readonly number[];
};

/**
 * The parts of recording a new observation: send it, find it again after a lost answer, change one
 * that was sent earlier, and finish when it turns out to have arrived.
 */
const observations = oneTimeStep({
  ...observationStep,
  async send({ body, meta, shift }: TSentObservation): Promise<{ id?: number }> {
    // Read first, so an unreadable photo ends the attempt before anything is asked or posted.
    const photo = await readNewPhoto(body.photo);
    const task = findTask(await getOpportunityDetails(meta.storeId, meta.id), meta.taskId);
    // Worked out from the newest details for the shift at the time of entry. A free check point
    // has no observation and isn't locked. A task that is gone, or has one recorded too recently,
    // is refused.
    const due = task && getCheckPoint(task, shift);
    if (!due || due.observation || due.isLocked) {
      const { comment } = body;
      const told = translate('mobile.opportunities.details.alreadyObserved');
      // The colleague's takes its place in the form.
      const own = comment && translate('mobile.opportunities.details.hadWritten', { comment });
      // Where the user wrote no comment, the second line is left out.
      throw new ObservedBefore([told, own].filter(Boolean).join('\n'));
    }
    await postObservation(meta, body, photo);
    // The id isn't known from here, so a later change depends on the one that find returns.
    return {};
  },
  // With 4 known before and 4 and 5 recorded now, 5 is taken for the one that was sent if it says
  // the same. Without the known ids, an equal older observation could be mistaken for it.
  *find({ body, meta, known }: TSentObservation) {
    const recorded = (yield* lookUpTask(meta))?.taskObservations.find(
      (one) => !known.includes(one.id) && isSaid(body, one),
    );
    return recorded && { id: recorded.id };
  },
  *change({ id }, { body, meta }, earlier) {
    // Without an id there is no observation to correct.
    if (id === undefined) return undefined;
    // What was sent earlier serves as the state before, so only differences from it count as the
    // user's changes.
    yield* call(correctObservation, meta, id, earlier.body, body);
    return { id };
  },
  *arrived({ id: observationId }: { id?: number }, { body, meta, shift, checkPoint }, about) {
    yield* put(showSnackbar({ text: translate('mobile.opportunities.details.arrived') }));
    if (body.photo) yield* call(unlinkAttachment, body.photo);
    // Read before the success below, which clears the entry that is still needed for the
    // comparison.
    const begun = yield* select(selectBegunObservation, meta);
    // What was given up since, or is entered for the next check point, has nothing to do with it.
    if (about !== keyOfObservation(meta) || begun?.checkPoint !== checkPoint) return;
    yield* put(observationSave.success(undefined, meta));

    const details = yield* select(selectOpportunityDetails, meta.storeId, meta.id);
    const task = details && findTask(details, meta.taskId);
    if (!task || !begun) return;
    const { comment } = begun;
    // The photo that was sent needs no second upload. If it has been removed since, null asks for
    // its removal, and another one is passed on as new.
    const photo = begun.photo === body.photo ? undefined : (begun.photo ?? null);
    if (comment === body.comment && photo === undefined) return;
    // What has been changed since is saved at once, as with whatever is recorded.
    const name = nameOf(getCheckPoint(task, shift));
    // Must follow the success above, since that would wipe this entry again. It now belongs to the
    // recorded check point and no longer to the one that was due.
    yield* put(keepObservation({ checkPoint: name, comment, photo }, meta));
    yield* put(saveObservation({ ...body, comment, photo }, { ...meta, observationId }));
  },
  *missed() {
    yield* put(showSnackbar({ text: translate('mobile.opportunities.details.missed') }));
  },
});

function* recordObservation(meta: TObservationMeta, body: TObservationInput) {
  const about = keyOfObservation(meta);
  const userId = String(networkManager.session.userId);
  // Steps are kept for each user and task, so one user doesn't take up what another has begun.
  const earlier = yield* select(selectStepAt, { ...observationStep, about, userId });
  // Later, another check point is due.
  const isOpen = earlier && now() - earlier.triedAt < TIME_TO_NEXT_OBSERVATION;
  // An old step is given up and the task looked up anew. A recent one stays as it is, so that its
  // observation can still be found or changed.
  if (!isOpen) {
    yield* call(letGo, observationStep, about);
    // Where that fails, nothing has gone out yet.
    yield* lookUpTask(meta);
  }
  // Selected only after the lookup, so that the known ids include what other devices have recorded
  // until then.
  const details = yield* select(selectOpportunityDetails, meta.storeId, meta.id);
  const { shiftType, dayOfWeek } = (yield* select(selectAssignedShift)) ?? {};
  yield* once(observations, about, {
    body,
    meta,
    shift: { shiftType, dayOfWeek },
    checkPoint: (yield* select(selectBegunObservation, meta))?.checkPoint,
    known: (details && findTask(details, meta.taskId))?.taskObservations.map(({ id }) => id) ?? [],
  });
}

function* changeObservation(
  meta: TObservationMeta,
  observationId: number,
  input: TObservationInput,
) {
  const details = yield* select(selectOpportunityDetails, meta.storeId, meta.id);
  // If it isn't among the loaded details, there is no earlier version and the correction goes out
  // without a comparison.
  const shown = findObservation(details && findTask(details, meta.taskId), observationId);
  // A refresh may have brought something else under what is entered here.
  const begun = yield* select(selectBegunObservation, meta);
  // The text and the photo seen when the user began take precedence over those of a refresh.
  // Otherwise a colleague's newer text would pass for the one that the user meant to replace.
  const before = shown && {
    ...shown,
    comment: begun?.seen ?? shown.comment,
    imageUrl: begun?.seenPhoto ?? shown.imageUrl,
  };
  yield* unlessArrived<unknown>(
    () => correctObservation(meta, observationId, before, input),
    function* isCorrected() {
      // Whether a photo is the new one can't be told.
      if (input.photo) return false;
      // After a failure the correction counts as arrived if the observation now has the same
      // status and comment, and no image where the photo was to be removed.
      return isSaid(input, findObservation(yield* lookUpTask(meta), observationId));
    },
  );
}

const sendObservation = requestTask(
  observationSave,
  function* send({ payload, meta }) {
    const { observationId } = meta;
    if (observationId === undefined) yield* recordObservation(meta, payload);
    else yield* changeObservation(meta, observationId, payload);
    // Reached only when the save went well. After a failure the file stays, because the next
    // attempt has to read it again.
    if (payload.photo) yield* call(unlinkAttachment, payload.photo);
    return undefined;
  },
  // Also a long comment that somebody is about to replace.
  (error) => handleSaveError(error, { isWhole: true }),
);

const sendCompletion = requestTask(
  taskCompletion,
  async ({ meta }) => {
    await patchOpportunityTask(meta);
    return undefined;
  },
  handleSaveError,
);

/** Somebody else has changed the task: what is shown is out of date. */
function* reloadOutdated({
  payload,
  meta: { storeId, id },
}: ReturnType<typeof taskCompletion.fail | typeof observationSave.fail>) {
  // Both mean that the back end is ahead of the screen. Other failures leave the details as they
  // are.
  if (isOutdated(payload) || payload instanceof ObservedBefore)
    yield* put(detailsFetch.request(undefined, { storeId, id }));
}

/**
 * Details that aren't loaded count as not done.
 */
const isDone = (taskId: number, opportunity?: TOpportunityDetails) =>
  opportunity?.tasks.some(({ id, completed }) => id === taskId && completed) ?? false;

/** Only the back end knows what is recorded now, and whether that was all that the task needed. */
function* reloadDetails({
  type,
  meta,
}: ReturnType<typeof observationSave.success | typeof taskCompletion.success>) {
  const { storeId, id, taskId } = meta;
  // Has to be read before the request, whose answer replaces it. The comparison of the two shows
  // whether the task was finished just now.
  const known = yield* select(selectOpportunityDetails, storeId, id);
  // Dispatched before the race begins, so this request doesn't end its own wait, but a later one
  // does.
  yield* put(detailsFetch.request(undefined, { storeId, id }));
  const { loaded } = yield* race({
    loaded: take(detailsFetch.success),
    // Nobody is praised for what comes up later.
    isOver: take([detailsFetch.request, detailsFetch.fail].map(String)),
  });
  // No praise if the details didn't come, if the task was complete before, as with a correction,
  // or if it still needs more observations.
  if (!loaded || isDone(taskId, known) || !isDone(taskId, loaded.payload)) return;
  const isLast = loaded.payload.tasks.every(({ completed }) => completed);
  const isShowPoint = yield* select(selectEarnsPoints, storeId, id);
  const name = isLast ? EModals.COMPLETE_OPPORTUNITY : EModals.COMPLETE_TASK;
  yield* put(openModal({ name, params: { isShowPoint } }));
  // An observation can still be corrected there.
  const isOver = isLast && type === taskCompletion.success.type;
  // The user may have left the details while they were loading, and going back then would close
  // another screen.
  if (isOver && isShown(EAppNavigatorRoutes.OPPORTUNITY_DETAILS)) goBack();
}

/**
 * Connects the actions with their sagas. The success and failure of a save are handled apart from
 * the save itself, so the same follow-up also runs when an observation is reported as saved by its
 * arrival.
 */
export function* opportunitiesSaga() {
  yield onLatestOfEach(opportunitiesFetch.request, loadOpportunities);
  yield onLatest(historyFetch.request, loadHistory);
  yield onLatestOfEach(detailsFetch.request, loadDetails);
  yield onEvery(focusSelection.request, selectFocusSaga);
  yield onLeadingOfUser(focusSubmission.request, submitFocus);
  // The reducer has already narrowed the list to the focus, and this replaces it with what the
  // back end holds.
  yield onEvery(focusSubmission.success, reloadOpportunities);
  yield onLeadingOfUser(muteChange.request, changeMute);
  yield onEvery(muteChange.success, tellMuteChange);
  // It may have arrived all the same.
  yield onEvery(muteChange.fail, reloadOpportunities);
  yield onEvery(observationSave.request, sendObservation);
  yield onLeadingOfUser(taskCompletion.request, sendCompletion);
  // A completion and an observation can both meet a task that somebody else has changed, so they
  // share the reload.
  yield onEvery([taskCompletion.fail, observationSave.fail], reloadOutdated);
  yield onEvery([observationSave.success, taskCompletion.success], reloadDetails);
}
