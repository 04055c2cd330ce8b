import type { EVendorToolApplication } from '@/auth/profile/constants';

export type TAppLaunchValidationState = {
  /** The role last chosen on this device. */
  selectedVendorTool: EVendorToolApplication | null;
  /** From the start of a launch until the user lands somewhere. */
  isAppLaunchInProgress: boolean;
  isAppTranslationInitialized: boolean;
};
