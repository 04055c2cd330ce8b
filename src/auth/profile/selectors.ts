/*
 * Answers questions about the signed-in user from the profile slice, and from the launch's
 * selected tool where the answer depends on it. Plain selectors read one field, and the ones made
 * with createSelector combine them and keep their result until an input changes. Much rests on two
 * notions of brand: selectSelectedBrand is the user's pick, while selectPrimaryBrand weighs the
 * tool, the assigned store and the user's own brand. Most fields may be absent, so each derived
 * answer settles what absence means.
 */
import { createSelector } from '@reduxjs/toolkit';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { logout } from '@/auth/session/actions';
import { EPrimaryBrand } from '@/config/brands';
import { makeSelectIsLoading } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import { getFullName } from '@/utils/texts';
import {
  ARL_DASHBOARD_VISIBLE_CORP_ROLE_GROUPS,
  ARL_DASHBOARD_VISIBLE_ROLE_GROUPS,
  EActionPlanBrandPermissions,
  ECountryIsoCode,
  EScoreCardPeriod,
  ETemperatureTypeMetric,
  EUserRole,
  EUserTypeGroup,
  EValueEnable,
  EVendorToolApplication,
} from './constants';
import type { TUserProfile } from './types';

/**
 * Just the slice that is needed here, so that a test can pass a small object. Selectors that also
 * take the selected tool need the launch's slice besides.
 */
type TState = { profile: TUserProfile };

export const selectProfile = (state: TState) => state.profile;

/** The stored profile, if it is this user's: a device has many. */
export function selectProfileOf({ profile }: TState, personId: TUserProfile['id']) {
  // The app's own id goes before the velmoraId, which stands in when there is no id. Ids may be
  // numbers or strings, so both sides are compared as text: 1 matches '1'. A profile with neither
  // id belongs to nobody and gives undefined.
  const known = profile.id || profile.velmoraId;
  return known && String(known) === String(personId) ? profile : undefined;
}

// Identity and names

export const selectProfileFirstName = (state: TState) => state.profile.firstName;
export const selectUserName = (state: TState) => getFullName(state.profile);
export const selectUserId = (state: TState) => state.profile.id;
export const selectUserVelmoraId = (state: TState) => state.profile.velmoraId;
/**
 * Either id will do, because a user known from the token alone has a velmoraId and no id.
 */
export const selectIsSignedIn = ({ profile }: TState) => Boolean(profile.id || profile.velmoraId);
export const selectProfileEmail = (state: TState) => state.profile.email;
export const selectUserOperationalRole = (state: TState) => state.profile.operationalRole;
export const selectUserPrimaryBrand = (state: TState) => state.profile.userPrimaryBrand;
export const selectUserVendorTools = (state: TState) => state.profile.vendorTools;
export const selectUserTypeGroup = (state: TState) => state.profile.userTypeGroup;

// Brand in force

export const selectSelectedBrand = (state: TState) => state.profile.selectedBrand;

/** The brand that requests, texts and brand rules go by. */
export const selectPrimaryBrand = createSelector(
  [selectProfile, selectSelectedVendorTool],
  ({ selectedBrand, assignedStore, userPrimaryBrand }, vendorTool) =>
    vendorTool === EVendorToolApplication.AreaCoachVisit
      ? selectedBrand
      : assignedStore?.primaryBrand || userPrimaryBrand,
);
export const selectIsDVUSPrimaryBrand = createSelector(
  [selectPrimaryBrand],
  (brand) => brand === EPrimaryBrand.DVUS,
);
/**
 * As long as no brand is in force, the period is the month.
 */
export const selectDefaultPeriod = createSelector([selectIsDVUSPrimaryBrand], (isDVUS) =>
  isDVUS ? EScoreCardPeriod.FISCAL_PERIOD : EScoreCardPeriod.MONTH,
);

// Access and roles

export const selectProfileIsVisitAccess = (state: TState) => state.profile.visitsAccess;
export const selectProfileIsShiftManagerAccess = (state: TState) =>
  state.profile.shiftManagerAccess;
export const selectStoreVisitAccessBrands = (state: TState) => state.profile.visitAccessBrands;
export const selectCountryVisitAccessBrands = (state: TState) =>
  state.profile.countryVisitAccessBrands;
export const selectTeamMemberAppAccessBrands = (state: TState) =>
  state.profile.teamMemberAppAccessBrands;

/**
 * The two lists aren't joined: one store brand is enough to hide the country brands. An empty
 * store list counts like a missing one, so [] and ['QVR'] give ['QVR'].
 */
export const selectVisitAccessBrands = createSelector(
  [selectStoreVisitAccessBrands, selectCountryVisitAccessBrands],
  (storeBrands, countryBrands) => (storeBrands?.length ? storeBrands : countryBrands),
);
export const selectCountryVisitAccessBySelectedBrand = createSelector(
  [selectCountryVisitAccessBrands, selectSelectedBrand],
  (brands, brand) => brands?.some((candidate) => candidate === brand) ?? false,
);

/** The tools that the access flags open. The team member's has a rule of its own. */
export const selectAllowedVendorTools = createSelector(
  [selectProfile],
  ({ visitsAccess, countryVisitAccess, shiftManagerAccess }) => {
    // The order is part of the result: the area coach's tool comes before the shift manager's. Any
    // change to the profile makes a new array, even if the tools stay the same.
    const tools: EVendorToolApplication[] = [];
    if (visitsAccess || countryVisitAccess) tools.push(EVendorToolApplication.AreaCoachVisit);
    if (shiftManagerAccess) tools.push(EVendorToolApplication.ShiftManager);
    return tools;
  },
);

export const selectUserBrandRoleGroups = (state: TState) => state.profile.userBrandRoleGroups;
export const selectProfileUserRoleGroups = (state: TState) => state.profile.userRoleGroups;

