/*
 * Defines the hours, shifts and restaurant records that the routes check and return, with the
 * types derived from them. The order of the two enums for shift types and weekdays is part of
 * their meaning, because other code walks or indexes their options.
 */
import { z } from 'zod';
import { brandSchema } from '../brands.ts';

/**
 * In the order of the day. `shiftsOfDate` and `overlapOf` take each type as following the one
 * before, and its place gives the last digit of a shift's id: 1 for DAY, 3 for OVERNIGHT.
 */
export const shiftTypeSchema = z.enum(['DAY', 'EVENING', 'OVERNIGHT']);
export type ShiftType = z.output<typeof shiftTypeSchema>;

/**
 * Starts with Sunday because `shiftsOfDate` picks the name by the number that `weekdayOf` returns.
 */
export const weekdaySchema = z.enum([
  'SUNDAY',
  'MONDAY',
  'TUESDAY',
  'WEDNESDAY',
  'THURSDAY',
  'FRIDAY',
  'SATURDAY',
]);

/**
 * Allows 00:00 to 23:59. Both digits of the hour are required, as `minutesOf` cuts the text at
 * fixed places, so 9:00 is refused.
 */
const timeOfDay = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, 'must be a time as HH:mm');

/**
 * An end before the start is allowed and means the next day, as in 22:00 to 06:00.
 */
const shiftHoursSchema = z.strictObject({
  startTime: timeOfDay,
  endTime: timeOfDay,
  checklistDueTime: timeOfDay.nullish(),
});

/** Weekday, then shift type. Days and shifts that the restaurant doesn't have are absent. */
export const scheduleSchema = z.partialRecord(
  weekdaySchema,
  z.partialRecord(shiftTypeSchema, shiftHoursSchema),
);
export type Schedule = z.output<typeof scheduleSchema>;

export const storeRecordSchema = z.object({
  id: z.int(),
  storeName: z.string(),
  corvelNumber: z.string(),
  primaryBrand: brandSchema,
  countryIsoCode: z.string(),
  regionId: z.int(),
  storeAddress: z.string(),
  storeCity: z.string(),
  storeCountry: z.string(),
  storeZipCode: z.string(),
  storePhone: z.string(),
});

const userRoleSchema = z.enum([
  'RGM',
  'Shift Supervisor',
  'Area Coach',
  'Org Owner',
  'Assistant Manager',
]);
export const vendorToolSchema = z.enum([
  'DrovBot',
  'DrovBotAreaCoach',
  'DrovBotAdmin',
  'TeamMemberApp',
]);

/** A restaurant as it stands in somebody's profile. */
export const storeEntrySchema = z.object({
  id: z.int(),
  storeName: z.string(),
  storeAddress: z.string(),
  corvelNumber: z.string(),
  localStoreNumber: z.string(),
  primaryBrand: brandSchema,
  countryIsoCode: z.string(),
  latitude: z.number().optional(),
  longitude: z.number().optional(),
  userRole: userRoleSchema,
  userVendorTools: z.array(vendorToolSchema),
});
export type StoreEntry = z.output<typeof storeEntrySchema>;

/**
 * `userId` and `assignee` are both absent while nobody leads the shift.
 */
export const shiftSchema = z.object({
  id: z.int(),
  storeId: z.int(),
  shiftType: shiftTypeSchema,
  startTimestamp: z.string(),
  endTimestamp: z.string(),
  dayOfWeek: weekdaySchema,
  userId: z.int().optional(),
  assignee: z.string().optional(),
});
export type Shift = z.output<typeof shiftSchema>;
