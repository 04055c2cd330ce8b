/*
 * Checks that reaching the end of a list, after a search for a new text has failed, asks for the
 * first page of that text.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { CountySelection } from './CountySelection';

it('adds no page to what another text has found', async () => {
  const { shows, world } = await openScreen(CountySelection, {
    user: 'rosa.delgado',
    params: { visitTypeId: 1, isPreCreation: true },
  });
  const list = await shows('Greece');
  await world.disturb({ path: 'v1/countries', status: 500 });
  await fireEvent.changeText(screen.getByPlaceholderText(/search/i), 'GBR');
  await shows('This may be out of date');

  // The rows on screen are still those of the empty text, so GBR has to start again at offset 0.
  await fireEvent(list, 'endReached');
  await waitFor(async () =>
    expect(await world.calls('GET', 'v1/countries')).toMatchObject([
      { query: { query: '', offset: '0' } },
      { query: { query: 'GBR', offset: '0' } },
      { query: { query: 'GBR', offset: '0' } },
    ]),
  );
});
