import { createReducer } from '@reduxjs/toolkit';
import { withPage } from '@/utils/lists';
import { achievedBadgesFetch, badgeDetailsFetch, badgesFetch } from './actions';
import { CURRENT_BADGES_PAGE_SIZE } from './constants';
import { keyOf, OWN } from './keys';
import type { TBadgeRecord, TBadgesPage, TBadgesState } from './types';

export const badgesInitialState: TBadgesState = { lists: {}, details: {}, achieved: {} };

const idOf = ({ id }: TBadgeRecord) => id;

/** The order of badges is that of their ids, whichever way they come. */
const inOrder = <Badge extends TBadgeRecord>(badges: readonly Badge[]) =>
  [...badges].sort((one, other) => Number(one.id) - Number(other.id) || 0);

/** Not every page says how many there are in all: behind a full one there may be another. */
const withTotal = ({ totalElements, ...page }: TBadgesPage, offset: number) => {
  const known = offset + page.length;
  const isFull = page.length >= CURRENT_BADGES_PAGE_SIZE;
  return { ...page, totalElements: totalElements ?? known + (isFull ? 1 : 0) };
};

export const badgesReducer = createReducer(badgesInitialState, (builder) =>
  builder
    .addCase(badgesFetch.success, (state, { payload, meta: { offset, userId } }) => {
      const key = keyOf(userId);
      const list = withPage(state.lists[key], withTotal(payload, offset), offset, idOf);
      return {
        ...state,
        lists: { ...state.lists, [key]: { ...list, items: inOrder(list.items) } },
      };
    })
    .addCase(achievedBadgesFetch.success, (state, { payload, meta }) => ({
      ...state,
      achieved: { ...state.achieved, [keyOf(meta.userId)]: inOrder(payload) },
    }))
    .addCase(badgeDetailsFetch.success, (state, { payload, meta: { badgeId, userId } }) => {
      const key = keyOf(userId);
      const badgeAchievedDates = [...payload.badgeAchievedDates].sort();
      return {
        ...state,
        details: {
          ...state.details,
          [key]: { ...state.details[key], [badgeId]: { ...payload, badgeAchievedDates } },
        },
      };
    }),
);

const ownOf = <Value>(filed: Readonly<Record<string, Value>> = {}) =>
  Object.fromEntries(Object.entries(filed).filter(([key]) => key === OWN));

export const badgesPersistence = {
  // What is earned is asked for anew by each run of the app.
  blacklist: ['achieved'] as const,
  /** Other people's are only known until the next start. */
  tidyUp: ({ lists, details }: Partial<TBadgesState>) => ({
    lists: ownOf(lists),
    details: ownOf(details),
  }),
};
