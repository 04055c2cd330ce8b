import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from './actions';
import { createLoadingReducer, makeSelectIsLoading, selectLoadingStatus } from './loading';

const stores = makeApiActions('FETCH_STORES', 'STORES');
const calendarStores = makeApiActions('FETCH_STORES', 'CALENDAR');
const other = makeApiActions('FETCH_OTHER', 'STORES');
const stop = createAction('STOP');
const reduce = createLoadingReducer(stop());

it('keeps one flag for each base name, whatever the domain, and without counting', () => {
  let loading = reduce(undefined, stores.request());
  expect(makeSelectIsLoading(other, stores)({ loading })).toBe(true);
  expect(makeSelectIsLoading(other)({ loading })).toBe(false);
  expect(selectLoadingStatus(loading, ['FETCH_OTHER', 'FETCH_STORES'])).toBe(true);

  loading = reduce(loading, calendarStores.request());
  loading = reduce(loading, stores.fail(new Error('no answer')));
  expect(makeSelectIsLoading(stores)({ loading })).toBe(false);

  loading = reduce(reduce(loading, other.request()), stop());
  expect(makeSelectIsLoading(other)({ loading })).toBe(false);
});
