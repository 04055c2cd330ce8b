/*
 * Keeps the list of organisations and derives from a site the organisation, area and store fields
 * that a visit carries. A site is matched to its organisation by country alone.
 */
import type { Site } from '../restaurants/data.ts';

/** Those who run restaurants under the group's brands. */
export const organisations = [
  { id: 4101, name: 'Severn Valley Restaurants', country: 'GBR' },
  { id: 4102, name: 'Northgate & Sons', country: 'GBR' },
  { id: 4201, name: 'Lakeside Dining', country: 'USA' },
  { id: 4301, name: 'Maple Leaf Kitchens', country: 'CAN' },
  { id: 4401, name: 'Coral Coast Foods', country: 'AUS' },
  { id: 4501, name: 'Grachten Horeca', country: 'NLD' },
];

export const organisationNamed = (id?: number) =>
  organisations.find((organisation) => organisation.id === id)?.name;

/**
 * The first entry of a country wins, so a site in GBR gets 4101. A country without an entry gives
 * 0, for which organisationNamed finds no name.
 */
export const organisationOf = (site: Site) =>
  organisations.find(({ country }) => country === site.country)?.id ?? 0;
/**
 * Without an area of its own, a site in region 12 gets 121.
 */
export const areaOf = ({ area, region }: Site) => area ?? region * 10 + 1;

/** A restaurant as visits name it. */
export const toVisitedStore = (site: Site) => ({
  id: site.id,
  corvelNumber: site.number,
  storeName: site.name,
  storeAddress: `${site.address}, ${site.city}`,
  corvelConcept: site.brand,
  countryIsoCode: site.country,
  aisOrganizationId: organisationOf(site),
  areaId: areaOf(site),
  internalStoreNumber: site.number.replace(/^0+/, ''),
  marketId: site.region,
});
