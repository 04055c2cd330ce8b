import type { Action } from '@reduxjs/toolkit';
import { select } from 'typed-redux-saga';
import { handleSelectVendorTool, setSelectedVendorTool } from '@/auth/launch/actions';
import { cleanProfile } from '@/auth/session/actions';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery } from '@/state/tasks';
import { Analytics, EUserProperties } from '@/utils/analytics';
import { setProfile, setVelmoraProfile } from './actions';
import { selectUserVelmoraId } from './selectors';

function* reportUserSaga() {
  const velmoraId = yield* select(selectUserVelmoraId);
  if (!velmoraId) return;
  Analytics.setUserId(velmoraId);
  crashReporter.setUser(velmoraId);
}

/** Tells the analytics and the crash reports who works where and in which role. */
export function* userReportingSaga() {
  // The last also begins the work of somebody whom only the device knows, as without a network.
  yield onEvery<Action>([setProfile, setVelmoraProfile, handleSelectVendorTool], reportUserSaga);
  yield onEvery(cleanProfile, () => crashReporter.setUser(null));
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
