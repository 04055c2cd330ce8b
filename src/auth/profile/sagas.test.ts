/*
 * Runs the profile sagas in a started session against a fake server and checks which actions come
 * out. Most tests dispatch fetchTokenSuccess with a made-up id token, move the fake clock on and
 * read the payloads of setProfile, setVelmoraProfile or navigateToLogin. A token whose user has an
 * id leads to a request to the back end, and one without is read by itself. The last test starts
 * from a stored profile instead and covers the later refresh.
 */
import { startFakeServer, type TAnswer } from '@play/fakeServer';
import { startSession } from '@play/startSession';
import { makeIdToken } from '@play/tokens';
import { handleSelectVendorTool } from '@/auth/launch/actions';
import { fetchTokenSuccess, navigateToLogin } from '@/auth/session/actions';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { setProfile, setVelmoraProfile } from './actions';

jest.mock('@/navigation/service');

// Delays of seconds and minutes pass at once on the fake clock, so a test has to move it on before
// it looks at results.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Advancing by 0 runs what is already due and lets pending promises settle, without bringing any
 * later timer nearer.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);
const appUser = { id: 1, firstName: 'Zoë', vendorTools: ['DrovBot'] };

it('asks the back end for a user whom it knows, without the stores when they come later', async () => {
  const server = startFakeServer({ 'GET v1/users/profile': () => ({ body: { id: 1 } }) });
  const { dispatch, payloadsOf } = await startSession();
  const idToken = makeIdToken({ drovbot_user: JSON.stringify(appUser) });
  dispatch(fetchTokenSuccess({ idToken }));
  await settle();
  const name = 'dev_TemporaryStoresFlow';
  // The toggle is read at every fetch, so the second sign-in of the same session already asks with
  // excludeUserStores=true, while the first one's query was empty.
  dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  dispatch(fetchTokenSuccess({ idToken }));
  await settle();

  expect(payloadsOf(setProfile)).toEqual([{ id: 1 }, { id: 1 }]);
  expect(server.requestsTo('GET v1/users/profile').map(({ query }) => `${query}`)).toEqual([
    '',
    'excludeUserStores=true',
  ]);
});

it('takes a profile with holes, but not for a “no” what it can’t read', async () => {
  const holes = { firstName: null, vendorTools: null, visitAccessBrands: null, email: 7 };
  // An unknown brand becomes undefined, and the null among the stores is dropped while its
  // neighbour with a null name stays: two entries go in, one with id 5 comes out.
  const odd = { userPrimaryBrand: 'NEW', stores: [null, { id: 5, storeName: null }] };
  const byBrand = { userBrandRoleGroups: { QVR: null }, actionPlanBrandPermissions: { QVR: null } };
  const body = { id: 1, velmoraId: 'v1', shiftManagerAccess: true, ...holes, ...odd, ...byBrand };
  const server = startFakeServer({ 'GET v1/users/profile': () => ({ body }) });
  const { dispatch, payloadsOf } = await startSession();
  const idToken = makeIdToken({ drovbot_user: '{"id":1}' });
  dispatch(fetchTokenSuccess({ idToken }));
  await settle();
  const [profile] = payloadsOf(setProfile);
  expect(profile).toMatchObject({ id: 1, shiftManagerAccess: true, stores: [{ id: 5 }] });
  expect([profile?.firstName, profile?.email, profile?.userPrimaryBrand]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);

  // An access flag opens a role, so a value that is no boolean spoils the whole answer instead of
  // passing for "no access". The count stays at 1, from the first sign-in.
  server.routes['GET v1/users/profile'] = () => ({ body: { ...body, shiftManagerAccess: 'yes' } });
  dispatch(fetchTokenSuccess({ idToken }));
  await jest.advanceTimersByTimeAsync(10_000);
  expect(payloadsOf(setProfile)).toHaveLength(1);
});

