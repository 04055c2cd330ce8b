import type { EPrimaryBrand } from '@/config/brands';
import type { TShift, TUserStore } from '@/features/stores/types';
import type {
  EOilTypeMetric,
  EOperationalRoleGroup,
  ETemperatureTypeMetric,
  EUserTypeGroup,
} from './constants';

export type TUserScore = {
  overallScore?: number;
  performanceClass?: string;
  delta?: number;
  weight?: number;
  metrics?: unknown;
  /** Score by date. */
  chart?: Record<string, number>;
};

/** The signed-in user. The first group comes from the back end, the second is the app's own. */
export type TUserProfile = {
  id?: number | string;
  /** The group-wide id: the one that analytics and crash reports carry. */
  velmoraId?: string;
  firstName?: string;
  middleName?: string;
  lastName?: string;
  email?: string;
  userPrimaryBrand?: EPrimaryBrand;
  vendorTools?: string[];
  /** The job title. */
  operationalRole?: string;
  stores?: TUserStore[];
  franchiseeStores?: TUserStore[];
  visitsAccess?: boolean;
  countryVisitAccess?: boolean;
  shiftManagerAccess?: boolean;
  visitAccessBrands?: EPrimaryBrand[];
  countryVisitAccessBrands?: EPrimaryBrand[];
  teamMemberAppAccessBrands?: EPrimaryBrand[];
  userRoleGroups?: EOperationalRoleGroup[];
  userBrandRoleGroups?: Partial<Record<EPrimaryBrand, EOperationalRoleGroup[]>>;
  userTypeGroup?: EUserTypeGroup;
  /** Three letters. */
  userCountryIsoCode?: string;
  actionPlanBrandPermissions?: Partial<Record<EPrimaryBrand, string[]>>;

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
  /** Scorecards by period or by date. */
  score?: Record<string, TUserScore>;
  scoreHeader?: unknown;
};
