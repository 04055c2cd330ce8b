import type { TLegalState } from './reducer';

export const selectHasAgreed = (state: { legal: TLegalState }) => state.legal.hasAgreed;
