import { translate } from '@/i18n/translate';
import type { TCountry, TFranchisee } from '../../VisitCreation/types';
import { EARLBoardFilterTypes } from '../constants';
import type { TArea, TDashboardFilters, TRegion } from '../types';

/** The coach's filter has four levels, and what is chosen at one says what there is at the next. */

const { Country, Franchisee, Region, Area } = EARLBoardFilterTypes;

/** What there is to choose from. Undefined as long as it isn't known. */
export type TFilterLists = {
  countries?: readonly TCountry[];
  franchisees?: readonly TFranchisee[];
  regions?: readonly TRegion[];
};

export type TFilterOption = {
  id: string;
  label: string;
  isSelected: boolean;
  /** What changes when it is picked: also the levels below. */
  change: TDashboardFilters;
};

export function getRegionLabel({ regionId, regionName }: TRegion) {
  if (regionId === undefined) return translate('mobile.dashboard.filter.noRegionName');
  return regionName || translate('mobile.dashboard.filter.regionName', { id: regionId });
}

const nothingBelowCountry = { franchisee: undefined, region: undefined, area: undefined };
const nothingBelowFranchisee = { region: undefined, area: undefined };

/** Those without a name come last. */
const namedFirst = <Item>(items: readonly Item[], nameOf: (item: Item) => unknown) =>
  [...items].sort((one, other) => Number(!nameOf(one)) - Number(!nameOf(other)));

const countriesOf = ({ countries = [] }: TFilterLists) =>
  namedFirst(countries, ({ countryName }) => countryName);
const franchiseesOf = ({ franchisees = [] }: TFilterLists) =>
  namedFirst(franchisees, ({ organizationName }) => organizationName);
const regionsOf = ({ regions = [] }: TFilterLists) =>
  namedFirst(regions, ({ regionId }) => regionId);

const isSameRegion = (one: TRegion, other?: TRegion) =>
  !!other && one.regionId === other.regionId && one.regionName === other.regionName;
const isSameArea = (one: TArea, other?: TArea) => one.areaId === other?.areaId;

/** The areas of the chosen region; without one, those of all regions, each with its own. */
const areasOf = ({ region }: TDashboardFilters, lists: TFilterLists) =>
  regionsOf(lists)
    .filter((owner) => !region || isSameRegion(owner, region))
    .flatMap((owner) => owner.areas.map((area) => ({ area, region: owner })));

/** The options of a level. Undefined as long as they aren't known: that isn't "none". */
export function getOptions(
  level: EARLBoardFilterTypes,
  filters: TDashboardFilters,
  lists: TFilterLists,
): readonly TFilterOption[] | undefined {
  switch (level) {
    case Country:
      return countriesOf(lists).map((country) => ({
        id: country.countryIsoCode,
        label: country.countryName,
        isSelected: country.countryIsoCode === filters.country?.countryIsoCode,
        change: { country, ...nothingBelowCountry },
      }));
    case Franchisee:
      return (
        lists.franchisees &&
        franchiseesOf(lists).map((franchisee) => {
          const isSelected = franchisee.aisOrganizationId === filters.franchisee?.aisOrganizationId;
          return {
            id: String(franchisee.aisOrganizationId),
            label: franchisee.organizationName,
            isSelected,
            change: isSelected ? {} : { franchisee, ...nothingBelowFranchisee },
          };
        })
      );
    case Region:
      return (
        lists.regions &&
        regionsOf(lists).map((region) => {
          const isSelected = isSameRegion(region, filters.region);
          return {
            id: `${region.regionId} ${region.regionName}`,
            label: getRegionLabel(region),
            isSelected,
            change: isSelected ? {} : { region, area: undefined },
          };
        })
      );
    case Area:
      return (
        lists.regions &&
        areasOf(filters, lists).map(({ area, region }) => {
          const isSelected = isSameArea(area, filters.area);
          return {
            id: `${area.areaId} ${area.areaName}`,
            label: area.areaName,
            isSelected,
            change: isSelected ? {} : { area, region },
          };
        })
      );
  }
}

/** What is chosen, as it is called by now: its name may have been missing when it was chosen. */
export const withPresentNames = (
  { country, franchisee, region, area }: TDashboardFilters,
  lists: TFilterLists,
): TDashboardFilters => ({
  country:
    lists.countries?.find(({ countryIsoCode }) => countryIsoCode === country?.countryIsoCode) ??
    country,
  franchisee:
    lists.franchisees?.find(
      ({ aisOrganizationId }) => aisOrganizationId === franchisee?.aisOrganizationId,
    ) ?? franchisee,
  region,
  area:
    lists.regions
      ?.find((one) => isSameRegion(one, region))
      ?.areas.find((one) => isSameArea(one, area)) ?? area,
});

const isOneOf = <Item>(items: readonly Item[], isIt: (item: Item) => boolean) => items.some(isIt);

/**
 * What is chosen without the coach: the first country, its first franchisee, a region that is the only
 * one, and that region's first area. A choice that is no longer on offer makes room for another.
 * Undefined when nothing is left to choose.
 */
export function getDefaults(
  { country, franchisee, region, area }: TDashboardFilters,
  lists: TFilterLists,
): TDashboardFilters | undefined {
  const [firstCountry] = countriesOf(lists);
  const isCountryOffered = isOneOf(
    countriesOf(lists),
    ({ countryIsoCode }) => countryIsoCode === country?.countryIsoCode,
  );
  if (firstCountry && !isCountryOffered) return { country: firstCountry, ...nothingBelowCountry };

  const [firstFranchisee] = franchiseesOf(lists);
  const isFranchiseeOffered = isOneOf(
    franchiseesOf(lists),
    ({ aisOrganizationId }) => aisOrganizationId === franchisee?.aisOrganizationId,
  );
  if (firstFranchisee && !isFranchiseeOffered) {
    return { franchisee: firstFranchisee, ...nothingBelowFranchisee };
  }

  if (!lists.regions) return undefined;
  const regions = regionsOf(lists);
  const [firstRegion, ...otherRegions] = regions;
  const offeredRegion = regions.find((one) => isSameRegion(one, region));
  if (firstRegion && otherRegions.length === 0 && !offeredRegion) {
    return { region: firstRegion, area: undefined };
  }
  if (region && !offeredRegion) return nothingBelowFranchisee;

  const areas = offeredRegion?.areas ?? [];
  const [firstArea] = areas;
  return firstArea && !isOneOf(areas, (one) => isSameArea(one, area))
    ? { region: offeredRegion, area: firstArea }
    : undefined;
}
