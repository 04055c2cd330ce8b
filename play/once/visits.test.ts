/*
 * Runs the creation of visits through describeOnce: new ones, planned ones, ones to a country, and
 * the questions of a Smart Visit. One more test covers copied N/A answers. Navigation is mocked,
 * so isFormOpen stands for the screen: openForm sets it, the mocked reset and a discard clear it,
 * and the isOpen checks read it. In the table's cases openForm has to run before anything is sent,
 * as it also prepares the back end.
 */
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import {
  checkVisitTypeConductedSuccess,
  countryVisitCreation,
  createVisit,
  createVisitFromEvent,
  smartVisitGeneration,
} from '@/features/AreaCoach/VisitCreation/actions';
import {
  selectIdVisitConducted,
  selectVisitCreationFormParams,
} from '@/features/AreaCoach/VisitCreation/selectors';
import { type TNewVisit, toStep } from '@/features/AreaCoach/VisitCreation/steps';
import { EVisitLevel } from '@/features/AreaCoach/Visits/constants';
import { isScreenOpen, isShown, resetWithinAppNavigator } from '@/navigation/service';
import { stepOver } from '@/network/once/actions';
import { selectArrived } from '@/network/once/selectors';
import { makeSelectIsLoading } from '@/state/loading';
import { asUsual, breakOff, network, pass, startApp, type TApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const PLAN = 1;
const details = { visitTypeId: 61, visitTypeName: 'Safety', storeId: 2101, testVisit: false };
const visit = {
  ...details,
  visitLevel: EVisitLevel.STORE_LEVEL,
  corvelNumber: '021001',
  type: 'Announced',
  daypart: 'Midday',
  copyNA: false,
};
const plan = {
  id: PLAN,
  coach: 'helen.ward',
  seriesStart: new Date().toISOString(),
  timeZone: 'Europe/London',
  details: { ...details, type: 'Announced' as const },
  removed: [],
  instances: [],
};

/** It is gone with the app, and leads home once the visit is there. */
let isFormOpen = false;
let runs = 0;
beforeEach(() => {
  runs = 0;
  jest.mocked(isScreenOpen).mockImplementation(() => isFormOpen);
  jest.mocked(isShown).mockImplementation(() => isFormOpen);
  jest.mocked(resetWithinAppNavigator).mockImplementation(() => {
    isFormOpen = false;
  });
});

/**
 * Remade screens keep form and data. The first run opens the form and prepares the back end. After
 * a restart runs is already 1, so the form stays closed and what the back end got meanwhile isn't
 * overwritten.
 */
async function openForm(isRemade: boolean | undefined, prepare: () => Promise<unknown>) {
  if (isRemade) return;
  isFormOpen = runs === 0;
  runs += 1;
  if (runs === 1) await prepare();
}

function leaveForm({ getState, dispatch }: TApp, visit: TNewVisit) {
  isFormOpen = false;
  const { kind, about } = toStep(visit);
  // Whether the visit has arrived is looked up by kind and about, both derived from the visit.
  // With no such entry, closing the form is all there is to do.
  const arrived = selectArrived(getState(), kind, about);
  if (arrived) dispatch(stepOver(arrived.id));
}

describe.each([
  ['a new visit', /^POST .*visits$/, undefined, createVisit],
  ['a planned visit that is started', /^POST .*events\/start$/, PLAN, createVisitFromEvent],
])('%s', (name, call, calendarId, create) => {
  describeOnce(name, {
    user: 'helen.ward',
    call,
    canChange: true,
    open: (_, isRemade) => openForm(isRemade, () => world.change('calendar', { [PLAN]: plan })),
    send({ dispatch }, firstName) {
      // The words travel as the first name of mod, where held reads them back; visits without one
      // add nothing.
      const mod = { id: firstName, firstName };
      dispatch(create({ ...visit, mod, calendarId }, { form: 'form' }));
    },
    isOpen: ({ getState }) => isFormOpen && !selectIdVisitConducted(getState()),
    discard: (app) => leaveForm(app, { ...visit, calendarId }),
    async held() {
      const visits = Object.values(await world.held('visits'));
      return visits.flatMap((one) => one?.mod?.firstName ?? []);
    },
  });

  it('says that N/A answers were copied, though its coach has chosen otherwise since', async () => {
    const app = await startApp();
    await app.signIn('helen.ward');
    await world.change('calendar', { [PLAN]: plan });
    app.dispatch(checkVisitTypeConductedSuccess({ copyNA: true }));
    isFormOpen = true;
    // The creating call is delivered and its answer lost. Other calls break off undelivered, so
    // the app can't look the visit up either.
    network.carry = async (request, config) => {
      if (call.test(request.name)) await request.deliver();
      return breakOff(request, config);
    };
    const send = (copyNA: boolean) =>
      app.dispatch(create({ ...visit, calendarId, copyNA }, { form: 'form' }));
    send(true);
    await pass(40_000);
    network.carry = asUsual;
    await app.dispatch(closeModal());
    // Sent with the opposite choice while the back end already has the visit made with copyNA
    // true: the modal has to speak of what was copied then.
    send(false);
    await pass(40_000);
    expect(selectIdVisitConducted(app.getState())).toBeDefined();
    expect(selectModalParams(app.getState())).toMatchObject({
      subtitle: expect.stringMatching(/those of the previous visit were copied/),
    });
  });
});

const market = {
  visitTypeId: 71,
  visitTypeName: 'Market Review',
  visitLevel: EVisitLevel.COUNTRY_LEVEL,
  countryIsoCode: 'DEU',
  copyNA: false,
};
const isCreating = makeSelectIsLoading(countryVisitCreation);

// The words are the two values of testVisit, the one field that varies: 'true' is sent as true and
// comes back from held as 'true'. The third word stays empty, as there is no rival to enter it.
describeOnce('a new visit to a country', {
  user: 'rosa.delgado',
  call: /^POST .*visits$/,
  canChange: true,
  words: ['true', 'false', ''],
  // Then she has room for one more.
  open: (_, isRemade) => openForm(isRemade, () => world.change('visits', { 7002: null })),
  send({ dispatch }, isTest) {
    const visit = { ...market, testVisit: isTest === 'true' };
    dispatch(countryVisitCreation.request(visit, { form: 'form' }));
  },
  // An open form that is neither loading nor in error counts as done, so the table then takes the
  // visit to be there.
  isOpen: ({ getState }) =>
    isFormOpen && (isCreating(getState()) || selectVisitCreationFormParams(getState()).hasError),
  discard: (app) => leaveForm(app, { ...market, testVisit: true }),
  async held() {
    const visits = Object.values(await world.held('visits'));
    const own = visits.filter((one) => one?.countryIsoCode === 'DEU' && !one.storeId);
    return own.map((one) => `${one?.testVisit}`);
  },
});

const DRAFT = 7004;
// With endsIt the first code stands: once COLD has arrived, sending HANDS has to leave ['COLD'].
describeOnce('a Smart Visit’s questions', {
  user: 'rosa.delgado',
  call: /^POST .*standards$/,
  endsIt: true,
  words: ['COLD', 'HANDS', ''],
  open: (_, isRemade) =>
    openForm(isRemade, () =>
      world.change('visits', { [DRAFT]: { status: 'DRAFT', focusAreas: null } }),
    ),
  send({ dispatch }, code) {
    const areas = { focusAreaId: [{ id: 1, code }], visitId: DRAFT };
    dispatch(smartVisitGeneration.request(areas));
  },
  // Depends on the form alone, which closes when the app resets its navigator, on a discard, or
  // with a restart.
  isOpen: () => isFormOpen,
  discard() {
    isFormOpen = false;
  },
  held: async () => (await world.held('visits'))[DRAFT]?.focusAreas ?? [],
});
