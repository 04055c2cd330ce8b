import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';
import type { TPostMeta } from '../actions';

const DOMAIN = EReducerBasename.ActivityFeed.toUpperCase();

/** The user wants to like the post, or not any more. It is sent once they have made up their mind. */
export const chooseLike = createAction(
  `CHOOSE_LIKE@${DOMAIN}`,
  (isLiked: boolean, meta: TPostMeta) => ({ payload: isLiked, meta }),
);

/** The choice has arrived or has been given up: what the post itself says holds again. */
export const likeSettled = createAction<string>(`LIKE_SETTLED@${DOMAIN}`);
