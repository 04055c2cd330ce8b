import { requestPermission } from '@/platform/permissions';
import { readPosition, type TPosition } from '@/platform/position';

const TIMEOUT = 10_000;

export const hasLocationPermission = async () =>
  (await requestPermission('location')) === 'granted';

/** Where the device is; an empty record when that can't be known. Never fails. */
export async function getCurrentPosition(): Promise<Partial<TPosition>> {
  try {
    if (!(await hasLocationPermission())) return {};
    return await readPosition({ timeout: TIMEOUT, highAccuracy: true });
  } catch {
    return {};
  }
}
