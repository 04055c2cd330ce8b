/*
 * Gives browsers the simulated serial port in place of real Bluetooth.
 */
import { serialPort } from '@/platform/bluetoothSimulator';
import type { bluetoothSerial as native } from './index';

export const bluetoothSerial: typeof native = serialPort;
