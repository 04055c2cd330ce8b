import { bluetoothLowEnergy } from '@/platform/bluetoothLowEnergy';
import { bluetoothSerial } from '@/platform/bluetoothSerial';
import { logDevice } from '../log';
import type { SeikoSLP721Printer } from './SeikoSLP721Printer';
import type { SLPDX220BPrinter } from './SLPDX220BPrinter';
import { TSM40Printer } from './TSM40Printer';

export type TSerialKind = typeof SeikoSLP721Printer | typeof SLPDX220BPrinter;
export type TLabelPrinter = TSM40Printer | InstanceType<TSerialKind>;

const SCAN_SECONDS = 3;

async function findLowEnergyPrinters(onFound: (printer: TLabelPrinter) => void) {
  try {
    await bluetoothLowEnergy.scan(SCAN_SECONDS, (peripheral) => {
      if (TSM40Printer.peripheralFilter(peripheral)) onFound(new TSM40Printer(peripheral));
    });
  } catch (error) {
    logDevice('error', 'failed to scan devices', { error });
  }
}

async function findSerialPrinters(
  kinds: readonly TSerialKind[],
  onFound: (printer: TLabelPrinter) => void,
) {
  if (kinds.length === 0) return;
  try {
    if (!(await bluetoothSerial.isAvailable())) return;
    const found = [
      ...(await bluetoothSerial.discover()),
      ...(await bluetoothSerial.getBondedDevices()),
    ];
    for (const device of found) {
      const Kind = kinds.find(({ peripheralFilter }) => peripheralFilter(device));
      if (Kind) onFound(new Kind(device));
    }
  } catch (error) {
    logDevice('error', 'failed to get bonded devices', { error });
  }
}

/**
 * Reports the label printers near by and those paired with this device, some more than once. Of the
 * kinds with a serial connection, the first that a name fits counts.
 */
export const findPrinters = (
  serialKinds: readonly TSerialKind[],
  onFound: (printer: TLabelPrinter) => void,
) => Promise.all([findLowEnergyPrinters(onFound), findSerialPrinters(serialKinds, onFound)]);
