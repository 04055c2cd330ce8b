/*
 * Holds the people who can be used in this back end, with their profiles, their roles by
 * restaurant and whatever is special about signing in. Each entry states only what sets the person
 * apart, and `person` fills in the rest of the profile. The list is built once, when the module
 * loads, so the imported `areaSites` has to be ready by then. Other data refers to people by
 * `userName` and derives ids from `profile.id`, so changing either reaches beyond the entry
 * itself.
 */
import { areaSites } from '../restaurants/data.ts';
import type { StoreEntry } from '../restaurants/schemas.ts';
import type { PersonProfile } from './schemas.ts';

/** Everybody's password. The people and restaurants here are made up, and nothing is secret. */
export const PASSWORD = 'restaurant';

/**
 * Taken from the restaurant's schema, so a role that is added or removed there counts here as
 * well.
 */
export type Role = StoreEntry['userRole'];

/**
 * The complete form, in which `profile` and `restaurants` are always there. The optional fields
 * mark exceptions, and most people have none of them.
 */
export type Person = {
  /**
   * Also the first part of the default email address, and the name by which `shiftLeaders` and the
   * feed's notifications refer to the person.
   */
  userName: string;
  /** What this person is good for, told on the login page. */
  about: string;
  /**
   * Complete even for somebody whose sign-in is refused or who has no profile to fetch. Those
   * cases are told by the flags below and not by gaps in here.
   */
  profile: PersonProfile;
  /**
   * The role by restaurant id, so a person has one role in each restaurant. Objects list integer
   * keys in ascending order: an entry that writes 1102 before 1101 still gives 1101 first when it
   * is read through.
   */
  restaurants: Record<number, Role>;
  franchiseRestaurants?: Record<number, Role>;
  /** Runs a franchise with thousands of restaurants. */
  ownsFranchise?: boolean;
  /** Why signing in is refused, in the login service's words. */
  refusal?: string;
  /** The group knows this person, the app's own back end doesn't: there is no profile to fetch. */
  hasNoProfile?: boolean;
};

/**
 * What an entry has to say. `profile` and `restaurants` are taken out of `Person` and put back in
 * a looser form, while the other fields keep their rules, so `userName` and `about` can't be left
 * out.
 */
type Seed = Omit<Person, 'profile' | 'restaurants'> & {
  /**
   * These four have no sensible default and are required. Any other profile field may be given
   * too, and then replaces the default.
   */
  profile: Pick<PersonProfile, 'id' | 'firstName' | 'lastName' | 'operationalRole'> &
    Partial<PersonProfile>;
  /**
   * Left out for people without restaurants of their own, who get an empty record and not
   * undefined.
   */
  restaurants?: Record<number, Role>;
};

/**
 * Completes an entry. The seed's `profile` is spread last, so what it states wins over the
 * defaults: an entry with `userCountryIsoCode: 'USA'` keeps it, and the others become `GBR`.
 * Moving the spread up would undo each such exception. A list or record that is given replaces the
 * default as a whole and isn't merged with it. `velmoraId` comes from the id, filled up to seven
 * digits: 201 becomes `V0000201`. Optional fields such as `franchiseRestaurants` stay absent if
 * the seed has none.
 */
const person = ({ profile, restaurants = {}, ...rest }: Seed): Person => ({
  ...rest,
  restaurants,
  profile: {
    velmoraId: `V${String(profile.id).padStart(7, '0')}`,
    email: `${rest.userName}@velmora.example`,
    userPrimaryBrand: 'DV',
    vendorTools: [],
    visitsAccess: false,
    countryVisitAccess: false,
    shiftManagerAccess: false,
    visitAccessBrands: [],
    countryVisitAccessBrands: [],
    userRoleGroups: [],
    userBrandRoleGroups: {},
    userTypeGroup: 'Franchisee',
    userCountryIsoCode: 'GBR',
    actionPlanBrandPermissions: {},
    ...profile,
  },
});

/**
 * Shared by those who run shifts and spread at the start of their profiles, so that a field stated
 * after it would win. `satisfies` checks the names and values against the profile without widening
 * the type. The `vendorTools` array is the same object in each of those profiles, so it mustn't be
 * changed in place.
 */
