/*
 * Checks the choosing logic of the coach's filter against one small set of countries, franchisees
 * and regions. The fixtures put a nameless entry ahead of named ones, so the order of the input
 * can't pass for the order of the result. `settle` repeats the defaults until none is left, while
 * the other tests look at names and at single picks. No store or component takes part: filters and
 * lists go in as plain objects.
 */
import type { TDashboardFilters } from '../types';
import { getDefaults, getOptions, type TFilterLists, withPresentNames } from './cascade';

const country = (countryIsoCode: string, countryName: string) => ({ countryIsoCode, countryName });
const franchisee = (aisOrganizationId: number, organizationName: string) => ({
  aisOrganizationId,
  organizationName,
  countryIsoCode: 'GBR',
});
const region = (regionId: number | undefined, regionName: string, ...areaIds: number[]) => ({
  regionId,
  regionName,
  areas: areaIds.map((areaId) => ({ areaId, areaName: `Area ${areaId}` })),
});

const britain = country('GBR', 'United Kingdom');
/**
 * The nameless one is listed first but sorted last, which makes Severn, id 2, the franchisee
 * chosen by default.
 */
const [nameless, severn, northgate] = [
  franchisee(1, ''),
  franchisee(2, 'Severn'),
  franchisee(3, 'Northgate'),
];
/**
 * Regions are sorted by whether they have an id, not a name: `valley` counts as known although its
 * name is empty, and `none` goes last.
 */
const [none, valley, marches] = [
  region(undefined, 'Left over', 9),
  region(5, '', 51, 52),
  region(6, 'Marches', 61),
];
const lists = {
  countries: [country('XYZ', ''), britain, country('USA', 'United States')],
  franchisees: [nameless, severn, northgate],
  regions: [none, valley, marches],
} satisfies TFilterLists;

/** What is chosen in the end, by its ids. */
function settle(start: TDashboardFilters, known: TFilterLists) {
  let filters = start;
  // One call settles one level at most, so the result is merged and the question put again. From
  // {} with the full lists: GBR, then franchisee 2, then undefined, as none of three regions is
  // the only one. The loop ends only because each default counts as on offer in the next round.
  for (let change = getDefaults(filters, known); change; change = getDefaults(filters, known)) {
    filters = { ...filters, ...change };
  }
  return [
    filters.country?.countryIsoCode,
    filters.franchisee?.aisOrganizationId,
    filters.region?.regionId,
    filters.area?.areaId,
  ];
}

// In the last case franchisee 2 isn't on offer, so 3 replaces it and clears region 5 and area 52.
// The next round takes 6, now the only region, and the one after that its first area, 61.
it.each<[string, TDashboardFilters, TFilterLists, ReturnType<typeof settle>]>([
  ['the first with a name, but no region of several', {}, lists, ['GBR', 2, undefined, undefined]],
  ['the only region and its first area', {}, { ...lists, regions: [valley] }, ['GBR', 2, 5, 51]],
  [
    'the areas of a country without franchisees',
    { country: britain },
    { ...lists, franchisees: [], regions: [marches] },
    ['GBR', undefined, 6, 61],
  ],
  [
    'an area for a region that the coach has picked',
    { country: britain, franchisee: northgate, region: marches },
    lists,
    ['GBR', 3, 6, 61],
  ],
  [
    'nothing while nothing is known, so that what was kept stays',
    { country: britain, franchisee: severn, region: valley, area: valley.areas[1] },
    {},
    ['GBR', 2, 5, 52],
  ],
  [
    'others below a franchisee that has gone',
    { country: britain, franchisee: severn, region: valley, area: valley.areas[1] },
    { ...lists, franchisees: [northgate], regions: [marches] },
    ['GBR', 3, 6, 61],
  ],
])('chooses without the coach: %s', (_, filters, known, expected) => {
  expect(settle(filters, known)).toEqual(expected);
});

// Entries are matched by id, so an empty name doesn't hinder the match. The region is the
// exception: it is matched by id and name together and handed back as it was.
it('calls what was chosen without a name by the one that it has now', () => {
  const area = { areaId: 51, areaName: '' };
  const chosen = { country: country('GBR', ''), franchisee: severn, region: valley, area };
  expect(withPresentNames(chosen, lists)).toEqual({
    ...chosen,
    country: britain,
    area: valley.areas[0],
  });
  // Without lists there is nothing to look up, and the chosen values are kept instead of being
  // lost.
  expect(withPresentNames(chosen, {})).toEqual(chosen);
});

it('offers each level by its names, and takes back what lies below a pick', () => {
  const chosen = { country: britain, franchisee: severn, region: valley, area: valley.areas[0] };
  const labels = (...args: Parameters<typeof getOptions>) =>
    getOptions(...args)?.map(({ label }) => label);
  expect(labels('Country', {}, lists)).toEqual(['United Kingdom', 'United States', '']);
  // An empty name gives way to the id, and a region without an id gets a label of its own.
  expect(labels('Region', chosen, lists)).toEqual(['Region: 5', 'Marches', 'No Region']);
  expect(labels('Region', chosen, {})).toBeUndefined();
  expect(labels('Area', chosen, lists)).toEqual(['Area 51', 'Area 52']);
  // With no region chosen, the areas of the three regions are joined: 1 + 2 + 1.
  expect(labels('Area', { country: britain }, lists)).toHaveLength(4);

  const pick = (level: Parameters<typeof getOptions>[0], label: string, filters = {}) =>
    getOptions(level, filters, lists)?.find((option) => option.label === label)?.change;
  const nothing = { region: undefined, area: undefined };
  expect(pick('Country', 'United Kingdom', chosen)).toEqual({
    ...nothing,
    country: britain,
    franchisee: undefined,
  });
  expect(pick('Franchisee', 'Northgate', chosen)).toEqual({ ...nothing, franchisee: northgate });
  // Picking the selected franchisee again changes nothing, which leaves the region and area below
  // it alone.
  expect(pick('Franchisee', 'Severn', chosen)).toEqual({});
  // No region was chosen here, so the area brings its own along; otherwise the filter would hold
  // an area without its region.
  expect(pick('Area', 'Area 61')).toEqual({ region: marches, area: marches.areas[0] });
});
