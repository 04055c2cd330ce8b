import { crashReporter, type TBreadcrumb } from '@/platform/crashReporter';

/** Notes what a device did, for those who look into a fault later. Never with its access key. */
export const logDevice = (
  level: 'debug' | 'info' | 'error',
  message: string,
  data?: TBreadcrumb['data'],
) => crashReporter.addBreadcrumb({ category: 'bluetooth', level, message, data });
