/*
 * Tests `DayShifts` on real reducers: what becomes of unsaved changes when newer hours arrive, and
 * who gets the controls to change them. `renderMonday` fills the store, renders the form and
 * returns a function that dispatches `scheduleUpdate.success`, which plays the part of a save made
 * elsewhere.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { profileReducer } from '@/auth/profile/reducer';
import { createLoadingReducer } from '@/state/loading';
import { scheduleFetch, scheduleUpdate } from '../../actions';
import { storeProfileReducer } from '../../reducer';
import { DayShifts } from './DayShifts';

const meta = { storeId: 5 };
/**
 * Only the start varies; the end stays 17:00, so an end of 18:00 on screen can only come from the
 * user's change.
 */
const hours = (startTime: string) => ({ MONDAY: { DAY: { startTime, endTime: '17:00' } } });

async function renderMonday(userRole = 'RGM') {
  const store = configureStore({
    reducer: combineReducers({
      profile: profileReducer,
      storeProfile: storeProfileReducer,
      loading: createLoadingReducer(),
    }),
    preloadedState: {
      profile: { stores: [{ id: 5, storeName: 'Five', corvelNumber: '5', userRole }] },
    },
  });
  // Stored before rendering, so that the form begins with 09:00 - 17:00 and not with an empty day.
  store.dispatch(scheduleFetch.success(hours('09:00'), meta));
  await render(
    <Provider store={store}>
      <DayShifts storeId={5} weekDay="MONDAY" />
    </Provider>,
  );
  return (startTime: string) =>
    act(() => store.dispatch(scheduleUpdate.success(hours(startTime), meta)));
}

it('follows hours that were saved elsewhere, but for what is unsaved in it', async () => {
  const saveElsewhere = await renderMonday();
  await saveElsewhere('08:00');
  expect(screen.getByText('08:00')).toBeOnTheScreen();
  // The form took over 08:00, so nothing in it differs from the record.
  expect(screen.getByTestId('DayShifts.bottomSaveButton')).toBeDisabled();

  await fireEvent.press(screen.getByLabelText('Day Shift End time: 17:00'));
  const nativeEvent = { timestamp: new Date(2001, 0, 1, 18).getTime(), utcOffset: 0 };
  await fireEvent(screen.getByTestId('TimeInput_Picker'), 'change', { nativeEvent });
  await fireEvent.press(screen.getByText('Confirm'));
  // Start and end belong to one shift, yet merge separately: the new start comes in and the
  // unsaved end stays.
  await saveElsewhere('10:00');
  expect(screen.getByText('10:00')).toBeOnTheScreen();
  expect(screen.getByText('18:00')).toBeOnTheScreen();

  // Switching the shift off is itself unsaved, so newer hours must not switch it on again.
  await fireEvent(screen.getByLabelText('Day Shift'), 'valueChange', false);
  await saveElsewhere('07:00');
  expect(screen.queryByText('07:00')).toBeNull();
  expect(screen.getByTestId('DayShifts.bottomSaveButton')).toBeEnabled();
});

// The number is how many "Change" and save buttons appear; the hours are readable for both roles.
it.each([
  ['RGM', 1],
  ['Shift Supervisor', 0],
])('offers a change only to who can save it: %s', async (userRole, count) => {
  await renderMonday(userRole);
  expect(screen.getByText('09:00')).toBeOnTheScreen();
  expect(screen.queryAllByText('Change')).toHaveLength(count);
  expect(screen.queryAllByTestId('DayShifts.bottomSaveButton')).toHaveLength(count);
});
