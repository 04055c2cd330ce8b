/*
 * Checks the selectors that decide something, not those that just read a field: the brand in
 * force, the open tools, the role groups, the dashboard, the units and the supervisor's role. Each
 * case builds a small state from a profile and, where it matters, the selected tool, and calls the
 * selector on it directly.
 */
import { appLaunchValidationInitialState } from '@/auth/launch/reducer';
import type { EVendorToolApplication } from './constants';
import {
  selectAllowedVendorTools,
  selectIsDashboardVisible,
  selectIsShiftSupervisor,
  selectPrimaryBrand,
  selectTemperatureUnit,
  selectUserRoleGroups,
  selectVisitAccessBrands,
} from './selectors';
import type { TUserProfile } from './types';

const stateOf = (
  profile: TUserProfile,
  selectedVendorTool: EVendorToolApplication | null = null,
) => ({
  profile,
  appLaunchValidation: { ...appLaunchValidationInitialState, selectedVendorTool },
});
/**
 * It has no primaryBrand, so a case that uses it as it stands falls back on the user's own brand.
 */
const assignedStore = { id: 5, storeName: 'Five', corvelNumber: '5' };

// The rows for the other tools also carry a selectedBrand, 'FRC', to show that a pick counts just
// in the area coach's tool.
it.each<[string, TUserProfile, EVendorToolApplication | null, string | undefined]>([
  [
    "an area coach's is the picked one",
    { selectedBrand: 'QVR', userPrimaryBrand: 'DV' },
    'AreaCoachVisit',
    'QVR',
  ],
  [
    'an area coach without a pick has none',
    { userPrimaryBrand: 'DV' },
    'AreaCoachVisit',
    undefined,
  ],
  [
    "a shift manager's is the store's",
    {
      selectedBrand: 'FRC',
      userPrimaryBrand: 'DV',
      assignedStore: { ...assignedStore, primaryBrand: 'QVR' },
    },
    'ShiftManager',
    'QVR',
  ],
  [
    "without a store's it is the user's own",
    { selectedBrand: 'FRC', userPrimaryBrand: 'DV', assignedStore },
    'TeamMemberApp',
    'DV',
  ],
])('brand in force: %s', (_, profile, tool, brand) => {
  expect(selectPrimaryBrand(stateOf(profile, tool))).toBe(brand);
});

it('opens the tools that the access flags name, area coach first', () => {
  const both = stateOf({ countryVisitAccess: true, shiftManagerAccess: true });
  expect(selectAllowedVendorTools(both)).toEqual(['AreaCoachVisit', 'ShiftManager']);
  // The same profile object must give the very same array, or whoever compares by reference would
  // see a change at every read.
  expect(selectAllowedVendorTools(both)).toBe(selectAllowedVendorTools(both));
  expect(selectAllowedVendorTools(stateOf({}))).toEqual([]);
  expect(
    selectVisitAccessBrands(stateOf({ visitAccessBrands: [], countryVisitAccessBrands: ['QVR'] })),
  ).toEqual(['QVR']);
});

it("takes the selected brand's role groups, also when there are none", () => {
  const profile: TUserProfile = {
    selectedBrand: 'QVR',
    userRoleGroups: ['ARL'],
    userBrandRoleGroups: { QVR: [] },
  };
  // An empty list is still an entry for QVR, so it wins over ['ARL']. DV has no entry, and there
  // the general groups count.
  expect(selectUserRoleGroups(stateOf(profile))).toEqual([]);
  expect(selectUserRoleGroups(stateOf({ ...profile, selectedBrand: 'DV' }))).toEqual(['ARL']);
});

// 'RST' opens the dashboard to corporate users but not to franchisees. A user without a type is
// measured by the same list as a franchisee.
it.each<[TUserProfile, boolean]>([
  [{ userTypeGroup: 'Corporate', userRoleGroups: ['Compliance Specialist'] }, false],
  [{ userTypeGroup: 'Corporate', userRoleGroups: ['RST'] }, true],
  [{ userTypeGroup: 'Franchisee', userRoleGroups: ['RST'] }, false],
  [{ userRoleGroups: ['ARL'] }, true],
  [{}, false],
])("shows the area coach's dashboard to %j: %s", (profile, isVisible) => {
  expect(selectIsDashboardVisible(stateOf(profile))).toBe(isVisible);
});

it('reads units from the assigned store, and the role from the store in question', () => {
  const usa = { ...assignedStore, countryIsoCode: 'USA', userRole: 'RGM' };
  const other = { ...usa, id: 99, userRole: 'Shift Supervisor' };
  const state = stateOf({ temperatureUnit: 'CELSIUS', assignedStore: usa, stores: [other] });
  expect(selectTemperatureUnit(state)).toBe('FAHRENHEIT');
  expect(selectIsShiftSupervisor(state, usa.id)).toBe(false);
  expect(selectIsShiftSupervisor(state, other.id)).toBe(true);
  // No store has the id 100, and an unknown store counts as one where the user is a supervisor.
  expect(selectIsShiftSupervisor(state, 100)).toBe(true);
});
