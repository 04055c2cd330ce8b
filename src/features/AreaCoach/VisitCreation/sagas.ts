import { call, delay, put, race } from 'typed-redux-saga';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { isTopOfAppStack, navigateWithinAppNavigator } from '@/navigation/service';
import { isNotFound, isOutdated, isRefusal } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { once } from '@/network/once/once';
import { loadTask, requestTask } from '@/network/requestTask';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery, onLatest } from '@/state/tasks';
import { SEC_IN_MS } from '@/utils/time';
import { refreshRestaurantsEventCount, updateEventStart } from '../Calendar/actions';
import { planIsGone } from '../Calendar/changes';
import { PLAN_IS_GONE } from '../Calendar/constants';
import { getRestaurants, type TPaging } from '../restaurants';
import { fetchActiveVisits, fetchVisitTypes } from '../Visits/actions';
import { EVisitTypePermission, MAX_NUMBER_OF_ACTIVE_VISITS } from '../Visits/constants';
import {
  countriesFetch,
  countryVisitCreation,
  focusAreasFetch,
  franchiseesByCountryFetch,
  restaurantsFetch,
  smartVisitGeneration,
  visitCreation,
  visitFromEventCreation,
  visitTypeConductedCheck,
} from './actions';
import {
  checkVisitTypeConducted,
  getCountries,
  getFocusAreasApi,
  getFranchiseesByCountryIsoCode,
} from './api';
import {
  countryVisits,
  isReplanned,
  startedPlans,
  storeVisits,
  tellBegunBefore,
  toSent,
} from './created';
import { makeQuestions } from './questions';
import { toStep } from './steps';

// Where

type TSearch<Search> = { payload: Search; meta: TPaging };

/** What was found, with what it was asked for. */
const found =
  <Item, Search extends { text: string }>(
    ask: (search: Search, paging: TPaging) => Promise<{ items: Item[]; length: number }>,
  ) =>
  async ({ payload, meta: params }: TSearch<Search>) => {
    const { items, length } = await ask(payload, params);
    return { items, length, query: payload.text, params };
  };

const loadRestaurants = loadTask(
  restaurantsFetch,
  found(({ text, includeCountries, excludeCountries }, paging) =>
    getRestaurants(text, paging, includeCountries, excludeCountries),
  ),
);
const loadCountries = loadTask(
  countriesFetch,
  found(({ text }, paging) => getCountries(text, paging)),
);
const loadFranchisees = loadTask(
  franchiseesByCountryFetch,
  found(({ text, countryIsoCodes }, paging) =>
    getFranchiseesByCountryIsoCode(text, countryIsoCodes, paging),
  ),
);

// The visit

const checkConducted = requestTask(
  visitTypeConductedCheck,
  ({ payload }) => checkVisitTypeConducted(payload),
  (error) =>
    handleError(error, {
      subtitle: translate('mobile.coach.visit.form.errors.unableToCheckVisitConducted'),
    }),
);

/** Who has left the form may be in the middle of another visit. */
function leaveForm() {
  if (isTopOfAppStack(EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION)) {
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_HOME);
  }
}

/** Says why there is no new visit, and brings up to date what the coach went by. */
function* tellNotCreated(error: unknown) {
  crashReporter.addBreadcrumb({
    category: 'API',
    message: 'createVisitFail, createCountryVisitFail, createVisitFromEventFail',
    data: { payload: error },
    level: 'debug',
  });
  if (isRefusal(error)) {
    yield* put(fetchVisitTypes({ permission: EVisitTypePermission.CREATION }));
    leaveForm();
    const subtitle = translate('mobile.coach.visits.home.cannotCreateMoreVisits.smFile');
    yield* call(handleError, error, { subtitle });
  } else if (isOutdated(error)) {
    const params = {
      subtitle: translate('mobile.coach.visits.home.cannotCreateMoreVisits', {
        numberOfActiveVisits: MAX_NUMBER_OF_ACTIVE_VISITS,
      }),
      pressedText: translate('mobile.common.ok'),
    };
    yield* put(openModal({ name: EModals.BASE_MODAL, params }));
    yield* put(fetchActiveVisits());
  } else {
    const title = translate('mobile.coach.visit.creation.errors.unableToCreateVisit');
    yield* call(handleSaveError, error, { title });
  }
}

