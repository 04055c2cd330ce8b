/*
 * Renders the two snooze screens over a small real store and looks at what the user reads and
 * which requests are dispatched. The back end's answers are dispatched by hand as success or
 * failure actions. Clock and shift are fixed to Wednesday, 4 March 2026, since the dates on offer
 * and the days left are counted from there.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { setClock } from '@/utils/clock';
import { checklistsReducer } from '../../reducer';
import {
  fetchSnoozeList,
  fetchSnoozeListFail,
  fetchSnoozeListSuccess,
  restoreChecklistItem,
  restoreChecklistItemSuccess,
  snoozeChecklistItem,
} from '../actions';
import type { TChecklistSnooze, TSnoozeOption } from '../types';
import { CreateSnooze } from './CreateSnooze';
import { SnoozeList } from './SnoozeList';

const option = (id: number, name: TSnoozeOption['name'], maxSnoozeTimestamp: string) => ({
  id,
  name,
  maxSnoozeTimestamp,
});
/**
 * The prefix "mock" is needed: Jest lifts the mock below above the imports and lets its factory
 * refer to outer variables with such names only. The value is read when a screen calls the hook,
 * by which time it is set.
 */
const mockParams = {
  snoozeOptions: [
    option(1, 'NEXT_SHIFT', '2026-03-04T16:00:00+01:00'),
    option(2, 'NEXT_ROUTINE', '2026-03-05T08:00:00+01:00'),
    option(3, 'PICK_A_DATE', '2026-03-07T12:00:00+01:00'),
  ],
  checklistId: 12,
  sectionId: 3,
  itemId: 8,
};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // No navigator surrounds the screens here, so there is no focus to wait for; the effect runs on
  // mounting instead, and again when its callback changes.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  useRoute: () => ({ params: mockParams }),
}));

/**
 * The keys have to match what the selectors read, such as the checklists and the profile.
 */
const reducer = combineReducers({
  checklists: checklistsReducer,
  loading: createLoadingReducer(),
  network: networkReducer,
  profile: profileReducer,
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** In the Wednesday's shift. */
async function start(content: ReactNode) {
  setClock(() => Date.parse('2026-03-04T12:00:00Z'));
  const app = startStore(reducer);
  const times = { startTimestamp: '2026-03-04T08:00:00Z', endTimestamp: '2026-03-04T16:00:00Z' };
  const shift = { id: 9, storeId: 5, shiftType: EShiftType.DAY, dayOfWeek: 'WEDNESDAY' };
  app.dispatch(updateProfile({ id: 1, assignedShift: { ...shift, ...times } }));
  await render(<Provider store={app.store}>{content}</Provider>);
  return {
    ...app,
    // Wrapped in act, so that the screen has rendered the new state before the next expectation.
    // The void keeps the action from being taken for act's result.
    dispatch: (action: Parameters<typeof app.dispatch>[0]) => act(() => void app.dispatch(action)),
  };
}
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

it('puts a question off until the end of the choice that counts', async () => {
  const { payloadsOf } = await start(<CreateSnooze />);
  await choose('Pick a date');
  expect(screen.getByRole('button', { name: 'Snooze' })).toBeDisabled();
  // The shift's own day can't be chosen, since a snooze has to end after it.
  expect(screen.getByRole('radio', { name: 'March 4, 2026' })).toBeDisabled();
  await choose('March 6, 2026');
  await press('Snooze');
  await choose('Until next shift');
  // Time passes between the two presses, so that the second isn't swallowed as a repetition of the
  // first.
  await act(() => jest.advanceTimersByTime(500));
  await press('Snooze');

  const question = { checklistId: 12, checklistItemId: 8, sectionId: 3, snoozedBy: 1 };
  // A picked date goes out as the local midnight at which that day starts; the other choice sends
  // its option's own timestamp unchanged. The date picked before must not stick to the second
  // request.
  expect(payloadsOf(snoozeChecklistItem)).toEqual([
    { ...question, snoozeOptionId: 3, expiredDate: new Date(2026, 2, 6).toISOString() },
    { ...question, snoozeOptionId: 1, expiredDate: '2026-03-04T16:00:00+01:00' },
  ]);
});

it('goes by the choice that a busy phone hands on together with the press', async () => {
  const { payloadsOf } = await start(<CreateSnooze />);
  // The outer act holds React's rendering back until both events are through. The press therefore
  // meets a button from before the choice, and still has to send option 2.
  await act(async () => {
    await choose('Until next routine');
    await press('Snooze');
  });
  expect(payloadsOf(snoozeChecklistItem)).toMatchObject([{ snoozeOptionId: 2 }]);
});

it('lists what is put off, and gives it back', async () => {
  const { dispatch, payloadsOf } = await start(<SnoozeList />);
  await dispatch(fetchSnoozeListFail(new Error('lost')));
  expect(screen.getByText('This couldn’t be loaded')).toBeVisible();
  await press('Try again');
  await dispatch(fetchSnoozeListSuccess({ items: [], totalElements: 0, offset: 0 }));
  expect(screen.getByText('There are no snoozed tasks.')).toBeVisible();
  // The item's id differs from the snooze's, 11 against 1 for the oven, so that a mix-up of the
  // two would show in the restore request.
  const snooze = (id: number, name: string, expiredAt: string): TChecklistSnooze => ({
    id,
    expiredAt,
    snoozedBy: 'Mia Hartley',
    status: 'SNOOZED_AND_RESTORABLE',
    snoozedItem: { id: 10 + id, name },
  });
  const oven = snooze(1, 'Oven', '2026-03-05T20:00:00');
  const items = [oven, snooze(2, 'Fridge', '2026-03-07T08:00:00')];
  // Two rows of a total of three leave something to load; with a total of 2 the end of the list
  // wouldn't ask.
  await dispatch(fetchSnoozeListSuccess({ items, totalElements: 3, offset: 0 }));
  expect(screen.getByText('3 Tasks')).toBeVisible();
  expect(screen.getByText('1 day left snoozed by Mia Hartley')).toBeVisible();
  expect(screen.getByText('3 days left snoozed by Mia Hartley')).toBeVisible();

  // The event climbs from the text to the nearest parent with a handler for it, which is the list.
  await fireEvent(screen.getByText('Fridge'), 'endReached');
  expect(payloadsOf(fetchSnoozeList).at(-1)).toEqual({ storeId: 5, offset: 1, pageSize: 1 });
  await press('Restore: Oven');
  expect(payloadsOf(restoreChecklistItem)).toEqual([{ checklistItemId: 11 }]);
  // One success takes away the row and lowers the total from 3 to 2.
  await dispatch(restoreChecklistItemSuccess(oven));
  expect(screen.queryByText('Oven')).toBeNull();
  expect(screen.getByText('2 Tasks')).toBeVisible();
});
