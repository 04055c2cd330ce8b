/*
 * Keeps the latest outcome of the sensor request: readings with error 0, or an error alone.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { TChecklistsState } from '../types';
import { fetchIoTDataFail, fetchIoTDataSuccess } from './actions';

export const addSensorCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(fetchIoTDataSuccess, (state, { payload: data }) => {
      state.IoTData = { data, error: 0 };
    })
    .addCase(fetchIoTDataFail, (state, { payload: error }) => {
      // Replaces the whole object, so readings of an earlier success go away.
      state.IoTData = { error };
    });
