/*
 * Makes the two actions by which `configReducer` changes the configuration: one names an
 * environment, the other carries fields.
 */
import { createAction } from '@reduxjs/toolkit';
import type { EApiEnvironments } from '@/config/build';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TConfigState } from './types';

const domain = EReducerBasename.Config.toUpperCase();

/** Sends the app to the servers of another environment. */
export const updateApiEnvironment = createAction<{ apiEnvironment: EApiEnvironments }>(
  `UPDATE_API_ENVIRONMENT@${domain}`,
);

/**
 * Partial, since the fields given are laid over the state and the others stay.
 */
export const { request: updateDevSettings, actionBaseName: UPDATE_DEV_SETTINGS } = makeApiActions<
  Partial<TConfigState>
>('UPDATE_DEV_SETTINGS', domain);
