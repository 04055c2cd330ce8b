/*
 * Plays Bluetooth without hardware: a map of devices in memory answers the calls of
 * `TBluetoothSerial`. `add` puts a device in and hands it back, so that its caller can move it out
 * of reach and read what was written to it, while `serial` looks through the same map.
 */
import type { TBluetoothSerial, TSerialDevice } from '../bluetoothSerial/types';

/** A device that isn't there, and what it was sent. */
export class SimulatedSerialDevice implements TSerialDevice {
  private isNear = true;
  private isOpen = false;
  readonly received: number[] = [];

  constructor(
    readonly id: string,
    readonly name: string,
    readonly isBonded: boolean,
  ) {}

  get canBeFound() {
    return this.isNear && !this.isOpen;
  }

  /**
   * Going away also ends the connection, and `comeBack` doesn't restore it: `connect` has to be
   * called again before the next `write`.
   */
  leave() {
    this.isNear = false;
    this.isOpen = false;
  }
  comeBack() {
    this.isNear = true;
  }

  async isConnected() {
    return this.isOpen;
  }
  async connect() {
    if (!this.isNear) throw new Error('Out of reach');
    this.isOpen = true;
  }
  async disconnect() {
    if (!this.isOpen) throw new Error('Not connected');
    this.isOpen = false;
  }
  async write(data: Uint8Array) {
    if (!this.isOpen) throw new Error('Not connected');
    for (const byte of data) this.received.push(byte);
  }
}

const DISCOVERY_TIME = 12_000;

export function createSerialSimulator() {
  const devices = new Map<string, SimulatedSerialDevice>();
  let stopDiscovery = () => {};
  const all = () => [...devices.values()];

  const serial: TBluetoothSerial = {
    isAvailable: async () => devices.size > 0,
    async discover() {
      await new Promise<void>((resolve) => {
        const timer = setTimeout(resolve, DISCOVERY_TIME);
        stopDiscovery = () => {
          clearTimeout(timer);
          resolve();
        };
      });
      // Looked up when the wait ends, so a device added during the 12 seconds is found too.
      return all().filter(({ canBeFound }) => canBeFound);
    },
    stopDiscovery: () => stopDiscovery(),
    getBondedDevices: async () => all().filter(({ isBonded }) => isBonded),
  };

  return {
    serial,
    add({ id, name, isBonded = false }: { id: string; name: string; isBonded?: boolean }) {
      const device = new SimulatedSerialDevice(id, name, isBonded);
      devices.set(id, device);
      return device;
    },
    clear() {
      // A search under way goes on only after `clear` is through, so it finds the map empty.
      stopDiscovery();
      for (const device of devices.values()) device.leave();
      devices.clear();
    },
  };
}
