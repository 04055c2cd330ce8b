/*
 * Runs whole launches against a fake server and a fake clock, and checks which screens come up and
 * what the store then holds. A test sets up the back end with serve and the device with
 * startSession, launches, and moves time on with pass. Some swap entries of server.routes midway
 * to make the back end slow, failing or of another mind. The screens are kept in order, so an
 * exact match also rules out detours.
 */
import { startFakeServer } from '@play/fakeServer';
import { startSession } from '@play/startSession';
import { makeIdToken } from '@play/tokens';
import { validateShift } from '@/auth/launch/actions';
import type { EVendorToolApplication } from '@/auth/profile/constants';
import type { TUserProfile } from '@/auth/profile/types';
import { AppIcons } from '@/components/icons/AssetsManager';
import { FYRBOT_EXTENDED_SVG_ICON_MAP } from '@/components/icons/names';
import type { EPrimaryBrand } from '@/config/brands';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { storeFeaturesFetched } from '@/features/stores/actions';
import type { TShift } from '@/features/stores/types';
import { translate } from '@/i18n/translate';
import { resetWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { checkPermission } from '@/platform/permissions';
import { records } from '@/platform/records';
import { secureStore } from '@/platform/secureStore';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';

// Jest lifts this call above the imports, so the app's own code gets the mock too, and the tests
// can read its resets from mock.lastCall.
jest.mock('@/navigation/service');

const NOW = Date.parse('2025-03-05T12:00:00Z');
const minutesFromNow = (minutes: number) => new Date(NOW + minutes * MIN_IN_MS).toISOString();

/**
 * The shift lasts 480 minutes and ends that many minutes after NOW: 60 gives 05:00 to 13:00 UTC,
 * and -1 one that ended at 11:59.
 */
const shiftEndingIn = (minutes: number, primaryBrand: EPrimaryBrand = 'DV'): TShift => ({
  id: 70,
  storeId: 5,
  shiftType: 'DAY',
  startTimestamp: minutesFromNow(minutes - 480),
  endTimestamp: minutesFromNow(minutes),
  store: { id: 5, storeName: 'Abbey Road', corvelNumber: '5005', primaryBrand },
});

const manager: TUserProfile = {
  id: 1,
  velmoraId: 'v1',
  userPrimaryBrand: 'DV',
  shiftManagerAccess: true,
};
const coach: TUserProfile = {
  id: 2,
  velmoraId: 'v2',
  userPrimaryBrand: 'DV',
  visitsAccess: true,
  visitAccessBrands: ['QVR', 'FRC'],
};

const idTokenOf = ({ id }: TUserProfile) =>
  makeIdToken({ drovbot_user: JSON.stringify({ id, firstName: 'Zoë' }) });
const tokensOf = (user: TUserProfile) => ({ refresh_token: 'refresh', id_token: idTokenOf(user) });

/**
 * Without a shift the answer is an empty body, which stands for "there is none" and differs from a
 * failing request. The returned server lets a test replace single routes while the session runs.
 */
const serve = (user: TUserProfile, shift?: TShift) =>
  startFakeServer({
    'GET v1/users/profile': () => ({ body: user }),
    'GET my-current-shift': () => ({ body: shift ?? '' }),
    'GET v1/wiki/content/brandFeature/custom': ({ query }) => ({
      body: query.get('feature') === 'DefaultTemperatureType' ? { value: 'FAHRENHEIT' } : {},
    }),
    'GET v1/feature-flags/platforms/mobile': () => ({ body: [] }),
  });

/**
 * The async variant also lets pending promises run, so pass(0) carries a launch through its
 * answers without the clock moving.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  // Reads the faked Date.now() at each call, so the app's clock moves along with pass.
  setClock(() => Date.now());
});
afterEach(() => {
  jest.useRealTimers();
  setClock();
});

it('shows the login screens on a device without a sign-in', async () => {
  const session = await startSession();
  session.launch();
  await pass(1000);
  expect(session.screens).toEqual(['AUTH_NAVIGATOR']);
  expect(session.getState().appLaunchValidation.isAppLaunchInProgress).toBe(false);
  // Tells why the login screens came up: there was no refresh token, rather than a request that
  // failed.
  expect(records.breadcrumbs).toContainEqual({ message: "Can't get refresh token." });
});

describe('with a stored sign-in and a network', () => {
  it('takes a shift manager back into the shift that runs', async () => {
    const server = serve(manager, shiftEndingIn(60));
    const session = await startSession({ tokens: tokensOf(manager) });
    session.launch();
    await pass(0);

    expect(session.screens).toEqual(['STORE_NAVIGATOR']);
    // The header carries the bare id token, with no scheme in front of it.
    expect(server.requestsTo('GET v1/users/profile')[0]?.headers.Authorization).toBe(
      idTokenOf(manager),
    );
    expect(session.getState()).toMatchObject({
      profile: { ...manager, assignedShift: { id: 70 }, assignedStore: { id: 5 } },
      appLaunchValidation: { selectedVendorTool: 'ShiftManager', isAppLaunchInProgress: false },
    });
  });

  it.each([
    ['which is over', shiftEndingIn(-1)],
    ['of which there is none', undefined],
  ])('lets a shift manager choose a shift in place of the last one, %s', async (_, shift) => {
    serve(manager, shift);
    // Serves a single check, so a test that needs a denial queues its own.
    jest.mocked(checkPermission).mockResolvedValueOnce('denied');
    const session = await startSession({ tokens: tokensOf(manager) });
    session.launch();
    await pass(0);
    expect(session.screens).toEqual(['SHIFT_SELECTION_NAVIGATOR']);
    expect(session.getState().appLaunchValidation).toMatchObject({
      selectedVendorTool: 'ShiftManager',
      isAppLaunchInProgress: false,
    });
  });

  it('doesn’t open a restaurant whose shift was left while its brand was asked for', async () => {
    const server = serve(manager, shiftEndingIn(60));
    const answer = server.routes['GET v1/wiki/content/brandFeature/custom'];
    // Each answer about the brand now comes 3 seconds after its request. The shift is taken away
    // after 1 second, while the first answer is still on its way, and the 10 seconds that follow
    // are enough for it to arrive. Had it still opened the restaurant, STORE_NAVIGATOR would stand
    // in the list.
    server.routes['GET v1/wiki/content/brandFeature/custom'] = async (request) => {
      await new Promise((resolve) => setTimeout(resolve, 3000));
      return answer?.(request) ?? {};
    };
    jest.mocked(checkPermission).mockResolvedValueOnce('denied');
    const session = await startSession({ tokens: tokensOf(manager) });
    session.launch();
    await pass(1000);
    server.routes['GET my-current-shift'] = () => ({ body: '' });
    session.dispatch(validateShift());
    await pass(10_000);
    expect(session.screens).toEqual(['SHIFT_SELECTION_NAVIGATOR']);
  });

  it('waits for a device that can’t read its secrets yet', async () => {
    serve(manager, shiftEndingIn(60));
    const session = await startSession({ tokens: tokensOf(manager) });
    // Kept before the spy takes its place; calling the method by its name inside the mock would
    // lead back into the mock.
    const read = secureStore.getGenericPassword;
    jest
      .spyOn(secureStore, 'getGenericPassword')
      .mockImplementation(() => (Date.now() < NOW + 4000 ? Promise.reject(new Error()) : read()));
    session.launch();
    await pass(10_000);
    // Restored before the check, so that a failing expectation doesn't leave the spy to the tests
    // after it.
    jest.mocked(secureStore.getGenericPassword).mockRestore();
    expect(session.screens).toEqual(['STORE_NAVIGATOR']);
  });

  it('doesn’t ask a shift manager to choose a shift because nobody can say whether there is one', async () => {
    const server = serve(manager);
    // The handler that says "no shift" is set aside while 503 stands in for it. The two cases must
    // end differently: not knowing leads to UNKNOWN_SHIFT, knowing that there is none leads to the
    // plain shift selection.
    const hasNone = server.routes['GET my-current-shift'];
    server.routes['GET my-current-shift'] = () => ({ status: 503 });
    const session = await startSession({ tokens: tokensOf(manager) });
    session.launch();
    await pass(10_000);
    expect(jest.mocked(resetWithinAppNavigator).mock.lastCall).toEqual([
      'SHIFT_SELECTION_NAVIGATOR',
      { screen: 'UNKNOWN_SHIFT' },
    ]);

    jest.mocked(checkPermission).mockResolvedValueOnce('denied');
    if (hasNone) server.routes['GET my-current-shift'] = hasNone;
    // Validates again within the same session, now that the back end can answer; the missing
    // screen parameter below shows that the doubt is gone.
    session.dispatch(validateShift());
    await pass(1000);
    expect(jest.mocked(resetWithinAppNavigator).mock.lastCall).toEqual([
      'SHIFT_SELECTION_NAVIGATOR',
      undefined,
    ]);
  });

  it('renews an id token with a minute to live, and goes to the login screens if it cannot', async () => {
    const server = serve(manager, shiftEndingIn(60));
    // A token's exp counts seconds while NOW counts milliseconds. This one is still valid for 60
    // seconds, so what is tested is renewal ahead of expiry.
    const id_token = makeIdToken({ exp: NOW / 1000 + 60 });
    server.routes['POST oauth2/token'] = () => ({ body: { id_token: idTokenOf(manager) } });
    const renewed = await startSession({ tokens: { refresh_token: 'refresh', id_token } });
    renewed.launch();
    await pass(0);
    expect(renewed.screens).toEqual(['STORE_NAVIGATOR']);

    server.routes['POST oauth2/token'] = () => ({ status: 400 });
    const refused = await startSession({ tokens: { refresh_token: 'refresh', id_token } });
    refused.launch();
    await pass(5000);
    // The login screens may be asked for more than once; the set ignores how often, but fails on
    // any other screen.
    expect(new Set(refused.screens)).toEqual(new Set(['AUTH_NAVIGATOR']));
  });
});

describe('with a user whose place the device knows', () => {
  const shift = shiftEndingIn(60);

  /** What the back end has to say comes a second late. */
  async function resume(
    profile: TUserProfile,
    vendorTool: EVendorToolApplication,
    news: { status?: number; user?: TUserProfile; shift?: TShift } = { shift },
  ) {
    // The device is told of the running shift below in every case, while the back end knows only
    // news.shift. Passing news without a shift, as {} does, therefore means that the shift has
    // gone.
    const server = serve(profile, news.shift);
    server.routes['GET v1/users/profile'] = async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      // The known profiles have no first name, so finding this one in the store proves that the
      // late answer has arrived.
      return { status: news.status, body: { ...profile, ...news.user, firstName: 'Zoë' } };
    };
    const session = await startSession({ tokens: tokensOf(profile), profile, vendorTool });
    session.dispatch(assignShiftSuccess({ shift }));
    await pass(100);
    // Emptied in place, because the session goes on adding to this same array. What came up before
    // the launch no longer counts.
    session.screens.length = 0;
    session.launch();
    // Half of the second that the profile takes: what is on screen when this returns rests on what
    // the device knew.
    await pass(500);
    return { ...session, server };
  }

  it.each([
    ['ShiftManager', manager, 'STORE_NAVIGATOR'],
    ['AreaCoachVisit', { ...coach, selectedBrand: 'QVR' }, 'AREA_COACH_HOME'],
  ] as const)('lets a %s in at once, and hears later what is new', async (tool, user, screen) => {
    const { getState, screens } = await resume(user, tool);
    expect(screens).toEqual([screen]);
    expect(getState()).toMatchObject({
      appLaunchValidation: { isAppLaunchInProgress: false },
      network: { isConnected: true },
    });
    await pass(2000);
    expect(getState().profile.firstName).toBe('Zoë');
    // Still a single entry: news that changes nothing about the user's place doesn't navigate
    // again.
    expect(screens).toEqual([screen]);
  });

  // The second user keeps id 1, so it is the same person with another role. Visits in two brands
  // with none selected then lead to the brand selector.
  it.each([
    ['shift has gone to somebody else', {}, 'SHIFT_SELECTION_NAVIGATOR'],
    ['role is taken', { user: { ...coach, id: 1, shiftManagerAccess: false } }, 'BRAND_SELECTOR'],
  ])('leads a manager on whose %s', async (_, news, screen) => {
    const { screens } = await resume(manager, 'ShiftManager', news);
    await pass(2000);
    expect(screens).toEqual(['STORE_NAVIGATOR', screen]);
  });

  it('leaves them at work when the back end fails, and asks again when it is back', async () => {
    const { dispatch, getState, screens, server } = await resume(manager, 'ShiftManager', {
      status: 503,
      shift,
    });
    await pass(10_000);
    server.routes['GET v1/users/profile'] = () => ({ body: { ...manager, firstName: 'Zoë' } });
    // The back end has already recovered by now, but it is this action that the test relies on to
    // have the profile asked for again.
    dispatch(connectionChange(true));
    await pass(2000);
    expect(getState().profile.firstName).toBe('Zoë');
    expect(screens).toEqual(['STORE_NAVIGATOR']);
  });
});

