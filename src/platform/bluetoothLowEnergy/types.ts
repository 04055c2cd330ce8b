/** A device that was found; not every one says its name. */
export type TPeripheral = { id: string; name?: string };

/** UUIDs in any case; of an official one, the four digits that matter will do. */
export type TCharacteristic = { service: string; characteristic: string };

/** Its calls fail once the connection is over. */
export type TConnection = {
  /** What the device offers, with UUIDs in full and in lower case. The other calls need it first. */
  discover(): Promise<TCharacteristic[]>;
  read(at: TCharacteristic): Promise<Uint8Array>;
  /** Ends when the device has confirmed everything. Long data goes in pieces. */
  write(at: TCharacteristic, data: Uint8Array): Promise<void>;
  /** Asks for larger pieces, in bytes. */
  requestMtu(size: number): Promise<void>;
  /** Keeps notifications switched on until the returned function is called or `onError` is. */
  monitor(
    at: TCharacteristic,
    onValue: (value: Uint8Array) => void,
    onError: (error: Error) => void,
  ): () => void;
};

export type TBluetoothLowEnergy = {
  /**
   * Reports what is near, each device many times. Ends after so many seconds, with `stopScan`, or
   * when another search begins.
   */
  scan(seconds: number, onFound: (peripheral: TPeripheral) => void): Promise<void>;
  stopScan(): void;
  /**
   * Waits for the device for as long as it takes, or until `disconnect`. `onLost` is called once,
   * when the connection ends, whoever has ended it.
   */
  connect(id: string, onLost: () => void): Promise<TConnection>;
  /** Ends a connection, or the wait for one. Never fails. */
  disconnect(id: string): Promise<void>;
};
