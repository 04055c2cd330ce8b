/*
 * Expects the snackbar's reducer under the key `snackbar`.
 */
import type { TSnackbarState } from './reducer';

export const selectSnackbarState = (state: { snackbar: TSnackbarState }) => state.snackbar;
