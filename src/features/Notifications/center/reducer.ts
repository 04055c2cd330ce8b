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
  TNotificationList,
} from '../types';

export const notificationCenterInitialState: TNotificationCenterState = {
  lists: {},
  counts: { ACTIVITY_FEED: 0, OTHER: 0 },
};

const asRead = (item: TNotificationHistoryItem): TNotificationHistoryItem =>
  item.status === ENotificationStatus.SEEN ? item : { ...item, status: ENotificationStatus.SEEN };

/** The page, behind those that are known; a first page begins the list anew. */
function withPage(
  list: TNotificationList | undefined,
  { records, lastKey }: { records: TNotificationHistoryItem[]; lastKey?: unknown },
) {
  const known = new Set(list?.items.map(({ notificationId }) => notificationId));
  const news = records.filter(({ notificationId }) => !known.has(notificationId));
  return { items: [...(list?.items ?? []), ...news], lastKey };
}

export const notificationCenterReducer = createReducer(
  notificationCenterInitialState,
  (builder) => {
    for (const source of Object.values(ENotificationSource)) {
      builder.addCase(
        notificationsFetch[source].success,
        ({ lists }, { payload: { page }, meta }) => {
          const { lastKey } = meta;
          const list = lists[source];
          // A later page of a list that has begun anew meanwhile has no place in it.
          if (!page || (lastKey !== undefined && !isSame(lastKey, list?.lastKey))) return;
          lists[source] = withPage(lastKey === undefined ? undefined : list, page);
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
