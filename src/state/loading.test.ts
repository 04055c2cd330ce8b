import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from './actions';
import {
  createLoadingReducer,
  makeSelectIsLoading,
  makeSelectProgressOf,
  selectLoadingStatus,
} from './loading';

type TMeta = { storeId: number; offset?: number; isWaiting?: boolean };

const stores = makeApiActions('FETCH_STORES', 'STORES');
const calendarStores = makeApiActions('FETCH_STORES', 'CALENDAR');
const other = makeApiActions<undefined, undefined, unknown, TMeta>('FETCH_OTHER', 'STORES');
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

it('knows how each thing is getting on that was asked for, and keeps nothing of what is there', () => {
  const progressOf = (meta: TMeta) => {
    const { selectIsLoading, selectHasFailed } = makeSelectProgressOf(other, meta);
    return [selectIsLoading({ loading }), selectHasFailed({ loading })];
  };
  let loading = reduce(undefined, other.request(undefined, { storeId: 1 }));
  loading = reduce(loading, other.request(undefined, { storeId: 2 }));
  loading = reduce(loading, other.fail('no answer', { storeId: 1 }));
  expect(progressOf({ storeId: 1 })).toEqual([false, true]);
  expect(progressOf({ storeId: 2 })).toEqual([true, false]);

  // All pages are of one list.
  loading = reduce(loading, other.request(undefined, { offset: 20, storeId: 1 }));
  expect(progressOf({ storeId: 1, offset: 0 })).toEqual([true, false]);
  // An end may tell more than what was asked for.
  for (const storeId of [1, 2]) {
    loading = reduce(loading, other.success(undefined, { storeId, isWaiting: true }));
  }
  expect(Object.values(loading)).toEqual([false, false]);
});
