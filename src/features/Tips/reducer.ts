/*
 * Keeps one copy of each tip, in tips under its id, while the lists for brands, categories and
 * bookmarks hold ids that point to it. A loaded list is first merged into tips and then replaces
 * the former ids, so a rating or a completion changes one entry and shows wherever the tip is
 * listed. The changing map marks tips whose bookmark request is under way: the request sets the
 * mark, success or failure clears it.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  bookmarkCreation,
  bookmarkRemoval,
  bookmarksFetch,
  categoryTipsFetch,
  featuredTipsFetch,
  tipCategoriesFetch,
  tipCompletion,
  tipFetch,
  tipRating,
} from './actions';
import { COMPLETED } from './constants';
import type { TTip, TTipDetails, TTipsState } from './types';

/**
 * Categories and bookmarks are left out on purpose of this state: undefined means not loaded yet,
 * which is different from an empty list.
 */
export const tipsInitialState: TTipsState = {
  tips: {},
  featured: {},
  ofCategories: {},
  changing: {},
};

/** What comes with a list leaves the steps that are known. */
const withTips = (
  state: TTipsState,
  tips: readonly (TTip | TTipDetails)[],
): TTipsState['tips'] => ({
  ...state.tips,
  ...Object.fromEntries(tips.map((tip) => [tip.id, { ...state.tips[tip.id], ...tip }])),
});

// Two campaigns can have the same tip.
const idsOf = (tips: readonly TTip[]) => [...new Set(tips.map(({ id }) => id))];

/** The tip with what the user has just done; nothing where it isn't known. */
function withChange(state: TTipsState, tipId: string, change: (tip: TTip) => Partial<TTip>) {
  // For an unknown id the same tips object is returned, so no half-filled tip with just the
  // changed fields comes into being.
  const tip = state.tips[tipId];
  return tip ? { ...state.tips, [tipId]: { ...tip, ...change(tip) } } : state.tips;
}

/**
 * The mark is kept by tip and not by bookmark, because a bookmark that is being created has no id
 * yet.
 */
const setChanging = (state: TTipsState, { meta }: { meta: { tipId: string } }): TTipsState => ({
  ...state,
  changing: { ...state.changing, [meta.tipId]: true },
});
/**
 * The key stays with the value undefined, so readers have to test the value and not whether the
 * key exists.
 */
const unsetChanging = ({ changing }: TTipsState, tipId: string) => ({
  changing: { ...changing, [tipId]: undefined },
});

/**
 * The cases return new objects and leave the draft alone; Immer throws when a case both changes
 * its draft and returns something else. Where a case spreads unsetChanging, it must come after the
 * state, or the old marks would win. A created bookmark first drops an entry with the same id, so
 * that a repeated answer doesn't list it twice.
 */
export const tipsReducer = createReducer(tipsInitialState, (builder) =>
  builder
    .addCase(featuredTipsFetch.success, (state, { payload, meta }) => ({
      ...state,
      tips: withTips(state, payload),
      featured: { ...state.featured, [meta.brand]: idsOf(payload) },
    }))
    .addCase(categoryTipsFetch.success, (state, { payload, meta: { brand, category } }) => ({
      ...state,
      tips: withTips(state, payload),
      ofCategories: {
        ...state.ofCategories,
        [brand]: { ...state.ofCategories[brand], [category]: idsOf(payload) },
      },
    }))
    .addCase(tipCategoriesFetch.success, (state, { payload }) => ({
      ...state,
      categories: payload,
    }))
    .addCase(tipFetch.success, (state, { payload }) => ({
      ...state,
      tips: withTips(state, [payload]),
    }))
    .addCase(bookmarksFetch.success, (state, { payload }) => ({
      ...state,
      tips: withTips(
        state,
        payload.map(({ tip }) => tip),
      ),
      bookmarks: payload.map(({ id, tip }) => ({ id, tipId: tip.id })),
    }))
    .addCase(bookmarkCreation.request, setChanging)
    .addCase(bookmarkRemoval.request, setChanging)
    .addCase(bookmarkCreation.success, (state, { payload: id, meta: { tipId } }) => ({
      ...state,
      ...unsetChanging(state, tipId),
      bookmarks: [
        ...(state.bookmarks ?? []).filter((bookmark) => bookmark.id !== id),
        { id, tipId },
      ],
    }))
    .addCase(bookmarkRemoval.success, (state, { meta: { tipId, bookmarkId } }) => ({
      ...state,
      ...unsetChanging(state, tipId),
      bookmarks: state.bookmarks?.filter(({ id }) => id !== bookmarkId),
    }))
    .addCase(bookmarkCreation.fail, (state, { meta }) => ({
      ...state,
      ...unsetChanging(state, meta.tipId),
    }))
    .addCase(bookmarkRemoval.fail, (state, { meta }) => ({
      ...state,
      ...unsetChanging(state, meta.tipId),
    }))
    .addCase(tipRating.success, (state, { meta: { tipId, value } }) => ({
      ...state,
      tips: withChange(state, tipId, ({ averageRating, numberOfRating }) => {
        // Works the new vote into the average without loading the tip again. With an average of 4
        // from 2 ratings and a value of 5, count is 3, the sum is 4 * 2 + 5 = 13, and 13 / 3 is
        // rounded to 4.33. The count is at least 1 here, so a first rating doesn't divide by zero.
        const count = numberOfRating + 1;
        const average = (averageRating * numberOfRating + value) / count;
        return {
          averageRating: Math.round(average * 100) / 100,
          numberOfRating: count,
          myRating: value,
        };
      }),
    }))
    .addCase(tipCompletion.success, (state, { meta: { tipId } }) => ({
      ...state,
      tips: withChange(state, tipId, ({ statuses }) => ({
        statuses: [...new Set(statuses).add(COMPLETED)],
      })),
      // Whoever has read it needs no hint to it.
      featured: Object.fromEntries(
        Object.entries(state.featured).map(([brand, ids]) => [
          brand,
          ids?.filter((id) => id !== tipId),
        ]),
      ),
    })),
);

/** What is stored helps only to show the next start's first list sooner. */
export const tipsPersistence = { whitelist: ['categories'] as const };
