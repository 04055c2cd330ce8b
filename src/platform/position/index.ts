import * as Location from 'expo-location';
import { IS_IOS } from '@/platform/facts';

export type TPosition = { latitude: number; longitude: number };
export type TPositionOptions = {
  timeout: number;
  highAccuracy?: boolean;
  /** The user has asked for it: where it is switched off, Android may offer to switch it on. */
  isWanted?: boolean;
};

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
      Location.getCurrentPositionAsync({
        accuracy,
        mayShowUserSettingsDialog: options.isWanted ?? false,
      }),
      timeout,
    ]);
    return { latitude: coords.latitude, longitude: coords.longitude };
  } finally {
    clearTimeout(timer);
  }
}
