import type { push as native } from './index';
import { pushSimulator } from './simulator';

/** Push messages go to phones only: in a browser, notices in the page stand in for them. */
export const push: typeof native = {
  register: async () => pushSimulator.start(),
  requestPermission: async () => true,
  hasPermission: async () => true,
  getToken: async () => pushSimulator.connect(),
  subscribe: pushSimulator.subscribe,
  show: async (notice) => pushSimulator.show(notice),
  clear: async () => pushSimulator.clear(),
};
