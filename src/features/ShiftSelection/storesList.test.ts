/*
 * Checks how the restaurant list is filtered and sorted, which brand buttons it offers and what
 * the map shows of the same stores. Small made-up stores go through the plain functions of
 * storesList, and the results are compared by id, so both the selection and the order are tested.
 */
import type { TUserStore } from '@/features/stores/types';
import {
  filterStoreRows,
  getBrandList,
  getDistanceText,
  getMapRows,
  getStoreRows,
  toggleBrand,
} from './storesList';
import type { TSelectedBrands } from './types';

const store = (id: number, more: Partial<TUserStore> = {}): TUserStore => ({
  id,
  storeName: `Store ${id}`,
  corvelNumber: `N${id}`,
  ...more,
});
const ids = (rows: readonly { store: TUserStore }[]) => rows.map((row) => row.store.id);

/**
 * "ab" is found in the name of store 1 and in the number of store 2, which covers both searched
 * fields. VMX has no filter button.
 */
const stores = [
  store(1, { primaryBrand: 'QVR', storeName: 'Abbey Road' }),
  store(2, { primaryBrand: 'DV-US', corvelNumber: 'xAB7' }),
  store(3, { primaryBrand: 'VMX' }),
  store(4, { primaryBrand: 'DV' }),
];

it.each<[string, TSelectedBrands, string, number[]]>([
  ['everything without a filter', {}, '', [1, 2, 3, 4]],
  ['names and numbers, whatever their case', {}, 'ab', [1, 2]],
  ['a blank like any letter', {}, 'y r', [1]],
  ['both codes of brand A under one button', { DV: true }, '', [2, 4]],
  ['brand and text together', { DV: true }, 'store 4', [4]],
])('finds %s', (_, brands, text, found) => {
  expect(ids(filterStoreRows(getStoreRows(stores, null), brands, text))).toEqual(found);
});

// TRK has no store here but stays on offer because it is selected. Switching a brand off must
// remove its key: the filter counts keys, so a leftover false would still count as a filter and
// hide every store.
it('offers the brands that are there, in a fixed order, and switches them on and off', () => {
  expect(getBrandList(stores, {})).toEqual(['DV', 'QVR']);
  expect(getBrandList(stores, { TRK: true })).toEqual(['DV', 'QVR', 'TRK']);
  expect(toggleBrand({ QVR: true }, 'DV')).toEqual({ QVR: true, DV: true });
  expect(toggleBrand({ QVR: true }, 'QVR')).toEqual({});
});

it('puts the nearest first, after those of which the list does not know the place', () => {
  const user = { latitude: 40, longitude: -75 };
  // One degree of latitude is about 111.195 km, so 2.5 km north is roughly 0.0225 degrees.
  const north = (id: number, kilometres: number) =>
    store(id, { latitude: 40 + kilometres / 111.195, longitude: -75 });
  const placed = [
    north(1, 2.5),
    store(2),
    north(3, 0.3),
    store(4, { latitude: 40 }),
    north(5, 2.5),
    store(6, { latitude: 0, longitude: -75 }),
    north(7, 0),
  ];

  // Stores 2, 4 and 6 come first in their given order, as a missing coordinate or a latitude of 0
  // counts as unplaced. Stores 1 and 5 are equally far and keep their order. Distances round up,
  // 0.3 to 1 km and 2.5 to 3 km, and 0 gives no text.
  const rows = getStoreRows(placed, user);
  expect(ids(rows)).toEqual([2, 4, 6, 7, 3, 1, 5]);
  expect(rows.map(({ distance }) => getDistanceText(distance))).toEqual([
    ...[undefined, undefined, undefined, undefined],
    ...['1 km', '3 km', '3 km'],
  ]);
  // The map asks only for numbers, so store 6 at latitude 0 is placed, and comes last as the
  // farthest.
  expect(ids(getMapRows(placed, user))).toEqual([7, 3, 1, 5, 6]);
});
