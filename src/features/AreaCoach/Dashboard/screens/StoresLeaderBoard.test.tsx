/*
 * Checks the restaurants' leaderboard through the opened screen: what it shows, and which requests
 * it sends. `world` records the calls and can delay or fail an answer. One test covers paging and
 * searching, the other a missing region and retries after failures.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { StoresLeaderBoard } from './StoresLeaderBoard';

const CALL = 'v1/users/dashboard/stores/leaderboard';
const scope = { countryIsoCode: 'GBR', regionId: 61, areaId: 612 };
const open = (params: object) => openScreen(StoresLeaderBoard, { user: 'owen.pryce', params });
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search'), text);
/**
 * Finds rows by labels that begin with a place, such as "1, ". The query gives an empty list when
 * there are none, so zero rows can be expected too.
 */
const rows = () => screen.queryAllByRole('button', { name: /^\d+, / });

it('ranks by pages, and never shows one search’s restaurants in another', async () => {
  const { shows, world } = await open(scope);
  const first = await screen.findByRole('button', { name: /^1, / });
  // A label like "1, Church Street, 20" splits at the commas, and the second part is the name.
  const name = String(first.props.accessibilityLabel).split(', ')[1] ?? '';
  const offsets = async () =>
    (await world.calls('GET', CALL)).map(({ query }) => Object(query).offset);
  await fireEvent(screen.getByTestId('Ranking'), 'endReached');
  // Offsets are compared as strings, as they stand in the query. The second page starts at 10.
  await waitFor(async () => expect(await offsets()).toEqual(['0', '10']));

  await world.disturb({ path: CALL, delay: 1500 });
  await search('Church');
  await waitFor(() => expect(rows()).toHaveLength(0));
  // Its answer comes first, and the other one stays away.
  await search(name);
  await waitFor(() => expect(rows()).toHaveLength(1));
  // Waits as long as the delay, so that the late answer has its chance to replace the newer one's
  // row.
  await act(() => new Promise((resolve) => setTimeout(resolve, 1500)));
  await shows(name);
  expect(rows()).toHaveLength(1);

  const asked = await offsets();
  // A text with nothing to search for brings the full ranking back without another request.
  await search(' -');
  await waitFor(() => expect(rows()).toHaveLength(10));
  expect(await offsets()).toEqual(asked);
});

it('asks nothing where no region is chosen, and again where no answer came', async () => {
  const nowhere = await open({ countryIsoCode: 'GBR' });
  await nowhere.shows('No data to show');
  expect(await nowhere.world.calls('GET', CALL)).toEqual([]);

  const { shows, world } = await openScreen(StoresLeaderBoard, {
    user: 'owen.pryce',
    params: scope,
    // Set before the screen opens, so that its very first request fails.
    prepare: (world) => world.disturb({ path: CALL, status: 500 }),
  });
  await fireEvent.press(await shows('Try again'));
  await screen.findByRole('button', { name: /^1, / });
  await waitFor(() => expect(screen.queryByText('Try again')).toBeNull());

  await world.disturb({ path: CALL, status: 500 });
  await fireEvent(screen.getByTestId('Ranking'), 'endReached');
  await shows('Try again');
  // The notice moves the list's end.
  await fireEvent(screen.getByTestId('Ranking'), 'endReached');
  await fireEvent.press(await shows('Try again'));
  const statuses = async () => (await world.calls('GET', CALL)).map(({ status }) => status);
  // First page failed and repeated, second page failed and repeated. Exactly four calls also show
  // that reaching the end again under the notice sent none.
  await waitFor(async () => expect(await statuses()).toEqual([500, 200, 500, 200]));
});
