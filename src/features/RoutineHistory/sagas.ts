import { call, put, select } from 'typed-redux-saga';
import { settlePendingChecklist } from '@/features/Routines/queue/actions';
import { date } from '@/i18n/dates';
import { handleError } from '@/network/handleError';
import { onEvery, onLatest } from '@/state/tasks';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import {
  clearHistoryFilters,
  fetchChecklistHistoryDetails,
  fetchChecklistHistoryDetailsFail,
  fetchChecklistHistoryDetailsSuccess,
  fetchHistoryChecklists,
  fetchHistoryChecklistsFail,
  fetchHistoryChecklistsSuccess,
} from './actions';
import { getChecklistDetails, getHistoryChecklists, getHistoryChecklistsByStores } from './api';
import { QueryDurationString } from './constants';
import { historyFiltersSaga } from './filters/sagas';
import {
  selectAvailableAllStoresFilter,
  selectAvailableTypeFilters,
  selectHistorySearch,
} from './filters/selectors';
import { selectHistoryChecklistsById } from './selectors';

type TSearch = ReturnType<typeof fetchHistoryChecklists>;

/** The search that runs now. A new one takes its place; only its next pages have to wait. */
let running: TSearch | undefined;

const toServerDate = (input?: string | Date | null) =>
  input ? date(input).locale('en').format(SERVER_DATE_FORMAT) : undefined;

function* searchSaga({ payload, meta }: TSearch) {
  const { offset, pageSize, dateFrom, dateTo, name, status, duration } = payload;
  const offered = yield* select(selectAvailableTypeFilters);
  const filters = {
    offset,
    pageSize,
    ...(duration && { sortBy: QueryDurationString, sortDir: duration }),
    dateFrom: toServerDate(dateFrom),
    dateTo: toServerDate(dateTo),
    name: offered
      .filter(({ value }) => !name?.length || name.includes(value))
      .map(({ key }) => key),
    status,
  };
  const { storeId, storeIds } = meta;
  if (storeId) return yield* call(getHistoryChecklists, { ...filters, storeId });
  if (!storeIds) return { items: [], length: 0, totalElements: 0 };
  const all = yield* select(selectAvailableAllStoresFilter);
  const wanted = storeIds.length > 0 ? storeIds : all.map(({ id }) => id);
  return yield* call(getHistoryChecklistsByStores, { ...filters, storeIds: wanted });
}

/** The lists have closed: what still comes for them would stand in the next one. */
function forgetHistorySearch() {
  running = undefined;
}

function* fetchHistoryChecklistsSaga(search: TSearch) {
  const { offset } = search.payload;
  if (running && offset) return;
  running = search;
  try {
    const { items, length, totalElements } = yield* call(searchSaga, search);
    if (running !== search) return;
    const nextOffset = offset + length;
    yield* put(
      fetchHistoryChecklistsSuccess(
        { items, totalElements, nextOffset, isPaginationPreload: offset > 0 },
        search.meta,
      ),
    );
  } catch (error) {
    if (running === search) yield* put(fetchHistoryChecklistsFail(error, search.meta));
  } finally {
    if (running === search) running = undefined;
  }
}

/** Whoever looks for what they have just submitted finds it, also in a list that was open before. */
function* showSubmissionSaga({ payload }: ReturnType<typeof settlePendingChecklist>) {
  if (!payload.isSubmission) return;
  const scope = { storeId: payload.storeId };
  const { isLoaded } = yield* select(selectHistoryChecklistsById, scope);
  const isOpen = running ? running.meta.storeId === scope.storeId : isLoaded;
  if (!isOpen) return;
  const search = yield* select(selectHistorySearch);
  yield* put(fetchHistoryChecklists({ ...search, offset: 0 }, scope));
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

/** The lists of past routines with their filters, and the routine that is opened from them. */
export function* routineHistorySaga() {
  yield* historyFiltersSaga();
  yield onEvery(fetchHistoryChecklists, fetchHistoryChecklistsSaga);
  yield onEvery(clearHistoryFilters, forgetHistorySearch);
  yield onEvery(settlePendingChecklist, showSubmissionSaga);
  // One routine is held at a time: what comes late for another is dropped.
  yield onLatest(fetchChecklistHistoryDetails, fetchChecklistHistoryDetailsSaga);
}
