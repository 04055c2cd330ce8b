import { bluetoothLowEnergy } from '@/platform/bluetoothLowEnergy';
import { bluetoothSerial } from '@/platform/bluetoothSerial';
import { logDevice } from '../log';
import {
  createBixolonStream,
  createSeikoStream,
  SerialPrinter,
  type TSerialKind,
} from './SerialPrinter';
import { TSM40Printer } from './TSM40Printer';

export type TLabelPrinter = TSM40Printer | SerialPrinter;

const SCAN_SECONDS = 3;

const serialKinds = [
  { kind: 'seiko', names: ['SLP721'], createStream: createSeikoStream },
  { kind: 'bixolon', names: ['Printer', 'DX220'], createStream: createBixolonStream },
] as const;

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
  wanted: readonly TSerialKind[],
  onFound: (printer: TLabelPrinter) => void,
) {
  if (wanted.length === 0 || !(await bluetoothSerial.isAvailable())) return;
  try {
    const found = [
      ...(await bluetoothSerial.discover()),
      ...(await bluetoothSerial.getBondedDevices()),
    ];
    for (const device of found) {
      const use = serialKinds.find(
        ({ kind, names }) =>
          wanted.includes(kind) && names.some((name) => device.name?.includes(name)),
      );
      if (use) onFound(new SerialPrinter(use.kind, device, use.createStream));
    }
  } catch (error) {
    logDevice('error', 'failed to get bonded devices', { error });
  }
}

/** Reports the label printers near by and those paired with this device, some more than once. */
export const findPrinters = (
  wanted: readonly TSerialKind[],
  onFound: (printer: TLabelPrinter) => void,
) => Promise.all([findLowEnergyPrinters(onFound), findSerialPrinters(wanted, onFound)]);
