/*
 * Fetches the types and stores that filters can offer, and starts a new history search whenever
 * filters are accepted. The search is built from the state, not from the action's payload.
 */
import { put, select } from 'typed-redux-saga';
import { requestTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { fetchHistoryChecklists } from '../actions';
import { acceptSelectedFilters, storesFetch, typesFetch } from './actions';
import { getAllStoresForDashboard, getHistoryFilters } from './api';
import { selectHistorySearch } from './selectors';

/** A filter without its offers says so where it is opened. */
const tellNobody = () => {};

/**
 * The returned object has the shape the reducer reads on success, so its key must match there.
 */
const fetchTypes = requestTask(
  typesFetch,
  async ({ meta }) => ({ availableTypeFilters: (await getHistoryFilters(meta.storeId)).names }),
  tellNobody,
);
const fetchStores = requestTask(
  storesFetch,
  async ({ payload }) => ({ availableAllStores: await getAllStoresForDashboard(payload) }),
  tellNobody,
);

function* acceptSelectedFiltersSaga({ meta }: ReturnType<typeof acceptSelectedFilters>) {
  // The reducer handles an action before sagas see it, so this already reads the newly accepted
  // filters.
  const search = yield* select(selectHistorySearch);
  // Offset 0 starts again at the first page, since an offset into the old results means nothing
  // under new filters. The meta carries the store or stores, which the search itself lacks.
  yield* put(fetchHistoryChecklists({ ...search, offset: 0 }, meta));
}

/** What the history's filters offer, and the search that follows each choice. */
export function* historyFiltersSaga() {
  yield onLatest(typesFetch.request, fetchTypes);
  yield onEvery(acceptSelectedFilters, acceptSelectedFiltersSaga);
  yield onLatest(storesFetch.request, fetchStores);
}
