import type { TLegalState } from './types';

export const selectHasAgreed = (state: { legal: TLegalState }) => state.legal.hasAgreed;
