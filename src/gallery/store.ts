import { configureStore, Tuple } from '@reduxjs/toolkit';
import { modalReducer } from '@/components/modals/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';

/** The little state that the kit itself reads. */
export const createGalleryStore = () =>
  configureStore({
    reducer: { modal: modalReducer, loading: createLoadingReducer(), network: networkReducer },
    // The parameters of modals may hold elements and handlers.
    middleware: () => new Tuple(),
  });
