import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { bluetoothLowEnergy } from '@/platform/bluetoothLowEnergy';
import { retryAsyncFunction } from '@/utils/retry';
import { deviceConnected, deviceDisconnected } from '../actions';
import { logDevice } from '../log';
import { requestBluetoothPermission } from '../permission';
import { selectBluetoothState, type TBluetoothConnectionState } from '../reducer';
import { findPrinters, type TLabelPrinter } from './findPrinters';
import type { TLabel } from './label';

/** One attempt fewer is made. */
const CHECKING = { delay: 200, times: 3 };

const KINDS: readonly TLabelPrinter['kind'][] = ['tsm40', 'seiko', 'bixolon'];

/** Stays chosen and connected while the app runs, so that the next labels are printed at once. */
let lastPrinter: TLabelPrinter | undefined;

function addPrinter(known: readonly TLabelPrinter[], printer: TLabelPrinter) {
  if (known.some(({ kind, id }) => kind === printer.kind && id === printer.id)) return known;
  return [...known, printer].sort((a, b) => KINDS.indexOf(a.kind) - KINDS.indexOf(b.kind));
}

/** Finds a printer and gives it the labels one by one. Those that it doesn't take stay for another. */
export function useLabelPrinting(labels: readonly TLabel[], onEnd: () => void) {
  const store = useStore<{ bluetoothConnection: TBluetoothConnectionState }>();
  const decisions = useFeatureDecisions();
  const [printers, setPrinters] = useState<readonly TLabelPrinter[]>([]);
  const [isScanning, setIsScanning] = useState(false);
  const [printer, setPrinter] = useState(lastPrinter);
  /** How many labels are done; nothing until the printer has answered. */
  const [printed, setPrinted] = useState<number>();

  const choose = useCallback((next?: TLabelPrinter) => {
    lastPrinter = next;
    setPrinter(next);
    setPrinted(undefined);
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
    if (!printer && found.kind === 'tsm40' && found.id === last?.id) choose(found);
  });
  const search = useEffectEvent(async (isWanted: () => boolean) => {
    if (await requestBluetoothPermission()) {
      const kinds = [
        ...(decisions.includeSeikoPrinter() ? (['seiko'] as const) : []),
        ...(decisions.includeBixolonPrinter() ? (['bixolon'] as const) : []),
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
      bluetoothLowEnergy.stopScan();
    };
  }, [isScanning]);

  const print = useEffectEvent(async (chosen: TLabelPrinter, isWanted: () => boolean) => {
    try {
      if (!chosen.isConnected) await chosen.connect();
      await retryAsyncFunction(() => chosen.check(), CHECKING.delay, CHECKING.times);
      if (chosen.kind === 'tsm40') store.dispatch(deviceConnected(chosen));
      for (const [index, label] of labels.entries()) {
        if (!isWanted()) return;
        setPrinted(index);
        await chosen.print(label);
      }
      if (isWanted()) onEnd();
    } catch (error) {
      logDevice('error', 'failed to print', { id: chosen.id, name: chosen.name, error });
      if (isWanted()) drop();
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
