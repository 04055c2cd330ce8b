/*
 * Describes with zod what the routine endpoints take and return, and derives the TypeScript types
 * from the same schemas so that the two can't drift apart. Items sit in sections, directly or in
 * groups, and a routine is a head with sections. The current, past and detailed views build on
 * that one head. Requests use a strict object, which refuses unknown keys, while the plain objects
 * of the answers drop them when parsed.
 */
import { z } from 'zod';
import { shiftTypeSchema } from '../restaurants/schemas.ts';

/**
 * The table of formats in rules.ts is keyed by these names, so a new type needs a pattern there
 * before it compiles.
 */
const answerTypeSchema = z.enum(['YESNO', 'TEMPERATURE', 'TEXT', 'INTEGER', 'CURRENCY']);
export type AnswerType = z.output<typeof answerTypeSchema>;

const inputSourceSchema = z.enum(['USER', 'MFT', 'MFT_OIL', 'IOT', 'DATE', 'DPS']);
export type InputSource = z.output<typeof inputSourceSchema>;

/** Bounds of a number, or the accepted answers under "eq". */
const limitsSchema = z.strictObject({
  lt: z.number().optional(),
  lte: z.number().optional(),
  gt: z.number().optional(),
  gte: z.number().optional(),
  eq: z.union([z.number(), z.array(z.string())]).optional(),
});
/**
 * Bounds that are present must all hold, and an absent one doesn't limit: with gte 60, 64.5 fits
 * and 58 doesn't. If "eq" is a list, fits looks at nothing else, and "yes" also matches an entry
 * "Y".
 */
export type Limits = z.output<typeof limitsSchema>;

/**
 * Here "value" holds the limits an answer has to meet, not an answer. setValue copies outOfRange
 * from the question, so the two agree after each answer.
 */
const correctiveActionsSchema = z.object({
  id: z.int(),
  value: limitsSchema,
  actions: z.array(z.object({ actionId: z.int(), action: z.string(), selected: z.boolean() })),
  commentRequired: z.boolean(),
  imageRequired: z.boolean(),
  comment: z.string().optional(),
  imageUrl: z.string().optional(),
  outOfRange: z.boolean(),
});

export const attachmentSchema = z.object({
  id: z.int(),
  imageUrl: z.string(),
  imageThumbnail: z.string(),
});

/**
 * The end is text that routes.ts parses into a moment. The snooze remains on its item after that
 * until a read of the newer list deletes it.
 */
export const snoozeSchema = z.object({
  id: z.int(),
  snoozeOptionId: z.int(),
  expiredAt: z.string(),
  snoozedBy: z.string(),
  status: z.enum(['SNOOZED_AND_RESTORABLE', 'SNOOZED', 'RESTORED']),
  snoozedItem: z.object({ id: z.int(), name: z.string() }),
});
export type Snooze = z.output<typeof snoozeSchema>;

/**
 * The value is text even for numbers, and null when unanswered. A follow-up is linked from both
 * sides: the parent lists its id in dependents, and the follow-up carries the dependency. If
 * either is absent, reviewFollowUps passes it over and its status stays as it was.
 */
const itemSchema = z.object({
  id: z.int(),
  name: z.string(),
  details: z.string().optional(),
  tagName: z.string().optional(),
  matrixQuestionTitle: z.string().optional(),
  type: z.object({
    name: answerTypeSchema,
    values: z.array(z.object({ key: z.string(), description: z.string() })).optional(),
    imageSupported: z.boolean(),
    commentSupported: z.boolean(),
    imageRequired: z.boolean(),
    commentRequired: z.boolean(),
  }),
  value: z.string().nullable(),
  notAvailable: z.boolean(),
  comment: z.string().optional(),
  inputTypes: z.array(inputSourceSchema),
  inputSource: inputSourceSchema.optional(),
  correctiveActions: correctiveActionsSchema.optional(),
  outOfRange: z.boolean(),
  attachments: z.array(attachmentSchema),
  imageId: z.int().optional(),
  imageUrl: z.string().optional(),
  imageThumbnail: z.string().optional(),
  equipment: z.string().optional(),
  order: z.int().optional(),
  dependency: z
    .object({
      parentItemId: z.int(),
      expectedValue: limitsSchema,
      status: z.enum(['PENDING', 'FULFILLED', 'REJECTED', 'CLOSED_BY_SYSTEM']),
    })
    .optional(),
  dependents: z.array(z.int()).optional(),
  /** Of shift notes: who wrote them, and when. */
  updatedBy: z.object({ firstName: z.string(), lastName: z.string() }).optional(),
  updatedAt: z.string().optional(),
  snooze: snoozeSchema.optional(),
  snoozeOptions: z
    .array(
      z.object({
        id: z.int(),
        name: z.enum(['NEXT_ROUTINE', 'NEXT_SHIFT', 'PICK_A_DATE']),
        maxSnoozeTimestamp: z.string(),
      }),
    )
    .optional(),
});
export type Item = z.output<typeof itemSchema>;

