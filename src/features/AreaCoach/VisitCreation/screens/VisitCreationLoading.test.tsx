import { openScreen } from '@play/openScreen';
import { createStackNavigator } from '@react-navigation/stack';
import { act, waitFor } from '@testing-library/react-native';
import { dateNow, deviceTimeZone } from '@/i18n/dates';
import {
  goBack,
  isShown,
  isTopOfAppStack,
  navigate,
  navigateWithinAppNavigator,
  resetAppStack,
} from '@/navigation/service';
import { makeSelectIsLoading } from '@/state/loading';
import { selectHasStandards } from '../../Audit/selectors';
import { fetchActiveVisits } from '../../Visits/actions';
import { EVisitLevel } from '../../Visits/constants';
import { selectActiveVisits } from '../../Visits/selectors';
import { createVisit, createVisitFromEvent, visitCreation } from '../actions';
import { selectIdVisitConducted } from '../selectors';
import { EVisitFormMod } from '../visitForm/constants';
import { VisitCreationLoading } from './VisitCreationLoading';

jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
  resetAppStack: jest.fn(),
  isTopOfAppStack: jest.fn(() => true),
}));
const opened = () => jest.mocked(navigateWithinAppNavigator).mock.calls;
beforeEach(() => jest.mocked(navigateWithinAppNavigator).mockClear());

const visit = {
  visitTypeId: 61,
  visitTypeName: 'Safety',
  visitLevel: EVisitLevel.STORE_LEVEL,
  storeId: 2101,
  corvelNumber: '021001',
  type: 'Announced',
  daypart: 'Midday',
  modMissedReason: EVisitFormMod.OTHER,
  testVisit: false,
  copyNA: true,
};

it('has a Smart Visit created, and goes on to what it looks at', async () => {
  const smart = { ...visit, visitTypeId: 1, visitTypeName: 'Smart Visit' };
  const { shows, world } = await openScreen(VisitCreationLoading, {
    user: 'helen.ward',
    params: { visit: smart },
  });
  await shows('100%');
  const next = { screen: 'SmartVisitCreation', params: { visitId: 7101, storeId: 2101 } };
  await waitFor(() =>
    expect(jest.mocked(resetAppStack).mock.lastCall?.[0]).toMatchObject([
      { name: 'AREA_COACH_HOME', params: { screen: 'AreaCoachHome' } },
      { name: 'AREA_COACH_VISIT_CREATION', params: next },
    ]),
  );
  // Nobody has found out that there was such a visit before.
  expect(await world.calls('POST', 'v1/visits')).toMatchObject([{ body: { copyNA: false } }]);
});

it.each([
  [{ status: 409 }, { subtitle: expect.stringContaining('You already have 5 active visits') }, 0],
  [{ status: 422 }, { subtitle: expect.stringContaining('please re-create this Visit') }, 1],
  [{ status: 500 }, { title: 'Unable to create visit.' }, 0],
  [{ lose: 'request' as const }, { title: 'Unable to create visit.' }, 0],
])('says why there is no visit: %p', async (fault, expected, ways) => {
  const { notice, getState } = await openScreen(VisitCreationLoading, {
    user: 'helen.ward',
    params: { visit },
    prepare: (world) => world.disturb({ method: 'POST', path: 'v1/visits', ...fault }),
  });
  await waitFor(() => expect(notice()).toMatchObject(expected));
  await waitFor(() => expect(getState().visitCreation.visitCreationFormParams.hasError).toBe(true));
  expect(opened()).toHaveLength(ways);
});

const Stack = createStackNavigator();
const Creation = () => (
  <Stack.Navigator screenOptions={{ animation: 'none' }}>
    <Stack.Screen name="FORM">{() => null}</Stack.Screen>
    <Stack.Screen name="LOADING" component={VisitCreationLoading} />
    <Stack.Screen name="NOTIFICATION">{() => null}</Stack.Screen>
  </Stack.Navigator>
);

it.each([
  [200, 'LOADING', 1],
  [500, 'FORM', 0],
])('leads on only who looks at it: %p', async (status, shown, ways) => {
  const { world, getState } = await openScreen(Creation, { user: 'helen.ward' });
  const answer = status === 200 ? {} : { status };
  await world.disturb({ method: 'POST', path: 'v1/visits', delay: 300, ...answer });
  await act(async () => navigate('LOADING', { visit }));
  await act(async () => navigate('NOTIFICATION'));
  const isCreating = makeSelectIsLoading(visitCreation);
  await waitFor(() => expect(isCreating(getState())).toBe(false));
  await act(() => new Promise((resolve) => setTimeout(resolve, 1200)));
  expect(isShown('NOTIFICATION')).toBe(true);
  expect(opened()).toEqual([]);
  await act(async () => goBack());
  await waitFor(() => expect(isShown(shown)).toBe(true));
  await waitFor(() => expect(opened()).toHaveLength(ways));
});

it('creates a visit once, also when the connection goes with the answer', async () => {
  const { world, dispatch, getState, notice } = await openScreen(() => null, {
    user: 'helen.ward',
  });
  await dispatch(fetchActiveVisits());
  await waitFor(() => expect(selectActiveVisits(getState())).toBeDefined());
  await world.disturb({ method: 'POST', path: 'v1/visits', lose: 'answer' });
  await world.disturb({ path: 'v1/visits/active-visits', status: 503, times: 'always' });
  await dispatch(createVisit(visit));
  await waitFor(() => expect(notice().title).toMatch(/^We don’t know yet/));
  await world.clearFaults();
  await dispatch(createVisit(visit));
  await waitFor(() => expect(selectIdVisitConducted(getState())).toBe(7101));
  expect(await world.calls('POST', 'v1/visits')).toHaveLength(1);
});

