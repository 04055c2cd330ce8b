import { createEntityAdapter } from '@reduxjs/toolkit';
import type { TStoreFeedback } from './types';

const timeOf = ({ responseDateTime = '' }: TStoreFeedback) => Date.parse(responseDateTime) || 0;

/** The newest comments come first, also those that a refresh brings. */
export const feedbacksAdapter = createEntityAdapter<TStoreFeedback, string>({
  selectId: ({ responseId }) => responseId,
  sortComparer: (one, other) => timeOf(other) - timeOf(one),
});
