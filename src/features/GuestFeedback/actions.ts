import { createAction } from '@reduxjs/toolkit';
import type { TStoreMeta } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TFeedbackFilters, TFeedbackPage, TFeedbackProvider } from './types';

const SLICE = EReducerBasename.StoreFeedback;
const DOMAIN = SLICE.toUpperCase();

/** The latest comments, for the dashboard. */
export const widgetFeedbackFetch = makeApiActions<undefined, TFeedbackPage, unknown, TStoreMeta>(
  'FETCH_WIDGET_FEEDBACK',
  DOMAIN,
);
export const fetchWidgetFeedbackRequest = widgetFeedbackFetch.request;

/** A page of the list, by the filters that hold. None comes where nobody waits for it any longer. */
export const feedbackFetch = makeApiActions<
  undefined,
  { page?: TFeedbackPage },
  unknown,
  TStoreMeta & { offset: number }
>('FETCH_FEEDBACK', DOMAIN);
export const fetchFeedbackRequest = feedbackFetch.request;

export const feedbackProvidersFetch = makeApiActions<undefined, TFeedbackProvider[]>(
  'FETCH_FEEDBACK_PROVIDERS',
  DOMAIN,
);
export const fetchFeedbackProvidersRequest = feedbackProvidersFetch.request;

/** Everything goes: comments, filters and providers. */
export const cleanupStoreFeedbacks = createAction(`${SLICE}/cleanupStoreFeedbacks`);
/** The list is emptied, to be loaded anew or because it closes. */
export const cleanupStoreFeedbackItems = createAction(`${SLICE}/cleanupStoreFeedbackItems`);

const makeFilterAction = <Name extends keyof TFeedbackFilters>(name: string) =>
  createAction<TFeedbackFilters[Name]>(`${SLICE}/${name}`);

export const setPlatformFilter = makeFilterAction<'platforms'>('setPlatformFilter');
export const setDateRangeFilter = makeFilterAction<'dateRange'>('setDateRangeFilter');
export const setCustomDateRange = makeFilterAction<'customDateRange'>('setCustomDateRange');
export const setRatingFilter = makeFilterAction<'ratings'>('setRatingFilter');
export const clearFilters = createAction(`${SLICE}/clearFilters`);
