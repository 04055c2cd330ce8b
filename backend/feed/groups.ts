/*
 * Places restaurants in a hierarchy from the brand down to the restaurant itself, and answers
 * which groups exist, which ones a restaurant has and which lie below another. The first question
 * builds an index over the listed restaurants and the franchise; later ones read the same index,
 * which stays for the life of the process. A place that several restaurants have in common is one
 * object with one id, and the search for children depends on that.
 */
import {
  countryNames,
  FIRST_FRANCHISE_ID,
  FRANCHISE_SIZE,
  franchiseSite,
  type Site,
  sites,
} from '../restaurants/data.ts';
import { organisations } from '../visits/organisations.ts';

/** From the widest to the most local. */
export const levels = [
  'BRAND',
  'BUSINESS_UNIT',
  'COUNTRY',
  'ORGANIZATION',
  'TERRITORY',
  'REGION',
  'MARKET',
  'AREA',
  'STORE',
] as const;
export type Level = (typeof levels)[number];

/** Everybody whose restaurant belongs to a brand, a country, an area … */
export type Group = { id: number; level: Level; levelId: string; levelName: string };

const businessUnits: Record<string, string> = {
  AUS: 'Asia Pacific',
  CAN: 'North America',
  GBR: 'Europe',
  NLD: 'Europe',
  USA: 'North America',
};

/**
 * Regions with the same territory name share one territory group: 11, 31 and 41 are all in Western
 * Britain.
 */
const regions: Record<number, [name: string, territory: string]> = {
  11: ['Severn and Avon', 'Western Britain'],
  12: ['Queensland', 'Eastern Australia'],
  21: ['Great Lakes', 'Midwest'],
  31: ['South Wales', 'Western Britain'],
  32: ['Rocky Mountains', 'The West'],
  33: ['Ontario', 'Eastern Canada'],
  41: ['Gwent', 'Western Britain'],
  42: ['Arizona', 'The West'],
  51: ['Utrecht', 'Benelux'],
  90: ['Midlands and South', 'Central Britain'],
};

const areas: Record<string, string> = {
  Bristol: 'Bristol and Bath',
  Bath: 'Bristol and Bath',
  Gloucester: 'Gloucestershire',
  Cheltenham: 'Gloucestershire',
};

/** What a restaurant belongs to. Brands go by their code alone, and not every country has markets. */
function placesOf(site: Site): [level: Level, id: string, name: string][] {
  // A region without an entry is named after its number and is its own territory: 77 gives "Region
  // 77" for both.
  const [region = `Region ${site.region}`, territory = region] = regions[site.region] ?? [];
  const unit = businessUnits[site.country] ?? 'Other countries';
  // The large franchise is the second one of its country.
  const [first, second = first] = organisations.filter(({ country }) => country === site.country);
  // Where a country has a single organisation, its franchise restaurants fall back to that one.
  const organisation = site.id < FIRST_FRANCHISE_ID ? first : second;
  const area = areas[site.city] ?? site.city;
  // Keeps the order of levels, with the market left out outside North America. The area's id holds
  // the region too, so that equal names in two regions stay apart: Bath in region 11 gives
  // "11-Bristol and Bath".
  return [
    ['BRAND', site.brand, ''],
    ['BUSINESS_UNIT', unit, unit],
    ['COUNTRY', site.country, countryNames[site.country] ?? site.country],
    ['ORGANIZATION', String(organisation?.id), organisation?.name ?? ''],
    ['TERRITORY', territory, territory],
    ['REGION', String(site.region), region],
    ...(unit === 'North America'
      ? [['MARKET', site.city, site.city] satisfies [Level, ...string[]]]
      : []),
    ['AREA', `${site.region}-${area}`, area],
    ['STORE', site.number, site.name],
  ];
}

type Index = {
  byId: Map<number, Group>;
  ofLevel: Map<Level, Group[]>;
  /** The groups of a restaurant, widest first. */
  ofSite: Map<number, readonly Group[]>;
};

function buildIndex(): Index {
  const index: Index = { byId: new Map(), ofLevel: new Map(), ofSite: new Map() };
  const known = new Map<string, Group>();
  const add = (site: Site) => {
    const groups = placesOf(site).map(([level, levelId, levelName]) => {
      // The size is read before the group is added, so ids run 1, 2, 3 in the order in which
      // places are first met. A new place put in earlier shifts the ids after it.
      const key = `${level} ${levelId}`;
      const group = known.get(key) ?? { id: known.size + 1, level, levelId, levelName };
      known.set(key, group);
      index.byId.set(group.id, group);
      return group;
    });
    index.ofSite.set(site.id, groups);
  };
  sites.forEach(add);
  for (let count = 0; count < FRANCHISE_SIZE; count += 1) {
    const site = franchiseSite(FIRST_FRANCHISE_ID + count);
    if (site) add(site);
  }
  const groups = [...index.byId.values()];
  for (const level of levels) {
    index.ofLevel.set(
      level,
      groups.filter((group) => group.level === level),
    );
  }
  return index;
}

let built: Index | undefined;
/** Built when somebody first looks at the feed: there are thousands of restaurants. */
function groupIndex() {
  built ??= buildIndex();
  return built;
}

export const findGroup = (id: number) => groupIndex().byId.get(id);
export const groupsOfSite = (siteId: number) => groupIndex().ofSite.get(siteId) ?? [];

export const groupsOfLevel = (level: Level): readonly Group[] =>
  groupIndex().ofLevel.get(level) ?? [];

/** The groups right below this one: of the next narrower level that its restaurants have. */
export function childrenOf(parent: Group): Group[] {
  // A region in the USA gives its markets, a British one its areas. If the restaurants differ in
  // their next level, the widest of these wins and the others are left out.
  const found = new Map<Level, Map<number, Group>>();
  for (const groups of groupIndex().ofSite.values()) {
    // Compares objects, not ids, so a copy of a group finds no children. A restaurant comes last
    // in its list and has none either.
    const place = groups.indexOf(parent);
    const child = place < 0 ? undefined : groups[place + 1];
    if (!child) continue;
    const ofLevel = found.get(child.level) ?? new Map<number, Group>();
    found.set(child.level, ofLevel.set(child.id, child));
  }
  const next = levels.find((level) => found.has(level));
  return next ? [...(found.get(next)?.values() ?? [])] : [];
}
