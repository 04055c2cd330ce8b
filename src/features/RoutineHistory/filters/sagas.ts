import { call, put, select } from 'typed-redux-saga';
import { onEvery, onLatest } from '@/state/tasks';
import { fetchHistoryChecklists } from '../actions';
import {
  acceptSelectedFilters,
  fetchAllStores,
  fetchAllStoresFail,
  fetchAllStoresSuccess,
  fetchHistoryFilters,
  fetchHistoryFiltersFail,
  fetchHistoryFiltersSuccess,
} from './actions';
import { getAllStoresForDashboard, getHistoryFilters } from './api';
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