/** The role groups of the selected brand, where the user has any for it. */
export const selectUserRoleGroups = createSelector(
  [selectUserBrandRoleGroups, selectProfileUserRoleGroups, selectSelectedBrand],
  (byBrand, roleGroups, brand) => (brand && byBrand?.[brand]) || roleGroups,
);
/**
 * The groups are those of the selected brand, so a new pick can show or hide the dashboard. Just
 * corporate users have a list of their own, and a user without a type goes by the general one.
 */
export const selectIsDashboardVisible = createSelector(
  [selectUserRoleGroups, selectUserTypeGroup],
  (roleGroups, userType) => {
    const admitted =
      userType === EUserTypeGroup.CORPORATE
        ? ARL_DASHBOARD_VISIBLE_CORP_ROLE_GROUPS
        : ARL_DASHBOARD_VISIBLE_ROLE_GROUPS;
    // One admitted group is enough, and a user without groups sees no dashboard.
    return roleGroups?.some((group) => admitted.includes(group)) ?? false;
  },
);
export const selectIsPollCreationVisible = (state: TState) =>
  selectUserTypeGroup(state) === EUserTypeGroup.CORPORATE;
/**
 * Unlike the poll creation above, this is open to a user whose type is unknown: undefined isn't
 * the contractor's type.
 */
export const selectIsActivityFeedVisible = (state: TState) =>
  selectUserTypeGroup(state) !== EUserTypeGroup.CONTRACTOR;

export const selectActionPlanBrandPermissions = (state: TState) =>
  state.profile.actionPlanBrandPermissions;
/**
 * Goes by the brand in force, not by the picked one, which outside the area coach's tool may
 * differ. No brand, no entry for it or an entry without the write permission all give false.
 */
export const selectIsActionPlanBrandPermissions = createSelector(
  [selectActionPlanBrandPermissions, selectPrimaryBrand],
  (permissions, brand) =>
    Boolean(brand && permissions?.[brand]?.includes(EActionPlanBrandPermissions.ACTION_PLAN_WRITE)),
);

// Assigned shift and stores

export const selectAssignedShift = (state: TState) => state.profile.assignedShift;
export const selectAssignedShiftId = (state: TState) => state.profile.assignedShift?.id;
export const selectAssignedShiftDayOfWeek = (state: TState) =>
  state.profile.assignedShift?.dayOfWeek;
/**
 * Read from the shift, not from assignedStore. The reducer sets the two together and removes them
 * together.
 */
export const selectAssignedStoreId = (state: TState) => state.profile.assignedShift?.storeId;
/**
 * Gives null in every other tool, even with a shift assigned, and undefined in the shift manager's
 * tool before there is one.
 */
export const selectStoreIdForOnlyMgrApp = createSelector(
  [selectAssignedStoreId, selectSelectedVendorTool],
  (storeId, vendorTool) => (vendorTool === EVendorToolApplication.ShiftManager ? storeId : null),
);
export const selectAssignedStore = (state: TState) => state.profile.assignedStore;
export const selectProfileStores = (state: TState) => state.profile.stores;
export const selectProfileFranchiseeStores = (state: TState) => state.profile.franchiseeStores;
/**
 * The lists are absent until fetched and again after most shift assignments, hence the defaults. A
 * store that is in both lists appears twice, the user's own entry first, and that is the one a
 * search by id finds.
 */
export const selectProfileAllStores = createSelector(
  [selectProfileStores, selectProfileFranchiseeStores],
  (stores = emptyArray, franchiseeStores = emptyArray) => [...stores, ...franchiseeStores],
);

/** The user's store with this id: the one they work in, or one that they can choose. */
export const selectUserStoreById = (state: TState, storeId?: number) =>
  [selectAssignedStore(state), ...selectProfileAllStores(state)].find(
    (store) => store?.id === storeId,
  );
/**
 * A store that can't be found counts as one where the user is a supervisor. For a known store its
 * own userRole decides, and the assigned store's entry goes before one with the same id in the
 * lists.
 */
export const selectIsShiftSupervisor = (state: TState, storeId?: number) => {
  const store = selectUserStoreById(state, storeId);
  return !store || store.userRole === EUserRole.SHIFT_SUPERVISOR;
};
/** The brand by whose rules a store's own forms go, whoever fills them in. */
export const selectStoreBrand = (state: TState, storeId?: number) =>
  selectUserStoreById(state, storeId)?.primaryBrand;
export const selectSelectedStoreCountryIsoCode = (state: TState) =>
  state.profile.assignedStore?.countryIsoCode;
/**
 * Without an assigned store the toggle shows. The test mirrors the one in selectTemperatureUnit,
 * so the toggle is hidden exactly where the user's choice would have no effect; the two must
 * change together.
 */
export const selectShouldShowTemperatureToggle = (state: TState) =>
  selectSelectedStoreCountryIsoCode(state) !== ECountryIsoCode.USA;
/**
 * The value is a text, so it is compared with the enum's member and not taken as a truth value. A
 * missing permission gives false.
 */
export const selectEnabledIot = (state: TState) =>
  state.profile.iOTSyncPermission?.value === EValueEnable.TRUE;

// Units

export const selectProfileTemperatureUnit = (state: TState) => state.profile.temperatureUnit;
/** Restaurants in the United States always measure in Fahrenheit. */
export const selectTemperatureUnit = (state: TState) =>
  selectSelectedStoreCountryIsoCode(state) === ECountryIsoCode.USA
    ? ETemperatureTypeMetric.FAHRENHEIT
    : selectProfileTemperatureUnit(state);
export const selectProfileOilUnit = (state: TState) => state.profile.oilUnit;

export const selectIsLogoutLoading = makeSelectIsLoading(logout);
