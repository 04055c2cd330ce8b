/*
 * Converts a site into the two shapes that clients get: an entry tied to a person and their role,
 * and a plain record of the restaurant.
 */
import type { Person, Role } from '../people/data.ts';
import { countryNames, type Site } from './data.ts';
import type { StoreEntry } from './schemas.ts';

/**
 * Address and city become one text here, while the record keeps them apart. The local number loses
 * its leading zeros, so 00120 becomes 120. A site without a position leaves both coordinates
 * undefined, which the entry's schema allows.
 */
export const toStoreEntry = (site: Site, person: Person, userRole: Role): StoreEntry => ({
  id: site.id,
  storeName: site.name,
  storeAddress: `${site.address}, ${site.city}`,
  corvelNumber: site.number,
  localStoreNumber: site.number.replace(/^0+/, ''),
  primaryBrand: site.brand,
  countryIsoCode: site.country,
  latitude: site.position?.[0],
  longitude: site.position?.[1],
  userRole,
  userVendorTools: person.profile.vendorTools,
});

/**
 * A country without a known name is shown by its code.
 */
export const toStoreRecord = (site: Site) => ({
  id: site.id,
  storeName: site.name,
  corvelNumber: site.number,
  primaryBrand: site.brand,
  countryIsoCode: site.country,
  regionId: site.region,
  storeAddress: site.address,
  storeCity: site.city,
  storeCountry: countryNames[site.country] ?? site.country,
  storeZipCode: site.postcode,
  storePhone: site.phone,
});
