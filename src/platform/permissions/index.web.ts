import type { checkPermission as nativeCheck, requestPermission as nativeRequest } from './index';

const fromBrowser = { granted: 'granted', prompt: 'denied', denied: 'blocked' } as const;

/** Photos come through a file dialog, which needs no permission. */
export const checkPermission: typeof nativeCheck = async (kind) => {
  if (kind !== 'location') return 'granted';
  if (!navigator.geolocation) return 'unavailable';
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  return fromBrowser[state];
};

export const requestPermission: typeof nativeRequest = async (kind) => {
  const status = await checkPermission(kind);
  if (status !== 'denied') return status;
  // A browser asks only when a position is wanted.
  await new Promise<void>((resolve) => {
    navigator.geolocation.getCurrentPosition(
      () => resolve(),
      () => resolve(),
    );
  });
  return checkPermission(kind);
};
