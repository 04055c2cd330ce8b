/*
 * Drives the two feed navigators through openScreen and checks which pages of posts they ask for
 * and what then stands in the store. app.world takes the server's part: it lists the requests it
 * got, and lets a test change posts, make answers fail or come late, or write as somebody else.
 * Pages hold 20 posts, so offsets run 0, 20, 40. Tests first wait for a known state, since a count
 * taken too early would include requests of the opening.
 */
import '@shopify/flash-list/jestSetup';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/navigation/service';
import { subscribeToAppState } from '@/platform/appState';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { postsFetch } from '../actions';
import { getActivityFeedPosts } from '../api';
import { ActivityFeedNavigator, TeamMemberFeedNavigator } from '../navigator';
import { selectPost, selectPostList } from '../selectors';

const FEEDS = 'v2/activity-feeds/feeds';

// Two tests put the clock forward; this call without a function follows every test, so that the
// shift doesn't carry over into the next.
afterEach(() => setClock());

/** Scrolls the list so far that its end comes near. */
const scrollOn = (y: number) =>
  fireEvent.scroll(screen.getByTestId('FeedList'), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 400, height: y + 900 },
      layoutMeasurement: { width: 400, height: 900 },
    },
  });

it('asks for one page after the other, and for one that failed when it is told to', async () => {
  const app = await openScreen(ActivityFeedNavigator);
  const offsets = async () => (await app.world.calls('GET', FEEDS)).map(({ query }) => query);
  await waitFor(() => expect(screen.getAllByText(/ views$/).length).toBeGreaterThan(5));
  await app.world.disturb({ path: FEEDS, status: 500 });
  await scrollOn(1500);
  await app.shows('This couldn’t be loaded');
  const asked = await offsets();
  // The failed request is in the list too. Three requests must read 0, 20, 40: no page left out
  // and none asked for twice.
  expect(asked).toMatchObject(asked.map((_, page) => ({ offset: String(page * 20) })));
  await scrollOn(1000);
  await scrollOn(1500);
  // Scrolling away and back to the end must not repeat the failed request; that is left to the
  // button.
  expect(await offsets()).toEqual(asked);
  await fireEvent.press(screen.getByText('Try again'));
  // After three requests, the fourth (index 3) must have the same query as the third: the page
  // that failed, not the one behind it.
  await waitFor(async () => expect((await offsets())[asked.length]).toEqual(asked.at(-1)));
});

it('goes on to the next page also after a refresh that it hasn’t asked for', async () => {
  const app = await openScreen(ActivityFeedNavigator);
  const list = { tab: 'ALL_FEEDS' } as const;
  const known = () => selectPostList(app.getState(), list);
  await waitFor(() => expect(screen.getAllByText(/ views$/).length).toBeGreaterThan(5));
  // Two pages of 20 are in, so index 30, which is deleted below, lies on the second.
  await waitFor(() => expect(known()?.nextOffset).toBe(40));
  const calls = () => app.world.calls('GET', FEEDS);
  // Requests up to here belong to the opening; the slice below looks at the two that follow.
  const before = (await calls()).length;
  // Somebody else has deleted a post: the list begins anew.
  await app.world.change('feed', { posts: { [known()?.items[30] ?? '']: null } });
  await act(() => app.dispatch(postsFetch.ALL_FEEDS.request(undefined, { list, offset: 0 })));
  await waitFor(async () =>
    expect((await calls()).slice(before, before + 2)).toMatchObject([
      { query: { offset: '0' } },
      { query: { offset: '20' } },
    ]),
  );
});

it('has all posts again after a refresh, also one that a page skipped', async () => {
  const app = await openScreen(ActivityFeedNavigator);
  const list = { tab: 'ALL_FEEDS' } as const;
  const known = () => selectPostList(app.getState(), list);
  // Loads one page and returns when it is done. It waits for a new request first, because the
  // loading flag may still be false from the page before.
  const load = async (offset: number) => {
    const before = (await app.world.calls('GET', FEEDS)).length;
    await act(() => app.dispatch(postsFetch.ALL_FEEDS.request(undefined, { list, offset })));
    await waitFor(async () =>
      expect((await app.world.calls('GET', FEEDS)).length).toBeGreaterThan(before),
    );
    await waitFor(() =>
      expect(app.getState().loading[postsFetch.ALL_FEEDS.actionBaseName]).toBe(false),
    );
  };
  await waitFor(() => expect(known()?.nextOffset).toBe(40));
  // Takes the post at offset 40 straight from the API while the list on the server is still whole.
  const { items } = await getActivityFeedPosts({ offset: 40, pageSize: 1, storeId: 1101 });
  // Without index 30 that post moves up from offset 40 to 39, so the page from 40 on starts just
  // behind it.
  await app.world.change('feed', { posts: { [known()?.items[30] ?? '']: null } });
  await load(40);
  const [skipped] = items;
  expect(known()?.items).not.toContain(skipped?.id);
  await load(0);
  // Pages two and three, after the first from load(0). The post at 39 belongs to the second,
  // offsets 20 to 39.
  for (const _ of [2, 3]) await load(known()?.nextOffset ?? 0);
  expect(known()?.items).toContain(skipped?.id);
});

