import * as v from 'valibot';
import { answerOf, detail, detailOr, searchPageOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';

/** A page of a search, and where it begins. */
export type TPaging = { pageSize: number; offset: number };

/** One as it came. Its length counts also what can't be read. */
type TPage<Item> = { items?: readonly Item[]; length?: number };

/** The pages of a search so far. One that came back short is the last. */
export type TPages<Item> = { items: Item[]; hasNext: boolean; nextOffset: number };

export const LIST_ITEM_PAGE_SIZE = 20;
export const defaultPagination: TPaging = { pageSize: LIST_ITEM_PAGE_SIZE, offset: 0 };

/** As long as no page has come. */
export const noPages: TPages<never> = { items: [], hasNext: true, nextOffset: 0 };

/** The first page of a search takes the place of the one before, the others join it. */
export const addPage = <Item>(
  { items: known }: TPages<Item>,
  { items = [], length = items.length }: TPage<Item>,
  { pageSize, offset }: TPaging,
): TPages<Item> => ({
  items: offset === 0 ? [...items] : [...known, ...items],
  hasNext: length >= pageSize,
  nextOffset: offset + length,
});

/** Parts of the organisation, by which the people of a restaurant are found. */
const id = detail(v.union([v.number(), v.string()]));

const restaurant = v.pipe(
  v.object({
    id: v.number(),
    corvelNumber: v.string(),
    storeName: detailOr(v.string(), ''),
    storeAddress: detailOr(v.string(), ''),
    corvelConcept: detail(v.string()),
    aisOrganizationId: id,
    areaId: id,
    internalStoreNumber: id,
    marketId: id,
  }),
  v.transform(
    ({ id: restaurantId, corvelNumber, storeName, storeAddress, corvelConcept, ...rest }) => ({
      ...rest,
      restaurantId,
      /** What the restaurant is known by to everybody. */
      restaurantCorvelNumber: corvelNumber,
      restaurantName: storeName,
      restaurantAddress: storeAddress,
      restaurantConcept: corvelConcept,
    }),
  ),
);
export type TRestaurant = v.InferOutput<typeof restaurant>;

const restaurantsPage = searchPageOf(restaurant);

/** The restaurants of the area coach who is signed in; countries narrow them down. */
export const getRestaurants = (
  query: string,
  { pageSize, offset }: TPaging,
  includeCountries: readonly string[] = [],
  excludeCountries: readonly string[] = [],
) =>
  answerOf(
    restaurantsPage,
    networkManager.get('v1/stores/search/assigned', {
      query,
      includeCountries: includeCountries.join(','),
      excludeCountries: excludeCountries.join(','),
      pageSize,
      offset,
    }),
  );
