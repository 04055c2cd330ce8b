import { createPermissions, type TPermission, type TPermissionStatus } from './createPermissions';

export type { TPermissionStatus } from './createPermissions';

const fromBrowser = { granted: 'granted', prompt: 'denied', denied: 'blocked' } as const;

/** Photos come through a file dialog, which needs no permission. */
async function check(kind: TPermission): Promise<TPermissionStatus> {
  if (kind !== 'location') return 'granted';
  if (!navigator.geolocation) return 'unavailable';
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  return fromBrowser[state];
}

export const { checkPermission, requestPermission } = createPermissions({
  check,
  async ask(kind) {
    // A browser asks only when a position is wanted.
    await new Promise<void>((resolve) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(),
        () => resolve(),
      );
    });
    return check(kind);
  },
});
