/*
 * Runs the metrics cards and the forecast screen against a simulated back end. Each test opens a
 * screen through openScreen, sets up special answers with disturb where it needs them, and then
 * waits for text, labels or store state. Checks that something is absent come after a wait for a
 * sign that the answer has arrived, because they would also pass while the screen is still
 * loading.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { fetchFeatureFlagConfigsSuccess } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { oxaScoreCardFetch } from '../actions';
import { RestaurantForecast } from '../screens/RestaurantForecast';
import { Metrics } from './Metrics';

/**
 * The rows below cut their expectations out of this list: slice(0, 2) is OXA and Restaurant Sales,
 * slice(1) is everything but OXA.
 */
const cards = ['OXA', 'Restaurant Sales', 'OSAT - Overall', 'PLEK', 'B2B OSAT - Overall'];

const showSales = fetchFeatureFlagConfigsSuccess([
  { featureName: EFeatureToggleNames.DEV_QVR_SALES_FORECAST, active: true },
]);

it.each([
  ['mia.hartley', cards.slice(0, 2)],
  ['luis.ferreira', []],
  ['dale.morrow', cards.slice(1)],
])('shows %s the cards of the restaurant’s brand and country', async (user, expected) => {
  const app = await openScreen(Metrics, { user });
  await app.dispatch(showSales);
  // The routine card doesn't depend on brand or country. Waiting for it matters most for the user
  // who expects no cards, as an empty list would match before anything was drawn.
  await app.shows(/^Routines/);
  // Filtering keeps the order of the list, so this checks which cards are there and not their
  // order on the screen. Names must match in full, so the B2B title doesn't count as the plain
  // OSAT one.
  const shown = () => cards.filter((title) => screen.queryByRole('heading', { name: title }));
  await waitFor(() => expect(shown()).toEqual(expected));
});

it('tells a failure from a restaurant that was never visited', async () => {
  const app = await openScreen(Metrics, {
    prepare: (world) =>
      world.disturb({ path: 'v2/stores/*/scorecard/oxa', status: 500, times: 'always' }),
  });
  await app.shows('This couldn’t be loaded');
  expect(screen.queryByText('No data available')).toBeNull();
});

// A 404 counts as an answer without figures and leaves an empty object in the store. A 403 is a
// failure and leaves undefined, which is how the card tells the two apart.
it.each([
  [404, 'No data available', {}],
  [403, 'This couldn’t be loaded', undefined],
])('says on the cards alone what an answer %s means', async (status, text, sales) => {
  const app = await openScreen(Metrics, {
    user: 'dale.morrow',
    async prepare(world) {
      // Three answers serve the three cards this user has besides sales: OSAT, PLEK and B2B OSAT.
      await world.disturb({ path: 'stores/*/scorecard/*', status, times: 3 });
      await world.disturb({ path: 'v1/sales/forecast', status, times: 'always' });
    },
  });
  // The sales card is switched on after this count, so it can't add a fourth text.
  await waitFor(() => expect(screen.queryAllByText(text)).toHaveLength(3));
  await app.dispatch(showSales);
  await waitFor(() => expect(app.getState().loading.FETCH_SALES_SCORE_CARD).toBe(false));
  // Missing sales must not be passed off as an amount of zero.
  expect(screen.queryByText('£0')).toBeNull();
  expect(app.getState().metrics[3101]?.salesForecast).toEqual(sales);
  expect(app.notice().name).toBeFalsy();
});

it('says that a restaurant has no sales figures, by channel too', async () => {
  await openScreen(RestaurantForecast, {
    user: 'dale.morrow',
    prepare: ({ disturb }) => disturb({ path: 'v1/sales/**', status: 404, times: 'always' }),
  });
  await waitFor(() => expect(screen.getAllByText('Data not available')).toHaveLength(1));
  expect(screen.queryByText('This couldn’t be loaded')).toBeNull();
});

// The first answer has a channel without an amount and is refused as a whole. The second has two
// channels of 10.4 and no overall total, so the total is added up from them: 20.8, shown as £21.
// Rounding each channel first would give £20.
it('writes a dash for a share that isn’t known, no total without an amount, and one total in both places', async () => {
  const channel = { name: 'Kiosk', total: 10.4, share: null, sales: [] };
  const other = { ...channel, name: 'Delivery', share: 50 };
  const metadata = { totalSales: null, period: { from: '2026-03-02', to: '2026-03-02' } };
  const path = 'v1/sales/channels';
  const app = await openScreen(RestaurantForecast, {
    user: 'dale.morrow',
    prepare: ({ disturb }) =>
      disturb({ path, status: 200, body: { channels: [{ ...channel, total: null }], metadata } }),
  });
  await app.shows('This couldn’t be loaded');
  expect(screen.queryByText('Kiosk')).toBeNull();
  await app.world.disturb({ path, status: 200, body: { channels: [channel, other], metadata } });
  await fireEvent.press(screen.getByText('Try again'));
  await app.shows('Kiosk');
  expect(screen.getByText('-')).toBeOnTheScreen();
  expect(screen.getAllByText('£21')).toHaveLength(2);
});

// An empty list gives counts of 0, but no share, as there is nothing to divide by. An unreadable
// count becomes a dash and takes the shares with it, while the readable 2 still shows.
it.each([
  ['where there were no routines', [], ['Late: -, 0', 'Missed: -, 0']],
  [
    'of counts of which one can’t be read, and shows the others',
    [
      { status: 'OVERDUE', totalRoutine: '?' },
      { status: 'NOT_SUBMITTED', totalRoutine: 2 },
    ],
    ['Late: -, -', 'Missed: -, 2'],
  ],
])('gives no shares %s', async (_, body, cells) => {
  await openScreen(Metrics, {
    prepare: ({ disturb }) => disturb({ path: 'v1/checklists/status/metrics', status: 200, body }),
  });
  // getByLabelText throws as long as a label is missing, which makes waitFor try again, so no
  // expect is needed.
  await waitFor(() => {
    for (const cell of cells) screen.getByLabelText(`${cell}, Routines`);
  });
});

it('goes on waiting for a restaurant’s figures when those of the last one come', async () => {
  const app = await openScreen(Metrics);
  await app.shows(/^Last Visit/);
  const { assignedShift } = app.getState().profile;
  if (!assignedShift) throw new Error('no shift');
  // The delay outlasts the test, so restaurant 1102 is still without an answer when the checks at
  // the end run.
  await app.world.disturb({ path: 'v2/stores/1102/scorecard/oxa', delay: 60_000 });
  await app.dispatch(assignShiftSuccess({ shift: { ...assignedShift, storeId: 1102 } }));
  await app.dispatch(oxaScoreCardFetch.request(undefined, { storeId: 1101 }));
  // This loading flag is shared by all restaurants. The answer for 1101 sets it to false while
  // 1102 is still waiting, and the card must not take that for a failure of its own.
  await waitFor(() => expect(app.getState().loading.FETCH_OXA_SCORE_CARD).toBe(false));
  expect(screen.queryByText('This couldn’t be loaded')).toBeNull();
  expect(screen.queryByText(/^Last Visit/)).toBeNull();
});
