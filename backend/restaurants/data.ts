/*
 * Holds the restaurants that the backend knows, partly written out and partly computed. The
 * `sites` are listed by hand; two further ranges of ids, one for an owned franchise and one for
 * the areas of a coach, are filled by `madeSite`, which derives every field from an id and an
 * index. A franchise site is made anew on each call, while the area sites are built once when the
 * module loads. Lookups by id or number bring these sources together, and their ids must not
 * overlap.
 */
import type { Brand } from '../brands.ts';

/**
 * The fixed facts of a restaurant. What changes while a world runs, such as its schedule and
 * shift, is kept beside the site in `Restaurant`.
 */
export type Site = {
  /**
   * Unique across all sources, since restaurants are held by it. It also seeds the made-up staff
   * and is the base of their ids.
   */
  id: number;
  name: string;
  /**
   * Text, because its leading zeros count. For a made site it is the padded id; for a listed one
   * it is a number of its own, such as `011101` for id 1101.
   */
  number: string;
  brand: Brand;
  /**
   * A three-letter country code, a key of `countryNames`.
   */
  country: string;
  region: number;
  /** A part of the region; without one it is the region's first. */
  area?: number;
  address: string;
  city: string;
  postcode: string;
  phone: string;
  /**
   * An IANA time zone name, in which the opening hours and shifts are worked out.
   */
  zone: string;
  /**
   * May be missing, as it is for one of the listed sites, so readers have to do without it.
   */
  position?: [latitude: number, longitude: number];
  /** Opened lately: nobody has told the system its hours, assets and equipment yet. */
  isNew?: boolean;
  /** Set up, but without a shift at this time of the day. */
  isClosedNow?: boolean;
};

/**
 * Every country used by a site needs an entry here, as a lookup of an unknown code gives
 * undefined.
 */
export const countryNames: Record<string, string> = {
  AUS: 'Australia',
  CAN: 'Canada',
  GBR: 'United Kingdom',
  NLD: 'Netherlands',
  USA: 'United States',
};

/**
 * Each world opens these from clones, so they stay as written. Ids and numbers must both be
 * unique: a repeated id would replace the earlier restaurant, and a repeated number would only
 * ever find the first.
 */
export const sites: readonly Site[] = [
  {
    id: 1101,
    name: 'Harbour Street',
    number: '011101',
    brand: 'DV',
    country: 'GBR',
    region: 11,
    address: '14 Harbour Street',
    city: 'Bristol',
    postcode: 'BS1 4QD',
    phone: '+44 117 496 0114',
    zone: 'Europe/London',
    position: [51.4513, -2.5973],
  },
  {
    id: 1102,
    name: 'Abbey Square',
    number: '011102',
    brand: 'DV',
    country: 'GBR',
    region: 11,
    address: '3 Abbey Square',
    city: 'Bath',
    postcode: 'BA1 1LY',
    phone: '+44 1225 496 022',
    zone: 'Europe/London',
    position: [51.3811, -2.359],
  },
  {
    id: 1103,
    name: 'Station Approach',
    number: '011103',
    brand: 'DV',
    country: 'GBR',
    region: 11,
    address: 'Unit 2, Station Approach',
    city: 'Gloucester',
    postcode: 'GL1 1DE',
    phone: '+44 1452 496 031',
    zone: 'Europe/London',
    position: [51.8656, -2.2385],
    isNew: true,
  },
  {
    id: 1104,
    name: 'Priory Lane',
    number: '011104',
    brand: 'DV',
    country: 'GBR',
    region: 11,
    address: '27 Priory Lane',
    city: 'Cheltenham',
    postcode: 'GL50 2QA',
    phone: '+44 1242 496 047',
    zone: 'Europe/London',
    position: [51.8994, -2.0783],
    isClosedNow: true,
  },
  {
    id: 1201,
    name: 'Marina Walk',
    number: '012001',
    brand: 'DV',
    country: 'AUS',
    region: 12,
    address: '8 Marina Walk',
    city: 'Brisbane',
    postcode: 'QLD 4000',
    phone: '+61 7 5550 0181',
    zone: 'Australia/Brisbane',
    position: [-27.4698, 153.0251],
  },
  {
    id: 2101,
    name: 'Lakeview Avenue',
    number: '021001',
    brand: 'DV-US',
    country: 'USA',
    region: 21,
    address: '1250 Lakeview Avenue',
    city: 'Chicago',
    postcode: 'IL 60614',
    phone: '+1 312 555 0142',
    zone: 'America/Chicago',
    position: [41.9227, -87.6533],
  },
  {
    id: 2102,
    name: 'Maple and Third',
    number: '021002',
    brand: 'DV-US',
    country: 'USA',
    region: 21,
    address: '301 Maple Street',
    city: 'Columbus',
    postcode: 'OH 43215',
    phone: '+1 614 555 0167',
    zone: 'America/New_York',
    position: [39.9612, -82.9988],
  },
  {
    id: 3101,
    name: 'Northgate',
    number: '031001',
    brand: 'QVR',
    country: 'GBR',
    region: 31,
    address: '55 Northgate Street',
    city: 'Cardiff',
    postcode: 'CF10 1BE',
    phone: '+44 29 2018 0455',
    zone: 'Europe/London',
    position: [51.4816, -3.1791],
  },
  {
    id: 3102,
    name: 'Riverside Drive',
    number: '031002',
    brand: 'QVR',
    country: 'USA',
    region: 32,
    address: '900 Riverside Drive',
    city: 'Denver',
    postcode: 'CO 80202',
    phone: '+1 303 555 0119',
    zone: 'America/Denver',
    position: [39.7392, -104.9903],
  },
  {
    id: 3103,
    name: 'Old Mill Road',
    number: '031003',
    brand: 'QVR',
    country: 'CAN',
    region: 33,
    address: '21 Old Mill Road',
    city: 'Toronto',
    postcode: 'M8X 1G5',
    phone: '+1 416 555 0133',
    zone: 'America/Toronto',
    position: [43.6532, -79.3832],
  },
  {
    id: 4101,
    name: 'Market Hall',
    number: '041001',
    brand: 'FRC',
    country: 'GBR',
    region: 41,
    address: '6 Market Hall',
    city: 'Newport',
    postcode: 'NP20 1DD',
    phone: '+44 1633 496 018',
    zone: 'Europe/London',
    position: [51.5842, -2.9977],
  },
  {
    id: 4102,
    name: 'Sunset Plaza',
    number: '041002',
    brand: 'FRC',
    country: 'USA',
    region: 42,
    address: '77 Sunset Plaza',
    city: 'Phoenix',
    postcode: 'AZ 85004',
    phone: '+1 602 555 0175',
    zone: 'America/Phoenix',
    position: [33.4484, -112.074],
  },
  {
    id: 5101,
    name: 'Canal Corner',
    number: '051001',
    brand: 'TRK',
    country: 'NLD',
    region: 51,
    address: 'Oudegracht 112',
    city: 'Utrecht',
    postcode: '3511 AW',
    phone: '+31 30 555 0126',
    zone: 'Europe/Amsterdam',
    // Its position was never entered.
  },
];

