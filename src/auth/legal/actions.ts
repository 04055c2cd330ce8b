import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';

const DOMAIN = EReducerBasename.Legal.toUpperCase();

export const agreeToTerms = createAction(`AGREE_TO_TERMS@${DOMAIN}`);
/** Shows the notice on the use of the app where it is due. */
export const checkAgreementStatus = createAction(`CHECK_AGREEMENT_STATUS@${DOMAIN}`);
