/*
 * Runs the list loading against a played back end: `startShift` takes the answers by request,
 * actions are dispatched, and `pass` lets the work go on before the state or the sent requests are
 * looked at. The cases cover answers that come too late, data that can be read only in part, and
 * the count of snoozed questions.
 */
import { prepareShift, routine, startShift } from '@play/startShift';
import { showSnackbar } from '@/components/snackbar/actions';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import type { TShift } from '@/features/stores/types';
import { selectSnoozeListTotalElements } from '../snoozes/selectors';
import { fetchChecklists, refreshLists } from './actions';
import { selectCurrentChecklistsData, selectIsChecklistsLoaded } from './selectors';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

it('shows no routines of an earlier shift, also when they come late', async () => {
  // Replaced once the request is made, so the test can choose when the answer comes. Calling it
  // before the first `pass` would do nothing.
  let answer = () => {};
  const app = startShift({
    'GET checklists': () =>
      new Promise((resolve) => {
        answer = () => resolve({ body: { checklists: [routine] } });
      }),
  });
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  await app.pass();
  // The request was for shift 1 and the assigned shift is now 2, so `askForShift` gives undefined,
  // and the reducer leaves the state alone.
  app.dispatch(assignShiftSuccess({ shift: { id: 2, storeId: 6 } as TShift }));
  expect(selectIsChecklistsLoaded(app.getState())).toBe(false);
  answer();
  await app.pass();
  expect(selectIsChecklistsLoaded(app.getState())).toBe(false);
});

it('says so when a routine can’t be read at all, and is missing', async () => {
  // The second id is text where a number is expected. One routine of the two is left, and the
  // message tells of the other.
  const checklists = [routine, { ...routine, id: 'Line check' }];
  const app = startShift({ 'GET checklists': () => ({ body: { checklists } }) });
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  await app.pass();
  expect(selectCurrentChecklistsData(app.getState())).toHaveLength(1);
  expect(app.payloadsOf(showSnackbar)).toMatchObject([
    { text: 'One of your routines couldn’t be read, and is missing here.' },
  ]);
});

it('counts again what is put off when the lists come to the front, also of other devices', async () => {
  const items = [{ id: 1, expiredAt: '2026-03-05T08:00:00Z', status: 'SNOOZED' }];
  const app = startShift({
    'GET v2/checklists': () => ({ body: { checklists: [routine] } }),
    'GET v1/checklists/snoozed-items': () => ({ body: { items, totalElements: 1 } }),
  });
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  // Snoozes are counted only for the dynamic kind of routines, so the feature has to be on before
  // the refresh.
  app.dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  app.dispatch(refreshLists());
  await app.pass();
  expect(selectSnoozeListTotalElements(app.getState())).toBe(1);
});

const [section] = routine.sections ?? [];
const [fridge, bottles] = section?.items ?? [];
/**
 * A copy of the first section with other contents, which may be malformed on purpose.
 */
const holding = (...items: unknown[]) => ({ ...section, items });
// Each case gives a name for the title, the sections sent, and whether a submission is expected.
// What can't be read is, in turn, a question without an id, text in place of a section, and a
// limit that isn't a number.
it.each<[string, unknown[], boolean]>([
  ['all of it', [holding(fridge, bottles)], true],
  ['a question', [holding(fridge, { name: 'Without an id' })], false],
  ['a section', [holding(fridge), 'Hot'], false],
  [
    'a limit',
    [holding({ ...fridge, correctiveActions: { id: 50, value: { lte: 'five' } } })],
    false,
  ],
])('a routine whose answers are complete can be submitted if %s was read: %#', async (...given) => {
  const [, sections, isWhole] = given;
  const app = startShift({
    'GET checklists': () => ({ body: { checklists: [{ ...routine, sections }] } }),
  });
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  await app.pass();
  // The same answers are given in each case, so the outcome hangs on what was read. A partial
  // routine counts one question more in `selectTotalChecklistItemsNumber`: with one read and
  // answered, it stands at 1 of 2.
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  expect(app.sent().includes('PATCH v2/checklists/12')).toBe(isWhole);
});
