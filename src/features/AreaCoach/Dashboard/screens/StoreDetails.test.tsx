/*
 * Opens the details of one restaurant against a simulated back end and follows what a coach does
 * there: from a figure to its routines, on to the users, and through the points of the score's
 * chart. Several tests first disturb a path, to tell apart a failure, which offers another try,
 * and a score that doesn't exist, which doesn't.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { StoreDetails } from './StoreDetails';

type TPrepare = NonNullable<Parameters<typeof openScreen>[1]>['prepare'];
const open = (params: object, prepare?: TPrepare) =>
  openScreen(StoreDetails, { user: 'rosa.delgado', params, prepare });

const store = { storeId: 1101, headerTitle: 'Harbour Street', countryIsoCode: 'GBR' };
/**
 * Asks for the selected tab, so it finds nothing while another one is open.
 */
const routinesTab = () => screen.findByRole('tab', { name: 'Routines', selected: true });

it('leads from a figure to the routines that it counts', async () => {
  const { world } = await open(store);
  // Its opportunities have such a figure, too.
  const missed = await waitFor(() => {
    // Relies on the routines standing before the opportunities on the screen. Throwing makes
    // `waitFor` look again until both figures are there.
    const [ofRoutines, ofOpportunities] = screen.getAllByRole('button', { name: /^Missed: / });
    if (!ofRoutines || !ofOpportunities) throw new Error('Not all figures are there.');
    return ofRoutines;
  });
  await fireEvent.press(missed);

  const [count] = await world.calls('GET', 'v1/checklists/status/metrics');
  const { dateFrom, dateTo } = Object(count?.query);
  // The counts are asked for with a time of day and the history with plain days, so only the first
  // ten characters, such as "2024-09-02", are compared.
  const search = {
    dateFrom: dateFrom.slice(0, 10),
    dateTo: dateTo.slice(0, 10),
    status: ['NOT_SUBMITTED'],
  };
  // Takes the last search, as the screen may have sent others before it.
  await waitFor(async () =>
    expect((await world.calls('POST', 'checklists/history')).at(-1)?.body).toMatchObject(search),
  );
  await routinesTab();
});

it('opens with what was missed, says what that was most often, and finds its people by its name', async () => {
  const { shows, world } = await open({ ...store, routineStatus: 'NOT_SUBMITTED' });
  await routinesTab();
  await shows('Most often missed');
  await fireEvent.press(screen.getByRole('tab', { name: 'Users' }));
  // Whoever has no score yet can't be opened.
  await screen.findAllByRole('button', { name: /^[A-Z]\w+ [A-Z]\w+, .+, \d/ });
  // Those who are missing aren't "all".
  await world.disturb({ path: 'users', status: 500 });
  // Asks for the next page, which fails now although the first one was shown.
  await fireEvent(screen.getByTestId('StoreUsers'), 'endReached');
  await shows('Try again');
});

it('finds the people also of a restaurant without a score', async () => {
  await open({ storeId: 1103, headerTitle: 'Station Approach', countryIsoCode: 'GBR' });
  await fireEvent.press(screen.getByRole('tab', { name: 'Users' }));
  await waitFor(() =>
    expect(screen.getByTestId('StoreUsers').props.data?.length).toBeGreaterThan(0),
  );
});

it('admits that a score isn’t known, and tries again', async () => {
  const { shows } = await open(store, (world) =>
    world.disturb({ path: 'stores/1101/scorecard', status: 500 }),
  );
  await fireEvent.press(await shows('Try again'));
  await shows('Key Metrics');
  await shows('Overall Score');
});

// A 404 counts as an answer here: no button to try again, and no notice of an error.
it('says that a new restaurant has no score yet', async () => {
  const { shows, notice } = await open(store, (world) =>
    world.disturb({ path: 'stores/1101/scorecard', status: 404 }),
  );
  await shows('Overall Score');
  screen.getByText('Data not available');
  expect(screen.queryByText('Try again')).toBeNull();
  expect(notice().name).toBeFalsy();
});

it('shows each figure as the back end gave it, with its own class', async () => {
  // Values are strings, numbers too, so the screen has to recognise "92.5" as a figure and "Fail"
  // as a rating.
  const metric = (technicalName: string, value: string, unitOfMeasure = 'STRING') => ({
    name: technicalName,
    technicalName,
    value,
    unitOfMeasure,
  });
  const metrics = [
    {
      name: 'Guests',
      technicalName: 'guests',
      metrics: [metric('kdsp_rating', 'Fail'), metric('under30', '92.5', 'PERCENT')],
    },
  ];
  const { shows } = await open(store, async (world) => {
    const last = { overallScore: 4.4, performanceClass: 'ABOVE_TARGET', metrics };
    const chart = { '2026-05-31': 2.4, '2026-06-30': 4.4 };
    await world.disturb({ path: 'stores/1101/scorecard', status: 200, body: { ...last, chart } });
    // The two differ in sign, so the end of the test shows which one the table uses: 4.8 is
    // written as +5%, whereas -19 would be a loss.
    const deltas = { delta: 4.8, lastTwoPeriodsDelta: -19 };
    const older = { overallScore: 2.4, performanceClass: 'BELOW_TARGET', metrics, ...deltas };
    const path = 'stores/1101/scorecard/2026-05-31/metrics';
    await world.disturb({ path, status: 200, body: older, times: 'always' });
  });
  await shows('Above target');
  screen.getByLabelText('KDSP: Fail');
  screen.getByLabelText('Under 30: 92.5%');

  // The dots are read out with two digits, so the 2.4 of May ends in "2.40".
  await fireEvent.press(screen.getByRole('button', { name: / - 2\.40$/ }));
  await shows('Below target');
  // Both the score and the key metrics.
  expect(screen.getAllByText(/\(as of May, 31\)$/)).toHaveLength(2);
  // The column is about the year.
  await shows('+5%');
});
