import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';

const DOMAIN = EReducerBasename.BluetoothConnection.toUpperCase();

/** A device as it is remembered. */
export type TKnownDevice = { id: string; name: string };

const withDevice = ({ id, name }: TKnownDevice) => ({ payload: { device: { id, name } } });

export const deviceConnected = createAction(`DEVICE_CONNECTED@${DOMAIN}`, withDevice);
/** For good: the user wants it so, or the device can't be reached any more. */
export const deviceDisconnected = createAction(`DEVICE_DISCONNECTED@${DOMAIN}`, withDevice);
