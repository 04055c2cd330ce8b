/*
 * Runs the saga of past routines with its real reducers against a fake server, and looks at the
 * requests sent and the state that results. Accepting filters is what starts most searches here,
 * and fake timers decide which answer comes first. The tests cover how choices become a request,
 * which of several searches may write the list, and what outlives the list's closing.
 */
import { startFakeServer } from '@play/fakeServer';
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { settlePendingChecklist } from '@/features/Routines/queue/actions';
import { checklistsReducer } from '@/features/Routines/reducer';
import { networkManager } from '@/network/networkManager';
import { createLoadingReducer } from '@/state/loading';
import {
  clearHistoryFilters,
  fetchChecklistHistoryDetails,
  fetchHistoryChecklists,
  fetchHistoryChecklistsSuccess,
} from './actions';
import { acceptSelectedFilters, fetchHistoryFilters } from './filters/actions';
import { EFilters } from './filters/constants';
import { historyFiltersReducer } from './filters/reducer';
import { selectAvailableTypeFiltersNames, selectHistorySearch } from './filters/selectors';
import type { TAcceptedFilters } from './filters/types';
import { routineHistorySaga } from './sagas';
import { selectHistoryChecklistsById, selectHistoryChecklistsItemById } from './selectors';

const SEARCH = 'POST checklists/history';
const scope = { storeId: 5 };
/**
 * Two keys share the value "Opening", so choosing that name has to search for both. The third
 * entry isn't among the names offered.
 */
const names = [
  { key: 'open.day', value: 'Opening' },
  { key: 'open.night', value: 'Opening' },
  { key: 'checklists.content.template.shift_notes.name', value: 'Shift notes' },
];
/**
 * Date and type are reset to nothing chosen unless the test passes its own; other filters are
 * present only when given.
 */
const accept = (filters: Partial<TAcceptedFilters> = {}) =>
  acceptSelectedFilters(
    { [EFilters.date]: { accepted: {} }, [EFilters.type]: { accepted: [] }, ...filters },
    scope,
  );

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
/**
 * Moves the fake clock and lets promises run in between. With 0 it is enough for routes that
 * answer without a timer.
 */
const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** A back end that finds late routines sooner than others. */
function start(routes: Parameters<typeof startFakeServer>[0] = {}) {
  // Types for store 5 come at once and those for others after 100 ms, so an earlier request for
  // another store is answered last. Routes passed by a test replace these.
  const server = startFakeServer({
    'GET checklists/search/criteria': async ({ query }) => {
      if (query.get('storeId') === '5') return { body: { names } };
      await new Promise((resolve) => setTimeout(resolve, 100));
      return { body: { names: [] } };
    },
    // OVERDUE takes 10 ms and everything else 100 ms, which lets a later search overtake an
    // earlier one. The item carries the status it was asked with, so a test can tell whose answer
    // it sees.
    [SEARCH]: async ({ body }) => {
      const { status } = JSON.parse(String(body));
      await new Promise((resolve) => setTimeout(resolve, status[0] === 'OVERDUE' ? 10 : 100));
      return { body: { items: [{ id: 1, status: status[0] }], totalElements: 50 } };
    },
    ...routes,
  });
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const app = startStore(
    combineReducers({
      checklists: checklistsReducer,
      historyFilters: historyFiltersReducer,
      loading: createLoadingReducer(),
    }),
    routineHistorySaga,
  );
  return {
    ...app,
    list: () => selectHistoryChecklistsById(app.getState(), scope),
    // Joins body and query into one object, with the query as text, so that a single comparison
    // covers the whole request.
    searches: () =>
      server.requestsTo(SEARCH).map(({ body, query }) => ({
        ...JSON.parse(String(body)),
        query: `${query}`,
      })),
  };
}

it('searches with what was chosen: a name stands for all routines of that name', async () => {
  const { dispatch, getState, searches } = start();
  // Another restaurant's list was open a moment ago.
  dispatch(fetchHistoryFilters(undefined, { storeId: 4 }));
  dispatch(fetchHistoryFilters(undefined, scope));
  // Long enough for the late answer for store 4, which must not replace the names of store 5.
  await settle(100);
  expect(selectAvailableTypeFiltersNames(getState())).toEqual(['Opening']);

  // Months count from 0 in Date, so this is 3 March. The open end of the range is left out of the
  // request.
  dispatch(
    accept({
      [EFilters.date]: { accepted: { from: new Date(2026, 2, 3), to: null } },
      [EFilters.type]: { accepted: ['Opening'] },
      [EFilters.status]: { accepted: ['OVERDUE'] },
      [EFilters.duration]: { accepted: 'desc' },
    }),
  );
  // Sent while the first search still runs. It has offset 0, so it replaces that search instead of
  // being dropped, and both requests reach the server.
  dispatch(accept());
  await settle(200);
  expect(searches()).toEqual([
    {
      storeId: 5,
      dateFrom: '2026-03-03',
      name: ['open.day', 'open.night'],
      status: ['OVERDUE'],
      query: 'offset=0&pageSize=20&sortBy=completion_time_seconds&sortDir=desc',
    },
    // What an acceptance leaves out no longer holds.
    { storeId: 5, name: ['open.day', 'open.night'], status: [], query: 'offset=0&pageSize=20' },
  ]);
});

