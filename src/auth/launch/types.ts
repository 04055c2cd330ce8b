import type { EVendorToolApplication } from '@/auth/profile/constants';

export type TAppLaunchValidationState = {
  /** The role last chosen on this device. */
  selectedVendorTool: EVendorToolApplication | null;
  /** From the start of a launch until the user lands somewhere. */
  isAppLaunchInProgress: boolean;
  /** The launch lets a known user in before the back end has been asked. */
  isResuming: boolean;
  isAppTranslationInitialized: boolean;
};
