/*
 * Carries out what the calendar asks of the server: loading the list and the month, planning,
 * editing, mailing and removing visits, and counting those of each restaurant. calendarSaga ties
 * the requests to tasks, whose success or failure is dispatched as an action of its own; further
 * sagas wait for these to refresh the counts, leave the form or load the list again. An answer can
 * get lost and another device can change the same plan, so the tasks that save can look up what
 * the server holds by now and compare it with what was meant.
 */
import { call, put, select } from 'typed-redux-saga';
import { selectProfileEmail } from '@/auth/profile/selectors';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { isScreenOpen, resetStackOf } from '@/navigation/service';
import { isNotFound } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { findSame, once, oneTimeStep } from '@/network/once/once';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery, onLatest } from '@/state/tasks';
import { visitCompletion } from '../AuditSummary/actions';
import { getRestaurants } from '../restaurants';
import { visitFromEventCreation } from '../VisitCreation/actions';
import {
  activeVisitDeletion,
  deleteActiveVisitSuccess,
  fetchActiveVisits,
} from '../Visits/actions';
import {
  calendarRestaurantsFetch,
  calendarSeriesDeletion,
  calendarVisitCreation,
  calendarVisitDeletion,
  calendarVisitEditing,
  calendarVisitMail,
  calendarVisitsFetch,
  fetchRestaurantsEventCount,
  monthlyCalendarVisitsFetch,
  refreshRestaurantsEventCount,
  restaurantsEventCountFetch,
  sendEmailCalendarVisit,
} from './actions';
import {
  createCalendarVisitsApiCall,
  deleteCalendarVisitAPI,
  deleteSeriesCalendarVisitsAPI,
  editCalendarVisitsApiCall,
  exportCalendarEmail,
  getCalendarVisits,
  getRestaurantsEventCount,
} from './api';
import { hasChange, isPlanOf, isSameMoment, planIsGone, rebaseChange } from './changes';
import { ECalendarNavigatorRoutes, ETimePeriod, NEW_PLAN, PLAN_IS_GONE } from './constants';
import { getListVisitFromEventsWeekly, getPlannedDay, isGoingOn } from './days';
import { searchFor, searchWide } from './search';
import { selectCalendarState, selectKnownPlans, selectRestaurants } from './selectors';
import type { TCalendarVisit, TEventsSearch, TSentPlan } from './types';

/** For what stays as it was. */
const tellNothing = () => {};

const tellNotSaved = (key: TTextKey) => (error: unknown) =>
  handleSaveError(error, { title: translate(key) });

// What is planned

type TSearchRequest = ReturnType<typeof calendarVisitsFetch.request>;
/** What shows in the calendar at once. An answer from before that would take it back. */
const CHANGES = [
  calendarVisitDeletion,
  calendarSeriesDeletion,
  visitFromEventCreation,
  activeVisitDeletion,
  visitCompletion,
];
/**
 * Hands the params on with the data, since the reducer needs them to lay out the events over the
 * days that were searched.
 */
function* search({ payload }: TSearchRequest) {
  const data = yield* sinceSaved(CHANGES, () => getCalendarVisits(payload.params));
  return { ...payload, data };
}
const loadList = loadTask(calendarVisitsFetch, search);
const loadMonth = loadTask(monthlyCalendarVisitsFetch, search);

// Planning

const plans = oneTimeStep({
  ...NEW_PLAN,
  send: ({ body }: TSentPlan) => createCalendarVisitsApiCall(body),
  // The ids that were known before sending rule out an older plan that looks the same: with 4
  // known, and 4 and 9 both matching, 9 is the new one.
  *find({ body, known }: TSentPlan) {
    const events = yield* call(getCalendarVisits, searchFor(body));
    return events.find((event) => !known.includes(event.id) && isPlanOf(event, body));
  },
  // Saves the newer body onto the plan that was already made, instead of making a second one.
  *change(made: { id: number }, { body }: TSentPlan) {
    yield* call(editCalendarVisitsApiCall, { ...body, id: made.id });
    return made;
  },
  // With its form still open, true is returned and nothing else happens here. With the form
  // closed, success is dispatched from here, so that the calendar still follows, and a snackbar
  // tells the coach.
  *arrived(data: { id: number }, { body: params, updateCalendar }: TSentPlan, form) {
    if (isScreenOpen(form)) return true;
    yield* put(calendarVisitCreation.success({ data, params }, { updateCalendar, form }));
    yield* put(showSnackbar({ text: translate('mobile.coach.calendar.creation.arrived') }));
    return false;
  },
  *missed({ body }: TSentPlan) {
    const title = translate('mobile.coach.calendar.errors.unableToScheduleVisit');
    const day = getPlannedDay(body.seriesStart, body.timeZone);
    const subtitle = [body.metadata.visitTypeName, body.title, day].join(', ');
    yield* put(openModal({ name: EModals.HANDLE_ERROR, params: { title, subtitle } }));
  },
});

