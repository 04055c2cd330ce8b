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
  /**
   * Searches for devices near by, for some twelve seconds or until `stopDiscovery`. Finds nothing
   * where the system has no such search.
   */
  discover(): Promise<TSerialDevice[]>;
  /** Connections are slow and fail easily while a search runs. */
  stopDiscovery(): void;
  /** The devices that were paired in the system's settings. */
  getBondedDevices(): Promise<TSerialDevice[]>;
};
