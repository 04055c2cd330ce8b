import { EWeekDays } from '@/features/StoreProfile/constants';
import { MIN_IN_MS } from '@/utils/time';

/** So many opportunities a restaurant works on at a time. */
export const MAX_SELECTED_FOCUS_OPPORTUNITIES = 2;
export const CURRENT_HISTORY_OPPORTUNITY_SIZE = 20;
/** So many past ones are asked for anew at once. */
export const MOST_RENEWED_OPPORTUNITIES = 100;
/** Of a title. */
export const TITLE_MAX_NUMBER_OF_LINES = 6;

export const EOpportunitiesNavigatorRoutes = {
  OPPORTUNITIES_HOME: 'OPPORTUNITIES_HOME',
  OPPORTUNITIES_ACTIVE_TAB: 'OPPORTUNITIES_ACTIVE',
  OPPORTUNITIES_HISTORY_TAB: 'OPPORTUNITIES_HISTORY',
} as const;

export const EOpportunitiesStatus = {
  NOT_STARTED: 'NOT_STARTED',
  IN_PROGRESS: 'IN_PROGRESS',
  PARTIAL: 'PARTIAL',
  COMPLETED: 'COMPLETED',
  MISSED: 'MISSED',
} as const;
export type EOpportunitiesStatus = (typeof EOpportunitiesStatus)[keyof typeof EOpportunitiesStatus];

export const EOpportunityCategory = {
  FASTEST: 'FASTEST',
  EASIEST: 'EASIEST',
  TASTIEST: 'TASTIEST',
  SAFEST: 'SAFEST',
} as const;
export type EOpportunityCategory = (typeof EOpportunityCategory)[keyof typeof EOpportunityCategory];

/** How a day of a past week went. */
export const EOpportunitiesWeeklyTaskStatus = { MISSED: 'MISSED', OBSERVED: 'OBSERVED' } as const;

export const EOpportunityTaskType = {
  STANDARD_CHECK: 'STANDARD_CHECK',
  /** Observed again and again, on every day and in every shift. */
  OBSERVATION_CHECK: 'OBSERVATION_CHECK',
} as const;

export const EOpportunityObservationStatus = {
  QUALIFIED: 'QUALIFIED',
  NOT_QUALIFIED: 'NOT_QUALIFIED',
  NON: 'NON',
} as const;
export type EOpportunityObservationStatus =
  (typeof EOpportunityObservationStatus)[keyof typeof EOpportunityObservationStatus];

/** So many observations each shift has room for. */
export const NUMBER_OF_CHECK_POINT = 4;
/** So many a weekday needs. */
export const NUMBER_OF_REQUIRED = 1;
/** A shift's next observation is due so long after the last one, … */
export const TIME_TO_NEXT_OBSERVATION = 30 * MIN_IN_MS;
/** … which can be changed for 30 whole minutes. */
export const TIME_TO_CHANGE_OBSERVATION = 31 * MIN_IN_MS;

const { MONDAY, ...laterDays } = EWeekDays;
const laterWeekdays = Object.values(laterDays);

/** Some brands' weeks begin on Tuesday. */
export const getWeekOfObservation = (isFromTuesday: boolean): readonly EWeekDays[] =>
  isFromTuesday ? [...laterWeekdays, MONDAY] : [MONDAY, ...laterWeekdays];

/** An observation is recorded once; so it is called in what is remembered of such steps. */
export const observationStep = { kind: 'observation' };
