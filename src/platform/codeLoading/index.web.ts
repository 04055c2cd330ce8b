import type * as native from './index';

const RETRY_MS = 1000;
/** The screen that the start has opened is drawn first. */
const PUT_OFF_MS = 1000;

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

type TLoad = () => Promise<unknown>;
/** What the start doesn't need, until the start is over. */
let putOff: TLoad[] | undefined = [];

const loadAll = async (loads: readonly TLoad[]) => {
  // One by one, so that the page answers in between.
  for (const load of loads) await load().catch(() => {});
};

/** What was fetched before the network went can be used without it. */
export const loadCodeAhead: typeof native.loadCodeAhead = (load) => {
  if (putOff) putOff.push(load);
  else void loadAll([load]);
};

export const loadPutOffCode: typeof native.loadPutOffCode = () => {
  setTimeout(() => {
    const loads = putOff ?? [];
    putOff = undefined;
    void loadAll(loads);
  }, PUT_OFF_MS);
};

const LIKELY_USER = 'likely-user';

// A browser may keep a page from storing anything.
export const isUserLikely: typeof native.isUserLikely = () => {
  try {
    return localStorage.getItem(LIKELY_USER) !== null;
  } catch {
    return false;
  }
};

export const setUserLikely: typeof native.setUserLikely = (isLikely) => {
  try {
    if (isLikely) localStorage.setItem(LIKELY_USER, '');
    else localStorage.removeItem(LIKELY_USER);
  } catch {
    // The next start does without.
  }
};
