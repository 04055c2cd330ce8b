import * as v from 'valibot';
import { EPrimaryBrand } from '@/config/brands';
import { type TShift, type TUserStore, userStore } from '@/features/stores/types';
import { detail, listOf, maybe } from '@/network/answers';
import {
  type EOilTypeMetric,
  EOperationalRoleGroup,
  type ETemperatureTypeMetric,
  EUserTypeGroup,
} from './constants';

const brands = maybe(listOf(v.enum(EPrimaryBrand)));
const roleGroups = listOf(v.enum(EOperationalRoleGroup));

/** What the login service, too, knows of a user. */
export const knownToAll = v.object({
  firstName: detail(v.string()),
  lastName: detail(v.string()),
  /** The job title. */
  operationalRole: detail(v.string()),
  userPrimaryBrand: detail(v.enum(EPrimaryBrand)),
  vendorTools: maybe(listOf(v.string())),
  stores: maybe(listOf(userStore)),
});

/** The signed-in user, as the back end tells. What opens a role is no detail: odd, it isn't a "no". */
export const ownProfile = v.object({
  ...knownToAll.entries,
  id: v.union([v.number(), v.string()]),
  /** The group-wide id: the one that analytics and crash reports carry. */
  velmoraId: maybe(v.string()),
  middleName: detail(v.string()),
  email: detail(v.string()),
  franchiseeStores: maybe(listOf(userStore)),
  visitsAccess: maybe(v.boolean()),
  countryVisitAccess: maybe(v.boolean()),
  shiftManagerAccess: maybe(v.boolean()),
  visitAccessBrands: brands,
  countryVisitAccessBrands: brands,
  teamMemberAppAccessBrands: brands,
  userRoleGroups: maybe(roleGroups),
  userBrandRoleGroups: maybe(v.record(v.string(), maybe(roleGroups))),
  userTypeGroup: detail(v.enum(EUserTypeGroup)),
  /** Three letters. */
  userCountryIsoCode: detail(v.string()),
  actionPlanBrandPermissions: maybe(v.record(v.string(), maybe(listOf(v.string())))),
});

/** The signed-in user, with what the app itself notes of them. */
export type TUserProfile = Partial<v.InferOutput<typeof ownProfile>> & {
  /** The user works in a shift that someone else leads. */
  isJoinedToShift?: boolean;
  assignedShift?: TShift;
  assignedStore?: TUserStore;
  /** The brand picked for the area coach's or the team member's tool. */
  selectedBrand?: EPrimaryBrand | null;
  /** The brand of the restaurant last chosen in the shift manager's tool. */
  selectedBrandManagerApp?: EPrimaryBrand;
  /** Whether the chosen restaurant's brand and country sync readings from sensors. */
  iOTSyncPermission?: { value?: string };
  temperatureUnit?: ETemperatureTypeMetric;
  oilUnit?: EOilTypeMetric;
};
