import { isAppLink } from './appLink';
import type { deepLinks as native } from './index';

const listeners = new Set<(url: string) => void>();

/** The page's own address is no deep link: only what the app itself was handed counts. */
export const deepLinks: typeof native = {
  getInitialURL: async () => null,

  subscribe(listener) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  receive(url) {
    if (!isAppLink(url)) return;
    for (const listener of listeners) listener(url);
  },
};
