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

export function createSerialSimulator() {
  const devices = new Map<string, SimulatedSerialDevice>();
  const all = () => [...devices.values()];

  const serial: TBluetoothSerial = {
    isAvailable: async () => devices.size > 0,
    discover: async () => all().filter(({ canBeFound }) => canBeFound),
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
      for (const device of devices.values()) device.leave();
      devices.clear();
    },
  };
}
