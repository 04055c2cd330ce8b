/*
 * Tests what becomes of a comment when its request is lost, slow or refused, with a network that
 * each test can steer. One descriptor of how to open, send, discard and look up a comment goes to
 * the shared table of describeOnce, and the separate tests reuse it through begin. They replace
 * network.carry to decide the fate of the calls, let time go by with pass, and compare what the
 * world holds with what the selectors show. The descriptor's open has to run first, since it sets
 * the postId that the other steps read.
 */
import { logOut } from '@/auth/session/actions';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import { commentSubmission, keepComment } from '@/features/ActivityFeed/actions';
import { selectUnsentComment } from '@/features/ActivityFeed/draft/selectors';
import { selectIsCommentAwaited, selectIsPostDeleted } from '@/features/ActivityFeed/selectors';
import { askAfterSteps } from '@/network/once/actions';
import { answerWith, breakOff, network, pass, startApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
// Jest lifts these mocks above the imports, so modules loaded there already see the override.
// Spreading the actual module keeps its other settings.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

let postId = '';

const kind: Parameters<typeof describeOnce>[1] = {
  user: 'mia.hartley',
  call: /^POST .*comments\/?$/,
  canRepeat: true,
  async open() {
    const { posts } = await world.held('feed');
    // Number-like keys are listed in ascending order, so this takes the post with the highest id:
    // of 3, 12 and 7 it is 12.
    postId = Object.keys(posts).at(-1) ?? '';
  },
  send: ({ dispatch }, text) =>
    dispatch(commentSubmission.request({ text, mentions: [] }, { postId })),
  // While an answer is awaited the text is still kept, but the comment doesn't count as open.
  isOpen: ({ getState }) =>
    selectUnsentComment(getState(), postId) !== undefined &&
    !selectIsCommentAwaited(getState(), postId),
  discard: ({ dispatch }) => dispatch(keepComment(undefined, { postId })),
  async held() {
    const { posts } = await world.held('feed');
    return (posts[Number(postId)]?.comments ?? []).map(({ content }) => content);
  },
};

describeOnce('a comment', kind);

const WORDS = 'Table four is wobbly';

async function begin() {
  const app = await startApp();
  await app.signIn(kind.user);
  await kind.open(app);
  return { ...app, send: () => kind.send(app, WORDS) };
}

it('never sends a comment in the name of whoever has signed in while it waited', async () => {
  const { signIn, dispatch, getState, send } = await begin();
  // Look-ups are broken off along with the POST, so the app can't learn the outcome by asking
  // either.
  network.carry = (call, config) =>
    /comments/.test(call.name) ? breakOff(call, config) : call.deliver();
  await send();
  await pass(3000);
  // The look-up is slow, and the second press waits for it.
  network.carry = async ({ name, deliver }) => {
    // The next user signs in about 13.6 seconds after askAfterSteps. A look-up begun there is
    // answered at 25 seconds, in the middle of a session that isn't the author's.
    if (/^GET .*comments/.test(name)) await new Promise((done) => setTimeout(done, 25_000));
    return deliver();
  };
  dispatch(askAfterSteps());
  await pass(500);
  await send();
  await pass(100);
  dispatch(logOut());
  await pass(13_000);
  await signIn('ben.okafor');
  await pass(100_000);
  expect(await kind.held()).not.toContain(WORDS);

  dispatch(logOut());
  await pass(13_000);
  await signIn(kind.user);
  expect(selectUnsentComment(getState(), postId)?.text).toBe(WORDS);
});

it('doesn’t take a post for deleted because a comment was answered 404', async () => {
  const { getState, send } = await begin();
  network.carry = (call, config) =>
    /^POST .*comments/.test(call.name) ? answerWith(404, '{}')(call, config) : call.deliver();
  await send();
  await pass(5000);
  expect(selectIsPostDeleted(getState(), postId)).toBe(false);
});

it('says that nobody knows, as long as that is so, where the comments can’t be asked for', async () => {
  const { dispatch, getState, send } = await begin();
  network.carry = async (call, config) => {
    const answer = await call.deliver();
    if (!/^POST .*comments/.test(call.name)) return answer;
    // The comment has arrived, but its answer and each later call are lost, so the second press
    // can't settle the matter.
    network.carry = breakOff;
    return breakOff(call, config);
  };
  for (const press of ['first', 'second']) {
    await send();
    await pass(5000);
    const { title } = selectModalParams<{ title?: string }>(getState());
    // Pairing the title with the press makes a failure show which round it came from.
    expect([press, title]).toEqual([press, 'We don’t know yet whether this has arrived']);
    dispatch(closeModal());
    await pass(1000);
  }
});

it.each([
  ['has arrived', true, {}],
  [
    'hasn’t arrived',
    false,
    { title: 'Not saved yet', subtitle: 'Your comment hasn’t arrived. You can send it again.' },
  ],
])('says that a comment %s to whoever still reads that nobody knows', async (_, arrives, told) => {
  const { getState, send } = await begin();
  const readNotice = () => selectModalParams<{ title?: string }>(getState());
  network.carry = async (call, config) => {
    if (/^POST .*comments/.test(call.name)) {
      // Both rows look alike to the app: only the world knows whether the comment got through
      // before the line broke.
      if (arrives) await call.deliver();
      network.carry = breakOff;
    }
    return network.carry === breakOff ? breakOff(call, config) : call.deliver();
  };
  await send();
  await pass(5000);
  expect(readNotice()).toMatchObject({ title: 'We don’t know yet whether this has arrived' });
  network.carry = ({ deliver }) => deliver();
  await pass(60_000);
  // Once look-ups work again, the notice is withdrawn if the comment is there, and replaced if it
  // isn't.
  expect(readNotice()).toEqual(told);
});
