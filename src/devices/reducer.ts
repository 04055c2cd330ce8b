import { createReducer } from '@reduxjs/toolkit';
import { deviceConnected, deviceDisconnected, type TKnownDevice } from './actions';

export type TBluetoothConnectionState = {
  /** The device that was connected last: the next run of the app looks for it. */
  device: TKnownDevice | null;
};

export const bluetoothConnectionInitialState: TBluetoothConnectionState = { device: null };

export const bluetoothReducer = createReducer(bluetoothConnectionInitialState, (builder) => {
  builder
    .addCase(deviceConnected, (state, { payload }) => {
      state.device = payload.device;
    })
    .addCase(deviceDisconnected, (state, { payload }) => {
      // A printer that goes doesn't make the app forget the thermometer.
      if (state.device?.id === payload.device.id) state.device = null;
    });
});

export const selectBluetoothState = (state: { bluetoothConnection: TBluetoothConnectionState }) =>
  state.bluetoothConnection;
