import { createReducer } from '@reduxjs/toolkit';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { isSame } from '@/utils/records';
import {
  allNotificationsReading,
  notificationCountsFetch,
  notificationReading,
  notificationsFetch,
} from '../actions';
import { ENotificationSource, ENotificationStatus } from '../constants';
import type {
  TNotificationCenterState,
  TNotificationHistoryItem,
  TNotificationHistoryPage,
  TNotificationList,
} from '../types';

export const notificationCenterInitialState: TNotificationCenterState = {
  lists: {},
  counts: { ACTIVITY_FEED: 0, OTHER: 0 },
};

const asRead = (item: TNotificationHistoryItem): TNotificationHistoryItem =>
  item.status === ENotificationStatus.SEEN ? item : { ...item, status: ENotificationStatus.SEEN };

const without = (
  items: readonly TNotificationHistoryItem[],
  others: readonly TNotificationHistoryItem[],
) => {
  const ids = new Set(others.map(({ notificationId }) => notificationId));
  return items.filter(({ notificationId }) => !ids.has(notificationId));
};

/** The next page, behind those that are known. */
const withNextPage = (
  { items }: TNotificationList,
  { records, lastKey }: TNotificationHistoryPage,
) => ({ items: [...items, ...without(records, items)], lastKey });

/**
 * The latest page, before those that are known: news comes by itself, and who is reading older ones stays
 * there. When it doesn't reach as far as what is known, something is missing between, and the list begins
 * anew.
 */
function withLatestPage({ items, lastKey }: TNotificationList, page: TNotificationHistoryPage) {
  const { records } = page;
  const end = items.findIndex(
    ({ notificationId }) => notificationId === records.at(-1)?.notificationId,
  );
  return end < 0 || page.lastKey === undefined
    ? { items: records, lastKey: page.lastKey }
    : { items: [...records, ...without(items.slice(end + 1), records)], lastKey };
}

export const notificationCenterReducer = createReducer(
  notificationCenterInitialState,
  (builder) => {
    for (const source of Object.values(ENotificationSource)) {
      builder.addCase(
        notificationsFetch[source].success,
        ({ lists }, { payload: { page }, meta }) => {
          const { lastKey } = meta;
          const list = lists[source] ?? { items: [] };
          if (!page) return;
          if (lastKey === undefined) {
            const latest = withLatestPage(list, page);
            // Rows that nothing has happened to aren't drawn again.
            if (!isSame(latest, lists[source])) lists[source] = latest;
          }
          // A later page of a list that has begun anew meanwhile has no place in it.
          else if (isSame(lastKey, list.lastKey)) lists[source] = withNextPage(list, page);
        },
      );
    }
    builder
      .addCase(notificationCountsFetch.success, (state, { payload: { counts } }) => {
        if (counts) state.counts = counts;
      })
      .addCase(notificationReading.request, ({ lists, counts }, { meta: { notificationId } }) => {
        for (const source of Object.values(ENotificationSource)) {
          const { items = [] } = lists[source] ?? {};
          const index = items.findIndex((item) => item.notificationId === notificationId);
          const item = items[index];
          if (item?.status !== ENotificationStatus.SENT) continue;
          item.status = ENotificationStatus.SEEN;
          const group =
            source === ENotificationSource.ACTIVITY_FEED
              ? ENotificationSource.ACTIVITY_FEED
              : ENotificationSource.OTHER;
          counts[group] = Math.max(0, counts[group] - 1);
        }
      })
      // The counts are asked for anew.
      .addCase(notificationReading.fail, ({ lists }, { meta: { notificationId } }) => {
        for (const { items } of Object.values(lists)) {
          const item = items.find((one) => one.notificationId === notificationId);
          if (item) item.status = ENotificationStatus.SENT;
        }
      })
      .addCase(allNotificationsReading.success, (state) => {
        for (const list of Object.values(state.lists)) list.items = list.items.map(asRead);
        state.counts = notificationCenterInitialState.counts;
      })
      // The next shift may be in another restaurant.
      .addCase(assignShiftSuccess, ({ lists }) => {
        delete lists.STORE;
      })
      // Each role has notifications of its own.
      .addCase(setSelectedVendorTool, () => notificationCenterInitialState);
  },
);
