import type { EReducerBasename } from './slices';

let write: (slice: EReducerBasename) => Promise<boolean> = async () => true;
let areAllRead = () => true;

/** Called once by whoever makes the store. */
export const onStoreNow = (writeSlice: typeof write, areAllSlicesRead = areAllRead) => {
  write = writeSlice;
  areAllRead = areAllSlicesRead;
};

/**
 * Resolves when every change of the slice so far has reached the device's storage: true when it is safe
 * there, false when the device refused it. For work that must survive whatever comes next.
 */
export const storeNow = (slice: EReducerBasename) => write(slice);

/** Whether the state holds all that the device has stored: what can't be read is left there. */
export const isStateWhole = () => areAllRead();
