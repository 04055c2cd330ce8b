import { setSelectedVendorTool } from '@/auth/launch/actions';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery } from '@/state/tasks';
import { Analytics, EUserProperties } from '@/utils/analytics';
import { setProfile, setVelmoraProfile } from './actions';
import type { TUserProfile } from './types';

function reportUser({ payload: { velmoraId } }: { payload: TUserProfile }) {
  if (!velmoraId) return;
  Analytics.setUserId(velmoraId);
  crashReporter.setUser(velmoraId);
}

/** Tells the analytics and the crash reports who works where and in which role. */
export function* userReportingSaga() {
  yield onEvery([setProfile, setVelmoraProfile], reportUser);
  yield onEvery(setProfile, ({ payload: { operationalRole = '' } }) =>
    Analytics.setUserProperty(EUserProperties.OperationalRole, operationalRole),
  );
  yield onEvery(assignShiftSuccess, ({ payload: { shift } }) =>
    Analytics.setUserProperty(EUserProperties.StoreID, String(shift.storeId)),
  );
  yield onEvery(setSelectedVendorTool, ({ payload: vendorTool }) =>
    Analytics.setUserProperty(EUserProperties.VendorTool, vendorTool ?? ''),
  );
}
