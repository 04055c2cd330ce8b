import * as v from 'valibot';
import { ENameSubTypeForm, ERepeatedIndexes } from '@/components/cadence/vocabulary';
import { detail, detailOr, listOf, maybe, timestamp } from '@/network/answers';
import { visitInformation } from '../Audit/types';
import type { TPages, TPaging, TRestaurant } from '../restaurants';
import { EVisitLevel } from '../Visits/constants';
import { type ECalendarRepeatValue, ENameOfFrequency } from './constants';

const text = detail(v.string());
const flag = detail(v.boolean());
const number = detail(v.number());
const id = detail(v.union([v.number(), v.string()]));
const numbers = detail(listOf(v.number()));

/**
 * How a series comes round: every so many days, weeks, months or years. A weekly rule has weekdays;
 * others have days of the month, or the n-th of a weekday, and a yearly one its months.
 */
export const recurrencePattern = v.object({
  type: v.enum(ENameOfFrequency),
  subType: v.enum(ENameSubTypeForm),
  interval: detailOr(v.pipe(v.number(), v.integer(), v.minValue(1)), 1),
  isCustom: detailOr(v.boolean(), false),
  /** 0 is Sunday. */
  daysOfWeek: numbers,
  daysOfMonth: numbers,
  monthsOfYear: numbers,
  repeatedIndex: detail(v.enum(ERepeatedIndexes)),
});
export type TRecurrencePattern = v.InferOutput<typeof recurrencePattern>;

const location = v.object({
  corvelNumber: v.string(),
  storeName: text,
  address: text,
  restaurantConcept: text,
  aisOrganizationId: id,
  areaId: id,
  internalStoreNumber: id,
  marketId: id,
});

const metadata = v.object({
  /** Of the visit that was started from the plan. */
  id: number,
  visitStatus: text,
  visitTypeId: number,
  visitTypeName: text,
  visitLevel: detail(v.enum(EVisitLevel)),
  storeId: number,
  corvelNumber: text,
  mod: visitInformation.entries.mod,
  modMissedReason: text,
  /** The nature of the visit. */
  type: text,
  testVisit: flag,
  daypart: text,
  copyNA: flag,
});
type TMetadata = v.InferOutput<typeof metadata>;

const none: TMetadata = {};

const instance = v.object({
  id: v.number(),
  title: text,
  location: detail(location),
  metadata: detailOr(metadata, none),
  seriesStart: timestamp,
  timeZone: text,
});

/** A planned visit, or a series of them. */
export const calendarEvent = v.object({
  id: v.number(),
  title: text,
  location,
  metadata: detailOr(metadata, none),
  /** When the visit is; of a series, when it begins. */
  seriesStart: timestamp,
  seriesEnd: detail(timestamp),
  /** Where it was planned: the days of a series are that zone's. */
  timeZone: text,
  /** A rule that can't be read gives no days; a plan without one is a single visit. */
  recurrencePattern: maybe(recurrencePattern),
  /** The moments at which the series has no visit. */
  removedEventTimes: detail(listOf(timestamp)),
  /** Visits of the series that have records of their own: they were started, or changed. */
  instances: detail(listOf(instance)),
});
export type TCalendarEvent = v.InferOutput<typeof calendarEvent>;
export type TEventInstance = v.InferOutput<typeof instance>;
type TEventLocation = v.InferOutput<typeof location>;

/** The same as it is sent: the back end adds the rest. */
export type TNewCalendarEvent = {
  type: string;
  title: string;
  location: TEventLocation;
  metadata: Omit<TMetadata, 'modMissedReason'> & { modMissedReason?: string | null };
  seriesStart: string;
  timeZone: string;
  recurrencePattern?: TRecurrencePattern;
};
/** A new one on its way, and the ids of those that were there before. */
export type TSentPlan = {
  body: TNewCalendarEvent;
  known: readonly number[];
  updateCalendar: boolean;
};
/** What an edit changes. With `eventDate`, of one visit of a series only. */
export type TCalendarEventChange = Partial<TNewCalendarEvent> & { id: number; eventDate?: string };

/** What a form shows of a plan before anything is changed. */
export type TShownPlan = Pick<
  TNewCalendarEvent,
  'title' | 'location' | 'metadata' | 'recurrencePattern'
>;
export type TPlanChange = TShownPlan & TCalendarEventChange;

/** One planned visit on its day. */
export type TCalendarVisit = Omit<TMetadata, 'id'> & {
  /** Of its own record, or of the series. */
  id: number;
  /** The series; a single visit's own id. */
  parentId: number;
  title?: string;
  location: TEventLocation;
  /** The visit that was started from it, and how that stands. */
  visitId?: number;
  status?: string;
  /** When it is. The back end knows a visit of a series by this text. */
  createdAt: string;
  seriesCreatedAt: string;
  timeZone?: string;
  recurrencePattern?: TRecurrencePattern;
  recurrentPatternType: ENameOfFrequency | typeof ECalendarRepeatValue.DOES_NOT_REPEAT;
  isCustom: boolean;
};

/** A day, "YYYY-MM-DD", and what is planned for it. */
export type TCalendarSection = { title: string; data: TCalendarVisit[] };
export type TCalendarDays = Record<string, TCalendarVisit[]>;

/** Restaurants by their numbers: only these, or all but these. At most one list has entries. */
export type TStoreFilter = { includeStores: string[]; excludeStores: string[] };

/** Days from `start` to `end`, both included. */
export type TEventsSearch = TStoreFilter & { type: string; start: string; end: string };

/** A restaurant, and how many visits are planned there. */
export type TFilterRestaurant = TRestaurant & { eventCount?: number };

export type TCalendarState = {
  /** The days of the list; none as long as there is no answer. */
  calendarData?: TCalendarSection[];
  /** The days of the month that was asked for last. */
  monthlyCalendarData: TCalendarDays;
  /** What the two were searched for with. */
  calendarSearch?: TEventsSearch;
  monthlyCalendarSearch?: TEventsSearch;
  /** What is being planned. */
  repeat: ECalendarRepeatValue;
  dataFormCalendar?: { recurrencePattern?: TRecurrencePattern };
  /** Its day; empty while nothing is. */
  datePicker: string;
  /** What the filter offers. */
  restaurants: TPages<TFilterRestaurant> & { totalElements: number };
  fetchRestaurantsQuery: string;
  fetchRestaurantsParams: TPaging;
  storeFilter: TStoreFilter;
};
