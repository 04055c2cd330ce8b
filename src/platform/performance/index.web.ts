import { record, records } from '@/platform/records';
import type { performanceMonitor as native } from './index';

export const performanceMonitor: typeof native = {
  newHttpMetric(url, method) {
    let startedAt = 0;
    let status: number | undefined;
    return {
      start: async () => {
        startedAt = performance.now();
      },
      putAttribute: () => {},
      setResponseContentType: () => {},
      setHttpResponseCode: (code) => {
        status = code;
      },
      stop: async () => {
        const milliseconds = Math.round(performance.now() - startedAt);
        record(records.requests, { url, method, status, milliseconds });
      },
    };
  },
  setCollectionEnabled: async () => {},
};
