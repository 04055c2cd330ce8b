/*
 * Plays the search for a restaurant and the choice of one against a play server. The tests check
 * which requests go out for which texts, which notice a choice brings up, and how paging goes on
 * after a damaged page.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { VisitCreation } from './VisitCreation';

const SEARCH = 'VisitCreation_SearchBar';
const assigned = 'v1/stores/search/assigned';

it('finds the coach’s restaurants by their number, and lets one be chosen once it is confirmed', async () => {
  const { shows, world, notice } = await openScreen(VisitCreation, {
    user: 'helen.ward',
    params: { visitTypeId: 61, visitTypeName: 'Safety', excludeCountries: ['GBR', 'CAN'] },
    prepare: (server) => server.disturb({ path: assigned, status: 500 }),
  });
  await shows(/^Unable to get all restaurants/);
  await fireEvent.press(screen.getByText('Try again'));
  await shows('Lakeview Avenue');
  // The last call so far is the retry. Their number is kept, so that the requests made by typing
  // can be told apart.
  const calls = await world.calls('GET', assigned);
  expect(calls.at(-1)).toMatchObject({ query: { excludeCountries: 'GBR,CAN', offset: '0' } });

  const type = (text: string) => fireEvent.changeText(screen.getByTestId(SEARCH), text);
  // The exclamation mark makes the text unsearchable: the list is empty and no request goes out.
  await type('021001!');
  await shows('No data to show');
  // Typed in quick succession, these lead to one request, for the last text. The shorter ones are
  // never asked for.
  for (const text of ['0', '02', '021001']) await type(text);
  await waitFor(() => expect(screen.queryByText('Maple and Third')).toBeNull());
  const later = (await world.calls('GET', assigned)).slice(calls.length);
  expect(later).toMatchObject([{ query: { query: '021001' } }]);

  await fireEvent.press(screen.getByText('Lakeview Avenue'));
  expect(notice().title).toBe('Safety warning');
});

it('starts a Smart Visit only where there is enough to look at', async () => {
  const { shows, notice, dispatch } = await openScreen(VisitCreation, {
    user: 'rosa.delgado',
    params: { visitTypeId: 1, visitTypeName: 'Smart Visit' },
  });
  await fireEvent.press(await shows('Station Approach'));
  await waitFor(() => expect(notice().subtitle).toMatch(/does not have enough information/));
  // The first notice is closed so that the next one can only come from the second restaurant.
  await dispatch(closeModal());
  await fireEvent.press(screen.getByText('Abbey Square'));
  await waitFor(() => expect(notice().title).toBe('Smart Visit warning'));
});

it('goes on after a page with something in it that can’t be read', async () => {
  // Item 0 has no number and can't be read, which leaves 19 of the 20 to be shown.
  const items = Array.from({ length: 20 }, (_, id) => ({
    id,
    corvelNumber: id ? `no. ${id}` : null,
  }));
  const { shows, world } = await openScreen(VisitCreation, {
    user: 'helen.ward',
    params: { visitTypeId: 61, visitTypeName: 'Safety' },
    prepare: (server) =>
      server.disturb({ path: assigned, status: 200, body: { items, totalElements: 'many' } }),
  });
  // The next offset is 20 and not 19: it counts what the server sent, not what could be read. A
  // total that isn't a number doesn't stop the paging either.
  await fireEvent(await shows('no. 1'), 'endReached');
  await waitFor(async () =>
    expect(await world.calls('GET', assigned)).toMatchObject([
      { query: { offset: '0' } },
      { query: { offset: '20' } },
    ]),
  );
});
