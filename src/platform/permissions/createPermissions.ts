import { crashReporter } from '@/platform/crashReporter';

export type TPermission =
  | 'camera'
  | 'photos'
  | 'location'
  // For Bluetooth, in the order in which they are asked for. Only Android asks.
  | 'preciseLocation'
  | 'bluetoothScan'
  | 'bluetoothConnect';
/** "denied" may be asked for again; "blocked" can only be changed in the system's settings. */
export type TPermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

type TAsk = (kind: TPermission) => Promise<TPermissionStatus>;

/** A permission that the system can't tell of is one that the app doesn't have. */
const orUnavailable =
  (read: TAsk): TAsk =>
  async (kind) => {
    try {
      return await read(kind);
    } catch (error) {
      crashReporter.captureException(error, { message: `Failed to read ${kind} permission` });
      return 'unavailable';
    }
  };

/** What is the same on every system; `ask` opens the system's dialog. Neither function fails. */
export const createPermissions = ({ check, ask }: { check: TAsk; ask: TAsk }) => ({
  /** Reads the permission without asking the user. */
  checkPermission: orUnavailable(check),

  /** Asks the user, unless that has been settled. */
  requestPermission: orUnavailable(async (kind) => {
    crashReporter.addBreadcrumb({ message: `Requesting permission: ${kind}` });
    const status = await check(kind);
    if (status !== 'denied') return status;
    const answer = await ask(kind);
    if (answer !== 'granted') crashReporter.addBreadcrumb({ message: `${kind} is ${answer}` });
    return answer;
  }),
});
