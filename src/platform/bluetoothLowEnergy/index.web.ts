import { central } from '@/platform/bluetoothSimulator';
import type { bluetoothLowEnergy as native } from './index';

/** A browser can't search for devices by itself. */
export const bluetoothLowEnergy: typeof native = central;
