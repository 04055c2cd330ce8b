/*
 * Renders the tab of current routines on real reducers and checks what it asks for, what it shows
 * and where it leads. Requests are counted as dispatched actions, and the tests dispatch the
 * results themselves. The app's clock stands at 12:00 UTC on 2 March 2026, and the times in the
 * tests are chosen around that moment.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { pointReferencesFetch } from '@/features/Points/actions';
import { EPointReferenceNames } from '@/features/Points/constants';
import { pointsReducer } from '@/features/Points/reducer';
import { shiftNotesReducer } from '@/features/ShiftNotes/reducer';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { fetchEquipment } from '@/features/StoreProfile/actions';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { setClock } from '@/utils/clock';
import { fetchChecklists, fetchChecklistsFail, fetchChecklistsSuccess } from '../lists/actions';
import type { TChecklist } from '../questions/types';
import {
  completeChecklistItemOffline,
  fileCorrectiveActions,
  submitChecklistOffline,
  syncPendingChecklists,
} from '../queue/actions';
import { checklistsReducer } from '../reducer';
import { submitChecklistSuccess } from '../submissions/actions';
import { CurrentTab } from './CurrentTab';

/**
 * Jest moves `jest.mock` above the other code and lets its factory use outer variables only if
 * their names begin with `mock`. The variable is read when the hook is called, by which time it
 * has its value.
 */
const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // No navigator is mounted, so focus is replaced by an ordinary effect: it runs on mounting and
  // again whenever the callback changes.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  useNavigation: () => ({ navigate: mockNavigate }),
}));

const reducer = combineReducers({
  checklists: checklistsReducer,
  loading: createLoadingReducer(),
  network: networkReducer,
  pointDistributor: pointsReducer,
  profile: profileReducer,
  shiftNotes: shiftNotesReducer,
});

/**
 * The store and the shift of the profile in `start()`, so that the lists count as those of the
 * current shift.
 */
const meta = { storeId: 5, shiftId: 9 };
const user = { storeId: 5, userId: 1, userName: 'Ben Okafor' };
const routine = (id: number, name: string, fields: Partial<TChecklist> = {}): TChecklist => ({
  id,
  name,
  status: 'NOT_STARTED',
  ...fields,
});

// Sets the app's own clock, not the timers. A test in which time passes has to move both.
beforeEach(() => setClock(() => Date.parse('2026-03-02T12:00:00Z')));

async function start({ isOnline = true } = {}) {
  const app = startStore(reducer);
  const times = { startTimestamp: '2026-03-02T08:00:00Z', endTimestamp: '2026-03-02T16:00:00Z' };
  const assignedShift = { id: 9, storeId: 5, shiftType: EShiftType.DAY, ...times };
  app.dispatch(updateProfile({ id: 1, assignedShift }));
  // Comes before the render, so the tab is online or offline from its first moment.
  app.dispatch(connectionChange(isOnline));
  await render(
    <Provider store={app.store}>
      <CurrentTab />
    </Provider>,
  );
  const requests = [fetchChecklists, syncPendingChecklists, fetchEquipment];
  return {
    dispatch: (action: Parameters<typeof app.dispatch>[0]) => act(() => void app.dispatch(action)),
    // Counts from the start of the test, in the order of `requests`: [2, 2, 2] means that each
    // action has been dispatched twice so far.
    requests: () => requests.map((request) => app.payloadsOf<unknown>(request).length),
  };
}
/**
 * Matches a part of the button's accessible name, so the names of the routines in one test mustn't
 * contain each other.
 */
const row = (name: string) => within(screen.getByRole('button', { name: new RegExp(name) }));

it('loads the routines each time that there is a network again, and when that is asked for', async () => {
  const { dispatch, requests } = await start({ isOnline: false });
  expect(screen.getByText('You’re offline')).toBeVisible();
  expect(requests()).toEqual([0, 0, 0]);

  await dispatch(connectionChange(true));
  expect(requests()).toEqual([1, 1, 1]);
  await dispatch(fetchChecklistsFail(new Error('lost'), meta));
  // A failed load also leaves no routines to show, but it mustn't pass for a finished shift.
  expect(screen.queryByText('Way to go!')).toBeNull();
  await fireEvent.press(screen.getByText('Try again'));
  expect(requests()).toEqual([2, 2, 2]);

  await dispatch(fetchChecklistsSuccess([], meta));
  expect(screen.getByText('Way to go!')).toBeVisible();
  await dispatch(connectionChange(false));
  jest.useFakeTimers();
  await dispatch(connectionChange(true));
  // Connecting again asks once: after 20 seconds more the counts have gone from 2 to 3 and no
  // further.
  await act(() => jest.advanceTimersByTime(20_000));
  expect(requests()).toEqual([3, 3, 3]);
  jest.useRealTimers();
});

