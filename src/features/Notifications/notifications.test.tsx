/*
 * Runs the notification center against a simulated back end, whose answers can be delayed, failed
 * or lost. Most tests open the screen, disturb certain paths, act as the user would and then look
 * at the labels, the store or the calls that were made. They cover the order of reading and
 * counting, failed requests, paging, pushed messages and the device's registration. The back end
 * starts with two unread notifications, so a prepared one makes three.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { selectIsLogoutLoading } from '@/auth/profile/selectors';
import { logOut } from '@/auth/session/actions';
import { selectModalName } from '@/components/modals/selectors';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { pushSimulator } from '@/platform/push/simulator';
import { appStateChanged } from '@/state/actions';
import { makeSelectIsLoading } from '@/state/loading';
import { notificationCountsFetch, notificationReading, refreshNotifications } from './actions';
import { NotificationCenter } from './center/screens/NotificationCenter';
import {
  selectNotificationCounts,
  selectNotificationLists,
  selectRegisteredUser,
} from './selectors';

type TWorld = Awaited<ReturnType<typeof openScreen>>['world'];

const findTab = (name: string) => screen.findByLabelText(name);
/**
 * Leaves out the name, which is taken from the body and isn't part of the title's remaining text.
 */
const ASKED = /asked you for a hand/;
/**
 * The feedId makes it a notification of the feed, which is why its title gets the name from the
 * body.
 */
const askForHand = ({ notify }: TWorld) =>
  notify({
    to: 'mia.hartley',
    title: '{{name}} asked you for a hand',
    body: { name: 'Bo', feedId: '22201' },
  });

it('doesn’t take back what the user reads while the back end is asked', async () => {
  const app = await openScreen(NotificationCenter, {
    prepare: async (world) => void (await askForHand(world)),
  });
  await findTab('ALL (3)');
  const asked = await app.shows(ASKED);
  // The back end counts before it hears of that, and answers after.
  await app.world.disturb({ path: 'v1/notifications/histories/count', delay: 300, times: 2 });
  // Marking takes 100 ms and the counts 300, so counts asked for before the tap would arrive after
  // the marking, with the old number. Two of them are delayed, as each round asks once for
  // ACTIVITY_FEED and once for OTHER.
  await app.world.disturb({ path: 'v1/user-notification-histories/*', delay: 100 });
  // Has to come before the tap: the counts must be under way when the marking begins.
  await app.dispatch(refreshNotifications());
  await fireEvent.press(asked);
  await findTab('ALL (2)');
  // The label may already be right before the answer is there; only after loading is it clear that
  // no old count came in on top.
  await waitFor(() =>
    expect(makeSelectIsLoading(notificationCountsFetch)(app.getState())).toBe(false),
  );
  // Of the three, the one in the feed has been read, which leaves one in each group.
  expect(selectNotificationCounts(app.getState())).toEqual({ ACTIVITY_FEED: 1, OTHER: 1 });
});

it('shows as unread again what the back end hasn’t marked', async () => {
  const app = await openScreen(NotificationCenter, {
    prepare: async (world) => void (await askForHand(world)),
  });
  await findTab('ALL (3)');
  await app.world.disturb({ path: 'v1/user-notification-histories/*', status: 500 });
  await fireEvent.press(await app.shows(ASKED));
  // First the count goes down at once, then the failure has everything fetched again and the third
  // is back.
  await findTab('ALL (2)');
  await findTab('ALL (3)');
  // What they have opened isn't covered by a word about it.
  expect(selectModalName(app.getState())).toBeUndefined();
  // One that somebody has taken back needs no marking.
  await app.world.disturb({ path: 'v1/user-notification-histories/*', status: 404 });
  await fireEvent.press(await app.shows(ASKED));
  await findTab('ALL (2)');
  // Waits for the marking to end, since an error would only show up then.
  await waitFor(() => expect(makeSelectIsLoading(notificationReading)(app.getState())).toBe(false));
  expect(selectModalName(app.getState())).toBeUndefined();
});

it('shows what has come, and says what hasn’t', async () => {
  const app = await openScreen(NotificationCenter, {
    prepare: async (world) => {
      await askForHand(world);
      // Fails until the faults are cleared, so that no repeated attempt brings the restaurant's
      // list in early. The user's own lists aren't touched.
      await world.disturb({ path: 'v2/notification-histories', status: 500, times: 'always' });
    },
  });
  await app.shows(ASKED);
  expect(screen.queryAllByText('Routine missed')).toEqual([]);
  await app.world.clearFaults();
  await fireEvent.press(await app.shows('Try again'));
  expect(await screen.findAllByText('Routine missed')).not.toEqual([]);

  // The request gets lost on the way, so the notifications are still unread when the counts are
  // checked, and the marking counts as failed.
  await app.world.disturb({ path: 'v1/notifications/histories', lose: 'request' });
  await fireEvent.press(screen.getByTestId('MarkAllAsRead'));
  await waitFor(() => expect(app.notice().subtitle).toBe('Unable to mark notification as seen'));
  await findTab('ALL (3)');
});

