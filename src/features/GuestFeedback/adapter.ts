import { createEntityAdapter } from '@reduxjs/toolkit';
import type { TStoreFeedback } from './types';

/** Comments keep the order in which they came. */
export const feedbacksAdapter = createEntityAdapter<TStoreFeedback, string>({
  selectId: ({ responseId }) => responseId,
});