it('shows what is new also to whoever scrolls on before that has come', async () => {
  const app = await openScreen(ActivityFeedNavigator);
  const list = { tab: 'ALL_FEEDS' } as const;
  const known = () => selectPostList(app.getState(), list);
  await waitFor(() => expect(known()?.nextOffset).toBe(40));
  const { idToken } = await app.world.signIn('ben.okafor');
  const newest = () => selectPost(app.getState(), known()?.items[0] ?? '');
  const post = {
    type: 'Post',
    content: 'Just now',
    language: null,
    mentions: [],
    groups: newest()?.groups,
    medias: [],
    attachments: [],
  };
  // Sent with the other user's token and past the app's store, so the app can learn of it only by
  // asking. The groups are those of a post that the list already shows.
  await app.world.ask('POST', '/v1/activity-feeds/feeds', post, idToken);
  // The delay keeps the refresh under way while the list is scrolled to its end.
  await app.world.disturb({ path: FEEDS, delay: 300 });
  await act(() => app.dispatch(postsFetch.ALL_FEEDS.request(undefined, { list, offset: 0 })));
  await scrollOn(20_000);
  // The list stood at 40, and the one new post alone would not bring it past 41: a further page
  // must have come in.
  await waitFor(() => expect(known()?.nextOffset).toBeGreaterThan(41));
  expect(newest()?.content).toBe('Just now');
});

/**
 * Object() turns a missing query into an empty object, so that reading the offset can't throw.
 * Offsets are compared as strings.
 */
const findFirstPages = async ({ calls }: Awaited<ReturnType<typeof openScreen>>['world']) =>
  (await calls('GET', FEEDS)).filter(({ query }) => Object(query).offset === '0');

it('asks anew when it comes back to the front after more than three minutes', async () => {
  const app = await openScreen(ActivityFeedNavigator);
  const firstPages = () => findFirstPages(app.world);
  await app.shows('136 views');
  for (const [minutes, asked] of [
    [2, 1],
    [4, 2],
  ] as const) {
    // Counted from the real time in each round, so the second is 4 minutes ahead and not 6.
    setClock(() => Date.now() + minutes * MIN_IN_MS);
    const [post] = screen.getAllByLabelText(/ comments$/);
    if (post) await fireEvent.press(post);
    await app.shows('Add comment');
    await act(() => navigationRef.goBack());
    await waitFor(async () => expect(await firstPages()).toHaveLength(asked));
  }
});

it('has no old news for team members, either, when they take the app out again', async () => {
  const app = await openScreen(TeamMemberFeedNavigator);
  await app.shows('136 views');
  const before = (await findFirstPages(app.world)).length;
  setClock(() => Date.now() + 4 * MIN_IN_MS);
  // Each recorded call holds the listener as its first argument; calling them all plays the return
  // to the front.
  for (const [tellState] of jest.mocked(subscribeToAppState).mock.calls) {
    await act(() => tellState('active'));
  }
  // Exactly one more, however many listeners were told.
  await waitFor(async () => expect(await findFirstPages(app.world)).toHaveLength(before + 1));
});

it('shows the group that a notification invites to before all others', async () => {
  const app = await openScreen(ActivityFeedNavigator);
  await app.shows('My Feed');
  // On a later page, were it not for the invitation.
  const invited = { customGroupId: '10044', customGroupName: 'Drive-thru Brisbane' };
  await act(() =>
    navigationRef.navigate('TESTED_SCREEN', {
      navToNested: { name: 'GROUPS', params: invited },
    }),
  );
  await app.shows(invited.customGroupName);
  // Matches come in the order of the screen, so the first two must be the heading and, right below
  // it, the invited group.
  const [title, first] = screen.getAllByText(/^Custom Groups$|Brisbane|Bristol/);
  expect([title, first]).toEqual([
    screen.getByText('Custom Groups'),
    screen.getByText(invited.customGroupName),
  ]);
});
