import * as v from 'valibot';
import { detail, detailOr, listOf, maybe, timestamp } from '@/network/answers';
import { type ENotificationSource, ENotificationStatus } from './constants';

const text = detail(v.string());

/** Push data and links can be written by anybody: what would lead elsewhere in a path is no id. */
const id = v.pipe(
  v.union([v.string(), v.number()]),
  v.transform(String),
  v.regex(/^(?!\.{1,2}$)[^\s/\\]+$/),
);
/** Push data has only texts: what is absent can be an empty one. */
const maybeId = maybe(
  v.union([
    id,
    v.pipe(
      v.literal(''),
      v.transform(() => undefined),
    ),
  ]),
);

/** What a tapped notification carries. With an odd id it leads nowhere, and is dropped whole. */
export const notificationData = v.object({
  notificationId: maybeId,
  notificationName: text,
  mappId: maybeId,
  /** Where in the micro-app. */
  notificationTarget: text,
  feedId: maybeId,
  commentId: maybeId,
  customGroupId: maybeId,
  customGroupName: text,
  checklistName: text,
  storeId: maybeId,
});
export type TNotificationData = v.InferOutput<typeof notificationData>;

const notificationBody = v.object({
  /** Who was recognised, or who writes. */
  name: text,
  mentioner: text,
  feedId: detail(id),
  commentId: detail(id),
  customGroupId: detail(id),
  customGroupName: text,
  notificationTarget: detail(v.object({ mappId: detail(id), link: text })),
  /** A pronounced one comes up by itself. */
  notificationProps: detail(v.object({ pronounced: detail(v.boolean()) })),
});

/** A notification as the back end keeps it. */
const notificationHistoryItem = v.object({
  notificationId: id,
  status: detailOr(v.enum(ENotificationStatus), ENotificationStatus.SENT),
  sentAtTimestamp: v.union([
    timestamp,
    v.pipe(
      v.number(),
      v.transform((time) => new Date(time).toISOString()),
    ),
  ]),
  senderName: text,
  title: text,
  message: text,
  /** In place of title and message where a notification comes up by itself. */
  titleDesc: text,
  bodyDesc: text,
  iconUrl: text,
  notificationName: text,
  checklistName: text,
  /** Only those of a restaurant have it. */
  storeId: detail(id),
  mappId: detail(id),
  feedId: detail(id),
  customGroupId: detail(id),
  body: detail(notificationBody),
});
export type TNotificationHistoryItem = v.InferOutput<typeof notificationHistoryItem>;

export const notificationHistoryPage = v.object({
  records: listOf(notificationHistoryItem),
  /** What the next page is asked for with; absent on the last one. */
  lastKey: detail(v.unknown()),
});
export type TNotificationHistoryPage = v.InferOutput<typeof notificationHistoryPage>;

export const notificationCount = v.object({ total: detailOr(v.number(), 0) });

/** Unread notifications by the user's groups; the restaurant's count among the others. */
export type TNotificationCounts = { ACTIVITY_FEED: number; OTHER: number };

/** Which one, and whether it is the restaurant's or the user's own. */
export type TNotificationMeta = { notificationId: string; isStores: boolean };

/** What the last registration for push messages has sent, and the name that it got. */
export type TRegistration = {
  fcmToken: string;
  locale: string;
  velmoraId: string;
  deviceEndpointArn: string;
};
/** What the back end learns of a device. */
export type TRegistrationBody = {
  deviceId: string;
  environment: string;
  platform: string;
  locale: string;
  velmoraId: string;
  appId?: string;
};
export const registeredDevice = v.object({ endpointArn: v.string() });

export type TNotificationState = Partial<TRegistration> & {
  /** A notification that was tapped before what it is about could open, and whose it was. */
  linkingNotificationPayload: { data: Record<string, unknown>; velmoraId?: string } | null;
};

/** The notifications of one source, as far as they are loaded. */
export type TNotificationList = {
  items: readonly TNotificationHistoryItem[];
  /** The next page is asked for with it; without one there is none. */
  lastKey?: unknown;
};

export type TNotificationCenterState = {
  /** What isn't there hasn't been answered yet. */
  lists: Partial<Record<ENotificationSource, TNotificationList>>;
  counts: TNotificationCounts;
};
