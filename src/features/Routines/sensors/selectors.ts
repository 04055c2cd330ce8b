/*
 * Reads the outcome of the sensor request from the state.
 */
import type { TChecklistsState } from '../types';

/**
 * Shared, so that the selector gives the same reference until there is an outcome.
 */
const noReadings: NonNullable<TChecklistsState['IoTData']> = { data: [], error: 0 };
export const selectIOTData = (state: { checklists: TChecklistsState }) =>
  state.checklists.IoTData ?? noReadings;
