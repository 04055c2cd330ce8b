import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { setClock } from '@/utils/clock';
import { DAY_IN_MS, MIN_IN_MS } from '@/utils/time';
import { Dashboard } from './Dashboard';
import { ScoreCard } from './ScoreCard';

afterEach(() => setClock());

it.each([
  ['can’t be had', { status: 500 }],
  ['says nothing', { status: 200, body: [] }],
])('shows the other cards when the dashboard’s own answer %s', async (_, answer) => {
  const path = 'stores/*/dashboard';
  const app = await openScreen(Dashboard, {
    prepare: (world) => world.disturb({ path, times: 'always', ...answer }),
  });
  await app.shows(/^Routines \(\d+\)$/);
  expect(screen.queryByText('This couldn’t be loaded') !== null).toBe(answer.status === 500);
  expect(screen.queryByText('Drov Scorecard')).toBeNull();
});

it('counts the routines of another yesterday once midnight has passed', async () => {
  const everyMinute: (() => void)[] = [];
  const start = globalThis.setInterval;
  const spy = jest.spyOn(globalThis, 'setInterval').mockImplementation((run, delay, ...rest) => {
    if (delay === MIN_IN_MS) everyMinute.push(() => run(...rest));
    return start(run, delay, ...rest);
  });
  const app = await openScreen(Dashboard);
  await app.shows(/^Routines \(\d+\)$/);
  const days = async () =>
    (await app.world.calls('GET', 'v1/checklists/status/metrics')).map(({ query }) =>
      Date.parse(Object(query).dateFrom),
    );
  const [yesterday = 0] = await days();

  setClock(() => Date.now() + DAY_IN_MS);
  await act(() => {
    for (const run of everyMinute) run();
  });
  await waitFor(async () => expect((await days()).at(-1)).toBe(yesterday + DAY_IN_MS));
  spy.mockRestore();
});

it('says so when what an older score was made of can’t be had', async () => {
  const path = 'stores/*/scorecard/*/metrics';
  const app = await openScreen(ScoreCard, {
    prepare: (world) => world.disturb({ path, status: 500 }),
  });
  await app.shows('Weekly Overall Score');
  const [older] = screen.getAllByRole('button', { name: /^WEEK \d+ - / });
  if (!older) throw new Error('no scores');
  await fireEvent.press(older);
  await app.shows('This couldn’t be loaded');
  await fireEvent.press(screen.getByText('Try again'));
  await app.shows('Overall');
});
