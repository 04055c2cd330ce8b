import { createReducer } from '@reduxjs/toolkit';
import { withPage } from '@/utils/lists';
import { achievedBadgesFetch, badgeDetailsFetch, badgesFetch } from './actions';
import { keyOf, OWN } from './keys';
import type { TBadgeRecord, TBadgesState } from './types';

export const badgesInitialState: TBadgesState = { lists: {}, details: {}, achieved: {} };

const idOf = ({ id }: TBadgeRecord) => id;

/** The order of badges is that of their ids, whichever way they come. */
const inOrder = <Badge extends TBadgeRecord>(badges: readonly Badge[]) =>
  [...badges].sort((one, other) => Number(one.id) - Number(other.id) || 0);

/** What is stored on the device is one's own, and that of whoever was looked at last. */
const withOther = <Value>(
  known: Readonly<Record<string, Value | undefined>>,
  key: string,
  value: Value,
) => ({ [OWN]: known[OWN], [key]: value });

export const badgesReducer = createReducer(badgesInitialState, (builder) =>
  builder
    .addCase(badgesFetch.success, (state, { payload, meta: { offset, userId } }) => {
      const key = keyOf(userId);
      const list = withPage(state.lists[key], payload, offset, idOf);
      return {
        ...state,
        lists: withOther(state.lists, key, { ...list, items: inOrder(list.items) }),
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
        details: withOther(state.details, key, {
          ...state.details[key],
          [badgeId]: { ...payload, badgeAchievedDates },
        }),
      };
    }),
);

/** What is earned is asked for anew by each run of the app. */
export const badgesPersistence = { blacklist: ['achieved'] as const };
