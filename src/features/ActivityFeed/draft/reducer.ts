import { createReducer } from '@reduxjs/toolkit';
import type { TFeedDraftState } from './types';

const feedDraftInitialState: TFeedDraftState = { draft: {} };

export const feedDraftReducer = createReducer(feedDraftInitialState, () => {});
