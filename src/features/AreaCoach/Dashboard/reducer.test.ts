/*
 * Runs real actions through the reducer and reads the outcome with the selectors, so that the keys
 * used for writing and for reading are tested together. `reduce` starts from the initial state on
 * each call, and no state passes from one test to another.
 */
import { updateSelectedBrand } from '@/auth/profile/actions';
import { mergeARLDashboardFilterValues, regionsFetch, storeScoresFetch } from './actions';
import { arlDashboardInitState, arlDashboardReducer } from './reducer';
import { selectRegions, selectStoreScores } from './selectors';

type TAction = Parameters<typeof arlDashboardReducer>[1];
const reduce = (...actions: TAction[]) => ({
  arlDashboard: actions.reduce(arlDashboardReducer, arlDashboardInitState),
});

const choice = mergeARLDashboardFilterValues({
  country: { countryIsoCode: 'GBR', countryName: 'United Kingdom' },
});
const scope = { countryIsoCode: 'GBR', regionId: 5, areaId: 51, period: 'MONTH' } as const;
const scores = (offset: number, ...storeIds: number[]) =>
  storeScoresFetch.success(
    {
      items: storeIds.map((storeId) => ({ storeId, storeName: `Store ${storeId}` })),
      length: storeIds.length,
      totalElements: 3,
    },
    { ...scope, offset },
  );

it('knows restaurants page by page, each once, and names regions readably', () => {
  const areas = [{ areaId: 51, areaName: 'NORTH WEST, LONDON' }];
  // The second page repeats restaurant 2, as happens when the order shifts between two requests.
  const state = reduce(
    scores(0, 1, 2),
    scores(2, 2, 3),
    regionsFetch.success([{ regionId: 5, regionName: 'NORTH', areas }], scope),
  );
  const list = selectStoreScores(state, scope);
  expect(list?.items.map(({ storeId }) => storeId)).toEqual([1, 2, 3]);
  // Four, although three are known: the second page began at 2 and held two, and the repeated one
  // counts as well.
  expect(list?.nextOffset).toBe(4);
  // The region and area in `scope` don't matter here, as regions are filed by country and
  // franchisee alone.
  expect(selectRegions(state, scope)?.[0]).toMatchObject({
    regionName: 'North',
    areas: [{ areaName: 'North west, London' }],
  });
});

it('begins afresh for another brand and for another user, not for the same brand again', () => {
  const known = [updateSelectedBrand({ brand: 'DV' }), choice, scores(0, 1)];
  const same = reduce(...known, updateSelectedBrand({ brand: 'DV' }));
  expect(same).toEqual(reduce(...known));
  expect(selectStoreScores(same, scope)?.items).toHaveLength(1);
  // With `isRestaurants` set, even a different brand leaves the state as it was.
  const leadsShift = updateSelectedBrand({ brand: 'QVR', isRestaurants: true });
  expect(reduce(...known, leadsShift)).toEqual(same);
  const other = reduce(...known, updateSelectedBrand({ brand: 'QVR' }));
  expect(other.arlDashboard).toEqual({ ...arlDashboardInitState, brand: 'QVR' });
});
