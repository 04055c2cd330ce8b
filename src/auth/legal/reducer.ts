/*
 * Remembers that the terms were agreed to; no action handled here, a session's end included, takes
 * it back.
 */
import { createReducer } from '@reduxjs/toolkit';
import { agreeToTerms } from './actions';
import type { TLegalState } from './types';

const initialState: TLegalState = { hasAgreed: false };

export const legalReducer = createReducer(initialState, (builder) =>
  builder.addCase(agreeToTerms, (state) => {
    state.hasAgreed = true;
  }),
);
