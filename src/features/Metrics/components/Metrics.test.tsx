import { screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { Metrics } from './Metrics';

const cards = ['OXA', 'Restaurant Sales', 'OSAT - Overall', 'PLEK', 'B2B OSAT - Overall'];

it.each([
  ['mia.hartley', ['OXA']],
  ['luis.ferreira', []],
  ['dale.morrow', cards.slice(1)],
])('shows %s the cards of the restaurant’s brand and country', async (user, expected) => {
  const app = await openScreen(Metrics, {
    user,
    prepare: (world) => world.change('content', { flags: { dev_QvrSalesForecast: true } }),
  });
  await app.shows(/^Routines/);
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