it('keeps the user who signed in last, though the one before is answered later', async () => {
  // The first request takes 5000 ms and the second none. The second sign-in comes at 1000 ms, so
  // its answer overtakes the first, which would be due at 5000 ms; the clock ends at 7000 ms, well
  // after that.
  const delays = [5000, 0];
  const server = startFakeServer({
    'GET v1/users/profile': async () => {
      // The request being answered is already counted, which gives the first sign-in id 1 and the
      // second id 2.
      const id = server.requestsTo('GET v1/users/profile').length;
      await new Promise((resolve) => setTimeout(resolve, delays.shift()));
      return { body: { id, velmoraId: `v${id}` } };
    },
  });
  const { dispatch, payloadsOf } = await startSession();
  for (const id of [1, 2]) {
    dispatch(fetchTokenSuccess({ idToken: makeIdToken({ drovbot_user: JSON.stringify({ id }) }) }));
    await jest.advanceTimersByTimeAsync(1000);
  }
  await jest.advanceTimersByTimeAsync(5000);
  expect(payloadsOf(setProfile)).toEqual([{ id: 2, velmoraId: 'v2' }]);
});

it('takes another user from the token alone', async () => {
  const server = startFakeServer({});
  const { dispatch, payloadsOf } = await startSession();
  // JSON.stringify leaves out a key whose value is undefined, so this user has no id of the app's
  // own and is known by the userId among the identities.
  const idToken = makeIdToken({
    drovbot_user: JSON.stringify({ ...appUser, id: undefined }),
    identities: [{ userId: 'v7' }],
  });
  dispatch(fetchTokenSuccess({ idToken }));
  await settle();
  expect(payloadsOf(setVelmoraProfile)).toEqual([
    expect.objectContaining({ velmoraId: 'v7', firstName: 'Zoë', vendorTools: ['DrovBot'] }),
  ]);
  // The server has no routes here: the profile must come without asking it.
  expect(server.requestsTo('GET v1/users/profile')).toEqual([]);
});

// A row without a third entry gets the default answer, an HTML page instead of a profile. That is
// what the fourth row is about.
it.each<[string, string, TAnswer?]>([
  ['names nobody', makeIdToken()],
  ['holds a broken user', makeIdToken({ drovbot_user: '{' })],
  ['is none', 'token'],
  ['names a user whose profile is no profile', makeIdToken({ drovbot_user: '{"id":1}' })],
  [
    'names a user whose profile is refused',
    makeIdToken({ drovbot_user: '{"id":1}' }),
    { status: 403 },
  ],
])(
  'says that the sign-in has failed when the token %s',
  async (_, idToken, answer = { body: '<html>' }) => {
    startFakeServer({ 'GET v1/users/profile': () => answer });
    const { dispatch, payloadsOf, areTasksRunning, getState } = await startSession();
    dispatch(fetchTokenSuccess({ idToken }));
    await jest.advanceTimersByTimeAsync(5000);
    expect(getState().modal.params).toMatchObject({ title: 'Sorry, you can’t log in' });
    expect(payloadsOf(navigateToLogin)).toEqual([{ source: 'app_logout' }]);
    expect(payloadsOf(setProfile)).toEqual([]);
    // The failure is caught within the saga, so the watchers live on and can take the next
    // sign-in.
    expect(areTasksRunning()).toBe(true);
  },
);

// With an id, the refresh asks once, is refused with 403 and ends at the login. With a velmoraId
// alone, the refresh loop ends before its first request, as it runs just while the profile has an
// id.
it.each([
  ['leads to the login once when the back end refuses it', { id: 1 }, 1, ['app_logout']],
  ['isn’t asked for where the back end doesn’t know the user', { velmoraId: 'v7' }, 0, []],
])('after a start without a network, the profile %s', async (_, profile, calls, logins) => {
  const server = startFakeServer({ 'GET v1/users/profile': () => ({ status: 403 }) });
  const { dispatch, payloadsOf, getState } = await startSession({ profile });
  dispatch(handleSelectVendorTool());
  // Five minutes leave room for further tries, so a count of 1 shows that a refusal ends them.
  await jest.advanceTimersByTimeAsync(5 * 60_000);
  expect(server.requestsTo('GET v1/users/profile')).toHaveLength(calls);
  expect(payloadsOf(navigateToLogin).map(({ source }) => source)).toEqual(logins);
  // The refresh leads to the login by navigateToLogin alone. authFail, which a failed sign-in
  // puts, would bring up the message.
  expect(getState().modal.isVisible).toBe(false);
});
