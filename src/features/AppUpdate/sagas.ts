/*
 * Reads the newest version from the store's page and opens the optional update modal if the user
 * should hear of it. The cheap conditions come first: the feature toggle, the connection and a
 * store link must all be there before the page is requested.
 */
import { call, put, select } from 'typed-redux-saga';
import { handleSelectVendorTool } from '@/auth/launch/actions';
import { setProfile, setVelmoraProfile } from '@/auth/profile/actions';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { device } from '@/platform/device';
import { onEvery } from '@/state/tasks';
import { scrapeVersionFromStorePages } from './api';
import { selectNotRemindingVersion } from './selectors';
import { getStoreLink } from './store';
import { isVersionLower } from './versions';

/** Offers the version on the store when it is newer than this one, and than the last one offered. */
export function* checkForOptionalUpdatesOnAppStoresSaga() {
  const decisions = yield* select(selectFeatureDecisions);
  if (!decisions.includeOptionalUpdateNotify()) return;
  if (!(yield* select(selectIsNetworkConnected))) return;
  const storeLink = getStoreLink();
  if (!storeLink) return;
  try {
    const newVersion = yield* call(scrapeVersionFromStorePages, storeLink);
    // Read after the request, so that an answer given while the page was loading still counts.
    const answered = yield* select(selectNotRemindingVersion);
    // With 3.3.9 installed and 3.4.0 on the store, an answer to 3.3.0 or none lets the offer
    // through, and one to 3.4.0 stops it.
    const isNews = !answered || isVersionLower(answered, newVersion);
    if (isNews && isVersionLower(device.appVersion, newVersion)) {
      yield* put(
        openModal({ name: EModals.APP_STORE_UPDATE_MODAL, params: { storeLink, newVersion } }),
      );
    }
  } catch {
    // The store can't be read now; the next sign-in or start looks again.
  }
}

export function* updateReminderSaga() {
  // Both a chosen vendor tool and a newly set profile start the check.
  yield onEvery(handleSelectVendorTool, checkForOptionalUpdatesOnAppStoresSaga);
  yield onEvery([setProfile, setVelmoraProfile], checkForOptionalUpdatesOnAppStoresSaga);
}
