/*
 * Drives the list of all visits against a simulated back end, and checks what the screen says,
 * which requests were sent and where a press leads. Each test opens the screen as a named user;
 * some change the stored visits beforehand or disturb the answers with an error or a delay.
 * Navigation is mocked, so the place that a press leads to is read from the mock's last call.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { keepUnsavedAction } from '../../ActionPlan/actions';
import { deleteVisit } from '../actions';
import { selectAllVisits } from '../selectors';
import { AllVisits } from './AllVisits';

// The rest of the module stays real, for whatever else the screen uses of it.
jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));
/**
 * Undefined as long as nothing was opened, afterwards the route's name and its params.
 */
const opened = () => jest.mocked(navigateWithinAppNavigator).mock.lastCall;

const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search'), text);
const find = async (text: string) => {
  // Waits for the text to appear. Several rows may carry the same one, and the first is taken.
  const [first] = await screen.findAllByText(text);
  if (!first) throw new Error(`Nobody says "${text}".`);
  return first;
};

it('searches as one types, but for nothing that would be refused, and admits when it can’t tell', async () => {
  const { shows, world } = await openScreen(AllVisits, { user: 'rosa.delgado' });
  await find('United Kingdom');
  await search('Nether');
  await waitFor(() => expect(screen.queryByText('United Kingdom')).toBeNull());
  await search('Nether(');
  await shows('No data to show');
  await search('Nether');
  await find('Netherlands');
  // The field held four texts but three requests went out: one for the empty field and two for
  // "Nether". "Nether(" shows no data without asking.
  expect(await world.calls('GET', 'v2/visits')).toMatchObject([
    { query: { query: '' } },
    { query: { query: 'Nether' } },
    { query: { query: 'Nether' } },
  ]);

  await world.disturb({ path: 'v2/visits', status: 500 });
  await search('Nowhere');
  await shows('Unable to fetch visits.');
  // A failed search must not leave the former result standing, as if it were the answer.
  expect(screen.queryByText('Netherlands')).toBeNull();
  // The retry gets a proper answer, in which nothing matches "Nowhere".
  await fireEvent.press(screen.getByText('Try again'));
  await shows('No data to show');
});

it('goes on with the next page, but never with that of another search', async () => {
  const { world, getState } = await openScreen(AllVisits, { user: 'helen.ward' });
  await find('Helen Ward');
  const list = screen.getByTestId('VisitsList_VisitsList');
  await fireEvent(list, 'endReached');
  await waitFor(() => expect(selectAllVisits(getState())).toHaveLength(40));

  // Holds the answer back, so that the end is reached while the search for "Maple" may still be
  // under way. The next page must then be the one at 20 for "Maple", not the one at 40 of the
  // former list.
  await world.disturb({ path: 'v2/visits', delay: 100 });
  await search('Maple');
  await fireEvent(list, 'endReached');
  await waitFor(async () =>
    expect(await world.calls('GET', 'v2/visits')).toMatchObject([
      { query: { offset: '0', query: '' } },
      { query: { offset: '20', query: '' } },
      { query: { offset: '0', query: 'Maple' } },
      { query: { offset: '20', query: 'Maple' } },
    ]),
  );
});

it('opens what is finished, whoever made it, and nothing that a colleague still works on', async () => {
  const { notice } = await openScreen(AllVisits, {
    user: 'helen.ward',
    // Makes visit 7031 an unfinished one, for the first press below to be refused.
    prepare: async (world) => {
      await world.change('visits', { 7031: { brand: 'DV-US', storeId: 2102, status: 'NEW' } });
    },
  });
  await fireEvent.press(await find('Samuel Osei'));
  expect(notice().subtitle).toBe('Only finished visits could be opened from here!');
  expect(opened()).toBeUndefined();

  // The same name stands on several rows: the first was the unfinished visit, the last is a
  // finished one.
  const finished = screen.getAllByText('Samuel Osei').at(-1);
  if (!finished) throw new Error('No visit is finished.');
  await fireEvent.press(finished);
  expect(opened()).toEqual([
    'AUDIT_RATINGS',
    expect.objectContaining({
      visitId: expect.any(Number),
      visitTypeIcon: expect.stringContaining('.svg'),
      isTestVisit: false,
    }),
  ]);
});

it('leads back to what waits unsaved in the plan of one’s own Smart Visit, while a day can be set', async () => {
  const { dispatch, getState } = await openScreen(AllVisits, {
    user: 'helen.ward',
    // Visit 7022 takes over the visitor of 7031 and ends just now. It must be missing from the
    // result at the end, where 5315 is the one visit with the button.
    prepare: async (world) => {
      const { 7031: colleagues } = await world.held('visits');
      const finishedAt = new Date().toISOString();
      const change = { visitor: colleagues?.visitor, status: 'COMPLETED' as const, finishedAt };
      await world.change('visits', { 7022: { ...change, completedAt: finishedAt } });
    },
  });
  await fireEvent.press(await screen.findByLabelText(/^Visit type/));
  await fireEvent.press(await find('Smart Visit'));
  await waitFor(() => expect(selectAllVisits(getState())?.at(-1)?.visitType).toBe('Smart Visit'));
  // Presses the rows one after another, which works because the mocked navigation leaves the list
  // in place. Object() turns a missing call into an empty object, so taking it apart can't throw.
  const findPlannable = async () => {
    const found = [];
    for (const row of screen.getAllByTestId('VisitsList_VisitItem')) {
      await fireEvent.press(row);
      const { visitId, displayActionPlanCreateButton } = Object(opened()?.[1]);
      if (displayActionPlanCreateButton) found.push(visitId);
    }
    return found;
  };
  // Nothing has been entered yet, so no row offers the button. The same rows are pressed again
  // after the dispatch, which shows that the unsaved action makes the difference.
  expect(await findPlannable()).toEqual([]);
  const written = { action: 'Call the engineer', assignee: 'Mia', deadline: '' };
  await dispatch(keepUnsavedAction({ deviationId: 1, ...written }));
  expect(await findPlannable()).toEqual([5315]);
});

it('keeps what it shows when the list that was left before has slid away', async () => {
  const { world, openAgain } = await openScreen(AllVisits, { user: 'helen.ward' });
  await find('Helen Ward');
  // The second request shows that the screen opened anew has asked for its own list. Its rows must
  // still be there after that.
  await openAgain(() =>
    waitFor(async () => expect(await world.calls('GET', 'v2/visits')).toHaveLength(2)),
  );
  await find('Helen Ward');
});

it('keeps a colleague’s visit that couldn’t be deleted', async () => {
  const { dispatch, getState, notice, world } = await openScreen(AllVisits, {
    user: 'helen.ward',
    prepare: (back) =>
      back.change('visits', { 7031: { brand: 'DV-US', storeId: 2102, status: 'NEW' } }),
  });
  await find('Samuel Osei');
  const visit = selectAllVisits(getState())?.find(({ id }) => id === 7031);
  if (!visit) throw new Error('It isn’t listed.');
  // The pattern covers any path, but the method limits it to deletions, so loading the list isn't
  // disturbed.
  await world.disturb({ method: 'DELETE', path: '**', status: 500 });
  await dispatch(deleteVisit(visit));
  await waitFor(() => expect(notice().title).toBe('Unable to delete visit.'));
  // Compared with the visit as it was before the attempt: the reducer removes it on success alone,
  // so it has to be there unchanged.
  expect(selectAllVisits(getState())).toContainEqual(visit);
});
