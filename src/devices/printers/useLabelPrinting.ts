import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { retryAsyncFunction } from '@/utils/retry';
import { deviceConnected, deviceDisconnected } from '../actions';
import { logDevice } from '../log';
import { requestBluetoothPermission } from '../permission';
import { selectBluetoothState, type TBluetoothConnectionState } from '../reducer';
import { findPrinters, stopFinding, type TLabelPrinter } from './findPrinters';
import { LabelTooLargeError, type TLabel } from './label';
import { SeikoSLP721Printer } from './SeikoSLP721Printer';
import { SLPDX220BPrinter } from './SLPDX220BPrinter';
import { TSM40Printer } from './TSM40Printer';

/** One attempt fewer is made. */
const BEEPING = { delay: 200, times: 3 };

/** In the order in which they are listed. */
const KINDS = [TSM40Printer, SeikoSLP721Printer, SLPDX220BPrinter];
/** Two kinds of connection to one printer are two printers. */
export const kindOf = (printer: TLabelPrinter) =>
  KINDS.findIndex((Kind) => printer instanceof Kind);

/** Stays chosen and connected while the app runs, so that the next labels are printed at once. */
let lastPrinter: TLabelPrinter | undefined;

function addPrinter(known: readonly TLabelPrinter[], printer: TLabelPrinter) {
  const isSame = (other: TLabelPrinter) =>
    other.id === printer.id && kindOf(other) === kindOf(printer);
  if (known.some(isSame)) return known;
  return [...known, printer].sort((a, b) => kindOf(a) - kindOf(b));
}

/** Finds a printer and gives it the labels one by one. Those that it doesn't take stay for another. */
export function useLabelPrinting(labels: readonly TLabel[], onEnd: () => void) {
  const store = useStore<{ bluetoothConnection: TBluetoothConnectionState }>();
  const decisions = useFeatureDecisions();
  const [printers, setPrinters] = useState<readonly TLabelPrinter[]>([]);
  const [isScanning, setIsScanning] = useState(false);
  const [printer, setPrinter] = useState(lastPrinter);
  /** How many labels are done; nothing until the printer has answered. */
  const [printed, setPrinted] = useState<number | 'tooLarge'>();

  const choose = useCallback((next?: TLabelPrinter) => {
    lastPrinter = next;
    setPrinter(next);
    setPrinted(undefined);
    setIsScanning(false);
  }, []);
  const drop = () => {
    if (!printer) return;
    choose();
    store.dispatch(deviceDisconnected(printer));
    void printer.disconnect();
  };

  const add = useEffectEvent((found: TLabelPrinter) => {
    setPrinters((known) => addPrinter(known, found));
    // The one of the last run is taken without a question.
    const last = selectBluetoothState(store.getState()).device;
    if (!printer && found instanceof TSM40Printer && found.id === last?.id) choose(found);
  });
  const search = useEffectEvent(async (isWanted: () => boolean) => {
    if (await requestBluetoothPermission()) {
      const kinds = [
        ...(decisions.includeSeikoPrinter() ? [SeikoSLP721Printer] : []),
        ...(decisions.includeBixolonPrinter() ? [SLPDX220BPrinter] : []),
      ];
      await findPrinters(kinds, (found) => isWanted() && add(found));
    }
    if (isWanted()) setIsScanning(false);
  });
  useEffect(() => {
    if (!isScanning) return;
    let isWanted = true;
    void search(() => isWanted);
    return () => {
      isWanted = false;
      stopFinding();
    };
  }, [isScanning]);

  const print = useEffectEvent(async (chosen: TLabelPrinter, isWanted: () => boolean) => {
    try {
      if (!chosen.isConnected) await chosen.connect();
      const beep = () => {
        chosen.resetCommand();
        chosen.beep();
        return chosen.sendCommand();
      };
      await retryAsyncFunction(beep, BEEPING.delay, BEEPING.times);
      if (chosen instanceof TSM40Printer) store.dispatch(deviceConnected(chosen));
      for (const [index, { image, copies, paper }] of labels.entries()) {
        if (!isWanted()) return;
        setPrinted(index);
        await chosen.printMRDLabel(image, copies, paper);
      }
      if (isWanted()) onEnd();
    } catch (error) {
      logDevice('error', 'failed to print', { id: chosen.id, name: chosen.name, error });
      if (!isWanted()) return;
      if (error instanceof LabelTooLargeError) setPrinted('tooLarge');
      else drop();
    }
  });
  useEffect(() => {
    if (!printer) return;
    let isWanted = true;
    void print(printer, () => isWanted);
    return () => {
      isWanted = false;
      // Nobody waits any more for one that is out of reach.
      if (!printer.isConnected) void printer.disconnect();
    };
  }, [printer]);

  return {
    printers,
    printer,
    printed,
    isScanning,
    choose,
    drop,
    search: () => setIsScanning(true),
  };
}
