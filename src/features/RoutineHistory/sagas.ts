import { call, put, select, take } from 'typed-redux-saga';
import { settlePendingChecklist } from '@/features/Routines/queue/actions';
import { date } from '@/i18n/dates';
import { requestTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import {
  clearHistoryFilters,
  fetchHistoryChecklists,
  fetchHistoryChecklistsFail,
  fetchHistoryChecklistsSuccess,
  historyDetails,
} from './actions';
import { getChecklistDetails, getHistoryChecklists, getHistoryChecklistsByStores } from './api';
import { QueryDurationString } from './constants';
import { storesFetch } from './filters/actions';
import { historyFiltersSaga } from './filters/sagas';
import {
  selectAvailableAllStoresFilter,
  selectAvailableTypeFilters,
  selectHistorySearch,
  selectIsAllStoresFetching,
  selectIsTypeFiltersFetching,
} from './filters/selectors';
import { selectHistoryChecklistsById } from './selectors';

type TSearch = ReturnType<typeof fetchHistoryChecklists>;

/** The search that runs now. A new one takes its place; only its next pages have to wait. */
let running: TSearch | undefined;

const toServerDate = (input?: string | Date | null) =>
  input ? date(input).locale('en').format(SERVER_DATE_FORMAT) : undefined;

/** The types to search for, all unless some are chosen. */
function* selectTypeKeysSaga(chosen?: readonly string[] | null) {
  const offered = yield* select(selectAvailableTypeFilters);
  if (chosen?.length) {
    return offered.filter(({ value }) => chosen.includes(value)).map(({ key }) => key);
  }
  // The types held are another list's until this one's have come; no type at all means the same.
  const areOld = yield* select(selectIsTypeFiltersFetching);
  return areOld ? [] : offered.map(({ key }) => key);
}

/** All restaurants that the user may look at. They are asked for if nobody has done so yet. */
function* selectAllStoresSaga() {
  const known = yield* select(selectAvailableAllStoresFilter);
  if (known.length > 0) return known;
  if (!(yield* select(selectIsAllStoresFetching))) yield* put(storesFetch.request({}));
  const end = yield* take([storesFetch.success, storesFetch.fail]);
  if (storesFetch.fail.match(end)) throw end.payload;
  return yield* select(selectAvailableAllStoresFilter);
}

function* searchSaga({ payload, meta }: TSearch) {
  const { offset, pageSize, dateFrom, dateTo, name, status, duration } = payload;
  const filters = {
    offset,
    pageSize,
    ...(duration && { sortBy: QueryDurationString, sortDir: duration }),
    dateFrom: toServerDate(dateFrom),
    dateTo: toServerDate(dateTo),
    name: yield* selectTypeKeysSaga(name),
    status,
  };
  const { storeId, storeIds } = meta;
  if (storeId) return yield* call(getHistoryChecklists, { ...filters, storeId });
  if (!storeIds) return { items: [], length: 0, totalElements: 0 };
  const wanted =
    storeIds.length > 0 ? storeIds : (yield* selectAllStoresSaga()).map(({ id }) => id);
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

const fetchDetails = requestTask(historyDetails, ({ meta }) => getChecklistDetails(meta.id));

/** The lists of past routines with their filters, and the routine that is opened from them. */
export function* routineHistorySaga() {
  yield* historyFiltersSaga();
  yield onEvery(fetchHistoryChecklists, fetchHistoryChecklistsSaga);
  yield onEvery(clearHistoryFilters, forgetHistorySearch);
  yield onEvery(settlePendingChecklist, showSubmissionSaga);
  // One routine is held at a time: what comes late for another is dropped.
  yield onLatest(historyDetails.request, fetchDetails);
}
