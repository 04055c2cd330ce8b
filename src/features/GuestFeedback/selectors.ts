import { weakMapMemoize } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { feedbacksAdapter } from './adapter';
import type { TStoreFeedbackState } from './types';

type TState = { storeFeedback: TStoreFeedbackState };
type TStoreState = TState & { profile: TUserProfile };

const { selectAll, selectById } = feedbacksAdapter.getSelectors();
const listAll = weakMapMemoize(selectAll);

/** The list's comments. Undefined as long as there is no answer. */
export const selectFeedbacks = ({ storeFeedback: { feedbacks } }: TState) =>
  feedbacks && listAll(feedbacks);

const selectOnDashboard = (state: TStoreState) =>
  state.storeFeedback.widgetFeedbacks[selectAssignedStoreId(state) ?? ''];

export function selectFeedbackById(state: TStoreState, responseId: string) {
  const { feedbacks } = state.storeFeedback;
  const onDashboard = selectOnDashboard(state);
  return (
    (feedbacks && selectById(feedbacks, responseId)) ??
    (onDashboard && selectById(onDashboard, responseId))
  );
}
/** Where the list's next page begins. Undefined when there is none. */
export const selectNextFeedbacks = ({ storeFeedback: { feedbacks } }: TState) =>
  feedbacks && feedbacks.nextOffset < feedbacks.totalElements ? feedbacks.nextOffset : undefined;

/** The dashboard's comments on the assigned restaurant. Undefined as long as there is no answer. */
export function selectWidgetFeedbacks(state: TStoreState) {
  const feedbacks = selectOnDashboard(state);
  return feedbacks && listAll(feedbacks);
}

export const selectFilters = ({ storeFeedback }: TState) => storeFeedback.filters;
/** Undefined as long as there is no answer. */
export const selectProviders = ({ storeFeedback }: TState) => storeFeedback.providers;
