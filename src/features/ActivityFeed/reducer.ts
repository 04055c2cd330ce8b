import { createReducer } from '@reduxjs/toolkit';
import type { TActivityFeedState } from './types';

const activityFeedInitialState: TActivityFeedState = {
  posts: {},
  lists: {},
  comments: {},
  reactions: {},
  views: {},
  translations: {},
  votes: {},
  singleComments: {},
  unsentComments: {},
  invitedGroups: {},
  customAuthors: {},
};

export const activityFeedReducer = createReducer(activityFeedInitialState, () => {});
