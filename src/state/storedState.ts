let write: () => Promise<boolean> = async () => true;

/** Called once by whoever makes the store. */
export const onStoreNow = (writeAll: typeof write) => {
  write = writeAll;
};

/**
 * Resolves when every change of the state so far has reached the device's storage: true when it is
 * safe there, false when the device refused it. For work that must survive whatever comes next.
 */
export const storeNow = () => write();
