/*
 * Imitates Bluetooth devices in memory, behind the same interface that the app uses for real ones.
 * The simulator keeps devices by id and at most one search, while each device holds its current
 * link, the callers waiting for it and its behaviour. Reads and writes go through one function
 * that checks the link, counts down to a planned loss and then asks the behaviour. Tests act from
 * the other side: they move devices in and out of reach, break links and send values.
 */
import type {
  TBluetoothLowEnergy,
  TCharacteristic,
  TConnection,
  TPeripheral,
} from '../bluetoothLowEnergy/types';

const DEFAULT_MTU = 23;
const HEADER_SIZE = 3;

/** How a device behaves. UUIDs in full and in lower case. */
export type TBehaviour = {
  characteristics: readonly TCharacteristic[];
  /** Somebody has connected, and is a stranger again. */
  greet?: () => void;
  read?: (characteristic: string) => Uint8Array;
  /** Throws to refuse. */
  write?: (characteristic: string, data: Uint8Array) => void;
  /**
   * Without this, every characteristic can be monitored.
   */
  allowsMonitoring?: (characteristic: string) => boolean;
};

type TMonitor = { characteristic: string; onValue: (value: Uint8Array) => void };
/**
 * Monitors are keyed by object, not by UUID, so two on the same characteristic can be stopped
 * separately.
 */
type TLink = { onLost: () => void; monitors: Map<TMonitor, (error: Error) => void> };

/**
 * "2AF1" becomes "00002af1-0000-1000-8000-00805f9b34fb"; behaviours compare UUIDs in that form.
 */
const toFullUuid = (uuid: string) =>
  (uuid.length === 4 ? `0000${uuid}-0000-1000-8000-00805f9b34fb` : uuid).toLowerCase();

/** A device that isn't there, with what a test or a developer can do to it. */
export class SimulatedPeripheral {
  private link?: TLink;
  private readonly callers = new Set<PromiseWithResolvers<void>>();
  /**
   * Infinity stays infinite when one is taken off, so without a planned loss the count never
   * reaches zero.
   */
  private answersLeft = Number.POSITIVE_INFINITY;
  private isNear = true;

  constructor(
    readonly peripheral: TPeripheral,
    private readonly behaviour: TBehaviour,
    private readonly advertise: (peripheral: TPeripheral) => void,
  ) {}

  get isConnected() {
    return this.link !== undefined;
  }
  get canBeFound() {
    return this.isNear && !this.isConnected;
  }
  /** What the app still holds on to: connections, waits for one, and notifications. */
  get openEnds() {
    // A connection with two notifications counts as 3.
    return Number(this.isConnected) + this.callers.size + (this.link?.monitors.size ?? 0);
  }

  /** Goes out of reach, or is switched off. */
  leave() {
    this.isNear = false;
    this.breakOff();
  }
  comeBack() {
    this.isNear = true;
    this.advertise(this.peripheral);
    // Each waiting connect goes on from here and takes itself off the list.
    for (const caller of this.callers) caller.resolve();
  }
  /** Loses the connection after so many more answers. It can be connected again at once. */
  breakOffAfter(answers: number) {
    this.answersLeft = answers;
  }
  breakOff() {
    // A planned loss holds for one connection only.
    this.answersLeft = Number.POSITIVE_INFINITY;
    const { link } = this;
    // Cleared before anyone is told, so a callback already sees the device as disconnected and may
    // connect again. Monitors hear of it first, then `onLost`.
    this.link = undefined;
    for (const onError of link?.monitors.values() ?? []) onError(new Error('Disconnected'));
    link?.onLost();
  }
  /** Sends a value to whoever has switched the characteristic's notifications on. */
  notify(characteristic: string, value: Uint8Array) {
    // Goes through a copy, since a callback may stop its own monitor.
    for (const monitor of [...(this.link?.monitors.keys() ?? [])]) {
      if (monitor.characteristic === characteristic) monitor.onValue(value);
    }
  }

  async connect(onLost: () => void): Promise<TConnection> {
    if (!this.isNear) {
      const caller = Promise.withResolvers<void>();
      this.callers.add(caller);
      // Leaves the list whether the device came back or the wait was cancelled; in the second case
      // the error goes on to the caller.
      await caller.promise.finally(() => this.callers.delete(caller));
    }
    const link: TLink = { onLost, monitors: new Map() };
    this.link = link;
    this.behaviour.greet?.();
    return this.createConnection(link);
  }

