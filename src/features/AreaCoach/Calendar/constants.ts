/** What the calendar of planned visits is told by. Texts of rules are the back end's, to the letter. */
import type { TChoice } from '@/components/cadence/vocabulary';

type TValues<Names> = Names[keyof Names];

export const ECalendarNavigatorRoutes = {
  CALENDAR: 'CALENDAR',
  VIEW_DETAIL: 'VIEW_DETAIL',
  SELECT_VISIT_TYPE: 'SELECT_VISIT_TYPE',
  SELECT_STORE: 'SELECT_STORE',
  SCHEDULE_NEW_VISIT: 'SCHEDULE_NEW_VISIT',
  SCHEDULE_EDIT_VISIT: 'SCHEDULE_EDIT_VISIT',
  SELECT_REPEAT: 'SELECT_REPEAT',
  CUSTOM_CADENCE: 'CUSTOM_CADENCE',
} as const;

// Rules

/** How often a series comes round. */
export const ENameOfFrequency = {
  DAILY: 'daily',
  WEEKLY: 'weekly',
  MONTHLY: 'monthly',
  YEARLY: 'yearly',
} as const;
export type ENameOfFrequency = TValues<typeof ENameOfFrequency>;

/** What a form offers for it. */
export const ECalendarRepeatValue = {
  DOES_NOT_REPEAT: 'doesNotRepeat',
  WEEKLY: 'weekly',
  MONTHLY: 'monthly',
  YEARLY: 'yearly',
  CUSTOM: 'custom',
} as const;
export type ECalendarRepeatValue = TValues<typeof ECalendarRepeatValue>;

/** The weekdays of rules. */
export const ENameOfTheDayWeek = {
  sunday: 0,
  monday: 1,
  tuesday: 2,
  wednesday: 3,
  thursday: 4,
  friday: 5,
  saturday: 6,
} as const;

const DAYS_IN_WEEK = 7;
/** The kit's choices and names of weekdays count from Monday, 1, to Sunday, 7. */
export const toCadenceWeekday = (day: number) => day || DAYS_IN_WEEK;
export const fromCadenceWeekday = (day: number) => day % DAYS_IN_WEEK;

/** The numbers from 1 to the given one, for a wheel. */
export const renderNumberList = (length: number): TChoice[] =>
  Array.from({ length }, (_, index) => ({ value: index + 1, label: String(index + 1) }));
/** Every how many months a visit can be planned; and every how many days or weeks. */
export const LIST_MONTH = renderNumberList(36);
export const LIST_NUMBER_99 = renderNumberList(99);

/** Where a plan lies that says no time zone: the offset is zero all year. */
export const DEFAULT_UTC_TIMEZONE = 'Africa/Abidjan';

// Requests

/** A planned visit may exist only once. */
export const NEW_PLAN = { kind: 'plan' } as const;

export const ECalendarEventType = { VISIT: 'VISIT' } as const;
export const ETimePeriod = { TODAY: 'today' } as const;

// Days

export const MONTH_YEAR_FORMAT = 'MMMM, YYYY';
export const MONTH_DAY_YEAR_FORMAT = 'MMMM DD, YYYY';
export const MONTH_DO_YEAR_FORMAT = 'MMM Do YYYY';
export const MONTH_DAY_FORMAT = 'MMM DD';
export const SELECT_DATE_FORMAT = 'DD.MM.YYYY';

/** Monday first, the same in every language. */
export const DAYS_OF_WEEK_SHORT = ['M', 'T', 'W', 'T', 'F', 'S', 'S'] as const;

/** The months before this one in the month view, and as many after it. */
export const MIDDLE_LIST_MONTHLY_INDEX = 60;
/** The days that a month's page shows: five weeks, or six. */
export const MIN_NUMBER_EVENTS = 35;
export const MAX_NUMBER_EVENTS = 42;

/** The text for whoever changes or starts what another device has removed. */
export const PLAN_IS_GONE = 'mobile.coach.calendar.errors.isGone';
