import { selectPost } from '../selectors';
import type { TFeedLikesState } from './reducer';

export const selectChosenLike = (state: { feedLikes: TFeedLikesState }, postId: string) =>
  state.feedLikes[postId];

/** What the user has chosen and the back end hasn't heard yet. */
export const selectUnsentLike = (
  state: Parameters<typeof selectPost>[0] & Parameters<typeof selectChosenLike>[0],
  postId: string,
) => {
  const chosen = selectChosenLike(state, postId);
  return chosen === Boolean(selectPost(state, postId)?.userReaction) ? undefined : chosen;
};
