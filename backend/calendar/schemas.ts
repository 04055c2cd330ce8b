/*
 * Describes with zod what the calendar routes accept and what they answer. Requests to create or
 * change a plan extend planSchema, with a start and zone that are required for a new plan and
 * optional for a change. Answers are built from common, which an event shares with its instances.
 * The exported types are inferred from the schemas, so an edit here also changes the types that
 * the other calendar modules work with.
 */
import { z } from 'zod';
import { isZone } from '../time.ts';
import {
  daypartSchema,
  dutySchema,
  levelSchema,
  managerSchema,
  missedManagerSchema,
  natureSchema,
  statusSchema,
} from '../visits/schemas.ts';

const moment = z.iso.datetime({ offset: true });

const frequencySchema = z.enum(['daily', 'weekly', 'monthly', 'yearly']);
const indexSchema = z.enum(['first', 'second', 'third', 'fourth', 'fifth', 'last']);

/** A rule as it is kept. Weekdays count from Sunday, 0. */
const keptRuleSchema = z.strictObject({
  type: frequencySchema,
  subType: z.enum(['absolute', 'relative']),
  interval: z.int().min(1).max(99),
  isCustom: z.boolean(),
  daysOfWeek: z.array(z.int().min(0).max(6)).optional(),
  daysOfMonth: z.array(z.int().min(1).max(31)).optional(),
  monthsOfYear: z.array(z.int().min(1).max(12)).optional(),
  repeatedIndex: indexSchema.optional(),
});
export type Rule = z.output<typeof keptRuleSchema>;

/** What a rule of its kind can't do without. */
function lacks({ type, subType, repeatedIndex, ...lists }: Rule) {
  // An empty list is as bad as none, since no day could match it.
  const isMissing = (name: keyof typeof lists) => {
    const list = lists[name];
    return !(Array.isArray(list) && list.length > 0);
  };
  // A daily rule needs no list, only its interval, and is always absolute; a weekly one is always
  // relative and needs weekdays.
  if (type === 'daily') return subType === 'relative';
  if (type === 'weekly') return subType === 'absolute' || isMissing('daysOfWeek');
  // A yearly rule with months goes on to the monthly test below: with monthsOfYear [4] but no
  // daysOfMonth, an absolute one is still refused.
  if (type === 'yearly' && isMissing('monthsOfYear')) return true;
  return subType === 'absolute'
    ? isMissing('daysOfMonth')
    : isMissing('daysOfWeek') || !repeatedIndex;
}
/**
 * Only incoming rules are tested like this; answers use keptRuleSchema as it is.
 */
export const ruleSchema = keptRuleSchema.refine((rule) => !lacks(rule), {
  message: 'A series with this rule would have no day.',
});

const locationSchema = z.object({
  corvelNumber: z.string(),
  storeName: z.string(),
  address: z.string(),
  restaurantConcept: z.string(),
  aisOrganizationId: z.int(),
  areaId: z.int(),
  internalStoreNumber: z.string(),
  marketId: z.int(),
});

/** What is planned, as it is sent. The back end knows the restaurant's details itself. */
const planSchema = z.strictObject({
  type: z.literal('VISIT'),
  title: z.string(),
  location: z.looseObject({ corvelNumber: z.string() }),
  metadata: z.strictObject({
    visitTypeId: z.int(),
    visitTypeName: z.string(),
    visitLevel: levelSchema.optional(),
    storeId: z.int(),
    corvelNumber: z.string(),
    type: z.union([natureSchema, z.literal('')]),
    testVisit: z.boolean(),
    ...dutySchema,
  }),
  recurrencePattern: ruleSchema.optional(),
});

/**
 * Kept as plain fields so that a new plan can demand them and a change can make each optional.
 */
const when = { seriesStart: moment, timeZone: z.string().refine(isZone, 'There is no such zone.') };

export const newPlanSchema = planSchema.extend(when);
export type NewPlan = z.output<typeof newPlanSchema>;

/** A new day comes with the zone that it was chosen in. */
export const planChangeSchema = planSchema
  .extend({ seriesStart: when.seriesStart.optional(), timeZone: when.timeZone.optional() })
  .refine(({ seriesStart, timeZone }) => Boolean(seriesStart) === Boolean(timeZone), {
    message: 'The start and its zone belong together.',
  });

/**
 * The date may be left out for a single plan or the id of an instance. With the id of a series,
 * findOccasion refuses a request without it.
 */
export const startSchema = z.strictObject({
  id: z.int(),
  eventDate: moment.optional(),
  metadata: z.strictObject({
    visitTypeId: z.int(),
    daypart: daypartSchema,
    copyNA: z.boolean(),
    ...dutySchema,
  }),
});

/**
 * Both lists must be sent, even if empty.
 */
export const searchSchema = z.strictObject({
  type: z.literal('VISIT'),
  start: moment,
  end: moment,
  includeStores: z.array(z.string()),
  excludeStores: z.array(z.string()),
});

/**
 * PlanDetails is this without visitStatus, corvelNumber and visitLevel, so the latter two, being
 * required, have to be added when an answer is made from a plan.
 */
const metadataSchema = z.object({
  /** The visit that was started from it. */
  id: z.int().optional(),
  visitStatus: statusSchema.optional(),
  visitTypeId: z.int(),
  visitTypeName: z.string(),
  visitLevel: levelSchema,
  storeId: z.int(),
  corvelNumber: z.string(),
  mod: managerSchema.optional(),
  modMissedReason: missedManagerSchema.optional(),
  type: z.union([natureSchema, z.literal('')]),
  testVisit: z.boolean(),
  daypart: daypartSchema.optional(),
  copyNA: z.boolean().optional(),
});
export type Metadata = z.output<typeof metadataSchema>;

const common = {
  id: z.int(),
  type: z.literal('VISIT'),
  title: z.string(),
  location: locationSchema,
  metadata: metadataSchema,
  seriesStart: moment,
  timeZone: z.string(),
};
/**
 * An end and a pattern are optional because a single plan has neither.
 */
export const eventSchema = z.object({
  ...common,
  seriesEnd: moment.optional(),
  recurrencePattern: keptRuleSchema.optional(),
  removedEventTimes: z.array(moment),
  instances: z.array(z.object(common)),
});
export type EventAnswer = z.output<typeof eventSchema>;
