import { call, race, select, take } from 'typed-redux-saga';
import { selectAssignedShift } from '@/auth/profile/selectors';
import { navigateToLogin } from '@/auth/session/actions';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { resetWithinAppNavigator } from '@/navigation/service';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { selectIsResuming } from './selectors';

const { STORE_NAVIGATOR } = EAppNavigatorRoutes;

/**
 * Who has seen a home is let in by what the device knows from then on, so it is there before: the next start may
 * come at once, and without a network. False when the session has ended by then.
 */
export function* keepUserSaga() {
  const isStored = call(storeNow, EReducerBasename.Profile);
  const { hasEnded } = yield* race({ isStored, hasEnded: take(navigateToLogin) });
  return !hasEnded;
}

/** Opens the first screen of a role. */
export function* openHomeSaga(route: string) {
  if (!(yield* select(selectIsResuming)) && !(yield* call(keepUserSaga))) return;
  // What a home waits for, its brand and a slow storage, can take longer than a manager is in the shift.
  const isLeft = route === STORE_NAVIGATOR && !(yield* select(selectAssignedShift));
  if (!isLeft) resetWithinAppNavigator(route);
}
