import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';

export type TSnackbarOptions = {
  text: string;
  /** In ms; 5000 when not given. */
  duration?: number;
  /** The strip stays until `resetSnackbar` or another message. */
  isIndefinite?: boolean;
  action?: { label: string; onPress: () => void };
};

export const snackBarReducerNamespace = EReducerBasename.Snackbar.toUpperCase();

/** Shows a short message at the bottom of the screen, in place of the one that may show. */
export const showSnackbar = createAction<TSnackbarOptions>(
  `SHOW_SNACKBAR@${snackBarReducerNamespace}`,
);
/** The strip before it has gone: the message appears. Only the snackbar's own task says this. */
export const showSnackbarSuccess = createAction<TSnackbarOptions>(
  `SHOW_SNACKBAR_SUCCESS@${snackBarReducerNamespace}`,
);
export const resetSnackbar = createAction(`RESET_SNACKBAR@${snackBarReducerNamespace}`);