it.each([
  ['the answer says so', {}],
  ['the answer got lost', { status: 503 }],
])('knows a new visit without questions when %s', async (_, answer) => {
  const body = { id: 7101, visitTypeName: 'Smart Visit', standards: null };
  const { world, dispatch, getState } = await openScreen(() => null, { user: 'helen.ward' });
  await dispatch(fetchActiveVisits());
  await waitFor(() => expect(selectActiveVisits(getState())).toBeDefined());
  await world.disturb({ method: 'POST', path: 'v1/visits', status: 200, body, ...answer });
  await world.disturb({ path: 'v1/visits/7101', status: 200, body });
  await world.disturb({
    path: 'v1/visits/active-visits',
    status: 200,
    body: [{ id: 7022 }, { id: 7100, createdAt: '2026-01-05T09:00:00Z' }, { id: 7101 }].map(
      (one) => ({ ...one, name: 'Smart Visit', visitLevel: 'STORE', storeCorvelNumber: '021001' }),
    ),
  });
  await dispatch(createVisit({ ...visit, visitTypeName: 'Smart Visit' }));
  await waitFor(() => expect(selectIdVisitConducted(getState())).toBe(7101));
});

it('leads nobody away who has left the form of a visit that was refused', async () => {
  const { world, dispatch, notice } = await openScreen(() => null, { user: 'helen.ward' });
  jest.mocked(isTopOfAppStack).mockReturnValueOnce(false);
  await world.disturb({ method: 'POST', path: 'v1/visits', status: 422 });
  await dispatch(createVisit(visit));
  await waitFor(() => expect(notice().subtitle).toMatch(/re-create this Visit/));
  expect(opened()).toEqual([]);
});

it('leads away from the start of a visit that another device has removed', async () => {
  const { dispatch, notice } = await openScreen(() => null, { user: 'helen.ward' });
  await dispatch(createVisitFromEvent({ ...visit, calendarId: 999999 }));
  await waitFor(() => expect(notice().subtitle).toMatch(/^This visit isn’t planned any more/), {
    timeout: 5000,
  });
  expect(opened()).toEqual([['AREA_COACH_HOME']]);
});

/** A plan for today, by the coach herself. */
async function planVisit(world: Awaited<ReturnType<typeof openScreen>>['world']) {
  const { visitTypeId, visitTypeName, visitLevel, storeId, corvelNumber, type } = visit;
  const plan = {
    type: 'VISIT',
    title: corvelNumber,
    location: { corvelNumber },
    metadata: {
      visitTypeId,
      visitTypeName,
      visitLevel,
      storeId,
      corvelNumber,
      type,
      testVisit: false,
      modMissedReason: null,
    },
    seriesStart: dateNow().startOf('day').format(),
    timeZone: deviceTimeZone(),
  };
  const { idToken } = await world.signIn('helen.ward');
  const { body } = await world.ask('POST', '/v1/calendar/events', plan, idToken);
  return { calendarId: Number(body.id), idToken };
}

it('says how a planned visit goes on that another device has started before', async () => {
  const { world, dispatch, getState, notice } = await openScreen(() => null, {
    user: 'helen.ward',
  });
  const { calendarId, idToken } = await planVisit(world);
  const { visitTypeId, copyNA, modMissedReason } = visit;
  const metadata = { visitTypeId, copyNA, modMissedReason, daypart: 'Evening' };
  await world.ask('POST', '/v1/calendar/events/start', { id: calendarId, metadata }, idToken);
  await dispatch(createVisitFromEvent({ ...visit, calendarId }));
  await waitFor(() =>
    expect(notice().subtitle).toMatch(/as it began: Evening, Other. .* isn’t saved: Midday, Other/),
  );
  expect(selectIdVisitConducted(getState())).toBe(7101);
});

it('says nothing of an earlier start where the answer also has whom the plan had on duty', async () => {
  const { world, dispatch, getState, notice } = await openScreen(() => null, {
    user: 'helen.ward',
  });
  const { calendarId } = await planVisit(world);
  const { modMissedReason, daypart } = visit;
  const metadata = { id: 7021, modMissedReason, daypart, mod: { id: 'm1', firstName: 'Ann' } };
  const body = { id: calendarId, metadata };
  await world.disturb({ path: 'v1/calendar/events/start', status: 200, body });
  await dispatch(createVisitFromEvent({ ...visit, calendarId }));
  await waitFor(() => expect(selectIdVisitConducted(getState())).toBe(7021));
  expect(notice()).toEqual({});
});

it('starts a planned visit once, also when the connection goes with the answer', async () => {
  const { world, dispatch, getState, notice } = await openScreen(() => null, {
    user: 'helen.ward',
  });
  const { calendarId } = await planVisit(world);
  const start = createVisitFromEvent({ ...visit, calendarId });
  await world.disturb({ path: 'v1/calendar/events/search', delay: 30_000 });
  await world.disturb({ path: 'v1/calendar/events/start', lose: 'answer' });
  await world.disturb({ path: 'v1/calendar/events/search', status: 503, times: 'always' });
  await dispatch(start);
  // The look at its plan takes long: the start doesn't wait for that.
  await waitFor(() => expect(notice().title).toMatch(/^We don’t know yet/), { timeout: 20_000 });
  await world.clearFaults();
  await dispatch(start);
  await waitFor(() => expect(selectIdVisitConducted(getState())).toBe(7101));
  expect(await world.calls('POST', 'v1/calendar/events/start')).toHaveLength(1);
  expect(notice().title).not.toBe('This visit had begun before');
  // It can be opened where there is no network.
  await waitFor(() => expect(selectHasStandards(getState(), 7101)).toBe(true));
});