  disconnect() {
    // Waiting callers are rejected and never hear `onLost`, because they had no link yet.
    for (const caller of this.callers) caller.reject(new Error('Cancelled'));
    this.breakOff();
  }

  private createConnection(link: TLink): TConnection {
    let pieceSize = DEFAULT_MTU - HEADER_SIZE;
    const { behaviour } = this;
    const answer = async <Result>(give: () => Result) => {
      // Puts every answer off a little, so that a link lost in the meantime is noticed by the next
      // check.
      await Promise.resolve();
      // Compares the link itself: a connection from before a reconnect stays dead although the
      // device is connected again.
      if (this.link !== link) throw new Error('Disconnected');
      this.answersLeft -= 1;
      // The last answer is still given. After `breakOffAfter(2)` the first call leaves 1, the
      // second leaves 0 and gets its result, and the link breaks right after.
      if (this.answersLeft === 0) void Promise.resolve().then(() => this.breakOff());
      return give();
    };
    return {
      discover: () => answer(() => [...behaviour.characteristics]),
      read: ({ characteristic }) =>
        answer(() => {
          if (!behaviour.read) throw new Error('Not readable');
          return behaviour.read(toFullUuid(characteristic));
        }),
      async write({ characteristic }, data) {
        // Each piece counts as one answer, so a loss can be planned for the middle of long data:
        // 50 bytes take three pieces of 20, 20 and 10.
        for (let sent = 0; sent < data.length; sent += pieceSize) {
          const piece = data.slice(sent, sent + pieceSize);
          await answer(() => behaviour.write?.(toFullUuid(characteristic), piece));
        }
      },
      requestMtu: (size) =>
        answer(() => {
          // Grants whatever was asked for: 250 gives pieces of 247 bytes.
          pieceSize = size - HEADER_SIZE;
        }),
      monitor: ({ characteristic }, onValue, onError) => {
        const monitor = { characteristic: toFullUuid(characteristic), onValue };
        const isAllowed = behaviour.allowsMonitoring?.(monitor.characteristic) ?? true;
        // A refusal is told later, once the caller has the function that stops the monitor.
        if (this.link === link && isAllowed) link.monitors.set(monitor, onError);
        else void Promise.resolve().then(() => onError(new Error('Not notifying')));
        return () => void link.monitors.delete(monitor);
      },
    };
  }
}

export function createLowEnergySimulator() {
  const devices = new Map<string, SimulatedPeripheral>();
  let search: { onFound: (peripheral: TPeripheral) => void; end: () => void } | undefined;

  const find = (id: string) => {
    const device = devices.get(id);
    if (!device) throw new Error(`No device ${id}`);
    return device;
  };

  const central: TBluetoothLowEnergy = {
    async scan(seconds, onFound) {
      search?.end();
      await new Promise<void>((resolve) => {
        const end = () => {
          clearTimeout(timer);
          // Must be cleared, or devices would go on being reported to a search that is over.
          search = undefined;
          resolve();
        };
        const timer = setTimeout(end, seconds * 1000);
        search = { onFound, end };
        // Devices already near are reported at once; ones added or coming back later report
        // themselves while the search runs.
        for (const device of devices.values()) if (device.canBeFound) onFound(device.peripheral);
      });
    },
    stopScan: () => search?.end(),
    // Being async turns the error for an unknown id into a rejection.
    connect: async (id, onLost) => find(id).connect(onLost),
    disconnect: async (id) => devices.get(id)?.disconnect(),
  };

  return {
    central,
    /** Puts a device near by; one with the same id makes room for it. */
    add(peripheral: TPeripheral, behaviour: TBehaviour) {
      // The device that is replaced loses its connection, and its owner is told.
      devices.get(peripheral.id)?.leave();
      const device = new SimulatedPeripheral(peripheral, behaviour, (found) =>
        search?.onFound(found),
      );
      devices.set(peripheral.id, device);
      search?.onFound(peripheral);
      return device;
    },
    clear() {
      search?.end();
      // Unlike `leave`, this also rejects those still waiting for a device.
      for (const device of devices.values()) device.disconnect();
      devices.clear();
    },
    get openEnds() {
      // A running search counts as one, on top of what each device adds.
      return [...devices.values()].reduce(
        (sum, device) => sum + device.openEnds,
        Number(search !== undefined),
      );
    },
  };
}
