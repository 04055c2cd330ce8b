/*
 * Runs the store and shift sagas against a scripted server and checks the state, the requests sent
 * and the navigation asked for. A test calls start with answers keyed by method and path,
 * dispatches an action and usually waits for its outcome through app.run. Navigation is mocked, so
 * the mocked route stands for the screen that the user sees. The app is shared by the helpers and
 * replaced by each start, which therefore has to come first.
 */
import { startStores } from '@play/startStores';
import { updateProfile } from '@/auth/profile/actions';
import { navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { storeSaga } from '@/features/stores/sagas';
import type { TShift, TUserStore } from '@/features/stores/types';
import * as navigation from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { appStateChanged } from '@/state/actions';
import { onStoreNow } from '@/state/storedState';
import { setClock } from '@/utils/clock';
import { assignShift, assignShiftFail, assignShiftSuccess, joinShift, shiftFetch } from './actions';
import { shiftSelectionSaga } from './sagas';

/**
 * The role is RGM unless a test says otherwise: more is spread last and so wins over the defaults.
 */
const store = (id: number, more: Partial<TUserStore> = {}): TUserStore => ({
  id,
  storeName: `Store ${id}`,
  corvelNumber: String(id),
  userRole: 'RGM',
  ...more,
});
/**
 * Nobody leads this shift, as it has no userId. Its times carry their offset, so they mean the
 * same moment in whatever time zone the tests run.
 */
const shift: TShift = {
  id: 50,
  storeId: 5,
  shiftType: 'DAY',
  startTimestamp: '2025-03-05T08:00:00-05:00',
  endTimestamp: '2025-03-05T16:00:00-05:00',
};
/**
 * Answers with neither shifts nor equipment. The assets get no entry, which leaves that call to
 * the server's default.
 */
const NEW = { 'GET stores/5/shifts': { data: [] }, 'GET stores/5/equipment': { data: [] } };
/**
 * The equipment entry comes after the spread and so replaces the empty one of NEW.
 */
const SET_UP = {
  ...NEW,
  'GET stores/5/assets': { data: { carryOut: true } },
  'GET stores/5/equipment': { data: [{ item: 'OVEN', name: 'Oven', quantity: 2 }] },
};

let app: ReturnType<typeof startStores>;
/**
 * Stores 5 and 6 are in the profile by default, so a test can move from one to the other.
 */
const start = (answers: Parameters<typeof startStores>[2], stores = [store(5), store(6)]) => {
  app = startStores({ stores }, [storeSaga, shiftSelectionSaga], answers);
};
/**
 * The store goes in the second argument, next to an empty payload.
 */
const fetchShift = (storeId: number) => shiftFetch.request(undefined, { storeId });
const getShift = () => app.getState().stores[5]?.shift;
/** The screen that the user sees. */
const showShiftChoice = (storeId: number) =>
  jest
    .spyOn(navigation.navigationRef, 'getCurrentRoute')
    .mockReturnValue({ key: 'shift', name: 'SELECT_SHIFT', params: { storeId } });
// Spies and clock live in shared modules and would otherwise reach into the next test.
afterEach(() => {
  jest.restoreAllMocks();
  setClock();
});
/**
 * Waits 50 ms of real time for what follows the awaited action. Checks that something did not
 * happen need it too, or they would pass too early.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 50));

// The mocks are set again before each test because restoreAllMocks has removed them. Store 5 is on
// screen unless a test changes that.
beforeEach(() => {
  showShiftChoice(5);
  jest.spyOn(navigation, 'resetWithinAppNavigator').mockReturnValue();
  jest.spyOn(navigation, 'navigateWithinAppNavigator').mockReturnValue();
});

it('offers the first of the shifts that run in the store', async () => {
  start({ 'GET stores/5/shifts': { data: [shift, { ...shift, id: 51 }] } });
  await app.run(fetchShift(5), shiftFetch.success);
  expect(getShift()?.id).toBe(50);
});

// Each row gives the server's answers, the user's role and the modal expected. For equipment, a
// quantity of 0 counts as not set up, while one that is left out or can't be read still counts as
// set up. The first two rows differ only in the role: a supervisor isn't sent to make a profile.
it.each([
  ['a store without a profile', NEW, 'RGM', 'NOT_SETUP_STORE'],
  ['the same for a supervisor, who may not make one', NEW, 'Shift Supervisor', 'NO_SHIFT_ERROR'],
  [
    'a store that the back end has no records of',
    { 'GET stores/5/shifts': { data: [] } },
    'RGM',
    'NOT_SETUP_STORE',
  ],
  [
    'a store whose profile the user may not see',
    { ...NEW, 'GET stores/5/assets': { status: 403 } },
    'RGM',
    'NO_SHIFT_ERROR',
  ],
  ['a store that is set up', SET_UP, 'RGM', 'NO_SHIFT_ERROR'],
  [
    'a store with equipment that can’t be read',
    { ...SET_UP, 'GET stores/5/equipment': { data: [{ item: 'OVEN', quantity: 'two' }] } },
    'RGM',
    'NO_SHIFT_ERROR',
  ],
  [
    'a store with equipment of which it has none',
    { ...SET_UP, 'GET stores/5/equipment': { data: [{ item: 'OVEN', quantity: 0 }] } },
    'RGM',
    'NOT_SETUP_STORE',
  ],
  [
    'a store with equipment that nobody has counted',
    { ...SET_UP, 'GET stores/5/equipment': { data: [{ item: 'OVEN' }] } },
    'RGM',
    'NO_SHIFT_ERROR',
  ],
])('says what is missing: %s', async (_, answers, userRole, modal) => {
  start(answers, [store(5, { userRole })]);
  await app.run(fetchShift(5), shiftFetch.success);
  await settle();
  expect(app.getState().modal).toMatchObject({ name: modal, params: { storeId: 5 } });
});

// Here no modal may open, unlike with the 403 above, which counts as an answer about the profile.
// A failure leaves open whether the store has a shift.
it.each([
  ['the shifts', { 'GET stores/5/shifts': { status: 500 } }],
  ['an odd answer', { 'GET stores/5/shifts': { data: [null] } }],
  ['the profile', { 'GET stores/5/assets': { status: 500 } }],
])("doesn't take a failure for a store without a shift: %s", async (_, answers) => {
  // The row's entry comes last, so just one call of a store that is set up goes wrong.
  start({ ...SET_UP, ...answers });
  await app.run(fetchShift(5), shiftFetch.fail);
  expect(getShift()).toBeUndefined();
  expect(app.getState().modal.name).toBeUndefined();
});

it('shows nothing of a store that the user has left', async () => {
  start({ 'GET stores/5/shifts': { data: [] }, 'GET stores/6/shifts': { data: [shift] } });
  // Not awaited, so the user moves to store 6 before the answer for store 5 has been dealt with.
  app.dispatch(fetchShift(5));
  showShiftChoice(6);
  await app.run(fetchShift(6), shiftFetch.success);
  await settle();
  expect(app.getState().modal.name).toBeUndefined();
  // The saga doesn't even look into the profile of the store left behind.
  expect(app.server.requests.map(({ call }) => call)).not.toContain('GET stores/5/assets');
});

it('takes the shift once however often the button is pressed, and opens the store', async () => {
  const current = { ...shift, store: store(5, { countryIsoCode: 'CAN' }) };
  start({
    'POST stores/5/shift-assignments': {},
    'GET my-current-shift': { data: current },
  });
  const prolong = jest.spyOn(networkManager, 'prolongSignIn');
  // The presses differ in their id so that the request shows which of them counted.
  const press = (id: number) => assignShift({ shift: { ...shift, id } }, { storeId: 5 });
  // Joining comes first to show that a later press on the other button replaces it.
  app.dispatch(joinShift(shift));
  app.dispatch(press(48));
  app.dispatch(press(49));
  await app.run(press(50), assignShiftSuccess);

  // Of 48, 49 and 50 only the last is sent. The comparison covers the whole list of requests, so a
  // second POST would fail it.
  expect(app.server.requests.map(({ call, body }) => [call, body])).toEqual([
    ['POST stores/5/shift-assignments', { shiftId: 50 }],
    ['GET my-current-shift', undefined],
  ]);
  // Shift and store come from the second answer, as the pressed shift carries no store. The mark
  // that joining sets must be off again.
  expect(app.getState().profile).toMatchObject({
    assignedShift: current,
    assignedStore: current.store,
    isJoinedToShift: false,
    temperatureUnit: 'FAHRENHEIT',
  });
  expect(navigation.resetWithinAppNavigator).toHaveBeenCalledWith('STORE_NAVIGATOR');
  // Also who signed in yesterday stays to its end.
  expect(prolong).toHaveBeenCalled();
});

it('opens the store when only the answer was lost', async () => {
  const current = { ...shift, store: store(5) };
  // Status 0 stands for a request that got no answer, so the server may have assigned the shift
  // all the same.
  const lost = { 'POST stores/5/shift-assignments': { status: 0 } };
  // The current shift is 50, the one asked for, so the assignment counts as done.
  start({ ...lost, 'GET my-current-shift': { data: current } });
  await app.run(assignShift({ shift }, { storeId: 5 }), assignShiftSuccess);

  // The current shift is 40 and not 50, so the same lost answer now counts as a failure.
  start({ ...lost, 'GET my-current-shift': { data: { ...current, id: 40 } } });
  await app.run(assignShift({ shift }, { storeId: 5 }), assignShiftFail);
});

it.each([
  ['without a network', false, 'OFFLINE'],
  ['refused by the server', true, 'HANDLE_ERROR'],
])('says that the shift was not taken: %s', async (_, isOnline, modal) => {
  // Both rows script the same refusal; offline, the modal is a different one, though its title is
  // the same.
  start({ 'POST stores/5/shift-assignments': { status: 409, data: { message: 'Taken' } } });
  // Has to follow start, which makes the server that is switched off here.
  app.server.isOnline = isOnline;
  await app.run(assignShift({ shift }, { storeId: 5 }), assignShiftFail);
  expect(app.getState().modal).toMatchObject({
    name: modal,
    params: { title: 'Sorry, you can’t log in' },
  });
  expect(app.getState().profile.assignedShift).toBeUndefined();
  expect(navigation.resetWithinAppNavigator).not.toHaveBeenCalled();
});

it('asks again, by what holds now, when somebody else was quicker', async () => {
  const led = { ...shift, userId: 7, assignee: 'Bob' };
  start({
    'POST stores/5/shift-assignments': { status: 409, data: { message: 'Taken' } },
    'GET stores/5/shifts': { data: [led] },
  });
  // The test dispatches no fetch itself: the refusal sets it off, and the choice then shows who
  // leads the shift.
  await app.run(assignShift({ shift }, { storeId: 5 }), shiftFetch.success);
  expect(getShift()).toEqual(led);
  expect(app.getState().modal.params).toMatchObject({ subtitle: 'Taken' });
});

it("joins another's shift with the store that it runs in, and without asking the server", async () => {
  // No answers are scripted, since joining must work from the profile's own list of stores.
  start({});
  app.dispatch(joinShift(shift));
  expect(app.getState().profile).toMatchObject({
    isJoinedToShift: true,
    assignedStore: { id: 5 },
    stores: [{ id: 5 }, { id: 6 }],
  });

  // Back on the list, the user joins the shift of another store.
  app.dispatch(joinShift({ ...shift, storeId: 6 }));
  expect(app.getState().profile.assignedStore?.id).toBe(6);
  // Store 7 isn't in the profile, so the join fails with a message and store 6 stays assigned.
  app.dispatch(joinShift({ ...shift, storeId: 7 }));
  expect(app.getState().profile.assignedStore?.id).toBe(6);
  expect(app.getState().modal.name).toBe('HANDLE_ERROR');
  expect(app.server.requests).toEqual([]);
});

it.each([
  ['taken', assignShift({ shift }, { storeId: 5 })],
  ['joined', joinShift(shift)],
])(
  'opens no store to somebody whose session ended while the device kept the shift: %s',
  async (_, action) => {
    // Will hold the resolver of the promise below, so the test decides when the device has
    // finished keeping the shift.
    let finish = (_isKept: boolean) => {};
    onStoreNow(() => new Promise((resolve) => (finish = resolve)));
    start({
      'POST stores/5/shift-assignments': {},
      'GET my-current-shift': { data: { ...shift, store: store(5) } },
    });
    // Success comes before the shift is kept, which leaves a gap in which the session can end.
    await app.run(action, assignShiftSuccess);
    app.dispatch(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
    finish(true);
    await settle();
    // Put back before the checks, so a failing one can't leave later tests with a promise that
    // nobody resolves.
    onStoreNow(async () => true);
    expect(navigation.resetWithinAppNavigator).not.toHaveBeenCalled();
    expect(navigation.navigateWithinAppNavigator).not.toHaveBeenCalled();
  },
);

// Each row gives the time, the leader that the server names and the start of the message. The user
// is 7 and the shift ends at 16:00, so at 17:00 it is over and nothing is said, although it has no
// leader.
it.each([
  ['a colleague has taken it over', '12:00', 8, /^Ben Okafor leads it/],
  ['they have logged out elsewhere', '12:00', undefined, /^You have left it on another device/],
  ['nothing, while they lead it', '12:00', 7, undefined],
  ['nothing, once it is over and has no leader', '17:00', undefined, undefined],
])('tells a leader who comes back to the app: %s', async (_, time, userId, subtitle) => {
  setClock(() => Date.parse(`2025-03-05T${time}:00-05:00`));
  // For a user who no longer leads, the current shift comes back empty, and the saga has to find
  // shift 50 among those of the store.
  start({
    'GET my-current-shift': { data: userId === 7 ? shift : '' },
    'GET stores/5/shifts': { data: [{ ...shift, userId, assignee: 'Ben Okafor' }] },
  });
  // The id must be known before the app wakes up, as the saga compares it with the shift's leader.
  app.dispatch(updateProfile({ id: 7 }));
  app.dispatch(assignShiftSuccess({ shift }));
  app.dispatch(appStateChanged('active'));
  // Has to follow the change to active: the saga starts to wait for the connection only then and
  // would miss an earlier one.
  app.dispatch(connectionChange(true));
  await settle();
  const { modal, profile } = app.getState();
  expect(modal.isVisible).toBe(subtitle !== undefined);
  if (subtitle) expect(modal.params).toMatchObject({ subtitle: expect.stringMatching(subtitle) });
  // Only a takeover by 8 turns the user into one who has joined. With no leader at all the saga
  // has the shift validated instead, and the mark stays off.
  expect(profile.isJoinedToShift ?? false).toBe(userId === 8);
});
