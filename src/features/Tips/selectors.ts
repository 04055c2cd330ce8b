import { createSelector } from '@reduxjs/toolkit';
import { COMPLETED } from './constants';
import type { TCategoryMeta, TFeaturedMeta, TTip, TTipsState } from './types';

type TState = { tips: TTipsState };

export const isCompleted = ({ statuses }: TTip) => statuses.includes(COMPLETED);

const selectTips = ({ tips }: TState) => tips.tips;

const findTips = (tips: TTipsState['tips'], ids?: readonly string[]) =>
  ids?.flatMap((id) => tips[id] ?? []);

// All undefined as long as there is no answer.

export const selectFeaturedTips = createSelector(
  [selectTips, ({ tips }: TState, { brand }: TFeaturedMeta) => tips.featured[brand]],
  findTips,
);

/** What the user hasn't read comes first. */
export const selectCategoryTips = createSelector(
  [
    selectTips,
    ({ tips }: TState, { brand, category }: TCategoryMeta) => tips.ofCategories[brand]?.[category],
  ],
  (tips, ids) =>
    findTips(tips, ids)?.sort(
      (one, other) => Number(isCompleted(one)) - Number(isCompleted(other)),
    ),
);

export const selectTipCategories = ({ tips }: TState) => tips.categories;

/** A whole tip. */
export const selectTipDetails = createSelector(
  [({ tips }: TState, tipId: string) => tips.tips[tipId]],
  (tip) => tip?.steps && { ...tip, steps: tip.steps },
);

export const selectSavedTips = createSelector(
  [selectTips, ({ tips }: TState) => tips.bookmarks],
  (tips, bookmarks) =>
    findTips(
      tips,
      bookmarks?.map(({ tipId }) => tipId),
    ),
);

/** Whether the user has saved the tip: undefined as long as that isn't known. */
export const selectBookmarkId = ({ tips }: TState, tipId: string) =>
  tips.bookmarks && (tips.bookmarks.find((bookmark) => bookmark.tipId === tipId)?.id ?? null);

/** It is being saved, or taken from the saved ones. */
export const selectIsChanging = ({ tips }: TState, tipId: string) => tips.changing[tipId] ?? false;
