import { createReducer } from '@reduxjs/toolkit';
import { agreeToTerms } from './actions';

/** One acknowledgement holds for the device, whoever uses it later. */
export type TLegalState = { hasAgreed: boolean };

const initialState: TLegalState = { hasAgreed: false };

export const legalReducer = createReducer(initialState, (builder) =>
  builder.addCase(agreeToTerms, (state) => {
    state.hasAgreed = true;
  }),
);
