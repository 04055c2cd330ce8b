/** The tabs of the store profile, in their order. */
export const EStoreProfileNavigatorRoute = {
  HOURS: 'STORE_HOURS',
  ASSETS: 'STORE_ASSETS',
  EQUIPMENT: 'STORE_EQUIPMENT',
  ROUTINE_CONFIG: 'ROUTINE_CONFIG',
} as const;
export type EStoreProfileNavigatorRoute =
  (typeof EStoreProfileNavigatorRoute)[keyof typeof EStoreProfileNavigatorRoute];

export const EWeekDays = {
  MONDAY: 'MONDAY',
  TUESDAY: 'TUESDAY',
  WEDNESDAY: 'WEDNESDAY',
  THURSDAY: 'THURSDAY',
  FRIDAY: 'FRIDAY',
  SATURDAY: 'SATURDAY',
  SUNDAY: 'SUNDAY',
} as const;
export type EWeekDays = (typeof EWeekDays)[keyof typeof EWeekDays];

/** The days to which a change of one day's hours applies. */
export enum EStoreScheduleType {
  THIS_DAY = 0,
  WEEKDAYS_OR_WEEKENDS = 1,
  FULL_WEEK = 2,
  UNKNOWN = -1,
}

/** What a restaurant can have, and the choices that its form offers for it. */
export const EAssetOption = {
  TOGGLE_DINE_IN: 'TOGGLE_DINE_IN',
  EAT_IN_OR_DINE_IN: 'EAT_IN_OR_DINE_IN',
  EAT_IN: 'EAT_IN',
  DINE_IN: 'DINE_IN',
  FRESH: 'FRESH',
  FROZEN: 'FROZEN',
  COMMISSARY: 'COMMISSARY',
  BACK_OF_HOUSE: 'BACK_OF_HOUSE',
  SECOND_FRESH: 'SECOND_FRESH',
  SECOND_FROZEN: 'SECOND_FROZEN',
  SECOND_COMMISSARY: 'SECOND_COMMISSARY',
  SECOND_BACK_OF_HOUSE: 'SECOND_BACK_OF_HOUSE',
  HAS_SECOND_DOUGH_PLATFORM: 'HAS_SECOND_DOUGH_PLATFORM',
  OWN_DRIVER_OR_AGGREGATOR_DRIVER: 'OWN_DRIVER_OR_AGGREGATOR_DRIVER',
  OWN_DRIVER: 'OWN_DRIVER',
  AGGREGATOR_DRIVER: 'AGGREGATOR_DRIVER',
  CARRY_OUT: 'CARRY_OUT',
  DROV_HAS_EXTERIOR_TO_MAINTAIN: 'DROV_HAS_EXTERIOR_TO_MAINTAIN',
  DRIVE_THRU: 'DRIVE_THRU',
  ENABLED_IOT: 'ENABLED_IOT',
  IOT_SERIAL_NO: 'IOT_SERIAL_NO',
} as const;
export type EAssetOption = (typeof EAssetOption)[keyof typeof EAssetOption];

export const EConfigRoutineFrequency = {
  WEEKLY: 'WEEKLY',
  MONTHLY: 'MONTHLY',
  ANNUAL: 'ANNUAL',
} as const;
export type EConfigRoutineFrequency =
  (typeof EConfigRoutineFrequency)[keyof typeof EConfigRoutineFrequency];

/** Stands in a store's place for the list of all the user's stores. */
export const ALL_MY_OPPORTUNITIES = -1;
