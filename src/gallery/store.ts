import { configureStore, Tuple } from '@reduxjs/toolkit';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';

/** The little state that the kit itself reads. */
export const createGalleryStore = () =>
  configureStore({
    reducer: {
      modal: modalReducer,
      loading: createLoadingReducer(),
      network: networkReducer,
      profile: profileReducer,
      appLaunchValidation: appLaunchValidationReducer,
    },
    // The parameters of modals may hold elements and handlers.
    middleware: () => new Tuple(),
  });