const createPlan = requestTask(
  calendarVisitCreation,
  function* ({ payload: { params }, meta: { form, updateCalendar } }) {
    // This has to be read before the plan is sent; afterwards the new plan's own id could be among
    // them, and find would pass it over.
    const known = yield* select(selectKnownPlans);
    const about = (yield* findSame(NEW_PLAN, params)) ?? form;
    return { params, data: yield* once(plans, about, { body: params, known, updateCalendar }) };
  },
  tellNotSaved('mobile.coach.calendar.errors.unableToScheduleVisit'),
);

function* tellNotEdited(error: unknown) {
  const title = translate('mobile.coach.calendar.errors.unableToEditVisit');
  const isGone = isNotFound(error) && { subtitle: translate(PLAN_IS_GONE) };
  yield* call(handleSaveError, error, { title, ...isGone });
}

const editPlan = requestTask(
  calendarVisitEditing,
  function* ({ payload: { params, shown } }) {
    const planned = shown && (yield* call(getCalendarVisits, searchWide(shown.seriesStart)));
    // The change is compared with the server's plan and with what the form showed; without shown
    // there is nothing to compare, and params go out as they are.
    const change = planned ? rebaseChange(planned, shown, params) : params;
    // An earlier try may have arrived unheard.
    if (planned && hasChange(planned, change)) return { params: change, data: undefined };
    const edit = () => editCalendarVisitsApiCall(change);
    // If the edit moves the plan, it will be found around its new day, so that one is searched;
    // otherwise it is still where it was shown.
    const day = change.seriesStart ?? shown?.seriesStart;
    // The second function answers whether the change is already on the server. Without a day there
    // is nowhere to look, and the answer is no.
    const data = yield* unlessArrived<unknown>(edit, async () =>
      day ? hasChange(await getCalendarVisits(searchWide(day)), change) : false,
    );
    return { params: change, data };
  },
  tellNotEdited,
);

/** What was removed on another device can't be saved again: its form goes. */
function* afterFailedEditingSaga({ payload, meta }: ReturnType<typeof calendarVisitEditing.fail>) {
  // Any other failure leaves the form as it is and only loads the list anew.
  if (isNotFound(payload)) yield* call(showCalendar, meta?.form);
  else yield* call(loadAgainSaga);
}

/** What is shown has perhaps changed, here or elsewhere: the calendar asks how it is by now. */
function* loadAgainSaga() {
  const { calendarSearch: params } = yield* select(selectCalendarState);
  // Without a search the list hasn't been loaded yet, and there is nothing to repeat.
  if (!params) return;
  const timePeriod = ETimePeriod.TODAY;
  yield* put(calendarVisitsFetch.request({ params, timePeriod, isMonthly: false }));
}

/** From the form that was saved back to a new calendar. */
function* showCalendar(form = '') {
  if (!resetStackOf(form, ECalendarNavigatorRoutes.CALENDAR)) yield* call(loadAgainSaga);
}

/** Sends the plan to the coach herself, for her other calendars. */
function* mailToCoach(idEvent: number) {
  const email = yield* select(selectProfileEmail);
  if (email) {
    yield* put(sendEmailCalendarVisit({ params: { idEvent, recipients: [email] } }));
    return;
  }
  const title = translate('mobile.coach.calendar.errors.notHaveEmail');
  yield* put(openModal({ name: EModals.HANDLE_ERROR, params: { title } }));
}

function* afterCreationSaga({ payload, meta }: ReturnType<typeof calendarVisitCreation.success>) {
  yield* put(refreshRestaurantsEventCount());
  yield* call(showCalendar, meta?.form);
  if (meta?.updateCalendar) yield* call(mailToCoach, payload.data.id);
}

