import { put, select } from 'typed-redux-saga';
import { setIsAppTranslationInitialized } from '@/auth/launch/actions';
import { selectIsAppTranslationInitialized } from '@/auth/launch/selectors';
import { networkManager } from '@/network/networkManager';
import { catalogue } from './translate';

/** Settles the language of the app's texts, and tells it to the back end. */
export function* appTranslationSaga(_brand?: string) {
  networkManager.addLanguageHeader(catalogue.locale);
  if (!(yield* select(selectIsAppTranslationInitialized))) {
    yield* put(setIsAppTranslationInitialized(true));
  }
}
