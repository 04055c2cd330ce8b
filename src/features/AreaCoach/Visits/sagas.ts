/*
 * Runs the network side of visits: loading types, open visits, the full list and ratings, and
 * deleting visits. visitsSaga binds the request actions to their tasks, whose results reach the
 * reducers as success actions. Some successes start further steps: a deletion from the full list
 * is passed on to the home list, and from there to the calendar.
 */
import type { Action } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { handleSaveError } from '@/network/handleSaveError';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery, onLatest } from '@/state/tasks';
import { checkAndCleanUnUseFolder } from '../Audit/actions';
import { findVisit } from '../Audit/sending/closed';
import { deleteEventByVisitId } from '../Calendar/actions';
import { createCountryVisitSuccess, createVisitSuccess } from '../VisitCreation/actions';
import {
  activeVisitDeletion,
  activeVisitsFetch,
  allVisitsFetch,
  visitDeletion,
  visitRatingsFetch,
  visitTypesFetch,
} from './actions';
import {
  deleteActiveVisit,
  getActiveVisits,
  getVisitCourse,
  getVisitRatings,
  getVisits,
  getVisitTypes,
} from './api';
import { EVisitTypePermission } from './constants';
import { selectActiveVisits } from './selectors';
import type { TVisit } from './types';

// Visit types

type TTypesRequest = ReturnType<typeof visitTypesFetch.request>;

/**
 * Loading and comparing share this default, so a request without a permission also replaces a
 * running one that names CREATION.
 */
const permissionOf = ({ payload }: TTypesRequest) =>
  payload?.permission ?? EVisitTypePermission.CREATION;

const loadVisitTypes = loadTask(visitTypesFetch, async (action) => {
  const permission = permissionOf(action);
  // Keyed by permission, so the reducer can lay it beside the lists of other permissions.
  return { [permission]: await getVisitTypes(permission, action.payload?.visitLevel) };
});

/** Of each permission only the list asked for last counts: that may be one of another level. */
function* fetchVisitTypesSaga(action: TTypesRequest) {
  // The race cancels its loser. When a second request for CREATION comes with another level, the
  // first load is dropped and can't overwrite the newer answer; a request for a different
  // permission leaves it running.
  yield* race([
    call(loadVisitTypes, action),
    take(
      (next: Action) =>
        visitTypesFetch.request.match(next) && permissionOf(next) === permissionOf(action),
    ),
  ]);
}

// The coach's open visits

const markOwn = (visits: readonly TVisit[], isOwn: (visit: TVisit) => boolean): TVisit[] =>
  visits.map((visit) => ({ ...visit, isCurrentUserVisit: isOwn(visit) }));

/** Asks also where there seems to be no network: it is back some seconds before that is known. */
const loadActiveVisits = loadTask(activeVisitsFetch, function* () {
  try {
    return markOwn(yield* sinceSaved(activeVisitDeletion, getActiveVisits), () => true);
  } catch (error) {
    // Without a network the stored list is given back as the result, so the load doesn't end in an
    // error. With a network, or with nothing stored, the error is passed on.
    const known = yield* select(selectActiveVisits);
    if (!known || (yield* select(selectIsNetworkConnected))) throw error;
    return known;
  }
});

/** The photos of visits that are over needn't stay on the device. */
function* tidyUpSaga({ payload }: ReturnType<typeof activeVisitsFetch.success>) {
  yield* put(checkAndCleanUnUseFolder(payload));
}

/**
 * A new visit isn't in the stored list yet, so the list is fetched again.
 */
function* fetchAgainSaga() {
  yield* put(activeVisitsFetch.request());
}

// Deleting

const tellNotDeleted = (error: unknown) =>
  handleSaveError(error, {
    title: translate('mobile.coach.visits.allVisits.errors.unableToDeleteVisit'),
  });

/**
 * The second function tells whether the visit is gone, which is what a deletion is after: it gives
 * true when findVisit finds nothing.
 */
const remove = (visitId: number) =>
  unlessArrived<unknown>(
    () => deleteActiveVisit(visitId),
    async () => !(await findVisit(visitId)),
  );

/**
 * Gives back the bare id, which the home reducer and leaveCalendarSaga expect as the payload of
 * the success.
 */
const deleteFromHome = requestTask(
  activeVisitDeletion,
  function* ({ payload: { id } }) {
    yield* remove(id);
    return id;
  },
  tellNotDeleted,
);

/**
 * Gives back the whole payload, because the reducer of the full list and leaveHomeSaga read its
 * id.
 */
const deleteFromAll = requestTask(
  visitDeletion,
  function* ({ payload }) {
    yield* remove(payload.id);
    return payload;
  },
  tellNotDeleted,
);

/**
 * Puts the success and not the request, so the home list drops the visit without a second call to
 * the back end. leaveCalendarSaga answers that same success, so the calendar's event goes too.
 */
function* leaveHomeSaga({ payload }: ReturnType<typeof visitDeletion.success>) {
  yield* put(activeVisitDeletion.success(payload.id));
}

function* leaveCalendarSaga({ payload }: ReturnType<typeof activeVisitDeletion.success>) {
  yield* put(deleteEventByVisitId({ visitId: payload }));
}

// All visits

const loadAllVisits = loadTask(allVisitsFetch, function* ({ payload: { filters, offset } }) {
  const { items, ...page } = yield* sinceSaved(visitDeletion, () => getVisits(filters, offset));
  // Without a user id no visit is marked as own; otherwise a missing id on both sides would count
  // as a match.
  const userId = yield* select(selectUserVelmoraId);
  return {
    ...page,
    filters,
    offset,
    items: markOwn(items, ({ visitorVelmoraId }) => Boolean(userId && visitorVelmoraId === userId)),
  };
});

const loadVisitRatings = loadTask(
  visitRatingsFetch,
  async ({ payload: { visitId, isCalendar } }) => {
    const ratings = await getVisitRatings(visitId);
    // The course is asked for after the ratings, and its fields win where both have the same name.
    return isCalendar ? { ...ratings, ...(await getVisitCourse(visitId)) } : ratings;
  },
);

export function* visitsSaga() {
  yield onEvery(visitTypesFetch.request, fetchVisitTypesSaga);
  yield onLatest(activeVisitsFetch.request, loadActiveVisits);
  yield onEvery(activeVisitsFetch.success, tidyUpSaga);
  yield onEvery<Action>([createVisitSuccess, createCountryVisitSuccess], fetchAgainSaga);
  yield onEvery(activeVisitDeletion.request, deleteFromHome);
  yield onEvery(activeVisitDeletion.success, leaveCalendarSaga);

  // A new search gives up the load before it. The reducer appends a later page without comparing
  // filters, so an old page would end up in the new list.
  yield onLatest(allVisitsFetch.request, loadAllVisits);
  yield onEvery(visitDeletion.request, deleteFromAll);
  yield onEvery(visitDeletion.success, leaveHomeSaga);
  // A late answer would take the place of the visit that is looked at by then.
  yield onLatest(visitRatingsFetch.request, loadVisitRatings);
}
