import { createReducer } from '@reduxjs/toolkit';
import { chooseLike, likeSettled } from './actions';

/** Whether the user wants to like a post, by its id, until the post says so itself. */
export type TFeedLikesState = Readonly<Record<string, boolean>>;

const feedLikesInitialState: TFeedLikesState = {};

export const feedLikesReducer = createReducer(feedLikesInitialState, (builder) =>
  builder
    .addCase(chooseLike, (state, { payload, meta }) => ({ ...state, [meta.postId]: payload }))
    .addCase(likeSettled, (state, { payload }) => {
      delete state[payload];
    }),
);