it('has an area coach measure in her brand’s unit, though the back end fails at first', async () => {
  const server = serve({ ...coach, visitAccessBrands: ['DV-US'] });
  // Handed out in order, whichever feature is asked for: the first request fails and the second
  // gets the unit. The session starts without a stored profile, so FAHRENHEIT can't be left over
  // from an earlier run.
  const answers = [{ status: 500 }, { body: { value: 'FAHRENHEIT' } }];
  server.routes['GET v1/wiki/content/brandFeature/custom'] = () => answers.shift() ?? {};
  const session = await startSession({ tokens: tokensOf(coach) });
  session.launch();
  await pass(2000);
  expect(session.screens).toEqual(['AREA_COACH_HOME']);
  expect(session.getState().profile.temperatureUnit).toBe('FAHRENHEIT');
});

describe('with a stored sign-in and no network', () => {
  it('takes an area coach home, in the brand and the unit of the last time', async () => {
    const server = startFakeServer({});
    const session = await startSession({
      isOnline: false,
      tokens: tokensOf(coach),
      profile: { ...coach, selectedBrand: 'QVR', temperatureUnit: 'FAHRENHEIT' },
    });
    session.launch();
    await pass(0);
    expect(session.screens).toEqual(['AREA_COACH_HOME']);
    expect(session.getState()).toMatchObject({
      profile: { temperatureUnit: 'FAHRENHEIT' },
      appLaunchValidation: { isAppLaunchInProgress: false },
    });

    // Added only now, as the launch itself has to manage without any route. The request shows that
    // the stored brand also reaches the headers, not just the profile.
    server.routes['GET anything'] = () => ({});
    await networkManager.get('anything');
    expect(server.requests.at(-1)?.headers['x-brand-id']).toBe('QVR');
  });

  // Offline, a shift that is just over still counts: one that ended at 11:51 lets the manager in
  // at 12:00, one that ended at 11:50 doesn't. With a network, one minute past the end is already
  // too late, as tested above.
  it.each([
    [-9, 'STORE_NAVIGATOR'],
    [-10, 'AUTH_NAVIGATOR'],
  ])('takes a shift manager whose shift ends in %d minutes to %s', async (minutes, screen) => {
    startFakeServer({});
    const session = await startSession({
      isOnline: false,
      tokens: tokensOf(manager),
      profile: manager,
    });
    session.dispatch(assignShiftSuccess({ shift: shiftEndingIn(minutes) }));
    session.launch();
    await pass(0);
    expect(session.screens).toEqual([screen]);
  });

  it('speaks to a shift manager in the words and icons of the restaurant’s brand', async () => {
    startFakeServer({});
    const session = await startSession({
      isOnline: false,
      tokens: tokensOf(manager),
      profile: { ...manager, userPrimaryBrand: 'FRC' },
    });
    session.dispatch(assignShiftSuccess({ shift: shiftEndingIn(60, 'FRC') }));
    // Stored before the launch, since nothing can be fetched offline; the storeId matches the
    // store of the assigned shift.
    session.dispatch(
      storeFeaturesFetched({ iotSync: {}, hasDynamicRoutines: true }, { storeId: 5 }),
    );
    session.launch();
    await pass(0);
    expect(session.screens).toEqual(['STORE_NAVIGATOR']);
    // Words and icons are read from outside the store, so the state alone wouldn't show whether
    // the brand has been applied to them.
    expect(translate('mobile.assets.channels.ownDrivers')).toBe('Have Restaurant Drivers');
    expect(AppIcons.icons).toBe(FYRBOT_EXTENDED_SVG_ICON_MAP);
  });

  // selectCanResume refuses this role, so the way home can't rest on it; the role chosen last time
  // and the stored profile have to do.
  it('takes a team member home, though no flag can say that there is such a role', async () => {
    startFakeServer({});
    const member: TUserProfile = { id: 3, velmoraId: 'v3', vendorTools: ['TeamMemberApp'] };
    const session = await startSession({
      isOnline: false,
      tokens: tokensOf(member),
      profile: { ...member, userPrimaryBrand: 'DV' },
      vendorTool: 'TeamMemberApp',
    });
    session.launch();
    await pass(0);
    expect(session.screens).toEqual(['TEAM_MEMBER_APP']);
  });

  // The id token does name a user, but without a stored profile, and with no network to fetch one,
  // that isn't enough to go on.
  it('asks for a new sign-in when nobody is known', async () => {
    const session = await startSession({ isOnline: false, tokens: tokensOf(manager) });
    session.launch();
    await pass(0);
    expect(session.screens).toEqual(['AUTH_NAVIGATOR']);
  });
});
