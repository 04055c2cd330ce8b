import type { TRestaurant } from '../../restaurants';
import type { TFranchiseeUser } from '../../VisitCreation/visitForm/types';
import type { ECalendarNavigatorRoutes } from '../constants';
import type { TCalendarVisit, TRecurrencePattern } from '../types';

type TRoutes = typeof ECalendarNavigatorRoutes;

/** Of which type a visit is planned, and where. */
export type TNewPlanParams = {
  restaurant: TRestaurant;
  visitTypeId?: number;
  visitTypeName?: string;
};

/** The plan that is changed: one visit, or all of a series. */
export type TEditPlanParams = TNewPlanParams & {
  scheduleId: number;
  parentId?: number;
  isSeries: boolean;
  isEditSeries: boolean;
  /** When the visit is, and when its series begins. */
  date: string;
  seriesCreatedAt?: string;
  timeZone?: string;
  type?: string;
  mod?: TFranchiseeUser;
  modMissedReason?: string;
  testVisit?: boolean;
  isCustom?: boolean;
  recurrentPatternType?: TCalendarVisit['recurrentPatternType'];
  recurrencePattern?: TRecurrencePattern;
};

export type TSchedulingParams = {
  [Route in TRoutes['SELECT_VISIT_TYPE' | 'SELECT_REPEAT' | 'CUSTOM_CADENCE']]: undefined;
} & {
  [Route in TRoutes['SELECT_STORE']]: {
    visitTypeId: number;
    visitTypeName: string;
    includeCountries: readonly string[];
    excludeCountries: readonly string[];
  };
} & {
  [Route in TRoutes['SCHEDULE_NEW_VISIT']]: TNewPlanParams;
} & {
  [Route in TRoutes['SCHEDULE_EDIT_VISIT']]: TEditPlanParams;
} & {
  [Route in TRoutes['VIEW_DETAIL']]: TCalendarVisit;
};
