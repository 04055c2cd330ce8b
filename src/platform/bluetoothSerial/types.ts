export type TSerialDevice = {
  readonly id: string;
  readonly name?: string;
  isConnected(): Promise<boolean>;
  connect(): Promise<void>;
  disconnect(): Promise<void>;
  /** Ends when everything has been handed over. */
  write(data: Uint8Array): Promise<void>;
};

export type TBluetoothSerial = {
  isAvailable(): Promise<boolean>;
  /** Searches for devices near by. Finds nothing where the system has no such search. */
  discover(): Promise<TSerialDevice[]>;
  /** The devices that were paired in the system's settings. */
  getBondedDevices(): Promise<TSerialDevice[]>;
};
