import { select } from 'typed-redux-saga';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { EPrimaryBrand } from '@/config/brands';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { onEvery } from '@/state/tasks';
import { Analytics, EUserProperties } from '@/utils/analytics';
import { agreeToTerms, checkAgreementStatus } from './actions';
import { selectHasAgreed } from './selectors';

export function* checkAgreementStatusSaga() {
  const hasAgreed = yield* select(selectHasAgreed);
  const brand = yield* select(selectPrimaryBrand);
  if (brand === EPrimaryBrand.FRC && !hasAgreed) {
    navigateWithinAppNavigator(EAppNavigatorRoutes.LEGAL_ACKNOWLEDGEMENT);
  }
}

export function* legalAcknowledgementSaga() {
  yield onEvery(checkAgreementStatus, checkAgreementStatusSaga);
  yield onEvery(agreeToTerms, () =>
    Analytics.setUserProperty(EUserProperties.AgreementStatus, 'Yes'),
  );
}
