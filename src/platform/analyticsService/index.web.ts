import { record, records } from '@/platform/records';
import type { analyticsService as native } from './index';

export const analyticsService: typeof native = {
  async logScreenView(screenClass, screenName) {
    record(records.screenViews, { screenClass, screenName });
  },
  async logEvent(name, params) {
    record(records.events, { name, params });
  },
  async setUserProperty(name, value) {
    records.userProperties[name] = value;
  },
  async setUserId(id) {
    records.userProperties.user_id = id;
  },
  /** The records never leave the page, so they are kept without consent too. */
  async setCollectionEnabled() {},
};
