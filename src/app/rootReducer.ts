import { combineReducers } from '@reduxjs/toolkit';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import {
  appLaunchValidationReducer,
  appLaunchValidationStateBlacklist,
} from '@/auth/launch/reducer';
import { legalReducer } from '@/auth/legal/reducer';
import { profilePersistenceBlacklists, profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { snackBarReducer } from '@/components/snackbar/reducer';
import { configReducer } from '@/config/apiConfig/reducer';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { bluetoothReducer } from '@/devices/reducer';
import { updateReminderSlice } from '@/features/AppUpdate/reducer';
import { historyFiltersReducer } from '@/features/RoutineHistory/filters/reducer';
import { correctiveActionsReducer } from '@/features/RoutineInputs/reducer';
import {
  checklistPersistenceWhitelist,
  checklistsReducer,
  tidyUpChecklists,
} from '@/features/Routines/reducer';
import { userLocationReducer } from '@/features/ShiftSelection/userLocation/reducer';
import { storeProfileReducer } from '@/features/StoreProfile/reducer';
import { storesReducer } from '@/features/stores/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { EReducerBasename } from '@/state/slices';
import { loadingFamilies } from './loadingFamilies';
import type { TPersistence } from './persistence';

/** One line for each feature's slice. */
export const createRootReducer = ({ withOwnEntry }: TPersistence) =>
  combineReducers({
    config: configReducer,
    loading: createLoadingReducer(loadingFamilies, setSelectedVendorTool),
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
    stores: storesReducer,
    modal: modalReducer,
    storeProfile: storeProfileReducer,
    network: networkReducer,
    userLocation: userLocationReducer,
    checklists: withOwnEntry(EReducerBasename.Checklists, checklistsReducer, {
      whitelist: checklistPersistenceWhitelist,
      tidyUp: tidyUpChecklists,
    }),
    correctiveActions: correctiveActionsReducer,
    bluetoothConnection: bluetoothReducer,
    historyFilters: historyFiltersReducer,
    legal: legalReducer,
    updateReminder: updateReminderSlice.reducer,
  });

export type TRootState = ReturnType<ReturnType<typeof createRootReducer>>;
