/*
 * Runs the saga and the reducer in a real store, without any drawing, and looks at the state
 * between steps of fake time. It pins down the order: hide, wait 100 ms, show.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { resetSnackbar, showSnackbar } from './actions';
import { snackBarReducer } from './reducer';
import { snackBarSaga } from './sagas';
import { selectSnackbarState } from './selectors';

function start() {
  const saga = createSagaMiddleware();
  const store = configureStore({
    reducer: combineReducers({ snackbar: snackBarReducer }),
    middleware: (defaults) => defaults().concat(saga),
  });
  // Only after the store is made: a saga can't run before its middleware is part of one.
  saga.run(snackBarSaga);
  return { dispatch: store.dispatch, shown: () => selectSnackbarState(store.getState()) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('hides the old message first, and shows the later of two that come close together', async () => {
  const { dispatch, shown } = start();
  dispatch(showSnackbar({ text: 'Old', isIndefinite: true }));
  await jest.advanceTimersByTimeAsync(100);
  expect(shown()).toEqual({ visible: true, text: 'Old', isIndefinite: true });

  dispatch(showSnackbar({ text: 'A' }));
  // The reset comes at once, within the dispatch; only the new message waits.
  expect(shown()).toMatchObject({ visible: false, text: 'Old' });
  await jest.advanceTimersByTimeAsync(50);
  dispatch(showSnackbar({ text: 'B', duration: 2000 }));
  // Counted from A's dispatch: B is dispatched at 50, A shows at 100 and B at 150. Neither cancels
  // the other's wait, so the later one has the last word.
  await jest.advanceTimersByTimeAsync(50);
  expect(shown()).toEqual({ visible: true, text: 'A' });
  await jest.advanceTimersByTimeAsync(50);
  expect(shown()).toEqual({ visible: true, text: 'B', duration: 2000 });
});

it.each([resetSnackbar(), cleanUserSessionData()])(
  'is hidden by $type and keeps its text',
  async (action) => {
    const { dispatch, shown } = start();
    dispatch(showSnackbar({ text: 'Saved', isIndefinite: true }));
    await jest.advanceTimersByTimeAsync(100);
    dispatch(action);
    // `isIndefinite` is back to false: the text is all that outlives the message.
    expect(shown()).toMatchObject({ visible: false, text: 'Saved', isIndefinite: false });
  },
);
