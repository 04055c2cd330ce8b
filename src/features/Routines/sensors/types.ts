/** A reading of a restaurant's sensor. */
export type TSensorReading = {
  deviceId: string;
  equipmentItem: string;
  order: number;
  /** Celsius; empty when the sensor had none. */
  value: string;
  /** Seconds since 1970. */
  timestamp: number;
};
