import { createReducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import {
  deviceRegistration,
  deviceUserChange,
  handleNotificationNavigation,
  resetLinkingNotificationPayload,
} from '../actions';
import type { TNotificationState } from '../types';

export const notificationInitialState: TNotificationState = { linkingNotificationPayload: null };

export const notificationReducer = createReducer(notificationInitialState, (builder) =>
  builder
    .addCase(deviceRegistration.success, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(deviceUserChange, (state, { payload: velmoraId }) => ({ ...state, velmoraId }))
    // Push messages come for whom the device is registered, whoever holds it when one is tapped.
    .addCase(handleNotificationNavigation, (state, { payload }) => {
      state.linkingNotificationPayload = { data: payload, velmoraId: state.velmoraId };
    })
    .addCase(resetLinkingNotificationPayload, (state) => {
      state.linkingNotificationPayload = null;
    })
    .addCase(cleanUserSessionData, (state, { payload }) => {
      if (payload?.keepVendorTool) return state;
      const { linkingNotificationPayload, velmoraId } = state;
      // The same person may sign in again, and go on to what was tapped.
      return payload?.softClean
        ? { linkingNotificationPayload, velmoraId }
        : notificationInitialState;
    }),
);
