/*
 * Renders the tab over a store made of the reducers it reads, and checks what it requests, what it
 * shows and where a press leads. The tests play the back end themselves: they dispatch the success
 * and failure actions, and count the request actions that the store has seen. The store's assigned
 * shift, the request's meta and the routines have to agree on store 5 and shift 9, or the
 * selectors find no list. The clock stands at 12:00 UTC, which is 13:00 at the +01:00 offset of
 * the due dates, and what is late follows from that.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { shiftNotesReducer } from '@/features/ShiftNotes/reducer';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { setClock } from '@/utils/clock';
import {
  createRoutinesRequest,
  fetchChecklistsV2,
  fetchChecklistsV2Fail,
  fetchChecklistsV2Success,
} from '../../lists/actions';
import type { TChecklist } from '../../questions/types';
import { submitChecklistOffline, syncPendingChecklists } from '../../queue/actions';
import { checklistsReducer } from '../../reducer';
import { fetchSnoozeList, snoozeChecklistItemSuccess } from '../../snoozes/actions';
import { submitChecklistV2Success } from '../../submissions/actions';
import { DynamicTab } from './DynamicTab';

/**
 * Jest lifts the mock below above the imports, and lets its factory refer to outer variables whose
 * names begin with "mock". The function is first read when a component calls navigate, by which
 * time it has its value.
 */
const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ navigate: mockNavigate }),
  // There is no navigator around the tab, so focus is taken to last as long as the mount. The
  // effect runs again when its function changes, as the real hook does on a focused screen, so
  // callers still have to memoize it.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

/**
 * The keys are the state's names as the selectors read them, such as state.checklists and
 * state.profile.
 */
const reducer = combineReducers({
  checklists: checklistsReducer,
  loading: createLoadingReducer(),
  network: networkReducer,
  profile: profileReducer,
  shiftNotes: shiftNotesReducer,
});

/**
 * The meta says where a dispatched list is stored: under store 5, the store of the shift that
 * start() assigns.
 */
const meta = createRoutinesRequest(5, 9, 'MANDATORY_ROUTINE');
/**
 * By default a routine is due at the very minute at which the clock stands, which is not late yet.
 * The fields passed in win over the defaults.
 */
const routine = (id: number, name: string, fields: Partial<TChecklist> = {}): TChecklist => ({
  id,
  name,
  status: 'NOT_STARTED',
  dueDate: '2026-03-02T13:00:00+01:00',
  ...fields,
});

beforeEach(() => {
  jest.useFakeTimers();
  // 12:00 UTC is 13:00+01:00, so a due date of 12:59+01:00 is one minute past and one of
  // 13:00+01:00 is just in time.
  setClock(() => Date.parse('2026-03-02T12:00:00Z'));
});
afterEach(() => jest.useRealTimers());

/**
 * Profile and network are set before the render, so that the first effects of the tab already find
 * a store, a shift and the right connection.
 */
async function start({ isOnline = true } = {}) {
  const app = startStore(reducer);
  const times = { startTimestamp: '2026-03-02T08:00:00Z', endTimestamp: '2026-03-02T16:00:00Z' };
  const assignedShift = { id: 9, storeId: 5, shiftType: EShiftType.DAY, ...times };
  app.dispatch(updateProfile({ id: 1, assignedShift }));
  app.dispatch(connectionChange(isOnline));
  await render(
    <Provider store={app.store}>
      <DynamicTab />
    </Provider>,
  );
  // Lets the timers run that the mount has started and that are due within 100 ms, so that what
  // they lead to is there when a test begins to look.
  await act(() => jest.advanceTimersByTime(100));
  const requests = [fetchChecklistsV2, fetchSnoozeList, syncPendingChecklists];
  return {
    dispatch: (action: Parameters<typeof app.dispatch>[0]) => act(() => void app.dispatch(action)),
    // The counts run from the start of the test and are not reset in between, in the order of
    // lists, snoozes and queue.
    requests: () => requests.map((request) => app.payloadsOf<unknown>(request).length),
  };
}
/**
 * The name is matched as a part of the label, so a card is found whatever else its label says.
 */
const card = (name: string) => screen.getByRole('button', { name: new RegExp(name) });

