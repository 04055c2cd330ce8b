import { reloadAppAsync } from 'expo';

/** Ends what runs and begins anew, as after a start. */
export const restartApp = (reason: string): Promise<void> => reloadAppAsync(reason);