it('asks after a message what is unread, not at once, and for lists where one may come up by itself', async () => {
  const { world } = await openScreen(NotificationCenter);
  await findTab('ALL (2)');
  // Keeps the last part of each path: "v1/notifications/histories/count" becomes "count". A path
  // without a slash gives nothing.
  const asked = async () =>
    (await world.calls()).flatMap(({ path }) => /(?<=\/)[\w-]+$/.exec(path)?.[0] ?? []);
  // Makes random numbers the same on every run, so that the timing below doesn't vary with them.
  jest.spyOn(Math, 'random').mockReturnValue(0);
  // A plain message asks for the two counts only. One with a mappId also asks for the lists: one
  // of the restaurant and two of the user.
  for (const [message, expected] of [
    [{ title: 'News' }, ['count', 'count']],
    [
      { mappId: 'stock-orders' },
      ['count', 'count', 'notification-histories', ...Array(2).fill('user-notification-histories')],
    ],
  ] as const) {
    const before = await asked();
    // What comes meanwhile is asked for along with it.
    for (let count = 0; count < 3; count++) pushSimulator.deliver(message);
    await new Promise((resolve) => setTimeout(resolve, 1500));
    // Nothing has been asked yet after 1.5 seconds; the requests follow while the next step waits.
    expect(await asked()).toEqual(before);
    // Three messages lead to one round of requests. They are sorted because the order in which
    // they go out doesn't matter here.
    await waitFor(async () =>
      expect((await asked()).slice(before.length).sort()).toEqual(expected),
    );
  }
  jest.restoreAllMocks();
});

it('says why a mention can’t be opened by who has no feed', async () => {
  const app = await openScreen(NotificationCenter, {
    user: 'dale.morrow',
    // The feedId makes the notification one of the feed, which this user can't open.
    prepare: async ({ notify }) =>
      void (await notify({ to: 'dale.morrow', title: 'Mentioned', body: { feedId: '22201' } })),
  });
  await fireEvent.press(await app.shows('Mentioned'));
  await waitFor(() =>
    expect(selectSnackbarState(app.getState()).text).toMatch(
      /^This notification is about the feed/,
    ),
  );
});

it('a page that leads to itself is the last one', async () => {
  const { getState } = await openScreen(NotificationCenter, {
    prepare: async ({ disturb }) => {
      // The first answer has no records but a key, so the search goes on with { id: 1 }. The
      // second gives the same key again, which ends it with an empty, whole list. Without that
      // check it would never end.
      const body = { records: [], lastKey: { id: 1 } };
      await disturb({ path: 'v2/notification-histories', status: 200, body, times: 'always' });
    },
  });
  await waitFor(() =>
    expect(selectNotificationLists(getState()).STORE).toEqual({ items: [], lastKey: undefined }),
  );
});

it('ties the device to its user, and leaves nothing for the next one', async () => {
  const app = await openScreen(NotificationCenter, {
    prepare: async (world) => {
      // The token has run out by the time of the logout.
      await world.change('signIn', { idTokenSeconds: 30 });
      await world.disturb({ path: 'v1/notification/register', status: 500 });
    },
  });
  await findTab('ALL (2)');
  const registrations = () => app.world.calls('POST', 'v1/notification/register');
  // The first registration has to have failed before the app becomes active, or the next step
  // would show no second attempt.
  await waitFor(async () => expect(await registrations()).toMatchObject([{ status: 500 }]));
  // Known before the first message can come.
  expect(selectRegisteredUser(app.getState())).toBe('V0000201');
  // Becoming active tries the registration again. The action is repeated on each round until the
  // latest call has succeeded.
  await waitFor(async () => {
    await app.dispatch(appStateChanged('active'));
    expect((await registrations()).at(-1)).toMatchObject({
      status: 200,
      body: { velmoraId: 'V0000201' },
    });
  });
  // Taken before the logout, which removes the device from the back end.
  const [device] = Object.values((await app.world.held('notifications')).devices);

  pushSimulator.show({ id: '1', title: 'For Mia', data: {} });
  // The first logout fails: what is on the device's screen must stay, as the user is still signed
  // in.
  await app.world.disturb({ path: 'logout', status: 500 });
  await app.dispatch(logOut());
  await waitFor(() => expect(selectIsLogoutLoading(app.getState())).toBe(false));
  expect(pushSimulator.shown()).toHaveLength(1);
  await app.dispatch(logOut());
  // The label without a number shows that the counts are gone as well.
  await findTab('ALL');
  expect(pushSimulator.shown()).toEqual([]);
  // The logout names the device's endpoint, so the back end knows which one to let go.
  expect((await app.world.calls('POST', 'logout')).at(-1)).toMatchObject({
    body: { deviceEndpointArn: device?.endpointArn },
  });
  expect((await app.world.held('notifications')).devices).toEqual({});
});
