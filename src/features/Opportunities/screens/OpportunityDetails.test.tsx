import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { OpportunityDetails } from './OpportunityDetails';

afterEach(() => setClock());

const params = { id: 310100, storeId: 3101 };
const open = (more = {}) =>
  openScreen(OpportunityDetails, { user: 'dale.morrow', params: { ...params, ...more } });

const GOOD = 'As it should be';
const BAD = 'Not as it should be';
const press = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

it('leaves an old observation alone when the screen has lain open past its half hour', async () => {
  const app = await open();
  await app.shows(/\(1\/4 - /);
  await press(GOOD);
  await app.shows('Submitted By Dale Morrow');
  expect(screen.getByRole('radio', { name: GOOD })).toBeChecked();

  await app.world.moveClock(31 * MIN_IN_MS);
  setClock(() => Date.now() + 31 * MIN_IN_MS);
  await press(BAD);
  await app.shows(/\(2\/4 - /);
  expect(screen.getByRole('radio', { name: BAD })).not.toBeChecked();
  expect(await app.world.calls('PATCH', '**')).toEqual([]);

  await press(BAD);
  await waitFor(async () =>
    expect(await app.world.calls('POST', '**/tasks/*')).toMatchObject([
      { body: { status: 'QUALIFIED' } },
      { body: { status: 'NOT_QUALIFIED' } },
    ]),
  );
});

it('lets nobody record anything before the restaurant has chosen', async () => {
  const app = await open({ showSelection: true });
  await app.shows('Select');
  expect(screen.queryAllByRole('radio')).toEqual([]);
});

it('tells what was done in a past week, and changes nothing of it', async () => {
  const app = await open({ id: 310104, isHistoryMode: true });
  await fireEvent.press(await app.shows(/^Watch the packing/));
  for (const radio of await screen.findAllByRole('radio')) expect(radio).toBeDisabled();
});