function* afterEditingSaga({ meta }: ReturnType<typeof calendarVisitEditing.success>) {
  yield* put(refreshRestaurantsEventCount());
  yield* call(showCalendar, meta?.form);
  if (meta?.updateCalendar && meta.parentId) yield* call(mailToCoach, meta.parentId);
}

/**
 * A failed mail shows no error: the plan itself isn't touched by it.
 */
const sendMail = requestTask(
  calendarVisitMail,
  async ({ payload }) => {
    await exportCalendarEmail(payload.params.idEvent, payload.params.recipients);
    return payload;
  },
  tellNothing,
);

// Removing

class BegunElsewhere extends Error {}

/**
 * Lays the events out with the same function as the reducer, so that series become single visits
 * which compare with those on the list. Without a search the result is empty, which removePlanned
 * takes as a plan that is gone.
 */
function* lookUpPlanned(search?: TEventsSearch) {
  if (!search) return [];
  const events = yield* call(getCalendarVisits, search);
  return getListVisitFromEventsWeekly(events, search).flatMap(({ data }) => data);
}

type TRemoval = {
  /** Which visit was pressed on, and how it is shown. */
  shown: { id: number; date?: string; place?: string };
  /** What goes with it; without this, only that visit. */
  isMeant?: (visit: TCalendarVisit) => boolean;
  search?: TEventsSearch;
  remove: () => Promise<unknown>;
};

/**
 * A visit that has begun on another device still looks planned here, and would go with all of its
 * answers; one that was moved there would go from its new place. The calendar shows it from now on, and
 * then it can be removed.
 */
function* removePlanned({ shown: { id, date, place }, isMeant, search, remove }: TRemoval) {
  // A press on series 1 matches a visit with the id 1 or with the parentId 1. Date and place count
  // only if given; a visit moved elsewhere since then no longer matches, and so isn't removed.
  const isShown = (visit: TCalendarVisit) =>
    [visit.id, visit.parentId].includes(id) &&
    (!date || isSameMoment(visit.createdAt, date)) &&
    (!place || visit.location.corvelNumber === place);
  const isGoing = isMeant ?? isShown;
  const { calendarData = [] } = yield* select(selectCalendarState);
  // Holds the visitIds on the coach's list; a visit that she can see as begun doesn't stop the
  // removal.
  const known = new Set(calendarData.flatMap(({ data }) => data.map(({ visitId }) => visitId)));
  const planned = yield* lookUpPlanned(search);
  if (!planned.some(isShown)) throw planIsGone();
  // If the server has visit 70 under way and the list doesn't know it, nothing is removed. The
  // failure makes loadAgainSaga fetch the list, and with 70 on it a second try gets through.
  if (planned.some((visit) => isGoing(visit) && isGoingOn(visit) && !known.has(visit.visitId))) {
    throw new BegunElsewhere();
  }
  // The second function tells whether the removal has taken effect: none of the visits that were
  // to go is found any more.
  yield* unlessArrived<unknown>(remove, function* isGone() {
    return !(yield* lookUpPlanned(search)).some(isGoing);
  });
}

const tellNotRemoved = (key: TTextKey) =>
  function* tell(error: unknown) {
    const hasBegun = error instanceof BegunElsewhere;
    if (!hasBegun && !isNotFound(error)) {
      yield* call(tellNotSaved(key), error);
      return;
    }
    const subtitle = translate(hasBegun ? 'mobile.coach.calendar.errors.hasBegun' : PLAN_IS_GONE);
    const params = { title: translate(key), subtitle };
    yield* put(openModal({ name: EModals.HANDLE_ERROR, params }));
  };

const removeVisit = requestTask(
  calendarVisitDeletion,
  function* ({ payload }) {
    yield* removePlanned({
      shown: payload,
      search: searchWide(payload.date),
      remove: () => deleteCalendarVisitAPI(payload),
    });
    return payload;
  },
  tellNotRemoved('mobile.coach.calendar.errors.unableToDeleteVisit'),
);

