import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { EPrimaryBrand } from '@/config/brands';
import type { TLegalState } from './types';

export const selectHasAgreed = (state: { legal: TLegalState }) => state.legal.hasAgreed;

/** Before anything else, the user has to agree to how the app is used. Area coaches aren't asked. */
export const selectIsAgreementDue = (
  state: Parameters<typeof selectHasAgreed>[0] & Parameters<typeof selectPrimaryBrand>[0],
) =>
  selectPrimaryBrand(state) === EPrimaryBrand.FRC &&
  selectSelectedVendorTool(state) !== EVendorToolApplication.AreaCoachVisit &&
  !selectHasAgreed(state);