const runsShifts = {
  vendorTools: ['DrovBot'],
  shiftManagerAccess: true,
} satisfies Partial<PersonProfile>;

/**
 * Both `id` and `userName` have to be unique. `velmoraId` and the ids of seeded notifications are
 * made from the id, so two people with the same one would get the same notification ids.
 * `readonly` protects the list but not the people in it: these are single objects shared by all
 * who import them, whichever world they serve. The order of the entries isn't that of the ids, so
 * look for a free number in the whole list before adding somebody.
 */
export const people: readonly Person[] = [
  person({
    userName: 'mia.hartley',
    about: 'Restaurant manager, leads the running shift at Harbour Street',
    profile: {
      ...runsShifts,
      id: 201,
      firstName: 'Mia',
      lastName: 'Hartley',
      operationalRole: 'Restaurant General Manager',
    },
    restaurants: { 1101: 'RGM', 1102: 'RGM' },
  }),
  person({
    userName: 'ben.okafor',
    about: 'Shift manager without a shift yet, for restaurants of four brands',
    profile: {
      ...runsShifts,
      id: 202,
      firstName: 'Ben',
      lastName: 'Okafor',
      operationalRole: 'Assistant Manager',
    },
    restaurants: {
      1102: 'Assistant Manager',
      1101: 'Assistant Manager',
      1103: 'RGM',
      1104: 'RGM',
      3101: 'Assistant Manager',
      3103: 'Assistant Manager',
      4101: 'Assistant Manager',
      5101: 'Assistant Manager',
    },
    franchiseRestaurants: { 1201: 'Assistant Manager', 2101: 'Assistant Manager' },
  }),
  person({
    userName: 'luis.ferreira',
    about: 'Shift supervisor in the United States, may not change a restaurant’s profile',
    profile: {
      ...runsShifts,
      id: 203,
      firstName: 'Luis',
      lastName: 'Ferreira',
      operationalRole: 'Shift Supervisor',
      userPrimaryBrand: 'DV-US',
      userCountryIsoCode: 'USA',
    },
    restaurants: {
      2101: 'Shift Supervisor',
      2102: 'Shift Supervisor',
      3102: 'Shift Supervisor',
      4102: 'Shift Supervisor',
    },
  }),
  person({
    userName: 'dale.morrow',
    about: 'Shift manager on contract: has no activity feed',
    profile: {
      ...runsShifts,
      id: 204,
      firstName: 'Dale',
      lastName: 'Morrow',
      operationalRole: 'Relief Manager',
      userTypeGroup: 'Contractor',
    },
    restaurants: { 1102: 'Assistant Manager', 3101: 'Assistant Manager' },
  }),
  person({
    userName: 'grace.lindqvist',
    about: 'Area coach of two brands who also runs shifts',
    profile: {
      id: 205,
      firstName: 'Grace',
      lastName: 'Lindqvist',
      operationalRole: 'Area Coach',
      userPrimaryBrand: 'QVR',
      vendorTools: ['DrovBotAreaCoach', 'DrovBot'],
      visitsAccess: true,
      countryVisitAccess: true,
      shiftManagerAccess: true,
      visitAccessBrands: ['QVR', 'FRC'],
      countryVisitAccessBrands: ['QVR'],
      userRoleGroups: ['Area Coach'],
      userBrandRoleGroups: { QVR: ['Area Coach'], FRC: ['Compliance Specialist'] },
      userTypeGroup: 'Corporate',
      actionPlanBrandPermissions: { QVR: ['ACTION_PLAN_WRITE'] },
    },
    restaurants: { 3101: 'Area Coach', 3103: 'Area Coach', 4101: 'Area Coach' },
  }),
  person({
    userName: 'helen.ward',
    about: 'Area coach of one brand in the United States',
    profile: {
      id: 206,
      firstName: 'Helen',
      middleName: 'June',
      lastName: 'Ward',
      operationalRole: 'Area Coach',
      userPrimaryBrand: 'DV-US',
      vendorTools: ['DrovBotAreaCoach'],
      visitsAccess: true,
      visitAccessBrands: ['DV-US'],
      userRoleGroups: ['ARL'],
      userTypeGroup: 'Franchisee',
      userCountryIsoCode: 'USA',
      actionPlanBrandPermissions: { 'DV-US': ['ACTION_PLAN_WRITE'] },
    },
    restaurants: { 2101: 'Area Coach', 2102: 'Area Coach' },
  }),
  person({
    userName: 'rosa.delgado',
    about: 'Area coach with five open visits, one of them with 600 standards',
    profile: {
      id: 213,
      firstName: 'Rosa',
      lastName: 'Delgado',
      operationalRole: 'Area Coach',
      vendorTools: ['DrovBotAreaCoach'],
      visitsAccess: true,
      countryVisitAccess: true,
      visitAccessBrands: ['DV'],
      countryVisitAccessBrands: ['DV'],
      userRoleGroups: ['Area Coach', 'Compliance Coach'],
      userBrandRoleGroups: { DV: ['Area Coach', 'Compliance Coach'] },
      userTypeGroup: 'Corporate',
      actionPlanBrandPermissions: { DV: ['ACTION_PLAN_WRITE'] },
    },
    restaurants: {
      1101: 'Area Coach',
      1102: 'Area Coach',
      1103: 'Area Coach',
      1104: 'Area Coach',
    },
  }),
  person({
    userName: 'owen.pryce',
    about: 'Area coach of 440 restaurants, 400 of them in one area',
    profile: {
      id: 214,
      firstName: 'Owen',
      lastName: 'Pryce',
      operationalRole: 'Area Coach',
      vendorTools: ['DrovBotAreaCoach'],
      visitsAccess: true,
      visitAccessBrands: ['DV'],
      userRoleGroups: ['Area Coach'],
    },
    restaurants: Object.fromEntries(areaSites.map(({ id }) => [id, 'Area Coach'])),
  }),
  person({
    userName: 'tom.reyes',
    about: 'Team member of two brands',
    profile: {
      id: 207,
      firstName: 'Tom',
      lastName: 'Reyes',
      operationalRole: 'Team Member',
      vendorTools: ['TeamMemberApp'],
      teamMemberAppAccessBrands: ['DV', 'FRC'],
    },
  }),
  person({
    userName: 'jonas.beck',
    about: 'Team member whom only the group’s directory knows',
    hasNoProfile: true,
    profile: {
      id: 208,
      firstName: 'Jonas',
      lastName: 'Beck',
      operationalRole: 'Team Member',
      vendorTools: ['TeamMemberApp'],
    },
  }),
  person({
    userName: 'priya.raman',
    about: 'Owner of a franchise with 4,000 restaurants',
    ownsFranchise: true,
    profile: {
      ...runsShifts,
      id: 209,
      firstName: 'Priya',
      lastName: 'Raman',
      operationalRole: 'Franchise Owner',
    },
  }),
  person({
    userName: 'nora.quist',
    about: 'Has an account, but none of the app’s tools',
    profile: { id: 210, firstName: 'Nora', lastName: 'Quist', operationalRole: 'Payroll Clerk' },
  }),
  person({
    userName: 'victor.hale',
    about: 'Blocked: signing in is refused',
    refusal: 'PreAuth failed [User is blocked]',
    profile: { id: 211, firstName: 'Victor', lastName: 'Hale', operationalRole: 'Former Manager' },
  }),
  person({
    userName: 'ingrid.moss',
    about: 'Her role isn’t supported: signing in is refused',
    refusal:
      'PreTokenGeneration failed DrovBotError: {"messageKey":"common.users.error.authorize_user.no_allowed_roles"}',
    profile: { id: 212, firstName: 'Ingrid', lastName: 'Moss', operationalRole: 'Auditor' },
  }),
];

/** Who leads the running shifts in a fresh world, by restaurant. */
export const shiftLeaders: Record<number, string> = {
  1101: 'mia.hartley',
  3101: 'dale.morrow',
  3102: 'luis.ferreira',
};

/**
 * Only the first and last name: a `middleName` is left out, even where the profile has one.
 */
export const fullName = ({ profile }: Person) => `${profile.firstName} ${profile.lastName}`;
