import * as v from 'valibot';
import { detail, detailOr, listOf, timestamp } from '@/network/answers';
import type {
  EActionPlanActionType,
  EActionPlanDeviationLevels,
  EActionPlanRoutes,
} from './constants';

const text = detailOr(v.string(), '');

export const deviationAction = v.object({
  id: v.number(),
  action: text,
  /** Who does it. */
  assignee: text,
  deadline: detail(timestamp),
  status: detail(v.string()),
});
export type TDeviationAction = v.InferOutput<typeof deviationAction>;

const actionPlanDeviation = v.object({
  id: v.number(),
  dataType: detail(v.string()),
  scoring: detail(v.string()),
  itemCode: detail(v.string()),
  parentCode: detail(v.string()),
  summaryCategory: detail(v.string()),
  categoryName: text,
  subcategoryName: text,
  name: text,
  actions: detailOr(listOf(deviationAction), []),
});
export type TActionPlanDeviation = v.InferOutput<typeof actionPlanDeviation>;

export const actionPlanAnswer = v.object({
  visitDate: detail(timestamp),
  deviations: listOf(actionPlanDeviation),
});
export type TActionPlanAnswer = v.InferOutput<typeof actionPlanAnswer>;

/** The deviated standards, by how grave they are. */
export type TDeviations = Partial<Record<EActionPlanDeviationLevels, TActionPlanDeviation[]>>;
export type TActionPlan = Omit<TActionPlanAnswer, 'deviations'> & { deviations: TDeviations };

/** What a coach enters of an action. */
export type TActionTexts = { action: string; assignee: string; deadline: string };

export type TActionBody = TActionTexts & {
  visitId: number;
  deviationId: number;
  isCountryVisit: boolean;
  actionId?: number;
};

/** An action as the back end has saved it, with the deviation that it is for. */
export type TSavedAction = TDeviationAction & {
  deviationId: number;
  actionType: EActionPlanActionType;
};

export type TActionPlanState = {
  /** 0 while no plan is open. */
  activeActionPlanVisitId: number;
  storeId: number;
  data?: TActionPlan;
};

/** What was entered and isn't saved, by deviation and action. */
export type TUnsavedActionsState = Record<string, TUnsavedAction>;
export type TUnsavedAction = TActionTexts & { isDraft?: boolean };

/** A new action as it is sent, and the ids of those that were there before. */
export type TSentAction = {
  body: TActionTexts & { isDraft: boolean };
  visitId: number;
  deviationId: number;
  known: readonly number[];
};

type TRoutes = typeof EActionPlanRoutes;

export type TActionPlanParams = {
  [Route in TRoutes['ActionPlan']]: {
    visitId: number;
    visitTypeName?: string;
    corvelNumber?: string;
  };
} & {
  [Route in TRoutes['CreateAction'] | TRoutes['EditAction']]: {
    data: TActionPlanDeviation;
    /** None for a new action. */
    actionPlanId?: number;
  };
};
