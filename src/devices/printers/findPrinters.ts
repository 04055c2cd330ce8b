import { bluetoothLowEnergy } from '@/platform/bluetoothLowEnergy';
import { bluetoothSerial } from '@/platform/bluetoothSerial';
import type { TSerialDevice } from '@/platform/bluetoothSerial/types';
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
  const report = async (what: string, search: () => Promise<readonly TSerialDevice[]>) => {
    try {
      for (const device of await search()) {
        const Kind = kinds.find(({ peripheralFilter }) => peripheralFilter(device));
        if (Kind) onFound(new Kind(device));
      }
    } catch (error) {
      logDevice('error', `failed to get ${what} devices`, { error });
    }
  };
  if (kinds.length === 0 || !(await bluetoothSerial.isAvailable().catch(() => false))) return;
  // The paired ones are known at once; a search takes long, and not every device allows it.
  await report('bonded', bluetoothSerial.getBondedDevices);
  await report('discovered', bluetoothSerial.discover);
}

/** Those found by then stay. */
export function stopFinding() {
  bluetoothLowEnergy.stopScan();
  bluetoothSerial.stopDiscovery();
}

/**
 * Reports the label printers near by and those paired with this device, some more than once. Of the
 * kinds with a serial connection, the first that a name fits counts.
 */
export const findPrinters = (
  serialKinds: readonly TSerialKind[],
  onFound: (printer: TLabelPrinter) => void,
) => Promise.all([findLowEnergyPrinters(onFound), findSerialPrinters(serialKinds, onFound)]);
