import { weakMapMemoize } from '@reduxjs/toolkit';
import { feedbacksAdapter } from './adapter';
import type { TStoreFeedbackState } from './types';

type TState = { storeFeedback: TStoreFeedbackState };

const { selectAll, selectById } = feedbacksAdapter.getSelectors();
const listAll = weakMapMemoize(selectAll);

/** The list's comments. Undefined as long as there is no answer. */
export const selectFeedbacks = ({ storeFeedback: { feedbacks } }: TState) =>
  feedbacks && listAll(feedbacks);
export const selectFeedbackById = (
  { storeFeedback: { feedbacks, widgetFeedbacks } }: TState,
  responseId: string,
) =>
  (feedbacks && selectById(feedbacks, responseId)) ??
  (widgetFeedbacks && selectById(widgetFeedbacks, responseId));
export const selectFeedbacksOffset = ({ storeFeedback }: TState) =>
  storeFeedback.feedbacks?.offset ?? 0;
export const selectIsAllFeedbacksLoaded = ({ storeFeedback: { feedbacks } }: TState) =>
  (feedbacks?.ids.length ?? 0) === (feedbacks?.totalElements ?? 0);

/** The dashboard's comments. Undefined as long as there is no answer. */
export const selectWidgetFeedbacks = ({ storeFeedback: { widgetFeedbacks } }: TState) =>
  widgetFeedbacks && listAll(widgetFeedbacks);

export const selectFilters = ({ storeFeedback }: TState) => storeFeedback.filters;
/** Undefined as long as there is no answer. */
export const selectProviders = ({ storeFeedback }: TState) => storeFeedback.providers;
