/** One request, measured from its start to its stop. */
export type THttpMetric = {
  start(): Promise<void>;
  putAttribute(name: string, value: string): void;
  setResponseContentType(contentType: string): void;
  setHttpResponseCode(status: number): void;
  stop(): Promise<void>;
};

const unmeasured: THttpMetric = {
  start: async () => {},
  putAttribute: () => {},
  setResponseContentType: () => {},
  setHttpResponseCode: () => {},
  stop: async () => {},
};

/** No vendor has been chosen for measurements: the one that will be is called from here. */
export const performanceMonitor = {
  newHttpMetric: (_url: string, _method: string): THttpMetric => unmeasured,
  async setCollectionEnabled(_isEnabled: boolean): Promise<void> {},
};
