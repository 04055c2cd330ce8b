/*
 * Tests the history of several restaurants through the screen, by what is searched for and what is
 * then shown. The first test follows the paging and the filters, the second a change of
 * restaurants whose search fails. The last and first entries of `restaurants` are the ones that
 * the tests tell apart by name.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { ALL_MY_OPPORTUNITIES } from '@/features/StoreProfile/constants';
import { OpportunityHistory } from './OpportunityHistory';

/** So many that one is searched for by its name. */
const restaurants = [
  { id: 1101, storeName: 'Harbour Street' },
  ...Array.from({ length: 30 }, (_, index) => ({ id: 900_001 + index, storeName: `No. ${index}` })),
  { id: 1102, storeName: 'Abbey Square' },
];
const History = () => (
  <OpportunityHistory
    storeId={ALL_MY_OPPORTUNITIES}
    restaurants={restaurants}
    onPressItem={() => {}}
  />
);

/** "Last week" or "Dec 21 - Dec 27", above what was there in that week. */
const WEEK = /^(Last week|\w+ \d\d - \w+ \d\d)$/;

const press = (role: 'button' | 'checkbox', name: string) =>
  fireEvent.press(screen.getByRole(role, { name }));

it('searches several restaurants, or those of them that are chosen, page by page', async () => {
  const { world } = await openScreen(History, { user: 'rosa.delgado' });
  /** The last search, once there have been so many. */
  const search = async (count: number) => {
    // Asked again at each try of `waitFor`, because a search goes out some time after the press
    // that caused it. The exact count also fails if more have been sent than expected.
    const searches = () => world.calls('POST', 'v1/opportunities/search');
    await waitFor(async () => expect(await searches()).toHaveLength(count));
    return (await searches()).at(-1);
  };
  await screen.findAllByText(WEEK);
  const all = { storeIds: restaurants.map(({ id }) => id) };
  // Nothing is chosen yet, so the ids of all 32 restaurants are sent.
  expect(await search(1)).toMatchObject({ query: { offset: '0' }, body: all });
  // Nothing is laid out or scrolled in a test, so the end of the list is announced by hand.
  await fireEvent(screen.getByTestId('OpportunityHistory'), 'endReached');
  expect(await search(2)).toMatchObject({ query: { offset: '20' }, body: all });

  await press('button', 'Restaurant Name');
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), 'abbey');
  expect(screen.getAllByRole('checkbox')).toHaveLength(1);
  await press('checkbox', 'Abbey Square');
  // The type is opened without "Done" in between: the restaurant chosen before must survive that.
  await press('button', 'Type');
  await press('checkbox', 'Safest');
  await press('button', 'Done');
  const chosen = { storeIds: [1102], categories: ['SAFEST'] };
  // This is only the third search, so ticking the boxes sent none. It starts at offset 0 again,
  // since the earlier pages belong to other filters.
  expect(await search(3)).toMatchObject({ query: { offset: '0' }, body: chosen });
  expect((await screen.findAllByText(/^Wash hands/)).length).toBeGreaterThan(1);
  expect(screen.queryByText('Harbour Street')).toBeNull();
  expect(screen.queryByText(/^Serve it hot/)).toBeNull();
});

function OneAreaAfterTheOther() {
  // Both areas use the same `storeId`, so the second finds the history of the first in the store.
  const [area, setArea] = useState(restaurants.slice(0, 1));
  return (
    <>
      <Text onPress={() => setArea(restaurants.slice(-1))}>Next area</Text>
      <OpportunityHistory
        storeId={ALL_MY_OPPORTUNITIES}
        restaurants={area}
        onPressItem={() => {}}
      />
    </>
  );
}

it('doesn’t show the history of one area as that of another', async () => {
  const { world, shows } = await openScreen(OneAreaAfterTheOther, { user: 'rosa.delgado' });
  await screen.findAllByText(WEEK);
  // Only now, after the first history has been shown, so that the store still holds it when the
  // next search fails.
  await world.disturb({ path: 'v1/opportunities/search', status: 500 });
  await fireEvent.press(screen.getByText('Next area'));
  await shows('This couldn’t be loaded');
  expect(screen.queryByText(WEEK)).toBeNull();
});
