/*
 * Describes a comment to describeOnce: open picks the post that send, isOpen, discard and held
 * then share through postId, so it must run first.
 */
import { commentSubmission, keepComment } from '@/features/ActivityFeed/actions';
import { selectUnsentComment } from '@/features/ActivityFeed/draft/selectors';
import { selectIsCommentAwaited } from '@/features/ActivityFeed/selectors';
import { world } from '../testing/device';
import { describeOnce } from '../testing/onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

let postId = '';

describeOnce('a comment', {
  user: 'mia.hartley',
  call: /^POST .*comments\/?$/,
  async open() {
    const { posts } = await world.held('feed');
    // Number keys come in ascending order, so this is the post with the highest id.
    postId = Object.keys(posts).at(-1) ?? '';
  },
  send: ({ dispatch }, text) =>
    dispatch(commentSubmission.request({ text, mentions: [] }, { postId })),
  // Text that is kept while its request is still awaited doesn't count as open; it does once the
  // waiting ends and the text is still there.
  isOpen: ({ getState }) =>
    selectUnsentComment(getState(), postId) !== undefined &&
    !selectIsCommentAwaited(getState(), postId),
  discard: ({ dispatch }) => dispatch(keepComment(undefined, { postId })),
  async held() {
    const { posts } = await world.held('feed');
    return (posts[Number(postId)]?.comments ?? []).map(({ content }) => content);
  },
});
