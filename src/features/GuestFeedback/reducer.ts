/*
 * Keeps the guest feedback of the app: the paged list, the latest comments by store, the providers
 * and the filters. Successful requests fill it, and the filter actions change one field each.
 * Emptying the list leaves the filters alone, while a full cleanup or a new shift puts everything
 * back to the initial state.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import {
  cleanupStoreFeedbackItems,
  cleanupStoreFeedbacks,
  clearFilters,
  feedbackFetch,
  feedbackProvidersFetch,
  setCustomDateRange,
  setDateRangeFilter,
  setPlatformFilter,
  setRatingFilter,
  widgetFeedbackFetch,
} from './actions';
import { feedbacksAdapter } from './adapter';
import type { TStoreFeedbackState } from './types';

/**
 * Shared as a starting point. The adapter copies a plain object like this one and mutates only
 * drafts, so it stays empty.
 */
const noFeedbacks = feedbacksAdapter.getInitialState();

export const storeFeedbackInitialState: TStoreFeedbackState = {
  widgetFeedbacks: {},
  filters: { platforms: [], dateRange: null, customDateRange: null, ratings: [] },
};

export const storeFeedbackReducer = createReducer(storeFeedbackInitialState, (builder) =>
  builder
    .addCase(feedbackFetch.success, (state, { payload: { page }, meta: { offset } }) => {
      // The saga succeeds without a page when the list was emptied while loading; the state then
      // stays as it is.
      if (!page) return;
      const { items, length, totalElements } = page;
      // A missing list and an empty one both start over at offset 0.
      const known = state.feedbacks?.ids.length
        ? state.feedbacks
        : { ...noFeedbacks, nextOffset: 0 };
      // addMany skips ids that are already held, so overlapping pages make no duplicates.
      const held = feedbacksAdapter.addMany(known, items);
      // After a refresh the list goes on where it ended: a page that it has already would stop it.
      const nextOffset = Math.max(offset + length, known.nextOffset);
      // With 30 comments held, a refresh at offset 0 that brings 10 keeps nextOffset at max(10,
      // 30) = 30. The next page, at offset 30, moves it to 40.
      state.feedbacks = { ...held, nextOffset, totalElements };
    })
    .addCase(widgetFeedbackFetch.success, ({ widgetFeedbacks }, { payload, meta: { storeId } }) => {
      // Unlike addMany above, setMany replaces comments already held, so a reload updates them.
      // Older ones stay, and the list can outgrow one response.
      const held = widgetFeedbacks[storeId] ?? noFeedbacks;
      widgetFeedbacks[storeId] = feedbacksAdapter.setMany(held, payload.items);
    })
    .addCase(feedbackProvidersFetch.success, (state, { payload }) => {
      state.providers = payload;
    })
    .addCase(cleanupStoreFeedbackItems, (state) => {
      delete state.feedbacks;
    })
    .addCase(setPlatformFilter, ({ filters }, { payload }) => {
      filters.platforms = payload;
    })
    .addCase(setDateRangeFilter, ({ filters }, { payload }) => {
      filters.dateRange = payload;
    })
    .addCase(setCustomDateRange, ({ filters }, { payload }) => {
      filters.customDateRange = payload;
    })
    .addCase(setRatingFilter, ({ filters }, { payload }) => {
      filters.ratings = payload;
    })
    .addCase(clearFilters, (state) => {
      state.filters = storeFeedbackInitialState.filters;
    })
    // Another shift may be in another restaurant.
    .addMatcher(
      isAnyOf(cleanupStoreFeedbacks, assignShiftSuccess),
      () => storeFeedbackInitialState,
    ),
);
