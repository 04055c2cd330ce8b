import { setSelectedVendorTool } from '@/auth/launch/actions';
import {
  appLaunchValidationReducer,
  appLaunchValidationStateBlacklist,
} from '@/auth/launch/reducer';
import { profilePersistenceBlacklists, profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { snackBarReducer } from '@/components/snackbar/reducer';
import { configReducer } from '@/config/apiConfig/reducer';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { EReducerBasename } from '@/state/slices';
import { unsentWorkReducer } from '@/state/unsentWork';
import type { TPersistence } from './persistence';

/** The slices that finding out who the user is needs. They are there from the start. */
export const createSignInSlices = ({ withOwnEntry }: TPersistence) => ({
  config: configReducer,
  loading: createLoadingReducer(setSelectedVendorTool),
  profile: withOwnEntry(EReducerBasename.Profile, profileReducer, {
    blacklist: profilePersistenceBlacklists,
  }),
  featureToggles: featureToggleReducer,
  appLaunchValidation: withOwnEntry(
    EReducerBasename.AppLaunchValidation,
    appLaunchValidationReducer,
    { blacklist: appLaunchValidationStateBlacklist },
  ),
  snackbar: snackBarReducer,
  modal: modalReducer,
  network: networkReducer,
  unsentWork: unsentWorkReducer,
});
