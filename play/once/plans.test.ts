import { navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { createCalendarVisit } from '@/features/AreaCoach/Calendar/actions';
import { NEW_PLAN } from '@/features/AreaCoach/Calendar/constants';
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
  jest.mocked(resetStackOf).mockImplementation(() => {
    isFormOpen = false;
    return true;
  });
});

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
    if (isRemade) return;
    isFormOpen = runs === 0;
    runs += 1;
  },
  send: (app, firstName) => plan(app, firstName, FORM),
  isOpen: () => isFormOpen,
  discard({ getState, dispatch }) {
    isFormOpen = false;
    const arrived = selectArrived(getState(), NEW_PLAN.kind, FORM);
    if (arrived) dispatch(stepOver(arrived.id));
  },
  async held() {
    const plans = Object.values(await world.held('calendar'));
    return plans.flatMap((plan) => plan?.details.mod?.firstName ?? []);
  },
};

describeOnce('a planned visit', kind);

it('finds a visit that was planned late, also from another form', async () => {
  const app = await startApp();
  await app.signIn(kind.user);
  network.carry = (call, config) => {
    if (!kind.call.test(call.name)) return call.deliver();
    network.carry = asUsual;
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
    if (kind.call.test(call.name)) await call.deliver();
    return breakOff(call, config);
  };
  plan(app, 'Ann', FORM);
  await pass(20_000);
  network.carry = asUsual;
  await pass(60_000);
  expect(selectArrived(app.getState(), NEW_PLAN.kind, FORM)).toBeDefined();
  app.dispatch(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
  isFormOpen = false;
  await pass(5000);
  await app.signIn(kind.user);
  expect(selectSnackbarState(app.getState()).text).toBe('Your visit has been scheduled');
});
