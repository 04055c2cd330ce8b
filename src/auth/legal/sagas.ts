/*
 * Opens the acknowledgement screen when a check finds it due, and notes the agreement as a user
 * property in analytics.
 */
import { select } from 'typed-redux-saga';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { onEvery } from '@/state/tasks';
import { Analytics, EUserProperties } from '@/utils/analytics';
import { agreeToTerms, checkAgreementStatus } from './actions';
import { selectIsAgreementDue } from './selectors';

export function* checkAgreementStatusSaga() {
  // Read afresh at each check, so once `agreeToTerms` has gone through the reducer a further check
  // opens nothing.
  if (yield* select(selectIsAgreementDue)) {
    navigateWithinAppNavigator(EAppNavigatorRoutes.LEGAL_ACKNOWLEDGEMENT);
  }
}

export function* legalAcknowledgementSaga() {
  yield onEvery(checkAgreementStatus, checkAgreementStatusSaga);
  yield onEvery(agreeToTerms, () =>
    Analytics.setUserProperty(EUserProperties.AgreementStatus, 'Yes'),
  );
}
