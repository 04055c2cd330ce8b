import * as v from 'valibot';

/** A reading of a restaurant's sensor. */
export const sensorReading = v.object({
  deviceId: v.string(),
  equipmentItem: v.string(),
  order: v.number(),
  /** Celsius; empty when the sensor had none. */
  value: v.pipe(
    v.nullish(v.string()),
    v.transform((value) => value ?? ''),
  ),
  /** Seconds since 1970. */
  timestamp: v.number(),
});
export type TSensorReading = v.InferOutput<typeof sensorReading>;
