/*
 * Runs the history list against a simulated backend and checks both what the screen shows and
 * which searches were sent. Each test opens the list through openScreen, presses texts as a user
 * would, and reads the recorded calls back from the world.
 */
import { makeDynamic } from '@play/oddAnswers/steps';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { BaseText } from '@/components/text/BaseText';
import { updateRoutinesWidgetFilter } from '@/features/Dashboard/widgetPeriod';
import { HistoryCheckListWithFilter } from './HistoryCheckListWithFilter';

/**
 * getByText throws unless exactly one element matches, so each press also checks that its text is
 * on screen once.
 */
const press = (name: string) => fireEvent.press(screen.getByText(name));
const open = jest.fn();

it('lists the routines of all the user’s restaurants page by page, and of those that are chosen', async () => {
  const { shows, world } = await openScreen(() => (
    <HistoryCheckListWithFilter handleItemPress={open} />
  ));
  const searches = async () =>
    (await world.calls('POST', 'checklists/search')).map(({ query, body }) => ({ query, body }));
  await shows('Filters');
  await press('Try again');
  await press('Restaurant Name');
  await press('Abbey Square');
  await press('Done');
  await waitFor(() => expect(screen.queryByText(/@ Harbour Street$/)).toBeNull());
  expect(screen.getAllByText(/@ Abbey Square$/)).not.toHaveLength(0);
  // The choice of one restaurant must start over at offset 0 instead of going on from 20. For
  // arrays toMatchObject compares the length as well, so a fourth search would fail the test.
  expect(await searches()).toMatchObject([
    { query: { offset: '0' }, body: { storeIds: [1101, 1102] } },
    { query: { offset: '20' }, body: { storeIds: [1101, 1102] } },
    { query: { offset: '0' }, body: { storeIds: [1102] } },
  ]);
});

it.each([false, true])(
  'searches by all that a busy phone hands on together with “Done” (dynamic: %s)',
  async (isDynamic) => {
    const { shows, world } = await openScreen(
      () => <HistoryCheckListWithFilter storeId={1101} handleItemPress={open} />,
      { prepare: isDynamic ? makeDynamic : undefined },
    );
    await fireEvent.press(await shows('Status'));
    await shows('Late');
    // One act surrounds all three presses, so React may not yet have drawn the choice of "Late"
    // and "Missed" when "Done" is pressed. The search must hold both all the same.
    await act(async () => {
      for (const name of ['Late', 'Missed', 'Done']) await press(name);
    });
    // Looks at the last search only, because opening the list has sent one already.
    await waitFor(async () =>
      expect((await world.calls('POST', 'checklists/history')).at(-1)).toMatchObject({
        body: { status: ['OVERDUE', 'NOT_SUBMITTED'] },
      }),
    );
  },
);

it('opens with the statuses that it is given and with the dashboard’s period', async () => {
  // Made outside the component so that each render passes the same array; a new one would make the
  // list open anew.
  const statuses = ['OVERDUE'];
  const { dispatch, shows, world } = await openScreen(() => (
    <HistoryCheckListWithFilter storeId={1101} defaultStatuses={statuses} handleItemPress={open} />
  ));
  const searches = async () =>
    (await world.calls('POST', 'checklists/history')).map(({ body }) => body);
  // findAllByText rejects when nothing matches, so the check below only narrows the type.
  const [card] = await screen.findAllByText('LATE');
  if (card) await fireEvent.press(card);
  expect(open).toHaveBeenCalledWith(expect.any(Number), expect.any(String), 'OVERDUE', 1101);

  const dateRange = { dateFrom: '2020-03-01', dateTo: '2020-03-07' };
  // The new period changes the days that the list opens with, so it opens again: the second search
  // must carry the new dates and still the default statuses.
  await dispatch(updateRoutinesWidgetFilter({ optionValue: 1, dateRange }));
  await shows('No routine matches these filters');
  expect(await searches()).toMatchObject([
    { status: statuses },
    { status: statuses, ...dateRange },
  ]);
});

it('stays filled when the one before is closed only now: phones let a screen slide away first', async () => {
  const { shows } = await openScreen(() => {
    const [lists, setLists] = useState(['first']);
    return (
      <>
        <BaseText onPress={() => setLists(['first', 'second'])}>Open again</BaseText>
        <BaseText onPress={() => setLists(['second'])}>Slid away</BaseText>
        {lists.map((key) => (
          <HistoryCheckListWithFilter key={key} storeId={1101} handleItemPress={open} />
        ))}
      </>
    );
  });
  // The keys keep the second list mounted while the first is removed, so the first one cleans up
  // after the second has opened. Seeing "Status" twice proves that both were there at once.
  await screen.findAllByText('ON TIME');
  await press('Open again');
  await waitFor(() => expect(screen.getAllByText('Status')).toHaveLength(2));
  await press('Slid away');
  await shows('Status');
  expect(screen.getAllByText('ON TIME')).not.toHaveLength(0);
});

// A failed request, a body without fields, a null list with a total of 0, and a list with broken
// entries: each must end at the failure text, not at the one for an empty history.
it.each([
  { status: 500 },
  { status: 200, body: {} },
  { status: 200, body: { items: null, totalElements: 0 } },
  { status: 200, body: { items: [null, { name: 'Opening' }], totalElements: 2 } },
])('never takes %j for an empty history', async (fault) => {
  const { shows } = await openScreen(
    () => <HistoryCheckListWithFilter storeId={1101} handleItemPress={open} />,
    { prepare: (world) => world.disturb({ path: 'checklists/history', ...fault }) },
  );
  // The retry has to bring the routines, so the fault is expected to be over by then.
  await shows('Your routines couldn’t be loaded');
  await press('Try again');
  await screen.findAllByText('ON TIME');
});
