import { makeApiActions } from './actions';
import { createLoadingReducer, selectLoadingStatus } from './loading';

const stores = makeApiActions('FETCH_STORES', 'STORES');
const calendarStores = makeApiActions('FETCH_STORES', 'CALENDAR');
const other = makeApiActions('FETCH_OTHER', 'STORES');
const loading = createLoadingReducer([stores, calendarStores]);

it('keeps one flag for each base name, whatever the domain, and without counting', () => {
  let state = loading(undefined, stores.request());
  expect(selectLoadingStatus(state, ['FETCH_OTHER', 'FETCH_STORES'])).toBe(true);

  state = loading(state, calendarStores.request());
  state = loading(state, stores.fail(new Error('no answer')));
  expect(selectLoadingStatus(state, ['FETCH_STORES'])).toBe(false);
});

it('knows nothing of families that it does not follow', () => {
  const state = loading(undefined, other.request());
  expect(selectLoadingStatus(state, ['FETCH_OTHER'])).toBe(false);
  expect(selectLoadingStatus(state, ['FETCH_STORES_REQUEST@STORES'])).toBe(false);
  expect(selectLoadingStatus(state)).toBe(false);
});
