export type TNetworkState = {
  isConnected: boolean;
  /** What the device's clock lacked of the server's time when that could last be asked for. */
  clockDifference: number;
  /** The time at which that was so. */
  clockReadAt?: number;
};
