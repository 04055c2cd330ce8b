/*
 * Defines what opportunities look like in answers and what may be sent about them. The list, the
 * history and the details share the fields of `about` and each add their own. The type held in
 * memory is that of the details plus two fields for the server's own use. Searches by query and by
 * body end up in the same `Search` type.
 */
import { z } from 'zod';
import { idText, pagingSchema } from '../http.ts';
import { shiftTypeSchema, weekdaySchema } from '../restaurants/schemas.ts';

const categorySchema = z.enum(['FASTEST', 'EASIEST', 'TASTIEST', 'SAFEST']);
const statusSchema = z.enum(['NOT_STARTED', 'IN_PROGRESS', 'PARTIAL', 'COMPLETED', 'MISSED']);
export type Status = z.output<typeof statusSchema>;
const verdictSchema = z.enum(['QUALIFIED', 'NOT_QUALIFIED', 'NON']);
const personSchema = z.object({ firstName: z.string(), lastName: z.string() });

const about = {
  id: z.int(),
  title: z.string(),
  category: categorySchema,
  status: statusSchema,
};

export const opportunitiesSchema = z.array(
  z.object({
    ...about,
    active: z.boolean(),
    selected: z.boolean(),
    tasksCompleted: z.int(),
    tasksOverall: z.int(),
  }),
);

/**
 * `partialRecord` allows weekdays to be absent, where `record` with an enum as its key would
 * demand all of them.
 */
export const historySchema = z.object({
  items: z.array(
    z.object({
      ...about,
      storeId: z.int(),
      storeName: z.string(),
      expiredDate: z.string(),
      userCompleted: personSchema.optional(),
      observationStatusMap: z.partialRecord(weekdaySchema, z.enum(['OBSERVED', 'MISSED'])),
    }),
  ),
  totalElements: z.int(),
});

const rangeSchema = z.object({ from: z.number(), to: z.number() });

const observationSchema = z.object({
  id: z.int(),
  status: verdictSchema,
  comment: z.string(),
  imageUrl: z.string().optional(),
  completedAt: z.string(),
  shiftInstance: z.object({ shiftType: shiftTypeSchema, dayOfWeek: weekdaySchema }),
  userCompletedBy: personSchema,
});
export type Observation = z.output<typeof observationSchema>;

/**
 * `dependent` is the `orderNum` of the task that comes before this one, and the first task has
 * none. `completedAt` is there only once the task is completed.
 */
const taskSchema = z.object({
  id: z.int(),
  opportunityId: z.int(),
  description: z.string(),
  taskType: z.enum(['STANDARD_CHECK', 'OBSERVATION_CHECK']),
  completed: z.boolean(),
  completedAt: z.string().optional(),
  expiredDate: z.string(),
  orderNum: z.int(),
  dependent: z.int().optional(),
  taskObservations: z.array(observationSchema),
});
export type Task = z.output<typeof taskSchema>;

const metricSchema = z.object({
  id: z.int(),
  name: z.string(),
  value: z.number(),
  loadDate: z.string(),
  description: z.string().optional(),
  unitOfMeasure: z.enum(['PERCENT', 'NUMBER']),
  ranges: z.object({ critical: rangeSchema, warning: rangeSchema, health: rangeSchema }),
});

export const detailsSchema = z.object({
  ...about,
  active: z.boolean(),
  selected: z.boolean(),
  metrics: z.array(metricSchema),
  tasks: z.array(taskSchema),
});
/**
 * Only the type knows `storeId` and `end`. Parsing with `detailsSchema` drops them, so they don't
 * show up in parsed details.
 */
export type Opportunity = z.output<typeof detailsSchema> & {
  storeId: number;
  /** The end of its week, in milliseconds. */
  end: number;
};

/**
 * `imageBase64` has to be sent even without a photo, and is empty then. Whether photos are meant
 * at all is told by `contentTypes`, which can hold just the one entry.
 */
export const observationInputSchema = z.strictObject({
  shiftInstanceId: z.int(),
  comment: z.string(),
  opportunityTaskId: z.int(),
  opportunityId: z.int(),
  status: verdictSchema,
  contentTypes: z.tuple([z.literal('PHOTO')]).optional(),
  imageBase64: z.string(),
});
export type ObservationInput = z.output<typeof observationInputSchema>;

/**
 * A query that names a key once gives a single value, not a list. So `categories=SAFEST` becomes
 * `['SAFEST']`, several values stay a list, and a missing key becomes `[]`, which the search takes
 * as no restriction.
 */
const listOrOne = <Item extends z.ZodType>(item: Item) =>
  z.union([z.array(item), item.transform((one) => [one])]).default([]);

/**
 * Checked as ISO dates but kept as text, which is how the search compares them.
 */
const days = { startDate: z.iso.date().optional(), endDate: z.iso.date().optional() };
export const historyQuerySchema = pagingSchema.extend({
  ...days,
  categories: listOrOne(categorySchema),
  statuses: listOrOne(statusSchema),
  storeId: idText,
});
/**
 * Unlike in the query, the three lists have no default here: a body without one of them is
 * refused.
 */
export const searchSchema = z.strictObject({
  ...days,
  categories: z.array(categorySchema),
  statuses: z.array(statusSchema),
  storeIds: z.array(z.int()),
});
export type Search = z.output<typeof searchSchema>;
