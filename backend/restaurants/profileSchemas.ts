/*
 * Describes the equipment, sensors, assets and recurring tasks that the profile routes exchange,
 * and derives the types from the same schemas. The strict objects also check request bodies, where
 * an unknown key is an error.
 */
import { z } from 'zod';

/**
 * Only the id is required, so a client may send a sensor back without its descriptive fields.
 */
export const sensorSchema = z.strictObject({
  deviceId: z.string(),
  serialNo: z.string().optional(),
  displayName: z.string().optional(),
  iotType: z.string().optional(),
});
export type Sensor = z.output<typeof sensorSchema>;

/**
 * The schema alone doesn't tie `order` to `quantity` or keep sensors from repeating;
 * `checkSensors` does that for saved lists.
 */
export const equipmentSchema = z.strictObject({
  equipmentId: z.int(),
  item: z.string(),
  name: z.string(),
  quantity: z.int().nonnegative(),
  /** Whether its units can carry sensors. */
  enabledIot: z.boolean(),
  /** The sensors on its units; `order` is the unit's number, from 1. */
  storeIotDevices: z.array(sensorSchema.extend({ order: z.int().positive() })),
});
export type Equipment = z.output<typeof equipmentSchema>;

const doughSchema = z.enum(['FRESH_COMMISSARY', 'FRESH_BACK_OF_HOUSE', 'FROZEN', '']).nullable();

export const assetsSchema = z.strictObject({
  eatOption: z.enum(['EAT_IN', 'DINE_IN', '']).nullable(),
  delivery: z.boolean(),
  deliveryType: z.enum(['OWN_DRIVER', 'AGGREGATOR_DRIVER']).nullable(),
  carryOut: z.boolean(),
  driveThru: z.boolean(),
  hasExteriorToMaintain: z.boolean(),
  doughPlatformType: doughSchema,
  secondDoughPlatformType: doughSchema,
  enabledIot: z.boolean(),
  iotSerialNo: z.string().optional(),
});
export type Assets = z.output<typeof assetsSchema>;

/**
 * No rule links the frequency to the fields of the schedule. With `ordinalOfWeek`, the days mean
 * one occurrence in the month: `last` with 3 is the last Wednesday.
 */
export const cadenceSchema = z.object({
  name: z.string(),
  frequency: z.enum(['WEEKLY', 'MONTHLY', 'ANNUAL']),
  schedule: z.object({
    /** 1 is Monday. */
    daysOfWeek: z.array(z.int()).optional(),
    daysOfMonth: z.array(z.int()).optional(),
    ordinalOfWeek: z.enum(['first', 'second', 'third', 'fourth', 'fifth', 'last']).optional(),
    months: z.array(z.int()).optional(),
  }),
});
export type Cadence = z.output<typeof cadenceSchema>;