const removeSeries = requestTask(
  calendarSeriesDeletion,
  function* ({ payload }) {
    const { calendarSearch: search } = yield* select(selectCalendarState);
    yield* removePlanned({
      shown: payload,
      // Visits of the series that have begun elsewhere count here too, so one of them is enough to
      // stop the removal.
      isMeant: ({ parentId }) => parentId === payload.id,
      // Also where the filter leaves its restaurant out by now.
      search: search && { ...search, includeStores: [], excludeStores: [] },
      remove: () => deleteSeriesCalendarVisitsAPI(payload),
    });
    return payload;
  },
  tellNotRemoved('mobile.coach.calendar.errors.unableToDeleteVisitSeries'),
);

function* afterRemovalSaga({ payload }: ReturnType<typeof calendarVisitDeletion.success>) {
  yield* put(refreshRestaurantsEventCount());
  // What was started from it is gone, too.
  if (payload.visitId) yield* put(deleteActiveVisitSuccess(payload.visitId));
}

/**
 * No single visitId stands for a whole series, so the active visits are fetched again instead of
 * being taken out one by one.
 */
function* afterSeriesRemovalSaga() {
  yield* put(fetchActiveVisits());
  yield* put(refreshRestaurantsEventCount());
}

// The filter's restaurants

const loadRestaurants = loadTask(calendarRestaurantsFetch, async ({ payload, meta }) => {
  const { text, includeCountries, excludeCountries } = payload;
  const page = await getRestaurants(text, meta, includeCountries, excludeCountries);
  return { ...page, query: text, params: meta };
});

/**
 * A page reaches the reducer only with its counts: this passes items, query and params on to
 * countVisits, whose success stores them.
 */
function* countPageSaga({ payload }: ReturnType<typeof calendarRestaurantsFetch.success>) {
  yield* put(fetchRestaurantsEventCount(payload));
}

/**
 * Counts every listed restaurant again; isRefresh makes the reducer replace the items without
 * adding a page.
 */
function* countAgainSaga() {
  const { items } = yield* select(selectRestaurants);
  yield* put(fetchRestaurantsEventCount({ items, isRefresh: true }));
}

const countVisits = requestTask(
  restaurantsEventCountFetch,
  async ({ payload }) => {
    const numbers = payload.items.map(({ restaurantCorvelNumber }) => restaurantCorvelNumber);
    const counts = numbers.length ? await getRestaurantsEventCount(numbers) : [];
    // A restaurant that the answer leaves out gets 0, so each item ends up with a count.
    const countOf = new Map(counts.map((count) => [count.corvelNumber, count.eventCount]));
    const items = payload.items.map((restaurant) => ({
      ...restaurant,
      eventCount: countOf.get(restaurant.restaurantCorvelNumber) ?? 0,
    }));
    return { ...payload, items };
  },
  tellNothing,
);

export function* calendarSaga() {
  // For loading, a newer search takes the place of the one still under way; saving and removing
  // below run for every request, so that none cuts off another.
  yield onLatest(calendarVisitsFetch.request, loadList);
  yield onLatest(monthlyCalendarVisitsFetch.request, loadMonth);

  yield onEvery(calendarVisitCreation.request, createPlan);
  yield onEvery(calendarVisitCreation.success, afterCreationSaga);
  yield onEvery(calendarVisitEditing.request, editPlan);
  yield onEvery(calendarVisitEditing.success, afterEditingSaga);
  yield onEvery(calendarVisitMail.request, sendMail);

  yield onEvery(calendarVisitDeletion.request, removeVisit);
  yield onEvery(calendarVisitDeletion.success, afterRemovalSaga);
  yield onEvery(calendarSeriesDeletion.request, removeSeries);
  yield onEvery(calendarSeriesDeletion.success, afterSeriesRemovalSaga);

  yield onEvery(calendarVisitEditing.fail, afterFailedEditingSaga);
  yield onEvery([calendarVisitDeletion.fail, calendarSeriesDeletion.fail], loadAgainSaga);
  yield onEvery(visitFromEventCreation.fail, loadAgainSaga);

  yield onLatest(calendarRestaurantsFetch.request, loadRestaurants);
  yield onEvery(calendarRestaurantsFetch.success, countPageSaga);
  yield onEvery(refreshRestaurantsEventCount, countAgainSaga);
  // Also a count of all of them takes the place of a page's, so that no list is older than its counts.
  yield onLatest(restaurantsEventCountFetch.request, countVisits);
}
