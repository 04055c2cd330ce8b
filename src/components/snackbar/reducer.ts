/*
 * Holds the one message that shows or showed last; a new one replaces the whole state, so no
 * duration or action is left over from the message before.
 */
import { createReducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { resetSnackbar, showSnackbarSuccess, type TSnackbarOptions } from './actions';

export type TSnackbarState = TSnackbarOptions & { visible: boolean };

/**
 * There is no `duration` here, which leaves the default to the strip.
 */
export const initialSnackbarState: TSnackbarState = {
  visible: false,
  text: '',
  action: undefined,
  isIndefinite: false,
};

/** The text stays while the strip goes, so that it doesn't go blank. */
const hide = ({ text }: TSnackbarState): TSnackbarState => ({ ...initialSnackbarState, text });

export const snackBarReducer = createReducer(initialSnackbarState, (builder) => {
  builder
    .addCase(showSnackbarSuccess, (_, { payload }) => ({ visible: true, ...payload }))
    .addCase(resetSnackbar, hide)
    .addCase(cleanUserSessionData, hide);
});