it('loads the routines once there is a network, when that is asked for, and after a snooze', async () => {
  const { dispatch, requests } = await start({ isOnline: false });
  expect(screen.getByText('You’re offline')).toBeVisible();
  expect(requests()).toEqual([0, 0, 0]);

  await dispatch(connectionChange(true));
  expect(requests()).toEqual([1, 1, 1]);
  await dispatch(fetchChecklistsV2Fail(new Error('lost'), meta));
  // Trying again runs the same load as the first time, so the three counts go up together.
  await fireEvent.press(screen.getByText('Try again'));
  expect(requests()).toEqual([2, 2, 2]);

  await dispatch(fetchChecklistsV2Success([routine(1, 'Opening')], meta));
  const expiredAt = '2026-03-03T08:00:00Z';
  await dispatch(snoozeChecklistItemSuccess({ id: 1, expiredAt, status: 'SNOOZED' }));
  // A snooze asks for the lists and the snoozes again but leaves the queue alone, hence 2 for the
  // last count.
  expect(requests()).toEqual([3, 3, 2]);
});

it('tells how each routine stands, and opens what is not submitted', async () => {
  const { dispatch } = await start();
  // One minute before the clock, at the same offset.
  const past = '2026-03-02T12:59:00+01:00';
  await dispatch(
    fetchChecklistsV2Success(
      [
        routine(1, 'Opening', { dueDate: past, submitTimestamp: '2026-03-02T12:58:00+01:00' }),
        routine(2, 'Prep', { status: 'OVERDUE', submitTimestamp: '2026-03-02T13:10:00+01:00' }),
        routine(3, 'Lunch', { status: 'IN_PROGRESS', dueDate: past }),
        routine(4, 'Cleaning', { status: 'IN_PROGRESS' }),
        routine(5, 'Closing'),
        routine(6, 'Stock', { recurring: true, status: 'COMPLETED', lastSubmittedDate: past }),
      ],
      meta,
    ),
  );
  // Opening and Prep have a submitTimestamp. Stock has a lastSubmittedDate instead, which does not
  // count here although its card says that it is on time.
  expect(screen.getByText('2/6')).toBeVisible();
  // In the order of the list: Prep is late because 13:10 is after its due time of 13:00, and Lunch
  // because it is still open at 13:00 with 12:59 as its due time. Cleaning, due at 13:00 exactly,
  // is not late.
  expect(
    screen.getAllByText(/^(ON TIME|LATE|IN PROGRESS|NOT STARTED)$/).map(({ children }) => children),
  ).toEqual([['ON TIME'], ['LATE'], ['LATE'], ['IN PROGRESS'], ['NOT STARTED'], ['ON TIME']]);
  expect(within(card('Opening')).getByText('Submitted at 12:58')).toBeVisible();
  expect(within(card('Closing')).getByText('Submit by 13:00')).toBeVisible();

  await fireEvent.press(card('Opening'));
  await fireEvent.press(card('Stock'));
  await fireEvent.press(card('Lunch'));
  // Three cards were pressed and one call came of it: the submitted Opening and the completed
  // Stock do not open.
  expect(mockNavigate.mock.calls).toEqual([
    [
      'CHECKLIST_DETAILS',
      {
        id: 3,
        storeId: 5,
        isOverdue: true,
        successRoutine: false,
        title: 'Lunch',
        subTitle: 'Submit by 12:59',
      },
    ],
  ]);
});

it('shows what was submitted offline by the restaurant’s clock, and that it still waits', async () => {
  const { dispatch } = await start();
  await dispatch(fetchChecklistsV2Success([routine(1, 'Opening')], meta));
  // 11:30 UTC is 12:30 at the +01:00 of the routine's due date, and 12:30 is what the card has to
  // show.
  const submission = { checklistId: 1, submitTimestamp: '2026-03-02T11:30:00.000Z' };
  const user = { storeId: 5, userId: 1, userName: 'Ben Okafor' };
  await dispatch(submitChecklistOffline(submission, user));
  // The success marks the routine as submitted in the list while the submission is still in the
  // queue, so the card has to show both.
  await dispatch(
    submitChecklistV2Success(submission, { ...user, stateKey: 'dataMandatoryRoutines' }),
  );
  expect(within(card('Opening')).getByText('Submitted at 12:30')).toBeVisible();
  expect(within(card('Opening')).getByText('Pending sync')).toBeVisible();
});
