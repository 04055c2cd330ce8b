export type TAnalyticsParams = Record<string, string | number | undefined>;

/**
 * The analytics service behind the app's reports. No vendor has been chosen: the one that will be
 * is called from here, and until then phones report nothing.
 */
export const analyticsService = {
  async logScreenView(_screenClass: string, _screenName: string): Promise<void> {},
  async logEvent(_name: string, _params?: TAnalyticsParams): Promise<void> {},
  async setUserProperty(_name: string, _value: string): Promise<void> {},
  async setUserId(_id: string): Promise<void> {},
  /** Off means that the service drops everything it is told. */
  async setCollectionEnabled(_isEnabled: boolean): Promise<void> {},
};
