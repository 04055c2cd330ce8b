import type { Dispatch } from '@reduxjs/toolkit';
import { bluetoothLowEnergy } from '@/platform/bluetoothLowEnergy';
import type { TPeripheral } from '@/platform/bluetoothLowEnergy/types';
import { retryAsyncFunction } from '@/utils/retry';
import { deviceConnected, deviceDisconnected } from '../actions';
import { logDevice } from '../log';
import { requestBluetoothPermission } from '../permission';
import { selectBluetoothState, type TBluetoothConnectionState } from '../reducer';
import { EmersonMFT, UnreadableError } from './EmersonMFT';

const SCAN_SECONDS = 3;

const MFT_RECONNECT_RETRY_DELAY = 500;
/** One attempt fewer is made; so too of readings. */
const MFT_RECONNECT_RETRY_TIMES = 3;
const MFT_RETRY_DELAY = 600;
const MFT_RETRY_TIMES = 5;

export type TThermometerLink =
  | { phase: 'none'; device?: undefined }
  /** The user has chosen one from the list. */
  | { phase: 'connecting'; device: EmersonMFT }
  /** The one in use was lost, or the one of the last run was found. */
  | { phase: 'reconnecting' | 'connected'; device: EmersonMFT };

export type TThermometerState = {
  /** In the order in which they were found. */
  devices: readonly EmersonMFT[];
  isScanning: boolean;
  link: TThermometerLink;
};

type TStore = {
  dispatch: Dispatch;
  getState: () => { bluetoothConnection: TBluetoothConnectionState };
};

/** Keeps one thermometer connected for as long as the app runs, whatever the screens do. */
export class ThermometerManager {
  private state: TThermometerState = { devices: [], isScanning: false, link: { phase: 'none' } };
  private readonly listeners = new Set<() => void>();
  private scans = 0;

  constructor(private readonly store?: TStore) {}

  getState = () => this.state;

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  private update(change: Partial<TThermometerState>) {
    this.state = { ...this.state, ...change };
    for (const listener of this.listeners) listener();
  }

  /** Each link is a new record: who finds another one in its place has been overtaken. */
  private enter(link: TThermometerLink) {
    this.update({ link });
    return () => this.state.link === link;
  }

  startScan = async () => {
    if (!(await requestBluetoothPermission())) return;
    this.scans += 1;
    this.update({ isScanning: true });
    try {
      await bluetoothLowEnergy.scan(SCAN_SECONDS, this.add);
    } catch (error) {
      logDevice('error', 'failed to scan devices', { error });
    }
    this.scans -= 1;
    this.update({ isScanning: this.scans > 0 });
  };

  private add = (peripheral: TPeripheral) => {
    if (!EmersonMFT.peripheralFilter(peripheral)) return;
    let device = this.state.devices.find(({ id }) => id === peripheral.id);
    if (!device) {
      device = new EmersonMFT(peripheral);
      this.update({ devices: [...this.state.devices, device] });
    }
    const last = this.store && selectBluetoothState(this.store.getState()).device;
    if (last?.id === device.id && this.state.link.phase === 'none') void this.reconnect(device);
  };

  private reach(device: EmersonMFT) {
    return device.connect(() => {
      if (this.state.link.device === device) void this.reconnect(device);
    });
  }

  private use(device: EmersonMFT) {
    this.enter({ phase: 'connected', device });
    this.store?.dispatch(deviceConnected(device));
  }

  private async reconnect(device: EmersonMFT) {
    const isWanted = this.enter({ phase: 'reconnecting', device });
    try {
      await retryAsyncFunction(
        async () => {
          if (isWanted()) await this.reach(device);
        },
        MFT_RECONNECT_RETRY_DELAY,
        MFT_RECONNECT_RETRY_TIMES,
      );
      if (isWanted()) this.use(device);
    } catch {
      if (!isWanted()) return;
      await this.disconnect();
      this.update({ devices: this.state.devices.filter((known) => known !== device) });
      await this.startScan();
    }
  }

  /** Takes a thermometer from the list into use. If that fails, the list stays. */
  connect = async (device: EmersonMFT) => {
    bluetoothLowEnergy.stopScan();
    const isWanted = this.enter({ phase: 'connecting', device });
    const isReached = await this.reach(device).then(
      () => true,
      () => false,
    );
    if (!isWanted()) return;
    if (isReached) this.use(device);
    else this.enter({ phase: 'none' });
  };

  /** The user looks for a thermometer no longer. */
  stopSearch = () => {
    bluetoothLowEnergy.stopScan();
    if (this.state.link.phase === 'connecting') void this.disconnect();
  };

  /**
   * What the thermometer in use measures: °C, or the oil's quality in per cent; not a number when it
   * has measured nothing, or nothing that can be read. Gives nothing once `signal` ends the wait, and
   * fails when the thermometer is lost. One that fails again and again is given up.
   */
  read = async (isOilChecking: boolean, signal: AbortSignal): Promise<number | undefined> => {
    const { link } = this.state;
    const isInUse = () => this.state.link === link;
    let unreadable = 0;
    const measure = async (): Promise<number | undefined> => {
      if (signal.aborted || link.phase !== 'connected' || !isInUse()) return undefined;
      try {
        return await link.device[isOilChecking ? 'getOilReading' : 'getTemperatureReading'](signal);
      } catch (error) {
        logDevice('error', 'failed to read data', { error });
        if (signal.aborted || !isInUse()) return undefined;
        if (!(error instanceof UnreadableError)) throw error;
        // It still talks: there is nothing wrong with the connection, and the next press may come at once.
        unreadable += 1;
        return unreadable < MFT_RETRY_TIMES - 1 ? measure() : Number.NaN;
      }
    };
    const value = await retryAsyncFunction(measure, MFT_RETRY_DELAY, MFT_RETRY_TIMES).catch(() => {
      void this.disconnect();
      return undefined;
    });
    if (value === undefined && !isInUse()) throw new Error('Failed to get data from device');
    return value;
  };

  /** Ends what there is: a connection, or an attempt to make one. */
  disconnect = async () => {
    const { device } = this.state.link;
    this.enter({ phase: 'none' });
    if (!device) return;
    this.store?.dispatch(deviceDisconnected(device));
    await device.disconnect();
  };
}
