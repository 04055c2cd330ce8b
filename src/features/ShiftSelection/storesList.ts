import { EPrimaryBrand } from '@/config/brands';
import type { TUserStore } from '@/features/stores/types';
import type { TPosition, TSelectedBrands } from './types';
import { getDistanceFromLatLonInKm } from './userLocation/distance';

/** The brands that have a filter button, in the buttons' order. */
const BRANDS_ORDER: readonly EPrimaryBrand[] = [
  EPrimaryBrand.DV,
  EPrimaryBrand.QVR,
  EPrimaryBrand.FRC,
  EPrimaryBrand.TRK,
];

/** A restaurant with its way from the user, in kilometres, where that is known. */
export type TStoreRow = { store: TUserStore; distance?: number };

/** Brand A's restaurants in the United States count among the others of brand A. */
const brandOf = ({ primaryBrand }: TUserStore) =>
  primaryBrand === EPrimaryBrand.DVUS ? EPrimaryBrand.DV : primaryBrand;

/**
 * The brands to choose from: those of the restaurants, and those selected. A filter that was brought
 * along from another list could else hide every restaurant and not be switched off.
 */
export function getBrandList(
  stores: readonly TUserStore[],
  selected: TSelectedBrands,
): EPrimaryBrand[] {
  const present = new Set<EPrimaryBrand | undefined>(stores.map(brandOf));
  return BRANDS_ORDER.filter((brand) => present.has(brand) || selected[brand]);
}

export function toggleBrand(selected: TSelectedBrands, brand: EPrimaryBrand): TSelectedBrands {
  const { [brand]: isSelected, ...others } = selected;
  return isSelected ? others : { ...selected, [brand]: true };
}

/** Equal distances keep the order of the list. */
const byDistance = (a: TStoreRow, b: TStoreRow) => (a.distance ?? 0) - (b.distance ?? 0);

/** The restaurants in their order or, from the user's place, nearest first after the unplaced. */
export function getStoreRows(
  stores: readonly TUserStore[],
  userLocation: TPosition | null,
): TStoreRow[] {
  if (!userLocation) return stores.map((store) => ({ store }));
  const unplaced: TStoreRow[] = [];
  const placed: TStoreRow[] = [];
  for (const store of stores) {
    const { latitude, longitude } = store;
    if (latitude && longitude) {
      const distance = getDistanceFromLatLonInKm(userLocation, { latitude, longitude });
      placed.push({ store, distance });
    } else {
      unplaced.push({ store });
    }
  }
  return [...unplaced, ...placed.sort(byDistance)];
}

/** What the map shows: the restaurants that lie somewhere, nearest first. */
export function getMapRows(stores: readonly TUserStore[], userLocation: TPosition) {
  return stores
    .flatMap((store) => {
      const { latitude, longitude } = store;
      if (typeof latitude !== 'number' || typeof longitude !== 'number') return [];
      const position = { latitude, longitude };
      return [{ store, position, distance: getDistanceFromLatLonInKm(userLocation, position) }];
    })
    .sort(byDistance);
}

export function filterStoreRows(
  rows: readonly TStoreRow[],
  selectedBrands: TSelectedBrands,
  searchText: string,
): readonly TStoreRow[] {
  const isEveryBrand = Object.keys(selectedBrands).length === 0;
  const text = searchText.toLowerCase();
  if (isEveryBrand && !text) return rows;
  return rows.filter(({ store }) => {
    const brand = brandOf(store);
    return (
      (isEveryBrand || (brand && selectedBrands[brand])) &&
      (!text ||
        [store.storeName, store.corvelNumber].some((value) => value?.toLowerCase().includes(text)))
    );
  });
}

/** "13 km" for 12.01 kilometres; nothing where the user stands. */
export const getDistanceText = (distance?: number) =>
  distance ? `${Math.ceil(distance)} km` : undefined;