const groupSchema = z.object({
  id: z.int(),
  name: z.string(),
  description: z.string(),
  detail: z.string().optional(),
  items: z.array(itemSchema),
});

/**
 * Both lists are required, so a section without groups has an empty list. itemsOf relies on that
 * and puts a section's own items before those of its groups.
 */
const sectionSchema = z.object({
  id: z.int(),
  name: z.string(),
  description: z.string().optional(),
  details: z.string().optional(),
  items: z.array(itemSchema),
  groups: z.array(groupSchema),
});
export type Section = z.output<typeof sectionSchema>;

/**
 * Also checks the statuses named in a query, so an unknown one among them refuses the request.
 */
export const statusSchema = z.enum([
  'NOT_STARTED',
  'IN_PROGRESS',
  'COMPLETED',
  'OVERDUE',
  'NOT_SUBMITTED',
]);
export type Status = z.output<typeof statusSchema>;

const headSchema = z.object({
  id: z.int(),
  name: z.string(),
  category: z.string().optional(),
  qualifier: z.string().optional(),
  status: statusSchema,
  /** Success routines have none: by its absence the app tells them apart. */
  dueDate: z.string().optional(),
  submitTimestamp: z.string().optional(),
});

export const routineSchema = headSchema.extend({
  description: z.string().optional(),
  details: z.string().optional(),
  checklistGroup: z
    .enum(['WEEKLY', 'MONTHLY', 'ANNUAL', 'SHIFT_NOTES', 'AS_REQUIRED', 'FEEDBACK'])
    .optional(),
  recurring: z.boolean().optional(),
  lastSubmittedDate: z.string().optional(),
  sections: z.array(sectionSchema),
});
export type RoutineAnswer = z.output<typeof routineSchema>;

/**
 * Plain fields rather than a schema, so that they can be spread into one view and passed to extend
 * for the other.
 */
const withPeople = {
  successRoutine: z.boolean(),
  lead: z.string().optional(),
  submittedBy: z.string().optional(),
};
export const pastRoutineSchema = headSchema.extend({
  ...withPeople,
  storeName: z.string(),
  shiftStartTimestamp: z.string(),
  shiftType: shiftTypeSchema,
  /** A search for shift notes brings them along. */
  sections: z.array(sectionSchema).optional(),
});
export type PastRoutineAnswer = z.output<typeof pastRoutineSchema>;
/**
 * Unlike a past routine in a search, the details must have their sections.
 */
export const routineDetailsSchema = routineSchema.extend(withPeople);

/** One answer, as it is sent alone, in a list, or with a submission. */
export const itemAnswerSchema = z.strictObject({
  contentType: z.array(z.enum(['PHOTO', 'VALUE'])),
  id: z.int(),
  type: answerTypeSchema,
  value: z.union([z.string(), z.number()]).nullish(),
  notAvailable: z.boolean().nullish(),
  comment: z.string().max(512).nullish(),
  inputSource: inputSourceSchema.nullish(),
  imageId: z.int().nullish(),
  imageBase64: z.string().nullish(),
});
/**
 * Null, an empty text and no value at all mean unanswered, while 0 is an answer. The declared type
 * is compared with the question's own before anything is written.
 */
export type ItemAnswer = z.output<typeof itemAnswerSchema>;
