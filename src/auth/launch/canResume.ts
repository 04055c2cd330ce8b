import { EVendorToolApplication } from '@/auth/profile/constants';
import { selectProfile } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { earliestNow } from '@/utils/clock';
import { selectSelectedVendorTool } from './selectors';
import type { TAppLaunchValidationState } from './types';

type TState = { appLaunchValidation: TAppLaunchValidationState; profile: TUserProfile };

/** Whether the device knows where its user belongs now. */
export function selectCanResume(state: TState): boolean {
  const { selectedBrand, assignedShift, assignedStore } = selectProfile(state);
  switch (selectSelectedVendorTool(state)) {
    case EVendorToolApplication.ShiftManager:
      return Boolean(
        assignedStore && Date.parse(assignedShift?.endTimestamp ?? '') >= earliestNow(),
      );
    case EVendorToolApplication.AreaCoachVisit:
      return Boolean(selectedBrand);
    default:
      // A team member's role hangs on a flag that only the back end knows.
      return false;
  }
}
