import * as Location from 'expo-location';
import { IS_IOS } from '@/platform/facts';

export type TPosition = { latitude: number; longitude: number };
export type TPositionOptions = { timeout: number; highAccuracy?: boolean };

const HIGH = IS_IOS ? Location.Accuracy.Highest : Location.Accuracy.High;

/** Reads the device's position once. Fails when there is none in time, or no permission. */
export async function readPosition(options: TPositionOptions): Promise<TPosition> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), options.timeout);
  });
  const accuracy = options.highAccuracy ? HIGH : Location.Accuracy.Balanced;
  try {
    const { coords } = await Promise.race([
      // Nobody has asked for the system's dialog about a position that is switched off.
      Location.getCurrentPositionAsync({ accuracy, mayShowUserSettingsDialog: false }),
      timeout,
    ]);
    return { latitude: coords.latitude, longitude: coords.longitude };
  } finally {
    clearTimeout(timer);
  }
}
