/*
 * Runs planning, changing and removing a calendar visit through the shared table, and adds two
 * tests of visits that turn out late to have been planned. A flag takes the place of the form, and
 * the mocked navigation service reads and clears it, so the app can see the form and close it. The
 * counter runs tells the first opening within a test from later ones. Changing and removing need a
 * plan to work on, so their open puts one into the world the first time only.
 */
import { navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import {
  createCalendarVisit,
  deleteCalendarVisit,
  editCalendarVisit,
  fetchCalendarVisit,
} from '@/features/AreaCoach/Calendar/actions';
import { ETimePeriod, NEW_PLAN } from '@/features/AreaCoach/Calendar/constants';
import { searchWide } from '@/features/AreaCoach/Calendar/search';
import { selectCalendarState } from '@/features/AreaCoach/Calendar/selectors';
import { EVisitLevel } from '@/features/AreaCoach/Visits/constants';
import { isScreenOpen, resetStackOf } from '@/navigation/service';
import { stepOver } from '@/network/once/actions';
import { selectArrived } from '@/network/once/selectors';
import {
  answerWith,
  asUsual,
  breakOff,
  network,
  pass,
  startApp,
  type TApp,
  world,
} from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const FORM = 'form';
const corvelNumber = '021001';
const details = { visitTypeId: 61, visitTypeName: 'Safety', storeId: 2101, testVisit: false };

/** It is gone with the app, and closes once the visit is planned. */
let isFormOpen = false;
let runs = 0;
beforeEach(() => {
  runs = 0;
  jest.mocked(isScreenOpen).mockImplementation(() => isFormOpen);
  // Whichever stack is reset, the form counts as closed afterwards.
  jest.mocked(resetStackOf).mockImplementation(() => {
    isFormOpen = false;
    return true;
  });
});

/**
 * The word that varies travels as mod, because held reads it back from there. The last argument
 * names the form the plan comes from, so a test can plan the same visit from two forms.
 */
function plan({ dispatch }: TApp, firstName: string, form: string) {
  const params = {
    type: 'VISIT',
    title: corvelNumber,
    location: { corvelNumber },
    metadata: {
      ...details,
      visitLevel: EVisitLevel.STORE_LEVEL,
      corvelNumber,
      type: 'Announced',
      mod: { id: firstName, firstName },
      modMissedReason: null,
    },
    seriesStart: '2027-03-01T00:00:00+00:00',
    timeZone: 'Europe/London',
  };
  dispatch(createCalendarVisit({ params }, { updateCalendar: false, form }));
}

const kind: Parameters<typeof describeOnce>[1] = {
  user: 'helen.ward',
  call: /^POST .*calendar\/events$/,
  canChange: true,
  open(_, isRemade) {
    // A remade app leaves the flag as it was. Otherwise the first opening in a test sets it to
    // true, and a later one to false.
    if (isRemade) return;
    isFormOpen = runs === 0;
    runs += 1;
  },
  send: (app, firstName) => plan(app, firstName, FORM),
  isOpen: () => isFormOpen,
  discard({ getState, dispatch }) {
    isFormOpen = false;
    const arrived = selectArrived(getState(), NEW_PLAN.kind, FORM);
    // Closing the form isn't enough if a visit is held as arrived for it: that step is passed over
    // as well.
    if (arrived) dispatch(stepOver(arrived.id));
  },
  async held() {
    const plans = Object.values(await world.held('calendar'));
    // A plan without a mod adds nothing, as flatMap drops the empty list.
    return plans.flatMap((plan) => plan?.details.mod?.firstName ?? []);
  },
};

describeOnce('a planned visit', kind);

it('finds a visit that was planned late, also from another form', async () => {
  const app = await startApp();
  await app.signIn(kind.user);
  network.carry = (call, config) => {
    if (!kind.call.test(call.name)) return call.deliver();
    // Only the first matching call is treated this way; what follows goes through as usual.
    network.carry = asUsual;
    // The app reads 500 at once, yet the same call is delivered 3 seconds later. The second form
    // sends at 5 seconds, when the visit is already planned, and a single 'Ann' at the end shows
    // that it wasn't planned twice.
    setTimeout(() => void call.deliver(), 3000);
    return answerWith(500, '{}')(call, config);
  };
  plan(app, 'Ann', 'left');
  await pass(5000);
  plan(app, 'Ann', 'next');
  await pass(20_000);
  expect(await kind.held()).toEqual(['Ann']);
});

it('tells of a visit whose form has gone with the session before anybody saw that it is planned', async () => {
  const app = await startApp();
  await app.signIn(kind.user);
  isFormOpen = true;
  network.carry = async (call, config) => {
    // The visit gets through, but no call brings an answer back until the network is restored.
    if (kind.call.test(call.name)) await call.deliver();
    return breakOff(call, config);
  };
  plan(app, 'Ann', FORM);
  await pass(20_000);
  network.carry = asUsual;
  await pass(60_000);
  // Checks the premise: the visit has been found, and is still held as arrived for its form when
  // the session ends.
  expect(selectArrived(app.getState(), NEW_PLAN.kind, FORM)).toBeDefined();
  app.dispatch(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
  isFormOpen = false;
  await pass(5000);
  await app.signIn(kind.user);
  expect(selectSnackbarState(app.getState()).text).toBe('Your visit has been scheduled');
});

const PLAN = 1;
const seriesStart = '2027-03-01T00:00:00+00:00';
/**
 * What the form showed before the change. It describes the same visit as planOne puts on record,
 * so the two have to stay in step.
 */
const shown = {
  type: 'VISIT' as const,
  title: corvelNumber,
  location: { corvelNumber },
  metadata: {
    ...details,
    visitLevel: EVisitLevel.STORE_LEVEL,
    corvelNumber,
    type: 'Announced' as const,
    mod: { id: 'Ann', firstName: 'Ann' },
    modMissedReason: null,
  },
};
const planOne = () => {
  const { metadata } = shown;
  // The underscored names serve only to leave these three fields out of the details on record.
  const { modMissedReason: _, corvelNumber: __, visitLevel: ___, ...kept } = metadata;
  const timeZone = 'Europe/London';
  const plan = { id: PLAN, coach: kind.user, seriesStart, timeZone, details: kept };
  return world.change('calendar', { [PLAN]: { ...plan, removed: [], instances: [] } });
};

describeOnce('a planned visit that is changed', {
  ...kind,
  does: ['sends it again'],
  isFleeting: true,
  except: [
    // Sent again, it does no harm, so nobody waits for it.
    'it arrives just after it was given up',
    // Its author reads that the plan is gone, and finds it in the calendar.
    'it is answered 404',
  ],
  call: /^PATCH .*events/,
  async open(app, isRemade) {
    kind.open(app, isRemade);
    // kind.open has just counted, so the first opening reads 1 here. It doesn't count for a remade
    // app, where runs can still be 1, hence the second condition.
    if (runs === 1 && !isRemade) await planOne();
  },
  send({ dispatch }, firstName) {
    // Only mod differs from what was shown, so this is the one change the author makes.
    const metadata = { ...shown.metadata, mod: { id: firstName, firstName } };
    const params = { ...shown, metadata, id: PLAN };
    dispatch(
      editCalendarVisit(
        { params, shown: { ...shown, seriesStart } },
        { updateCalendar: false, form: FORM },
      ),
    );
  },
  async rival(type) {
    const { idToken } = await world.signIn(kind.user);
    const [held] = Object.values(await world.held('calendar'));
    const metadata = {
      ...shown.metadata,
      mod: held?.details.mod,
      type,
      modMissedReason: undefined,
    };
    const body = { ...shown, metadata };
    const answer = await world.ask('PATCH', `/v1/calendar/events/${PLAN}`, body, idToken);
    expect(answer).toMatchObject({ status: 200 });
  },
  words: ['Bea', 'Cleo', 'Unannounced'],
  // Lists names and types together, since the author's words are names and the rival's is a type.
  async held() {
    const plans = Object.values(await world.held('calendar'));
    return plans.flatMap((one) =>
      [one?.details.mod?.firstName ?? [], one?.details.type ?? []].flat(),
    );
  },
});

const search = searchWide(seriesStart);
const findShown = ({ getState }: TApp) =>
  selectCalendarState(getState())
    .calendarData?.flatMap(({ data }) => data)
    .find(({ id }) => id === PLAN);

describeOnce('the removal of a planned visit', {
  user: kind.user,
  does: ['sends it again'],
  isFleeting: true,
  // What isn't found counts as removed.
  except: ['it arrives just after it was given up', 'it is answered 404'],
  call: /^DELETE .*events/,
  async open({ dispatch }, isRemade) {
    // Here runs is raised afterwards, so the first opening still reads 0.
    if (!isRemade && runs === 0) await planOne();
    runs += 1;
    const timePeriod = ETimePeriod.TODAY;
    // Fetched at each opening, also by a remade app, because send and isOpen go by what the
    // calendar shows.
    dispatch(fetchCalendarVisit({ params: search, timePeriod, isMonthly: false }));
    await pass(2000);
  },
  send(app) {
    const visit = findShown(app);
    // Once the visit is no longer shown there is nothing to remove, and send does nothing.
    if (visit)
      app.dispatch(deleteCalendarVisit({ id: PLAN, date: visit.createdAt, place: corvelNumber }));
  },
  isOpen: (app) => findShown(app) !== undefined,
  words: ['Ann', 'Ann', ''],
  // Turned round on purpose: the word 'Ann' means that the plan is gone. While it exists the list
  // is empty, as if nothing had arrived.
  held: async () => ((await world.held('calendar'))[PLAN] ? [] : ['Ann']),
});
