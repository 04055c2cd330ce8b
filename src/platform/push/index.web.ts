import type { push as native } from './index';

/** Push messages go to phones only. */
export const push: typeof native = {
  register: async () => {},
  requestPermission: async () => false,
  hasPermission: async () => false,
  getToken: async () => '',
};