it('tells what is late, what is begun and what earns points, and opens it so', async () => {
  const { dispatch } = await start();
  const pointRef = EPointReferenceNames.ChecklistSubmittedOnTime;
  await dispatch(pointReferencesFetch.success([{ pointRef, point: 25 }]));
  // 'Opening' was due at 12:59:59+01:00, which is 11:59:59 UTC and one second ago. 'Closing' is
  // due at 13:00:00+01:00, exactly now, and still earns its points. So the moment itself isn't
  // overdue yet.
  await dispatch(
    fetchChecklistsSuccess(
      [
        routine(1, 'Opening', { dueDate: '2026-03-02T12:59:59+01:00', status: 'IN_PROGRESS' }),
        routine(2, 'Closing', { dueDate: '2026-03-02T13:00:00+01:00' }),
        routine(3, 'Deep clean', { checklistGroup: 'WEEKLY' }),
        routine(4, 'Notes', { checklistGroup: 'SHIFT_NOTES' }),
      ],
      meta,
    ),
  );
  expect(row('Opening').getByText('Overdue')).toBeVisible();
  // The time is shown in the offset of the due date, 12:59 and not 11:59.
  expect(row('Opening').getByText('12:59')).toBeVisible();
  expect(row('Opening').getByText('IN PROGRESS')).toBeVisible();
  expect(row('Opening').queryByText('25')).toBeNull();
  expect(row('Closing').getByText('25')).toBeVisible();
  expect(row('Closing').getByText('Submit by')).toBeVisible();
  expect(row('Deep clean').getByText('Last Submitted')).toBeVisible();
  expect(row('Deep clean').queryByText('25')).toBeNull();
  // None of the four routines belongs to that group, and an empty group reads as completed.
  expect(screen.getByText('You completed all Feedback routines.')).toBeVisible();

  await fireEvent.press(screen.getByText('Opening'));
  await fireEvent.press(screen.getByText('Deep clean'));
  // Not among the forms: it has a button of its own.
  await fireEvent.press(screen.getByText('Notes'));
  // The row passes on what it has worked out: 'Opening' as overdue, the weekly routine without a
  // due date as a `successRoutine`. The shift notes have a screen of their own and need no
  // parameters.
  expect(mockNavigate.mock.calls).toEqual([
    ['CHECKLIST_DETAILS', { id: 1, storeId: 5, isOverdue: true, successRoutine: false }],
    ['CHECKLIST_DETAILS', { id: 3, storeId: 5, isOverdue: false, successRoutine: true }],
    ['SHIFT_NOTES'],
  ]);
});

it('stays true while it lies open', async () => {
  // Comes before `start()`, so that a timer which the tab sets on mounting is already a fake one.
  jest.useFakeTimers();
  const { dispatch } = await start();
  const closing = routine(2, 'Closing', { dueDate: '2026-03-02T13:00:00+01:00' });
  const form = routine(3, 'Deep clean', { lastSubmittedDate: '2026-03-02T09:00:00Z' });
  await dispatch(fetchChecklistsSuccess([closing, form], meta));
  expect(row('Deep clean').getByText('3 hours ago')).toBeVisible();
  // From 09:00 to 16:00 makes 7 hours, and 'Closing' was due at 12:00. No action is dispatched:
  // once the clock is moved, the 30 seconds of timers alone have to bring the tab up to date.
  setClock(() => Date.parse('2026-03-02T16:00:00Z'));
  await act(() => jest.advanceTimersByTime(30_000));
  expect(row('Closing').getByText('Overdue')).toBeVisible();
  expect(row('Deep clean').getByText('7 hours ago')).toBeVisible();
  jest.useRealTimers();
});

it('shows which routines wait for the network', async () => {
  const { dispatch } = await start();
  const dueDate = '2026-03-02T13:00:00+01:00';
  await dispatch(
    fetchChecklistsSuccess(
      [
        routine(1, 'In time', { dueDate }),
        routine(2, 'Too late', { dueDate }),
        routine(3, 'Delivery check'),
        routine(4, 'Begun', { dueDate }),
        routine(5, 'Acted on', { dueDate }),
      ],
      meta,
    ),
  );
  // Two steps, as for a real offline submission: the first keeps it for later, the second marks
  // the routine as submitted.
  const submit = async (checklistId: number, submitTimestamp: string) => {
    await dispatch(submitChecklistOffline({ checklistId, submitTimestamp }, user));
    await dispatch(submitChecklistSuccess(checklistId, 5));
  };
  // The first two were due at 12:00 UTC. 11:59 is one minute early and is shown as 12:59 in the
  // restaurant's offset; 12:00 on the dot is late. The third has no due date, so it counts as on
  // time even at 15:00.
  await submit(1, '2026-03-02T11:59:00.000Z');
  await submit(2, '2026-03-02T12:00:00.000Z');
  await submit(3, '2026-03-02T15:00:00.000Z');
  const answer = { id: 8, type: 'TEXT', contentType: ['VALUE' as const], imageBase64: null };
  const place = { checklistId: 4, sectionId: 3, itemId: 8 };
  // Neither of the last two routines is submitted. One has an answer waiting and the other only
  // corrective actions, and either is enough for 'Pending sync'.
  await dispatch(completeChecklistItemOffline(answer, { ...place, ...user }));
  const actions = { itemId: 9, recordId: 2, value: '9', comment: 'Thrown away', actions: [] };
  await dispatch(fileCorrectiveActions(actions, { checklistId: 5, ...user }));

  // Who is connected can do nothing about it.
  const advice = 'Pending Sync (connect to internet)';
  expect(screen.queryByText(advice)).toBeNull();
  await dispatch(connectionChange(false));
  expect(screen.getByText(advice)).toBeVisible();
  expect(screen.getByText('12:59 (1m early)')).toBeVisible();
  expect(screen.getAllByText('ON TIME')).toHaveLength(2);
  expect(screen.getAllByText('LATE')).toHaveLength(1);
  expect(row('Begun').getByText('Pending sync')).toBeVisible();
  expect(row('Acted on').getByText('Pending sync')).toBeVisible();
});
