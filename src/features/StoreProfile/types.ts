import type { EShiftType } from '@/features/ShiftSelection/constants';
import type { TTimezone } from '@/utils/timezones';
import type {
  EAssetOption,
  EConfigRoutineFrequency,
  EStoreProfileNavigatorRoute,
  EWeekDays,
} from './constants';

/** The profiles of restaurants by their ids. */
export type TStoreProfileState = Record<string, TStoreProfileEntry>;

/**
 * A time of day on the restaurant's clock, "HH:mm". It is kept as text, never as a moment: a
 * moment would move with the device's time zone and with the change to summer time.
 */
export type TTimeOfDay = string;

export type TShiftHours = {
  startTime: TTimeOfDay;
  /** At or before the start: the shift ends after midnight. */
  endTime: TTimeOfDay;
  checklistDueTime?: TTimeOfDay | null;
};

export type TDaySchedule = Partial<Record<EShiftType, TShiftHours>>;

/** A restaurant's weekly shift hours. Days and shifts that it doesn't have are missing. */
export type TStoreSchedule = Partial<Record<EWeekDays, TDaySchedule>>;

export type TStoreIotDevice = {
  /** Empty: no device. */
  deviceId: string;
  serialNo?: string;
  displayName?: string;
  iotType?: string;
  /** The number of the unit that carries it, from 1. */
  order?: number;
};

export type TStoreEquipment = {
  equipmentId?: number | string;
  /** The kind of equipment. */
  item: string;
  name: string;
  quantity: number;
  /** Whether its units can carry sensors. */
  enabledIot?: boolean;
  storeIotDevices?: TStoreIotDevice[] | null;
};

/** A restaurant's equipment by its place in the back end's list: "0", "1" … */
export type TStoreEquipments = Record<string, TStoreEquipment>;

type TAssetText = typeof EAssetOption.IOT_SERIAL_NO;

/** What a restaurant has, as flags, and the serial number of one of its sensor devices. */
export type TStoreAssets = Partial<Record<Exclude<EAssetOption, TAssetText>, boolean>> &
  Partial<Record<TAssetText, string>>;

export type TStoreTimezone = TTimezone;

/** How often one of the restaurant's routines comes round. */
export type TConfigRoutine = {
  name: string;
  frequency: EConfigRoutineFrequency;
  schedule?: {
    /** 1 Monday to 7 Sunday. */
    daysOfWeek?: number[] | null;
    daysOfMonth?: number[] | null;
    /** "first" to "fifth" or "last": which of the week days in a month. */
    ordinalOfWeek?: string | null;
    months?: number[] | null;
  } | null;
};

/** What is known of one restaurant's profile. */
export type TStoreProfileEntry = {
  schedule?: TStoreSchedule;
  storeEquipments?: { equipments?: TStoreEquipments; enabledIot?: boolean };
  equipmentMapByItem?: Record<string, TStoreEquipment>;
  assets?: TStoreAssets;
  timezone?: TStoreTimezone;
  sensors?: TStoreIotDevice[];
  configRoutine?: TConfigRoutine[];
};

/** Every tab of the store profile knows the store that it shows. */
export type TStoreProfileParams = Record<EStoreProfileNavigatorRoute, { storeId: number }>;
