import * as v from 'valibot';
import { EUnitOfMeasure } from '@/components/dashboard/scores';
import { detail, detailOr, listOf, pageOf, timestamp } from '@/network/answers';
import {
  EOpportunitiesStatus,
  EOpportunitiesWeeklyTaskStatus,
  EOpportunityCategory,
  EOpportunityObservationStatus,
  EOpportunityTaskType,
} from './constants';

const text = detail(v.string());
const textOrEmpty = detailOr(v.string(), '');
const moment = detail(timestamp);
const person = detail(v.object({ firstName: textOrEmpty, lastName: textOrEmpty }));

/** What an opportunity is, wherever it is listed. */
const about = {
  id: v.number(),
  title: textOrEmpty,
  category: detail(v.enum(EOpportunityCategory)),
  status: detail(v.enum(EOpportunitiesStatus)),
};

/** One of this week's. */
export const opportunity = v.object({
  ...about,
  /** False while it is muted. */
  active: detailOr(v.boolean(), false),
  /** The restaurant has chosen to work on it. */
  selected: detailOr(v.boolean(), false),
  tasksCompleted: detail(v.number()),
  tasksOverall: detail(v.number()),
});
export type TOpportunity = v.InferOutput<typeof opportunity>;

/** One of a past week's. */
const pastOpportunity = v.object({
  ...about,
  storeId: detail(v.number()),
  storeName: text,
  /** The end of its week. */
  expiredDate: moment,
  userCompleted: person,
  /** By weekday. Days without an observation may be missing. */
  observationStatusMap: detailOr(
    v.record(v.string(), detail(v.enum(EOpportunitiesWeeklyTaskStatus))),
    {},
  ),
});
export type TPastOpportunity = v.InferOutput<typeof pastOpportunity>;

export const historyPage = pageOf(pastOpportunity);
export type THistoryPage = v.InferOutput<typeof historyPage>;

const range = v.object({ from: v.number(), to: v.number() });
const ranges = v.object({ critical: range, warning: range, health: range });
export type TMetricRanges = v.InferOutput<typeof ranges>;

const metric = v.object({
  id: v.number(),
  name: textOrEmpty,
  value: detail(v.number()),
  loadDate: moment,
  description: textOrEmpty,
  unitOfMeasure: detail(v.enum(EUnitOfMeasure)),
  ranges: detail(ranges),
});
export type TOpportunityMetric = v.InferOutput<typeof metric>;

const observation = v.object({
  id: v.number(),
  status: detailOr(v.enum(EOpportunityObservationStatus), EOpportunityObservationStatus.NON),
  comment: textOrEmpty,
  imageUrl: text,
  completedAt: timestamp,
  shiftInstance: v.object({ shiftType: v.string(), dayOfWeek: v.string() }),
  userCompletedBy: person,
});
export type TTaskObservation = v.InferOutput<typeof observation>;

const task = v.object({
  id: v.number(),
  description: textOrEmpty,
  taskType: detail(v.enum(EOpportunityTaskType)),
  completed: detailOr(v.boolean(), false),
  completedAt: moment,
  expiredDate: moment,
  orderNum: detail(v.number()),
  /** The `orderNum` of the task that comes first. */
  dependent: detail(v.number()),
  // Without an odd one, a check point would look open that isn't.
  taskObservations: v.nullish(v.array(observation), []),
});
export type TOpportunityTask = v.InferOutput<typeof task>;

/** Why there is an opportunity, and what to do about it. */
export const opportunityDetails = v.object({
  ...about,
  metrics: detailOr(listOf(metric), []),
  tasks: v.nullish(v.array(task), []),
});
export type TOpportunityDetails = v.InferOutput<typeof opportunityDetails>;

/** What an observer has to say. */
export type TObservationInput = {
  shiftInstanceId?: number;
  status: EOpportunityObservationStatus;
  comment: string;
  /** The path of a new photo; null takes the stored one away. */
  photo?: string | null;
};

/** What was entered for a check point, and isn't recorded yet. */
export type TBegunObservation = {
  /** Which one it is: nothing of it belongs to the next. */
  checkPoint: string;
  /** The recorded comment as it was before anything was changed here. */
  seen?: string;
  /** The recorded photo, or "", as it was when another one took its place here. */
  seenPhoto?: string;
} & Pick<TObservationInput, 'comment' | 'photo'>;

/** What narrows a history. Days are "YYYY-MM-DD"; an empty list lets all through. */
export type THistoryFilters = {
  startDate?: string;
  endDate?: string;
  categories: readonly EOpportunityCategory[];
  statuses: readonly EOpportunitiesStatus[];
  storeIds: readonly number[];
};

// The state

type TOpportunityHistory = {
  /** Whose it is, when it isn't one restaurant's. */
  storeIds?: readonly number[];
  items: readonly TPastOpportunity[];
  totalElements: number;
  nextOffset: number;
};

/** What is kept of a restaurant's opportunities. What isn't there hasn't been answered yet. */
export type TStoreOpportunities = {
  opportunities?: readonly TOpportunity[];
  /** Chosen on this device and not yet confirmed, in the order of choosing. */
  chosenOpportunities?: readonly number[];
  /** Of this week's and of past ones, by id. */
  opportunityDetails?: Record<string, TOpportunityDetails>;
  /** By opportunity and task. */
  begunObservations?: Record<string, TBegunObservation | undefined>;
  opportunityFilters?: THistoryFilters;
  opportunityHistory?: TOpportunityHistory;
};

/** How the details are opened, by their route. */
export type TOpportunityDetailsParams = {
  id: number;
  storeId: number;
  /** The restaurant still chooses what to work on. */
  showSelection?: boolean;
  isHistoryMode?: boolean;
  /** For those who look at several restaurants. */
  storeName?: string;
};
export type TOpportunitiesParams = { OPPORTUNITY_DETAILS: TOpportunityDetailsParams };

export type TObservationNoteParams = {
  title: string;
  pressedText?: string;
  imageUrl?: string;
  comment?: string;
  submittedBy?: { firstName: string; lastName: string };
};
/** Whether what was done earns points. */
export type TCompletionParams = { isShowPoint: boolean };
declare module '@/components/modals/types' {
  interface IModalParams {
    OPPORTUNITIES_V2: TObservationNoteParams;
    COMPLETE_TASK: TCompletionParams;
    COMPLETE_OPPORTUNITY: TCompletionParams;
  }
}