/** Ids from here on belong to a franchise so large that its restaurants are made when asked for. */
export const FIRST_FRANCHISE_ID = 900_001;
/**
 * The ids run from 900,001 to 904,000, and the owner's profile lists every one of them.
 */
export const FRANCHISE_SIZE = 4_000;

const streets = [
  'Mill Lane',
  'Bridge Street',
  'Castle Road',
  'Orchard Way',
  'Church Hill',
  'Park Row',
];
const towns = ['Ashford', 'Brackley', 'Corby', 'Dereham', 'Evesham', 'Frome', 'Grantham', 'Hexham'];

/**
 * Derives everything from the index, so the same id and index always give the same restaurant.
 * Streets change fastest, then towns, then house numbers, which makes each name unique. Index 50
 * takes street 2, Castle Road, then town 8 of 8, which wraps to Ashford, and house 2: "Ashford
 * Castle Road 2".
 */
function madeSite(id: number, index: number): Site {
  const street = streets[index % streets.length] ?? '';
  const town = towns[Math.floor(index / streets.length) % towns.length] ?? '';
  // Goes up once all 48 pairs of street and town are used, so 4,000 restaurants reach house 84.
  const house = 1 + Math.floor(index / (streets.length * towns.length));
  // The steps of 67 and 59 share no factor, so a position returns only after 3,953 restaurants.
  // Latitudes run from 50.6 to 54.56 and longitudes from -3.9 to 0.16.
  return {
    id,
    name: `${town} ${street} ${house}`,
    number: String(id).padStart(7, '0'),
    brand: index % 3 === 0 ? 'QVR' : 'DV',
    country: 'GBR',
    region: 90,
    address: `${house} ${street}`,
    city: town,
    postcode: `ZZ${(index % 90) + 1} 1AA`,
    phone: '+44 1632 960 000',
    zone: 'Europe/London',
    position: [50.6 + (index % 67) * 0.06, -3.9 + (index % 59) * 0.07],
  };
}

/**
 * The index counts from zero, so id 900,001 has index 0 and 904,000 has index 3,999. Ids below or
 * above that range give undefined, which callers turn into a missing restaurant.
 */
export function franchiseSite(id: number): Site | undefined {
  const index = id - FIRST_FRANCHISE_ID;
  return index < 0 || index >= FRANCHISE_SIZE ? undefined : madeSite(id, index);
}

/** The areas of a coach who has hundreds of restaurants: made when asked for, and all alike but in how they do. */
const FIRST_AREA_ID = 700_001;
/**
 * The order and the sizes decide which ids an area gets: 611 has 700,001 to 700,400, 612 goes on
 * to 700,424 and 621 to 700,440. Growing an area shifts the ids of those after it.
 */
const areas: readonly { region: number; area: number; size: number }[] = [
  { region: 61, area: 611, size: 400 },
  { region: 61, area: 612, size: 24 },
  { region: 62, area: 621, size: 16 },
];
/**
 * One entry per restaurant is laid out first, so that the index runs on across the areas and no id
 * or name repeats. The spread of `place` has to come after `madeSite`, as it replaces region 90
 * with the area's own; the brand is set last, so all of them are DV.
 */
export const areaSites: readonly Site[] = areas
  .flatMap(({ size, ...place }) => Array.from({ length: size }, () => place))
  .map((place, index) => ({ ...madeSite(FIRST_AREA_ID + index, index), ...place, brand: 'DV' }));

/**
 * Spares `makeSite` a search through all 440 sites on each lookup. It hands out the same objects
 * that `areaSites` holds.
 */
const areaSitesById = new Map(areaSites.map((site) => [site.id, site]));

/** A restaurant that isn't among the `sites`. */
export const makeSite = (id: number) => areaSitesById.get(id) ?? franchiseSite(id);

/** Any restaurant, by the number that its people know. */
export const siteOfNumber = (number?: string) =>
  sites.find((site) => site.number === number) ?? makeSite(Number(number));
