import type * as native from './index';

const RETRY_MS = 1000;
const AHEAD_MS = 2000;

/** The code comes over the network: while that is gone, this waits for it. */
export const loadCode: typeof native.loadCode = async (load) => {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      if (navigator.onLine) throw error;
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
};

/** What was fetched before the network went can be used without it. */
export const loadCodeAhead: typeof native.loadCodeAhead = (load) => {
  setTimeout(() => load().catch(() => {}), AHEAD_MS);
};
