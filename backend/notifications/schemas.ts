/*
 * Describes with zod what a notification holds and which requests about notifications are
 * accepted. The content fields are written once and used for both the stored notification and the
 * arrival that tests send. Requests are strict, so an unknown key is refused, while the shapes for
 * stored notifications and pages merely drop it.
 */
import { z } from 'zod';
import { idText } from '../http.ts';

const groupSchema = z.enum(['ACTIVITY_FEED', 'OTHER']);
export type Group = z.output<typeof groupSchema>;

const bodySchema = z.looseObject({
  name: z.string().optional(),
  mentioner: z.string().optional(),
  feedId: z.string().optional(),
  commentId: z.string().optional(),
  customGroupId: z.string().optional(),
  customGroupName: z.string().optional(),
  notificationTarget: z.object({ mappId: z.string(), link: z.string().optional() }).optional(),
  notificationProps: z.object({ pronounced: z.boolean().optional() }).optional(),
});

/** What a notification says, and what it is about. */
const contentSchema = z.strictObject({
  senderName: z.string().optional(),
  title: z.string(),
  message: z.string().optional(),
  titleDesc: z.string().optional(),
  bodyDesc: z.string().optional(),
  iconUrl: z.string().optional(),
  notificationName: z.string().optional(),
  checklistName: z.string().optional(),
  body: bodySchema.optional(),
});

/**
 * Spreading the shape takes over the fields but not the strictness. Parsing therefore drops keys
 * such as `userName` and `group`, which only the type below has, instead of failing on them.
 */
export const notificationSchema = z.object({
  ...contentSchema.shape,
  notificationId: z.string(),
  status: z.enum(['SENT', 'SEEN']),
  sentAtTimestamp: z.string(),
  storeId: z.int().optional(),
});

export type Notification = z.output<typeof notificationSchema> & {
  /** Whose it is, where it isn't a restaurant's. */
  userName?: string;
  group?: Group;
};

export const pageSchema = z.object({
  records: z.array(notificationSchema),
  lastKey: z.object({ before: z.int() }).optional(),
});
/**
 * Same shape as the `lastKey` of a page, but strict: anything next to `before` is refused.
 */
const lastKey = z.strictObject({ before: z.int() }).optional();
export const ofStoreSchema = z.strictObject({ storeId: z.int(), lastKey });
export const ofPersonSchema = z.strictObject({ group: groupSchema, lastKey });

export const countQuerySchema = z.strictObject({
  type: groupSchema,
  status: z.literal('SENT'),
  storeId: idText.optional(),
});

export const seenSchema = z.strictObject({ status: z.literal('SEEN') });
/**
 * `extend` keeps the strictness and the `SEEN` literal, so a body needs both `status` and `type`.
 * Without `storeId` it names no restaurant.
 */
export const allSeenSchema = seenSchema.extend({
  type: z.literal('ALL'),
  storeId: z.int().optional(),
});

/**
 * An empty `deviceId` is refused, whereas `locale` and `velmoraId` may be any text.
 */
export const registrationSchema = z.strictObject({
  deviceId: z.string().min(1),
  environment: z.enum(['dev', 'staging', 'prod']),
  platform: z.enum(['android', 'ios', 'web']),
  locale: z.string(),
  velmoraId: z.string(),
  appId: z.literal('qvr').optional(),
});

/** For tests: who gets it, and what comes with the push message in place of what belongs to it. */
export const arrivalSchema = contentSchema.extend({
  /** A person's user name, or the id of a restaurant. */
  to: z.union([z.string(), z.int()]),
  push: z.record(z.string(), z.string()).optional(),
});
export type Arrival = z.output<typeof arrivalSchema>;
