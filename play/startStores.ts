import { combineReducers } from '@reduxjs/toolkit';
import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import type { TUserProfile } from '@/auth/profile/types';
import { modalReducer } from '@/components/modals/reducer';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { userLocationReducer } from '@/features/ShiftSelection/userLocation/reducer';
import { storeProfileReducer } from '@/features/StoreProfile/reducer';
import { storesReducer } from '@/features/stores/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { createLoadingReducer } from '@/state/loading';
import { startStore } from './startStore';

type TAnswer = { status?: number; data?: unknown };
type TRequest = { call: string; body?: unknown; brand?: unknown };

const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  featureToggles: featureToggleReducer,
  loading: createLoadingReducer(),
  modal: modalReducer,
  network: networkReducer,
  profile: profileReducer,
  storeProfile: storeProfileReducer,
  stores: storesReducer,
  userLocation: userLocationReducer,
});

/**
 * For unit tests: the slices around stores with their tasks, over a back end of canned answers by
 * call ("GET stores/5/shifts"). A call without one isn't found, and of one with the status 0 the answer
 * is lost; with `isOnline` off, none arrives.
 */
export function startStores(
  profile: TUserProfile,
  tasks: readonly (() => Generator)[],
  answers: Record<string, TAnswer> = {},
) {
  const server = { isOnline: true, answers, requests: [] as TRequest[] };
  axios.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
    const path = axios.getUri({ ...config, baseURL: '' }).replace(/^\//, '');
    const call = `${config.method?.toUpperCase()} ${path}`;
    if (!server.isOnline) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    server.requests.push({
      call,
      body: config.data && JSON.parse(config.data),
      brand: config.headers.get('x-brand-id'),
    });
    const { status = 200, data = '' } = server.answers[call] ?? { status: 404 };
    if (status === 0) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    const response = { data, status, statusText: '', headers: {}, config };
    if (status < 300) return response;
    throw new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  };

  // The client takes the adapter along when it is made.
  networkManager.setApiConfig(getFinalApiConfig('dev'));

  const store = startStore(reducer, ...tasks);
  store.dispatch(updateProfile(profile));
  return {
    ...store,
    server,
    /** Dispatches an action and waits until one of the other kind has followed. */
    async run(action: Parameters<typeof store.dispatch>[0], end: { type: string }) {
      const seen = store.actions.length;
      store.dispatch(action);
      const isOver = () => store.actions.slice(seen).some((next) => Object(next).type === end.type);
      while (!isOver()) await new Promise((resolve) => setTimeout(resolve, 5));
    },
  };
}
