import { ENotificationSource } from '../constants';

const { STORE, ACTIVITY_FEED, OTHER } = ENotificationSource;

/** The center's tabs: what each of them lists, and the key of its label. */
export const centerTabs = {
  NOTIFICATION_ALL: {
    label: 'mobile.notification.list.all.tab',
    sources: [STORE, ACTIVITY_FEED, OTHER],
  },
  NOTIFICATION_ACTIVITY_FEED: {
    label: 'mobile.notification.list.feed.tab',
    sources: [ACTIVITY_FEED],
  },
  NOTIFICATION_OTHERS: { label: 'mobile.notification.list.other.tab', sources: [STORE, OTHER] },
} satisfies Record<string, { label: TTextKey; sources: ENotificationSource[] }>;

/** Who leads no shift gets nothing of a restaurant. */
export const sourcesFor = (
  storeId: unknown,
  sources: readonly ENotificationSource[] = centerTabs.NOTIFICATION_ALL.sources,
) => sources.filter((source) => source !== STORE || storeId);
