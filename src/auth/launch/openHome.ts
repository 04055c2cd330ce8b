import { call, select } from 'typed-redux-saga';
import { resetWithinAppNavigator } from '@/navigation/service';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { selectIsResuming } from './selectors';

/**
 * Opens the first screen of a role. Who has seen it is let in by what the device knows from then on,
 * so it is there before: the next start may come at once, and without a network.
 */
export function* openHomeSaga(route: string) {
  if (!(yield* select(selectIsResuming))) yield* call(storeNow, EReducerBasename.Profile);
  resetWithinAppNavigator(route);
}
