import * as v from 'valibot';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { maybe, record, whole } from '@/network/answers';
import type { TTimezone } from '@/utils/timezones';
import {
  type EAssetOption,
  EConfigRoutineFrequency,
  type EStoreProfileNavigatorRoute,
  EWeekDays,
} from './constants';

/**
 * A time of day on the restaurant's clock, "HH:mm". It is kept as text, never as a moment: a
 * moment would move with the device's time zone and with the change to summer time.
 */
export type TTimeOfDay = string;
const timeOfDay = v.pipe(v.string(), v.regex(/^([01]\d|2[0-3]):[0-5]\d$/));

const shiftHours = whole({
  startTime: timeOfDay,
  /** At or before the start: the shift ends after midnight. */
  endTime: timeOfDay,
  checklistDueTime: v.nullish(timeOfDay),
});
export type TShiftHours = v.InferOutput<typeof shiftHours>;

const daySchedule = v.object(v.entriesFromList(Object.values(EShiftType), maybe(shiftHours)));
export type TDaySchedule = v.InferOutput<typeof daySchedule>;

/** A restaurant's weekly shift hours. Days and shifts that it doesn't have are missing. */
export const storeSchedule = v.pipe(
  record,
  v.object(v.entriesFromList(Object.values(EWeekDays), maybe(daySchedule))),
);
export type TStoreSchedule = v.InferOutput<typeof storeSchedule>;

export const storeIotDevice = whole({
  /** Empty: no device. */
  deviceId: v.string(),
  serialNo: v.nullish(v.string()),
  displayName: v.nullish(v.string()),
  iotType: v.nullish(v.string()),
  /** The number of the unit that carries it, from 1. */
  order: v.nullish(v.number()),
});
export type TStoreIotDevice = v.InferOutput<typeof storeIotDevice>;

const storeEquipment = whole({
  equipmentId: v.nullish(v.union([v.number(), v.string()])),
  /** The kind of equipment. */
  item: v.string(),
  name: v.nullish(v.string()),
  /** Where it is missing there is one: see `unitsOf`. */
  quantity: v.nullish(v.number()),
  /** Whether its units can carry sensors. */
  enabledIot: v.nullish(v.boolean()),
  storeIotDevices: v.nullish(v.array(storeIotDevice)),
});
export type TStoreEquipment = v.InferOutput<typeof storeEquipment>;

/** A restaurant's equipment by its place in the back end's list: "0", "1" … */
export type TStoreEquipments = Record<string, TStoreEquipment>;

/** The list is sent back whole: without an odd entry, that would be deleted. */
export const storeEquipments = v.pipe(
  v.array(storeEquipment),
  v.transform((list): { equipments: TStoreEquipments } => ({
    equipments: Object.fromEntries(list.entries()),
  })),
);

/** A restaurant's assets as the back end writes them. */
export const serverAssets = v.pipe(
  v.object({
    eatOption: v.nullish(v.string()),
    delivery: v.nullish(v.boolean()),
    deliveryType: v.nullish(v.string()),
    carryOut: v.nullish(v.boolean()),
    driveThru: v.nullish(v.boolean()),
    hasExteriorToMaintain: v.nullish(v.boolean()),
    doughPlatformType: v.nullish(v.string()),
    secondDoughPlatformType: v.nullish(v.string()),
    enabledIot: v.nullish(v.boolean()),
    iotSerialNo: v.nullish(v.string()),
  }),
  // Some fields may be missing. A record without any is no restaurant's.
  v.check((assets) => Object.keys(assets).length > 0),
);
export type TServerAssets = v.InferOutput<typeof serverAssets>;

type TAssetText = typeof EAssetOption.IOT_SERIAL_NO;

/** What a restaurant has, as flags, and the serial number of one of its sensor devices. */
export type TStoreAssets = Partial<Record<Exclude<EAssetOption, TAssetText>, boolean>> &
  Partial<Record<TAssetText, string>>;

/** The name of the restaurant's time zone; null while it has none. */
export const serverTimezone = v.object({ name: v.nullable(v.string()) });
export type TStoreTimezone = TTimezone;

const numbers = maybe(v.array(v.number()));

/** How often one of the restaurant's routines comes round. */
export const configRoutine = v.object({
  name: v.string(),
  /** One that this version doesn't know counts as none. */
  frequency: v.fallback(maybe(v.enum(EConfigRoutineFrequency)), undefined),
  schedule: maybe(
    v.object({
      /** 1 Monday to 7 Sunday. */
      daysOfWeek: numbers,
      daysOfMonth: numbers,
      /** "first" to "fifth" or "last": which of the week days in a month. */
      ordinalOfWeek: maybe(v.string()),
      months: numbers,
    }),
  ),
});
export type TConfigRoutine = v.InferOutput<typeof configRoutine>;

/** What is known of one restaurant's profile. What hasn't been answered yet is missing. */
export type TStoreProfileEntry = {
  schedule?: TStoreSchedule;
  storeEquipments?: { equipments?: TStoreEquipments; enabledIot?: boolean };
  assets?: TStoreAssets;
  /** Null where the restaurant has none, or one that the app's list lacks. */
  timezone?: TStoreTimezone | null;
  sensors?: TStoreIotDevice[];
  configRoutine?: TConfigRoutine[];
};

/** The profiles of restaurants by their ids. */
export type TStoreProfileState = Record<string, TStoreProfileEntry>;

/** Every tab of the store profile knows the store that it shows. */
export type TStoreProfileParams = Record<EStoreProfileNavigatorRoute, { storeId: number }>;
