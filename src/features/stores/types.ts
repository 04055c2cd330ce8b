import * as v from 'valibot';
import { EPrimaryBrand } from '@/config/brands';
import type { TStoreOpportunities } from '@/features/Opportunities/types';
import { detail, listOf, maybe, timestamp } from '@/network/answers';

/** Which restaurant an action is about. */
export type TStoreMeta = { storeId: number };

/** A text that every record should have; where it is missing nothing is written. */
const text = v.nullish(v.string(), '');

/** A restaurant as the user's profile and a shift list it, with the user's rights there. */
export const userStore = v.object({
  id: v.number(),
  storeName: text,
  /** The number by which the restaurant's people know it. */
  corvelNumber: text,
  internalStoreNumber: maybe(v.string()),
  /** The number by which the sales service knows it. */
  localStoreNumber: detail(v.union([v.string(), v.number()])),
  storeAddress: maybe(v.string()),
  /** One that this version doesn't know counts as none. */
  primaryBrand: v.fallback(maybe(v.enum(EPrimaryBrand)), undefined),
  countryIsoCode: maybe(v.string()),
  latitude: maybe(v.number()),
  longitude: maybe(v.number()),
  userRole: maybe(v.string()),
  userVendorTools: maybe(listOf(v.string())),
});
export type TUserStore = v.InferOutput<typeof userStore>;

const userStores = v.nullish(listOf(userStore), []);

/** What the user's profile says of restaurants: their own and, of their organisations, the others. */
export const profileStores = v.object({
  id: v.union([v.number(), v.string()]),
  stores: userStores,
  franchiseeStores: userStores,
});

/** One shift of a restaurant. */
export const shift = v.object({
  id: v.number(),
  storeId: v.number(),
  /** An `EShiftType`, or one that this version doesn't know. */
  shiftType: maybe(v.string()),
  /** Both carry the restaurant's UTC offset. */
  startTimestamp: timestamp,
  endTimestamp: timestamp,
  /** Present while somebody leads the shift. */
  userId: maybe(v.union([v.number(), v.string()])),
  /** The name of the one who leads it. */
  assignee: maybe(v.string()),
  dayOfWeek: maybe(v.string()),
  /** Present on the shift that the user works in. */
  store: maybe(userStore),
});
export type TShift = v.InferOutput<typeof shift>;

/** A restaurant's own record. */
export const storeInfo = v.object({
  id: v.number(),
  storeName: detail(v.string()),
  storeAddress: detail(v.string()),
  storeCity: detail(v.string()),
  storeCountry: detail(v.string()),
  storeZipCode: detail(v.string()),
  storePhone: detail(v.string()),
  countryIsoCode: detail(v.string()),
  /** The franchisee, the region and the area that it belongs to. */
  aisOrganizationId: detail(v.number()),
  regionId: detail(v.number()),
  areaId: detail(v.number()),
});
export type TStoreInfo = v.InferOutput<typeof storeInfo>;

/** What the content service switches on for a restaurant's brand and country. */
export type TStoreFeatures = {
  iotSync: { value?: string };
  hasDynamicRoutines: boolean;
};

/** What is kept of one restaurant. */
export type TStoreEntry = TStoreOpportunities & {
  info?: TStoreInfo;
  /** The last answer, for starts without a network. */
  features?: TStoreFeatures;
  /** The shift that runs there as the user chooses one; null when none does. */
  shift?: TShift | null;
};

/** Restaurants by their ids. */
export type TStoresState = Record<string, TStoreEntry>;
