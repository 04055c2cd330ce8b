import { countryNames } from '../restaurants/data.ts';

/** Where the group has restaurants, or will have: more than one page of a list. */
export const countries = Object.entries({
  ...countryNames,
  AUT: 'Austria',
  BEL: 'Belgium',
  CHE: 'Switzerland',
  CZE: 'Czechia',
  DEU: 'Germany',
  DNK: 'Denmark',
  ESP: 'Spain',
  FIN: 'Finland',
  FRA: 'France',
  GRC: 'Greece',
  IRL: 'Ireland',
  ISL: 'Iceland',
  ITA: 'Italy',
  LUX: 'Luxembourg',
  MLT: 'Malta',
  NOR: 'Norway',
  NZL: 'New Zealand',
  POL: 'Poland',
  PRT: 'Portugal',
  SWE: 'Sweden',
})
  .map(([countryIsoCode, countryName]) => ({ countryIsoCode, countryName }))
  .sort((one, other) => one.countryName.localeCompare(other.countryName));
