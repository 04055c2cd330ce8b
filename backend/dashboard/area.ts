/*
 * Works out which restaurants a coach sees and shapes them and their teams for the dashboard.
 * `sitesOf` comes first: it gathers the restaurants of the person and narrows them by brand and
 * scope, and the other functions derive countries, organisations, regions, names and teams from
 * the sites they are given. Nothing is stored here. `rank` counts a missing score as 0 and gives
 * equal scores successive places, in the order in which they came.
 */
import type { Person } from '../people/data.ts';
import { staffOf } from '../people/staff.ts';
import { pick, randomFrom } from '../random.ts';
import { countryNames, type Site } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import { toLocalDate } from '../time.ts';
import { areaOf, organisationOf, organisations } from '../visits/organisations.ts';
import type { World } from '../worlds.ts';
import { regionNameOf } from './leaderboard.ts';
import type { Period } from './schemas.ts';
import { isRated, lastScoreOf } from './scores.ts';

/** The restaurants that a coach looks after, and how they and their people do. */

export type Scope = {
  /**
   * Each field narrows the choice, and one that is absent doesn't.
   */
  countryIsoCode?: string;
  franchiseeId?: number;
  regionId?: number;
  areaId?: number;
};

/** Those of the brand that the coach works with now. */
export function sitesOf(world: World, person: Person, brand: unknown, scope: Scope = {}): Site[] {
  // An absent field is replaced below by the site's own value, which then equals itself, so that
  // condition lets the site through.
  const { countryIsoCode, franchiseeId, regionId, areaId } = scope;
  // The brand narrows only if it is among those the person has access to. With another brand, or
  // none, the sites of all brands stay in.
  const isBrandOfHers = person.profile.visitAccessBrands.some((own) => own === brand);
  // The spread joins the keys of both records, so a restaurant that stands in both comes once.
  // Keys are texts, hence the `Number`.
  return Object.keys({ ...person.restaurants, ...person.franchiseRestaurants })
    .map((id) => findRestaurant(world, Number(id)).site)
    .filter(
      (site) =>
        (!isBrandOfHers || site.brand === brand) &&
        site.country === (countryIsoCode ?? site.country) &&
        organisationOf(site) === (franchiseeId ?? organisationOf(site)) &&
        site.region === (regionId ?? site.region) &&
        areaOf(site) === (areaId ?? areaOf(site)),
    );
}

/**
 * A set keeps the order of first appearance, so the results follow the order of the sites.
 */
const unique = <Value>(values: readonly Value[]) => [...new Set(values)];

export const countriesOf = (sites: readonly Site[]) =>
  unique(sites.map(({ country }) => country)).map((countryIsoCode) => ({
    countryIsoCode,
    countryName: countryNames[countryIsoCode] ?? countryIsoCode,
  }));

/**
 * Starts from the register and not from the sites, so each organisation comes once and in the
 * register's order.
 */
export const franchiseesOf = (sites: readonly Site[]) =>
  organisations
    .filter(({ id }) => sites.some((site) => organisationOf(site) === id))
    .map(({ id, name, country }) => ({
      franchiseeId: id,
      franchiseeName: name,
      countryIsoCode: country,
    }));

/** In capitals, as the register of the organisation has them. */
export const regionsOf = (sites: readonly Site[]) =>
  unique(sites.map(({ region }) => region)).map((regionId) => {
    const regionName = regionNameOf(regionId).toUpperCase();
    // Only areas that have one of the given sites are named, not all of the region.
    const areas = unique(sites.filter(({ region }) => region === regionId).map(areaOf));
    return {
      regionId,
      regionName,
      areas: areas.map((areaId) => ({ areaId, areaName: `${regionName} ${areaId % 10}` })),
    };
  });

/**
 * The internal number is the same number without its leading zeros: '00420' becomes '420'. Zeros
 * further on stay.
 */
export const namesOf = ({ id, name, number }: Site) => ({
  storeId: id,
  storeName: name,
  corvelNumber: number,
  internalStoreNumber: number.replace(/^0+/, ''),
});

/**
 * `teamOf` picks one of these with `randomFrom` seeded by the id of the person, so the restaurant
 * has no say in it.
 */
const roles = ['Team Member', 'Shift Supervisor', 'Assistant Manager', 'Driver'];

/** Everybody who works in a restaurant, with what they were rated for it. */
export const teamOf = (site: Site, period: Period, today: string) =>
  staffOf(site).map(({ id, firstName, lastName, velmoraId }) => ({
    id,
    firstName,
    lastName,
    velmoraId,
    operationalRole: pick(roles, randomFrom(id)) ?? '',
    score: isRated(site) ? lastScoreOf(id * 7 + site.id, period, today) : undefined,
  }));

/** The best come first. */
export const rank = <Item extends { score?: number }>(items: readonly Item[]) =>
  items
    .toSorted((one, other) => (other.score ?? 0) - (one.score ?? 0))
    .map((item, index) => ({ ...item, place: index + 1 }));

/** As somebody types a name: capitals, spaces and hyphens don't matter. */
export const matches = (query: string, ...texts: readonly string[]) => {
  // Keeps letters and digits of whatever script: "Saint-Denis" and "saint denis" both become
  // "saintdenis". Accents stay and have to be typed. A query with nothing left after this is
  // contained in each text and so finds everything.
  const simplify = (text: string) => text.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');
  return texts.some((text) => simplify(text).includes(simplify(query)));
};

/**
 * The day at the restaurant itself. Around midnight two restaurants in different zones can have
 * different days.
 */
export const todayOf = (world: World, { zone }: Site) => toLocalDate(world.now(), zone);
