import { call, put, select } from 'typed-redux-saga';
import {
  fetchChecklistHistoryDetails,
  fetchChecklistHistoryDetailsFail,
  fetchChecklistHistoryDetailsSuccess,
  fetchHistoryChecklists,
} from '@/features/Routines/actions';
import { handleError } from '@/network/handleError';
import { onEvery, onLatest } from '@/state/tasks';
import {
  acceptSelectedFilters,
  fetchAllStores,
  fetchAllStoresFail,
  fetchAllStoresSuccess,
  fetchHistoryFilters,
  fetchHistoryFiltersFail,
  fetchHistoryFiltersSuccess,
} from './actions';
import { getAllStoresForDashboard, getChecklistDetails, getHistoryFilters } from './api';
import { selectHistorySearch } from './selectors';

function* fetchHistoryFiltersSaga({ meta }: ReturnType<typeof fetchHistoryFilters>) {
  try {
    const { names } = yield* call(getHistoryFilters, meta.storeId);
    yield* put(fetchHistoryFiltersSuccess({ availableTypeFilters: names }, meta));
  } catch (error) {
    yield* put(fetchHistoryFiltersFail(error, meta));
  }
}

function* fetchAllStoresFiltersSaga({ payload }: ReturnType<typeof fetchAllStores>) {
  try {
    const availableAllStores = yield* call(getAllStoresForDashboard, payload);
    yield* put(fetchAllStoresSuccess({ availableAllStores }));
  } catch (error) {
    yield* put(fetchAllStoresFail(error));
  }
}

function* acceptSelectedFiltersSaga({ meta }: ReturnType<typeof acceptSelectedFilters>) {
  const search = yield* select(selectHistorySearch);
  yield* put(fetchHistoryChecklists({ ...search, offset: 0 }, meta));
}

/** What the history's filters offer, and the search that follows each choice. */
export function* historyFiltersSaga() {
  yield onLatest(fetchHistoryFilters, fetchHistoryFiltersSaga);
  yield onEvery(acceptSelectedFilters, acceptSelectedFiltersSaga);
  yield onLatest(fetchAllStores, fetchAllStoresFiltersSaga);
}

function* fetchChecklistHistoryDetailsSaga({
  meta,
}: ReturnType<typeof fetchChecklistHistoryDetails>) {
  try {
    const routine = yield* call(getChecklistDetails, meta.id);
    yield* put(fetchChecklistHistoryDetailsSuccess(routine, meta));
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchChecklistHistoryDetailsFail(error, meta));
  }
}

/** Opens past routines. One is held at a time: what comes late for another is dropped. */
export function* checklistHistoryDetailsSaga() {
  yield onLatest(fetchChecklistHistoryDetails, fetchChecklistHistoryDetailsSaga);
}
