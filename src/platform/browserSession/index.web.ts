import type { browserSession as native } from './index';

/** The app already is a page of the browser: signing in happens inside it. */
export const browserSession: typeof native = {
  isAvailable: async () => false,
  open: async () => ({ type: 'cancel' }),
};
