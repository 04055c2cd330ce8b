import type { EntityState } from '@reduxjs/toolkit';
import * as v from 'valibot';
import { detail, detailOr, listOf, pageOf, timestamp } from '@/network/answers';
import type { EDateRange } from './constants';

const text = detail(v.string());
const id = v.pipe(v.union([v.string(), v.number()]), v.transform(String));

const question = v.object({
  questionId: id,
  questionText: text,
  /** Nothing where the guest left it open. */
  answerValue: text,
});
export type TStoreFeedbackQuestion = v.InferOutput<typeof question>;

/** What a guest said about a restaurant. */
const storeFeedback = v.object({
  responseId: id,
  /** The code of the platform or survey that it came from. */
  provider: text,
  providerIconUrl: text,
  /** From 0 to 5. */
  overallSatisfaction: detail(v.number()),
  responseDateTime: detail(timestamp),
  questions: detailOr(listOf(question), []),
});
export type TStoreFeedback = v.InferOutput<typeof storeFeedback>;

export const feedbackPage = pageOf(storeFeedback);
export type TFeedbackPage = v.InferOutput<typeof feedbackPage>;

export const feedbackProviders = listOf(v.object({ name: v.string(), iconUrl: text }));
export type TFeedbackProvider = v.InferOutput<typeof feedbackProviders>[number];

/** Days, "YYYY-MM-DD". */
export type TCustomDateRange = { startDate: string; endDate: string };

export type TFeedbackFilters = {
  /** The names of providers. */
  platforms: string[];
  dateRange: EDateRange | null;
  /** It counts when the range is a custom one. */
  customDateRange: TCustomDateRange | null;
  /** From 0 to 5. */
  ratings: number[];
};

type TFeedbacks = EntityState<TStoreFeedback, string>;

/** What guests said. What has no answer yet is absent. */
export type TStoreFeedbackState = {
  /** The assigned restaurant's list, as far as it is loaded, by the filters. */
  feedbacks?: TFeedbacks & { nextOffset: number; totalElements: number };
  /** Those on the dashboard, whatever the filters, by restaurant. */
  widgetFeedbacks: Record<string, TFeedbacks | undefined>;
  filters: TFeedbackFilters;
  providers?: TFeedbackProvider[];
};

export type TFeedbackParams = {
  FEEDBACK_DETAILS: { responseId: string };
  /** The days that were picked for it, if any were. */
  FEEDBACK_FILTERS: Partial<TCustomDateRange> | undefined;
  FEEDBACK_FILTERS_DATEPICKER: TCustomDateRange;
};
