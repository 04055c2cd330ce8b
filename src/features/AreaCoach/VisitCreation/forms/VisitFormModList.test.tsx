/*
 * Checks how the manager list behaves when a request fails, with the back end disturbed on
 * purpose. Each test first loads people through a dispatch, then makes a later request fail, and
 * finally counts the POST calls to prove that no extra one was sent.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { defaultPagination } from '../../restaurants';
import { fetchFranchisees } from '../visitForm/actions';
import { VisitFormModList } from './VisitFormModList';

const PEOPLE = 'v1/users/search/franchisee';
const restaurant = {
  internalStoreNumber: '21001',
  areaId: 311,
  marketId: 31,
  aisOrganizationId: undefined,
};
const nothing = () => {};
const List = () => (
  <VisitFormModList
    value={null}
    restaurant={restaurant}
    onItemPress={nothing}
    onClosePress={nothing}
  />
);
/**
 * Counts only rows whose option value begins with a digit.
 */
const count = () => screen.queryAllByTestId(/^ListItem@_\d/).length;

it('never shows what another text has found, or nobody, for a search without an answer', async () => {
  const { dispatch, shows, world } = await openScreen(List, { user: 'helen.ward' });
  await dispatch(fetchFranchisees({ query: '', restaurantParams: restaurant }, defaultPagination));
  await waitFor(() => expect(count()).toBeGreaterThan(1));

  await world.disturb({ path: PEOPLE, status: 503 });
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), 'an');
  await shows('This couldn’t be loaded');
  expect(count()).toBe(0);
  expect(screen.queryByText('No results found')).toBeNull();

  await fireEvent.press(screen.getByText('Try again'));
  await waitFor(() => expect(count()).toBeGreaterThan(0));
  // The first load, the failed search for "an", and the retry.
  expect(await world.calls('POST', PEOPLE)).toHaveLength(3);
});

it('asks once more after a refresh that failed only when it is told to', async () => {
  const { dispatch, shows, world } = await openScreen(List, { user: 'helen.ward' });
  await dispatch(fetchFranchisees({ query: '', restaurantParams: restaurant }, defaultPagination));
  await waitFor(() => expect(count()).toBeGreaterThan(1));
  await world.disturb({ path: PEOPLE, status: 503, times: 'always' });
  await dispatch(fetchFranchisees({ query: '', restaurantParams: restaurant }, defaultPagination));
  await shows('This couldn’t be loaded');
  // The notice moves the list's end.
  const [row] = screen.getAllByTestId(/^ListItem@_\d/);
  // The event climbs from the row to the list's onEndReached. It must have no effect here, or a
  // further call would be counted below.
  if (row) await fireEvent(row, 'endReached');
  await fireEvent.press(await shows('Try again'));
  await shows('This couldn’t be loaded');
  // The first load, the failed refresh and the one retry; reaching the end has added none.
  expect(await world.calls('POST', PEOPLE)).toHaveLength(3);
});
