import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import type { TShift } from '@/features/stores/types';
import { prepareShift, routine, startShift } from '../testing/startShift';
import { fetchChecklists } from './actions';
import { selectIsChecklistsLoaded } from './selectors';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

it('shows no routines of an earlier shift, also when they come late', async () => {
  let answer = () => {};
  const app = startShift({
    'GET checklists': () =>
      new Promise((resolve) => {
        answer = () => resolve({ body: { checklists: [routine] } });
      }),
  });
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  await app.pass();
  app.dispatch(assignShiftSuccess({ shift: { id: 2, storeId: 6 } as TShift }));
  expect(selectIsChecklistsLoaded(app.getState())).toBe(false);
  answer();
  await app.pass();
  expect(selectIsChecklistsLoaded(app.getState())).toBe(false);
});
