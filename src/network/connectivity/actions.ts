import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';
import type { TKnownClock } from '@/utils/clock';

const DOMAIN = EReducerBasename.Network.toUpperCase();

/** Whether the internet can be reached, as a check has just found. */
export const connectionChange = createAction<boolean>(`CONNECTION_CHANGE@${DOMAIN}`);

/** What is known of the device's clock. Times that were noted while that was unsure are put right by it. */
export const clockDifferenceChange = createAction<TKnownClock>(`CLOCK_DIFFERENCE_CHANGE@${DOMAIN}`);

/** Go by this until the next check. Nobody is told, so nothing that waits for a network is sent. */
export const assumeConnection = createAction<boolean>(`ASSUME_CONNECTION@${DOMAIN}`);

export const OFFLINE_PRESS_ACTION = `OFFLINE_PRESS_ACTION@${DOMAIN}`;
export const offlinePressAction = createAction(OFFLINE_PRESS_ACTION);

export const SET_NETWORK_OFFLINE = `SET_NETWORK_OFFLINE@${DOMAIN}`;
/** True makes the app behave as offline whatever the network does; false ends that. */
export const setNetworkOffline = createAction<boolean>(SET_NETWORK_OFFLINE);
