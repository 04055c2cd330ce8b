/*
 * Loads the shift of a chosen store, makes the user its leader or lets them join it, and then
 * moves on to the store's screens. The root saga at the end ties each action to its worker.
 * Leading goes through the back end and is confirmed by reading the current shift again, while
 * joining works only with data already in the state. Both paths end in assignShiftSuccess or,
 * through failAssignment, in assignShiftFail. Answers may arrive after the user has moved on, so
 * the current route is checked before a modal is opened or a shift is loaded again.
 */
import { call, delay, put, select, take } from 'typed-redux-saga';
import { keepUserSaga, openHomeSaga } from '@/auth/launch/openHome';
import { updateTemperatureMetric } from '@/auth/profile/actions';
import { ECountryIsoCode, ETemperatureTypeMetric } from '@/auth/profile/constants';
import { selectIsShiftSupervisor, selectUserStoreById } from '@/auth/profile/selectors';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { checkStoreProfileIsEmpty } from '@/features/StoreProfile/sagas';
import {
  handledSelectedStorePrimaryBrand,
  setSelectedStorePrimaryBrand,
} from '@/features/stores/actions';
import { getCurrentShift, getShifts, postShiftAssignments } from '@/features/stores/api';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator, navigationRef } from '@/navigation/service';
import { isUnanswered } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { loadTask } from '@/network/requestTask';
import { ResponseError } from '@/network/responseError';
import { crashReporter } from '@/platform/crashReporter';
import { appStateChanged } from '@/state/actions';
import { onEvery, onLatest } from '@/state/tasks';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { assignShift, assignShiftFail, assignShiftSuccess, joinShift, shiftFetch } from './actions';
import { EShiftSelectionNavigatorRoutes } from './constants';
import { followLeaderSaga } from './leader';

/**
 * Typed as unknown so that includes accepts any country code, also undefined for a store that
 * isn't known.
 */
const FAHRENHEIT_COUNTRIES: readonly unknown[] = [ECountryIsoCode.USA, ECountryIsoCode.CAN];

const noShift = () =>
  new ResponseError(translate('mobile.shiftSelection.noShiftErrorModal.subtitle'));

/** The user may have gone back to the list while the answer was on its way. */
function isStoreStillChosen(storeId: number) {
  // Both the screen and its store must match: with store 5 open, a late answer for store 3 gives
  // false. Without a current route the result is false too.
  const route = navigationRef.getCurrentRoute();
  const params: { storeId?: number } = route?.params ?? {};
  return route?.name === EShiftSelectionNavigatorRoutes.SELECT_SHIFT && params.storeId === storeId;
}

/** Tells a user who has chosen a store without a shift what can be done. */
function* explainNoShift(storeId: number) {
  const isSupervisor = yield* select(selectIsShiftSupervisor, storeId);
  // A supervisor gets NO_SHIFT_ERROR without the profile being looked up, as the && stops before
  // the call.
  const isNew = !isSupervisor && (yield* call(checkStoreProfileIsEmpty, storeId));
  if (!isStoreStillChosen(storeId)) return;
  yield* put(
    openModal({
      name: isNew ? EModals.NOT_SETUP_STORE : EModals.NO_SHIFT_ERROR,
      params: { storeId },
    }),
  );
}

/**
 * The brand step has to finish before the shifts are asked for. Its closing action carries an
 * error or nothing, and an error is thrown here, so getShifts isn't reached.
 */
const fetchShift = loadTask(shiftFetch, function* ({ meta: { storeId } }) {
  yield* put(setSelectedStorePrimaryBrand(storeId));
  const { payload: error } = yield* take(handledSelectedStorePrimaryBrand);
  if (error) throw error;
  // Only the first shift counts. An empty list gives null, which is still returned as a result,
  // after the user has been told why.
  const [shift = null] = yield* call(getShifts, storeId);
  if (!shift) yield* call(explainNoShift, storeId);
  return { shift };
});

function* failAssignment(error: unknown) {
  yield* call(handleSaveError, error, {
    title: translate('mobile.shiftSelection.assignShiftErrorModal.title'),
  });
  yield* put(assignShiftFail(error));
}

/** Makes the user the leader. When no answer comes, the back end is asked whether it has done so. */
function* takeShift(storeId: number, shiftId: number) {
  // Say shift 7 is posted and no answer comes. If the current shift then has id 7, the post did
  // arrive and counts as a success; with id 8, or none, the first error is thrown after all. An
  // answered refusal is thrown at once, without asking.
  let failure: unknown;
  try {
    yield* call(postShiftAssignments, storeId, shiftId);
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    failure = error;
  }
  const current = yield* call(getCurrentShift);
  if (failure && current?.id !== shiftId) throw failure;
  // The post was answered without an error, yet no shift is running now, so there is nothing to
  // lead.
  if (!current) throw noShift();
  return current;
}

/**
 * The wait only works as a debounce because onLatest drops the run before it: a new press within
 * the wait ends the older one before it has posted anything.
 */
function* assignShiftSaga({ payload, meta: { storeId } }: ReturnType<typeof assignShift>) {
  // Of several quick presses only the last one counts.
  yield* delay(DEFAULT_DEBOUNCE_WAIT);
  let { shift } = payload;
  try {
    const current = yield* call(takeShift, storeId, shift.id);
    // Not awaited, so the assignment goes on without waiting for the sign-in to be prolonged.
    void networkManager.prolongSignIn();
    const store = current.store ?? (yield* select(selectUserStoreById, storeId));
    // The answer may lack its store, which is then filled in from the user's own. The variable is
    // reassigned so that the breadcrumb below reports the fuller shift if a later step throws.
    shift = { ...current, store };
    yield* put(assignShiftSuccess({ shift }));
    if (FAHRENHEIT_COUNTRIES.includes(store?.countryIsoCode)) {
      yield* put(updateTemperatureMetric(ETemperatureTypeMetric.FAHRENHEIT));
    }
    yield* call(openHomeSaga, EAppNavigatorRoutes.STORE_NAVIGATOR);
  } catch (error) {
    crashReporter.addBreadcrumb({
      category: 'API',
      message: 'assignShiftSaga',
      level: 'warning',
      data: { shift, storeId, error },
    });
    yield* call(failAssignment, error);
    // Somebody was quicker, or the shift is over: the user chooses again by what holds now.
    const isOutdated = error instanceof ResponseError && error.status === 409;
    // Loading again replaces the shift on the screen, but only while this store's page is still
    // open.
    if (isOutdated && isStoreStillChosen(storeId))
      yield* put(shiftFetch.request(undefined, { storeId }));
  }
}

/**
 * Nothing is posted here, so the leader stays who they are. The store must be among the user's
 * stores, or the join ends as a failure before any success is put.
 */
function* joinSaga({ payload: shift }: ReturnType<typeof joinShift>) {
  const store = yield* select(selectUserStoreById, shift.storeId);
  if (!store) {
    yield* call(failAssignment, new ResponseError("Can't join shift without assigned store"));
    return;
  }
  void networkManager.prolongSignIn();
  yield* put(assignShiftSuccess({ shift: { ...shift, store }, removeUserStores: false }));
  if (yield* call(keepUserSaga)) navigateWithinAppNavigator(EAppNavigatorRoutes.STORE_NAVIGATOR);
}

export function* shiftSelectionSaga() {
  // A later choice of store makes the one before it moot, with its answer and its notices.
  yield onLatest(shiftFetch.request, fetchShift);
  yield onLatest(assignShift, assignShiftSaga);
  yield onEvery(joinShift, joinSaga);
  yield onLatest(appStateChanged, followLeaderSaga);
}