const createVisit = requestTask(
  visitCreation,
  function* ({ payload: request, meta }) {
    const sent = yield* toSent(request, meta?.form);
    return { request, response: yield* once(storeVisits, toStep(request).about, sent) };
  },
  tellNotCreated,
);

const createCountryVisit = requestTask(
  countryVisitCreation,
  function* ({ payload: request, meta }) {
    const sent = yield* toSent(request, meta?.form);
    return { request, response: yield* once(countryVisits, toStep(request).about, sent) };
  },
  tellNotCreated,
);

/** Whoever starts a visit doesn't wait longer for a look at its plan. */
const PATIENCE = 5 * SEC_IN_MS;

/** Another device may have removed the plan, or changed what it is for: its form can't succeed any more. */
function* tellNotStarted(error: unknown) {
  if (!isNotFound(error)) {
    yield* call(tellNotCreated, error);
    return;
  }
  leaveForm();
  const title = translate('mobile.coach.visit.creation.errors.unableToCreateVisit');
  yield* call(handleError, error, { title, subtitle: translate(PLAN_IS_GONE) });
}

const createVisitFromEvent = requestTask(
  visitFromEventCreation,
  function* ({ payload: request, meta }) {
    // Where nobody can tell, or not soon, the start says how it is.
    const { isOther } = yield* race({
      isOther: call(() => isReplanned(request).catch(() => false)),
      isLate: delay(PATIENCE),
    });
    if (isOther) throw planIsGone();
    const sent = yield* toSent(request, meta?.form);
    return { request, response: yield* once(startedPlans, toStep(request).about, sent) };
  },
  tellNotStarted,
);

/** The calendar shows the visit in place of its plan. */
function* eventStartedSaga({ payload }: ReturnType<typeof visitFromEventCreation.success>) {
  yield* put(fetchActiveVisits());
  const { request, response } = payload;
  const { id: eventInstanceId, metadata } = response;
  if (!request?.calendarId || !metadata?.id) return;
  const { calendarId, eventDate } = request;
  const { mod, modMissedReason, daypart } = metadata.daypart ? metadata : request;
  const duty = { mod, modMissedReason, daypart };
  const plan = { calendarId, eventDate, eventInstanceId };
  yield* put(updateEventStart({ ...plan, visitId: metadata.id, ...duty }));
  yield* put(refreshRestaurantsEventCount());
  yield* call(tellBegunBefore, request, duty);
}

// What a Smart Visit looks at

/** Whoever asked sees that there is nothing to choose from. */
function* fetchFocusAreasSaga(action: ReturnType<typeof focusAreasFetch.request>) {
  const { payload: key } = action;
  const family = { ...focusAreasFetch, fail: () => focusAreasFetch.fail(key) };
  const load = requestTask(
    family,
    async () => ({ key, response: await getFocusAreasApi(key) }),
    () => {},
  );
  yield* call(load, action);
}

const generateQuestions = requestTask(
  smartVisitGeneration,
  function* ({ payload: { visitId, focusAreaId: body, storeId } }) {
    yield* makeQuestions({ body, visitId, storeId });
    return visitId;
  },
  // The areas are still chosen, to be sent again.
  (error) =>
    handleSaveError(error, {
      title: translate('mobile.visit.creation.smartVisit.generate.error'),
    }),
);

export function* visitCreationSaga() {
  yield onLatest(restaurantsFetch.request, loadRestaurants);
  yield onLatest(countriesFetch.request, loadCountries);
  yield onLatest(franchiseesByCountryFetch.request, loadFranchisees);

  // Of two places the one asked about last is meant.
  yield onLatest(visitTypeConductedCheck.request, checkConducted);
  yield onEvery(visitCreation.request, createVisit);
  yield onEvery(countryVisitCreation.request, createCountryVisit);
  yield onEvery(visitFromEventCreation.request, createVisitFromEvent);
  yield onEvery(visitFromEventCreation.success, eventStartedSaga);

  yield onLatest(focusAreasFetch.request, fetchFocusAreasSaga);
  yield onEvery(smartVisitGeneration.request, generateQuestions);
}
