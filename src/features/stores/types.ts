import type { EPrimaryBrand } from '@/config/brands';
import type { EShiftType } from '@/features/ShiftSelection/constants';

/** One shift of a restaurant. Its timestamps carry the restaurant's UTC offset. */
export type TShift = {
  id: number;
  storeId: number;
  shiftType: EShiftType;
  startTimestamp: string;
  endTimestamp: string;
  /** Present while somebody leads the shift. */
  userId?: number | string;
  /** The name of the one who leads it. */
  assignee?: string;
  dayOfWeek?: string;
  /** Present on the shift that the user works in. */
  store?: TUserStore;
};

/** A restaurant as the user's profile and a shift list it, with the user's rights there. */
export type TUserStore = {
  id: number;
  storeName: string;
  /** The number by which the restaurant's people know it. */
  corvelNumber: string;
  internalStoreNumber?: string;
  storeAddress?: string | null;
  primaryBrand?: EPrimaryBrand;
  countryIsoCode?: string;
  latitude?: number | null;
  longitude?: number | null;
  userRole?: string;
  userVendorTools?: string[];
  /** The shift that runs there; known while the user chooses a shift. */
  shift?: TShift;
};

/** A restaurant's own record. */
export type TStoreInfo = {
  id: number;
  storeName?: string;
  storeAddress?: string;
  storeCity?: string;
  storeCountry?: string;
  storeZipCode?: string;
  storePhone?: string;
  regionId?: number;
};

/** What the content service switches on for a restaurant's brand and country. */
export type TStoreFeatures = {
  iotSync: { value?: string };
  hasDynamicRoutines: boolean;
};

/** What is kept of one restaurant. */
export type TStoreEntry = {
  info?: TStoreInfo;
  /** The last answer, for starts without a network. */
  features?: TStoreFeatures;
};

/** Restaurants by their ids. */
export type TStoresState = Record<string, TStoreEntry>;