it('doesn’t search one restaurant by the types of another', async () => {
  const { dispatch, searches } = start();
  dispatch(fetchHistoryFilters(undefined, scope));
  await settle(100);
  // The types of store 5 are still held while those of store 4 are on their way. A search in that
  // moment must send no types rather than the old ones.
  dispatch(fetchHistoryFilters(undefined, { storeId: 4 }));
  dispatch(accept());
  await settle(200);
  expect(searches()).toMatchObject([{ name: [] }]);
});

// The details have an empty name, a null lead and another status, so the merge has to keep the
// first two from the list and take the third from the details.
it('keeps what the list knew of a routine whose details say less', async () => {
  const listed = { id: 1, name: 'Opening', status: 'COMPLETED', lead: 'Mia', shiftType: 'DAY' };
  const { dispatch, getState } = start({
    [SEARCH]: () => ({ body: { items: [listed], totalElements: 1 } }),
    'GET checklists/1': () => ({
      body: { id: 1, name: '', lead: null, status: 'OVERDUE', sections: [] },
    }),
  });
  const find = () => selectHistoryChecklistsItemById(getState(), { ...scope, checklistId: 1 });
  expect(find()).toEqual({});
  dispatch(accept());
  await settle();
  dispatch(fetchChecklistHistoryDetails(undefined, { id: 1, ...scope }));
  await settle();
  // The list is looked at before the details, so this entry still comes from the list.
  expect(find()).toMatchObject({ shiftType: 'DAY' });
  // The list may close below the routine.
  dispatch(clearHistoryFilters());
  // With the lists cleared, the same selector falls back to the opened routine, which holds the
  // merged fields.
  expect(find()).toMatchObject({ ...listed, status: 'OVERDUE', sections: [] });
});

it('shows what the last choice finds, and lets only further pages wait', async () => {
  const { dispatch, getState, list, searches } = start();
  dispatch(accept());
  dispatch(accept({ [EFilters.status]: { accepted: ['OVERDUE'] } }));
  // A further page asked for while a search runs is dropped, hence two requests and not three.
  dispatch(fetchHistoryChecklists({ ...selectHistorySearch(getState()), offset: 1 }, scope));
  await settle(200);
  expect(searches()).toHaveLength(2);
  // The OVERDUE answer comes at 10 ms and is kept; the replaced search answers at 100 ms and is
  // ignored. One item from offset 0 makes the next offset 1.
  expect(list()).toMatchObject({ items: [{ id: 1, status: 'OVERDUE' }], nextOffset: 1 });

  dispatch(fetchHistoryChecklists({ ...selectHistorySearch(getState()), offset: 1 }, scope));
  await settle(200);
  // With no search running, the page goes through: its item is added to the held one, and 1 + 1
  // gives the next offset 2.
  expect(list()).toMatchObject({ items: [{ id: 1 }, { id: 1 }], nextOffset: 2 });
});

it('drops what a search finds that another has replaced', async () => {
  // Set once the unsorted search reaches the server; calling it then lets that search finish after
  // the sorted one.
  let answerFirst = () => {};
  const { dispatch, payloadsOf, searches } = start({
    [SEARCH]: ({ query }) =>
      query.get('sortDir')
        ? { body: { items: [{ id: 2 }], totalElements: 30 } }
        : new Promise((resolve) => {
            answerFirst = () => resolve({ body: { items: [{ id: 1 }], totalElements: 1 } });
          }),
  });
  const search = { offset: 0, pageSize: 20 };
  dispatch(fetchHistoryChecklists(search, scope));
  dispatch(fetchHistoryChecklists({ ...search, offset: 20 }, scope));
  dispatch(fetchHistoryChecklists({ ...search, duration: 'desc' }, scope));
  await settle();
  answerFirst();
  await settle();
  expect(searches()).toHaveLength(2);
  // A single success, from the sorted search: the late answer isn't even dispatched, so it can't
  // overwrite the list.
  expect(payloadsOf(fetchHistoryChecklistsSuccess)).toMatchObject([
    { items: [{ id: 2 }], nextOffset: 1, isPaginationPreload: false },
  ]);
});

it('leaves nothing behind for the next list when one closes in the middle of a search', async () => {
  const { dispatch, list, searches } = start();
  dispatch(accept());
  // Empties the lists and also makes the saga forget its running search. Otherwise the answer at
  // 100 ms would fill a list that has been closed.
  dispatch(clearHistoryFilters());
  await settle(200);
  expect(searches()).toHaveLength(1);
  expect(list()).toEqual({});
});

it('finds what is submitted while the list is open, or on its way', async () => {
  const { dispatch, searches } = start();
  const settleRoutine = (storeId: number, isSubmission = true) =>
    dispatch(settlePendingChecklist({ userId: 7, storeId, checklistId: 12, isSubmission }));
  // No list is loaded and no search runs, so there is nothing to refresh.
  settleRoutine(5);
  await settle(200);
  expect(searches()).toHaveLength(0);

  dispatch(accept({ [EFilters.status]: { accepted: ['COMPLETED'] } }));
  // The first search is still on its way and may miss the new routine, so a second one with the
  // same filters takes its place.
  settleRoutine(5);
  await settle(200);
  expect(searches()).toHaveLength(2);

  // Just the first of these three leads to a search: the second is for another store, and the
  // third is no submission.
  settleRoutine(5);
  settleRoutine(4);
  settleRoutine(5, false);
  await settle(200);
  expect(searches()).toHaveLength(3);
  expect(searches()[2]).toMatchObject({ storeId: 5, status: ['COMPLETED'] });
});
