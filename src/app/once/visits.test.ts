/*
 * Puts both ways of creating a visit, from nothing and from a planned event, through the shared
 * scenarios of `describeOnce`. The first name in `mod` serves as the message: `send` puts it into
 * the visit and `held` reads it back from the visits of the fake world. Two variables outside the
 * store, `isFormOpen` and `runs`, play the form's screen, and the mocked navigation answers from
 * the first.
 */
import { createVisit, createVisitFromEvent } from '@/features/AreaCoach/VisitCreation/actions';
import { selectIdVisitConducted } from '@/features/AreaCoach/VisitCreation/selectors';
import { toStep } from '@/features/AreaCoach/VisitCreation/steps';
import { EVisitLevel } from '@/features/AreaCoach/Visits/constants';
import { isScreenOpen } from '@/navigation/service';
import { stepOver } from '@/network/once/actions';
import { selectArrived } from '@/network/once/selectors';
import { world } from '../testing/device';
import { describeOnce } from '../testing/onceTable';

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
/**
 * Counts the calls of `open` within one test. Only the first finds the form open and puts the plan
 * into the calendar; from the second on the form stays closed.
 */
let runs = 0;
beforeEach(() => {
  runs = 0;
  jest.mocked(isScreenOpen).mockImplementation(() => isFormOpen);
});

describe.each([
  ['a new visit', /^POST .*visits$/, undefined, createVisit],
  ['a planned visit that is started', /^POST .*events\/start$/, PLAN, createVisitFromEvent],
])('%s', (name, call, calendarId, create) => {
  describeOnce(name, {
    user: 'helen.ward',
    call,
    canChange: true,
    async open() {
      isFormOpen = runs === 0;
      runs += 1;
      if (runs === 1) await world.change('calendar', { [PLAN]: plan });
    },
    send({ dispatch }, firstName) {
      const mod = { id: firstName, firstName };
      dispatch(create({ ...visit, mod, calendarId }, { form: 'form' }));
    },
    isOpen: ({ getState }) => isFormOpen && !selectIdVisitConducted(getState()),
    // The step is looked up without `mod`, so the name that was sent plays no part in finding it.
    // Nothing is stepped over if none has arrived.
    discard({ getState, dispatch }) {
      isFormOpen = false;
      const { kind, about } = toStep({ ...visit, calendarId });
      const arrived = selectArrived(getState(), kind, about);
      if (arrived) dispatch(stepOver(arrived.id));
    },
    // A visit without a first name drops out, as `flatMap` flattens the empty list.
    async held() {
      const visits = Object.values(await world.held('visits'));
      return visits.flatMap((one) => one?.mod?.firstName ?? []);
    },
  });
});
