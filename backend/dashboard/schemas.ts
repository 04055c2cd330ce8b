/*
 * Describes the dashboard's answers as Zod schemas and derives the TypeScript types from them. The
 * routes use the schemas for their responses, and the functions that work out the answers are
 * typed with the derived types. A changed field therefore shows up in both places. Optional fields
 * matter here: they are what lets a restaurant without figures answer with an empty object.
 */
import { z } from 'zod';
import { storeRecordSchema } from '../restaurants/schemas.ts';

/**
 * Also checks the query of the score calls, so a value added here is at once accepted from
 * clients.
 */
export const periodSchema = z.enum(['MONTH', 'YEAR', 'FISCAL_PERIOD']);
export type Period = z.output<typeof periodSchema>;

export const classSchema = z.enum([
  'SIGNIFICANTLY_ABOVE_TARGET',
  'ABOVE_TARGET',
  'ON_TARGET',
  'BELOW_TARGET',
  'SIGNIFICANTLY_BELOW_TARGET',
]);
export type PerformanceClass = z.output<typeof classSchema>;

/**
 * A value may be text as well as a number, and unitOfMeasure tells which to expect. The score
 * nests this schema once: a metric holds a list of measures, and those hold none.
 */
const measureSchema = z.object({
  name: z.string(),
  humanReadableName: z.string(),
  technicalName: z.string(),
  unitOfMeasure: z.enum(['STRING', 'NUMBER', 'PERCENT']),
  value: z.union([z.number(), z.string()]),
  performanceClass: classSchema,
  weight: z.number(),
  delta: z.number(),
  recordDate: z.iso.date(),
});
export type Measure = z.output<typeof measureSchema>;

/** Empty for a restaurant that hasn't been rated yet. */
export const scoreSchema = z.object({
  overallScore: z.number().optional(),
  performanceClass: classSchema.optional(),
  delta: z.number().optional(),
  lastTwoPeriodsDelta: z.number().optional(),
  weight: z.number().optional(),
  chart: z.record(z.iso.date(), z.number()).optional(),
  periodNumbers: z.record(z.iso.date(), z.int()).optional(),
  metrics: z.array(measureSchema.extend({ metrics: z.array(measureSchema) })).optional(),
});
/**
 * Since an empty score is valid, code that reads one has to allow for each field being undefined.
 */
export type Score = z.output<typeof scoreSchema>;

const rowSchema = z.object({
  storeId: z.int(),
  place: z.int(),
  storeName: z.string(),
  score: z.number(),
  regionName: z.string(),
  regionCoachName: z.string(),
});
export type Row = z.output<typeof rowSchema>;
/**
 * The total is separate from the length of items, because items may be one page or, on the
 * dashboard, a single row.
 */
export const leaderboardSchema = z.object({ items: z.array(rowSchema), totalElements: z.int() });

/**
 * The widget's name decides which shape data must have. A new widget needs an entry of its own
 * here, or its answer won't match.
 */
export const dashboardSchema = z.array(
  z.discriminatedUnion('widget', [
    z.object({
      widget: z.literal('STORE_PROFILE'),
      data: storeRecordSchema.extend({ aisOrganizationId: z.int(), areaId: z.int() }),
    }),
    z.object({ widget: z.literal('SCORECARD'), data: scoreSchema }),
    z.object({ widget: z.literal('LEADER_BOARD'), data: leaderboardSchema }),
  ]),
);
export type Dashboard = z.output<typeof dashboardSchema>;

export const routineCountsSchema = z.array(z.object({ status: z.string(), totalRoutine: z.int() }));

// Audits and satisfaction: empty where there was none

const visitSchema = z.object({
  date: z.iso.date().optional(),
  kdsp: z.string().optional(),
  brandStandards: z.string().optional(),
  localStandards: z.string().optional(),
  brand: z.string().optional(),
});
/**
 * The latest visit lies at the top level and earlier ones in history, with the same fields. Which
 * of them are filled depends on the programme.
 */
export const auditSchema = visitSchema.extend({ history: z.array(visitSchema).optional() });
export type Audit = z.output<typeof auditSchema>;

/**
 * diffPercentage is the last 30 days less the period before, in points, and can be negative: 70
 * after 81 gives -11.
 */
export const satisfactionSchema = z.object({
  last30daysPercentage: z.number().optional(),
  diffPercentage: z.number().optional(),
  numberOfReviews: z.int().optional(),
  lastYearPercentage: z.number().optional(),
  lastPeriodPercentage: z.number().optional(),
});
export type Satisfaction = z.output<typeof satisfactionSchema>;

// Sales

export const forecastSchema = z.object({
  forecasts: z.array(
    z.object({
      date: z.string(),
      forecast: z.number(),
      lastYearSales: z.number(),
      /** None yet for the hours to come. */
      actualSales: z.number().nullable(),
    }),
  ),
  metadata: z.object({ updatedAt: z.string().optional(), diff: z.number().optional() }),
});
/**
 * In the hourly form null means that the hour isn't over, which differs from sales of 0. The entry
 * for a whole day counts such hours as 0.
 */
export type Forecast = z.output<typeof forecastSchema>;

/**
 * The choice also sets the units of the answer: hours for today, weekdays for the other three.
 */
export const channelPeriodSchema = z.enum(['today', 'last_week', 'last_6_weeks', 'last_year']);
export type ChannelPeriod = z.output<typeof channelPeriodSchema>;

/**
 * Spread into both a channel and its slices, so the two keep the same pair of fields. The share is
 * in per cent: a part of 0.44 is sent as 44.
 */
const share = { total: z.number(), share: z.number() };
export const channelsSchema = z.object({
  channels: z.array(
    z.object({
      name: z.string(),
      ...share,
      sales: z.array(
        z.object({ ...share, timeUnit: z.object({ value: z.union([z.string(), z.int()]) }) }),
      ),
    }),
  ),
  metadata: z.object({
    totalSales: z.number(),
    period: z.object({ from: z.iso.date(), to: z.iso.date() }),
    week: z.int(),
  }),
});
/**
 * A timeUnit's value is a whole hour such as 10 for today, and a weekday such as "Mon" otherwise.
 */
export type Channels = z.output<typeof channelsSchema>;

// Guests

const commentSchema = z.object({
  responseId: z.string(),
  provider: z.string(),
  providerIconUrl: z.string(),
  overallSatisfaction: z.int().min(0).max(5),
  responseDateTime: z.string(),
  questions: z.array(
    z.object({
      questionId: z.string(),
      questionText: z.string(),
      answerValue: z.string().optional(),
    }),
  ),
});
/**
 * The bounds of overallSatisfaction match the cap of 5 in makeComments, so the two have to change
 * together. A question without an answerValue was left open by the guest.
 */
export type Comment = z.output<typeof commentSchema>;
export const commentsSchema = z.object({ items: z.array(commentSchema), totalElements: z.int() });
export const providersSchema = z.array(z.object({ name: z.string(), iconUrl: z.string() }));

// Trainings

export const trainingsSchema = z.array(
  z.object({
    velmoraId: z.string(),
    firstName: z.string(),
    lastName: z.string(),
    operationalRole: z.string(),
    /** Absent for somebody who has just begun. */
    courses: z
      .array(
        z.object({
          name: z.string(),
          progress: z.int().min(0).max(100),
          completedAt: z.string().optional(),
        }),
      )
      .optional(),
  }),
);
export type Trainings = z.output<typeof trainingsSchema>;
