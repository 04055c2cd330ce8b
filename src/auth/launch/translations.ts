import { call, select } from 'typed-redux-saga';
import { firstTranslationSaga } from '@/i18n/sagas';
import { selectIsAppLaunchInProgress, selectIsAppTranslationInitialized } from './selectors';

/** Gives a screen that shows in the middle of a launch its texts, though no brand is chosen yet. */
export function* initializeAppTranslationSaga() {
  const isLaunching = yield* select(selectIsAppLaunchInProgress);
  const isInitialized = yield* select(selectIsAppTranslationInitialized);
  if (isLaunching && !isInitialized) yield* call(firstTranslationSaga);
}
