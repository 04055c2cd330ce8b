/*
 * Runs a post and a recognition through the shared table, then tests what authors are told when a
 * publication outlasts their session, their draft or the app. A descriptor is built for each
 * composer; its send picks the viewers, writes the text and only then asks for publication. The
 * other tests borrow single steps from it and set the timing through network.carry. Results are
 * read from the world's feed on one side, and from the draft, the modal and the snackbar on the
 * other.
 */
import { logOut } from '@/auth/session/actions';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import {
  clearNewPostData,
  openComposer,
  publication,
  setSelectedAwardBadge,
  updateNewPostSelectedViewers,
  updateNewPostText,
  updateRecognitionRecipients,
  updateRecognitionText,
} from '@/features/ActivityFeed/draft/actions';
import { selectNewPostData } from '@/features/ActivityFeed/draft/selectors';
import type { TComposer } from '@/features/ActivityFeed/draft/types';
import { keyValueStore } from '@/platform/keyValueStore';
import { makeSelectIsLoading } from '@/state/loading';
import { groupsOfSite } from '../../backend/feed/groups';
import { asUsual, breakOff, network, pass, startApp, type TApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/**
 * Posts on record name their author by this id and not by the login, so held needs it to leave out
 * the posts of others.
 */
const MIA = 'V0000201';
const restaurants = groupsOfSite(1101).filter(({ level }) => level === 'STORE');
const sofia = { velmoraId: 'V40003', firstName: 'Sofia', lastName: 'Marchetti' };
const isPublishing = makeSelectIsLoading(publication);

/**
 * The keys are those of the composers, so send can pick the writer by composer. A recognition gets
 * a badge and a recipient before its note.
 */
const WRITE = {
  CREATE_POST: ({ dispatch }: TApp, text: string) =>
    dispatch(updateNewPostText({ text, mentions: [] })),
  CREATE_RECOGNITION({ dispatch }: TApp, note: string) {
    dispatch(setSelectedAwardBadge({ id: 1, title: 'Star', prefilledContents: [] }));
    dispatch(updateRecognitionRecipients([sofia]));
    dispatch(updateRecognitionText(note));
  },
};

const kindOf = (composer: TComposer): Parameters<typeof describeOnce>[1] => ({
  user: 'mia.hartley',
  call: /^POST .*\/feeds$/,
  canRepeat: true,
  open: ({ dispatch }) => dispatch(openComposer(composer)),
  send(app, words) {
    app.dispatch(updateNewPostSelectedViewers({ STORE: restaurants }));
    WRITE[composer](app, words);
    app.dispatch(publication.request(undefined, { composer }));
  },
  // Either text will do, so one check serves both composers. A draft that is being published
  // doesn't count as open.
  isOpen({ getState }) {
    const { written, recognitionText } = selectNewPostData(getState());
    return Boolean(written?.text || recognitionText) && !isPublishing(getState());
  },
  discard: ({ dispatch }) => dispatch(clearNewPostData()),
  async held() {
    const { posts } = await world.held('feed');
    return Object.values(posts)
      .filter(({ createdBy }) => createdBy === MIA)
      .map(({ content }) => content);
  },
});

describeOnce('a post', kindOf('CREATE_POST'));
describeOnce('a recognition', kindOf('CREATE_RECOGNITION'));

it.each([
  ['with its answer', asUsual],
  ['unheard', breakOff],
])(
  'tells its author, and nobody else, of a post that arrived %s after their session',
  async (_, end) => {
    const app = await startApp();
    const { open, send, held } = kindOf('CREATE_POST');
    await app.signIn('mia.hartley');
    await open(app);
    network.carry = async ({ name, deliver }, config) => {
      // The post arrives at once, and only its answer is held back for 30 seconds.
      const answer = await deliver();
      if (!/^POST .*\/feeds$/.test(name)) return answer;
      await new Promise((resolve) => setTimeout(resolve, 30_000));
      // Hands on the answer already received, so that ending the call as usual doesn't deliver the
      // post a second time.
      return end({ name, deliver: async () => answer }, config);
    };
    await send(app, 'Between us');
    await pass(500);
    const said = async (next: string) => {
      app.dispatch(logOut());
      // Longer than the 30 seconds for which the answer is held, so it comes in while the author
      // is signed out.
      await pass(40_000);
      await app.signIn(next);
      await pass(100);
      return [selectNewPostData(app.getState()).written, selectSnackbarState(app.getState()).text];
    };
    // Somebody else signs in first and must read nothing. The news must still be there for the
    // author afterwards.
    expect(await said('ben.okafor')).toEqual([undefined, '']);
    expect(await said('mia.hartley')).toEqual([
      undefined,
      'Your post has been published successfully!',
    ]);
    expect((await held()).filter((content) => content === 'Between us')).toHaveLength(1);
  },
);

it.each([
  ['has changed the text', 'What you sent before has arrived', ''],
  ['writes another post', undefined, 'Your post has been published successfully!'],
])(
  'tells of a post that was found late what is so for who %s since',
  async (since, title, text) => {
    const app = await startApp();
    const { open, send, isOpen } = kindOf('CREATE_POST');
    await app.signIn('mia.hartley');
    await open(app);
    network.carry = async (call, config) => {
      if (/^POST .*\/feeds$/.test(call.name)) await call.deliver();
      return breakOff(call, config);
    };
    await send(app, 'Fryer two is back');
    await pass(5000);
    app.dispatch(closeModal());
    // In the other row the draft stays and just its text changes, which is why the two rows are
    // told different things.
    if (since === 'writes another post') app.dispatch(clearNewPostData());
    WRITE.CREATE_POST(app, 'Fryer three is back');
    const told = new Set<string>();
    // A snackbar may be gone again after a minute, so each text is collected as it appears. Empty
    // ones vanish in the join, and a second message would make the comparison fail.
    app.subscribe(() => told.add(selectSnackbarState(app.getState()).text));
    network.carry = asUsual;
    await pass(60_000);
    expect(selectModalParams<{ title?: string }>(app.getState()).title).toBe(title);
    expect([...told].join('')).toBe(text);
    // In both rows the new text is still waiting to be sent.
    expect(isOpen(app)).toBe(true);
  },
);

it('publishes the next user’s post though the one before is still waiting for an answer', async () => {
  const app = await startApp();
  const { open, send, held } = kindOf('CREATE_POST');
  await app.signIn('ben.okafor');
  await open(app);
  let isFirst = true;
  network.carry = async (call, config) => {
    if (!isFirst || !/^POST .*\/feeds$/.test(call.name)) return call.deliver();
    // Cleared before the wait: the second user's post follows about 13.5 seconds later, while this
    // one is still held, and must go straight through.
    isFirst = false;
    await new Promise((resolve) => setTimeout(resolve, 30_000));
    return breakOff(call, config);
  };
  await send(app, 'From Ben');
  await pass(500);
  app.dispatch(logOut());
  await pass(13_000);
  await app.signIn('mia.hartley');
  await open(app);
  await send(app, 'From Mia');
  await pass(60_000);
  // The flag is shared by both sessions, so neither publication may leave it set.
  expect(isPublishing(app.getState())).toBe(false);
  expect(await held()).toContain('From Mia');
});

// The patterns pick the stored names that fail. The first row fails every write of a named item
// but lets it be removed, and the second fails both for the draft alone.
it.each([
  ['nothing could be stored', /./, /^$/],
  ['its draft could neither be stored nor removed', /feedDraft/, /feedDraft/],
])('doesn’t offer a post again that was published while %s', async (_, unstored, unremoved) => {
  const { open, send, isOpen, held } = kindOf('CREATE_POST');
  const app = await startApp();
  await app.signIn('mia.hartley');
  await open(app);
  app.dispatch(updateNewPostSelectedViewers({ STORE: restaurants }));
  WRITE.CREATE_POST(app, 'Fryer two is back');
  // Gives the draft a second to be stored before the faults begin, so an old copy can be left
  // behind.
  await pass(1000);
  // Taken before the spies are set, as these pass on what isn't meant to fail. Reading them from
  // keyValueStore inside a spy would call the spy itself.
  const { setItems, removeItems } = keyValueStore;
  const fail = async () => {
    throw new Error('Full');
  };
  const faults = [
    jest
      .spyOn(keyValueStore, 'setItems')
      .mockImplementation((items) =>
        items.some(([name]) => unstored.test(name)) ? fail() : setItems(items),
      ),
    jest
      .spyOn(keyValueStore, 'removeItems')
      .mockImplementation((names) =>
        names.some((name) => unremoved.test(name)) ? fail() : removeItems(names),
      ),
  ];
  await send(app, 'Fryer two is back');
  await pass(5000);
  expect(await held()).toContain('Fryer two is back');
  // Storage works again before the next start, so whatever was left in it can be read.
  for (const fault of faults) fault.mockRestore();

  // Nobody signs in here: the new app has to go by what the one before left behind.
  const next = await startApp();
  await open(next);
  await pass(5000);
  expect(isOpen(next)).toBe(false);
});
