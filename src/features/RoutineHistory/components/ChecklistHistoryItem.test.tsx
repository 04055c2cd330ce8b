/*
 * Checks the texts on the history cards: how early or late a checklist was submitted, what stands
 * in for unknown values, and how times are written.
 */
import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { ChecklistHistoryItem } from './ChecklistHistoryItem';
import { ChecklistHistoryItemV2 } from './ChecklistHistoryItemV2';

type TProps = ComponentProps<typeof ChecklistHistoryItem>;

const DUE = '2026-03-02T15:05:00-05:00';

/** The card's texts, row by row. */
async function draw(props: TProps) {
  // The props come last, so a row with `dueDate: undefined` really removes the default due time.
  await render(<ChecklistHistoryItem name="Opening" dueDate={DUE} {...props} />);
  return screen.getAllByText(/./).map(({ children }) => children.join(''));
}

// Seconds are dropped from the difference: from 15:05:00 to 16:10:40 is 65 minutes and 40 seconds,
// shown as 1hr 5m. Hours aren't turned into days, so a day and 2:10 make 26hr 10m. Exactly on time
// counts as early, and without a readable due time no difference is shown.
it.each<[string, TProps, string]>([
  ['on the dot', { submitTimestamp: DUE }, '15:05 (0m early)'],
  ['seconds late', { submitTimestamp: '2026-03-02T15:05:40-05:00' }, '15:05 (0m late)'],
  ['over an hour late', { submitTimestamp: '2026-03-02T16:10:40-05:00' }, '16:10 (1hr 5m late)'],
  ['a day late', { submitTimestamp: '2026-03-03T17:15:00-05:00' }, '17:15 (26hr 10m late)'],
  ['hours early', { submitTimestamp: '2026-03-02T12:05:00-05:00' }, '12:05 (3hr 0m early)'],
  [
    'a form without a due time',
    { submitTimestamp: DUE, dueDate: undefined, successRoutine: true },
    '15:05',
  ],
  ['a due time that can’t be read', { submitTimestamp: DUE, dueDate: 'soon' }, '15:05'],
])('tells when it was submitted: %s', async (_, props, submitted) => {
  expect(await draw(props)).toEqual(expect.arrayContaining(['SUBMITTED', submitted]));
});

it('tells it to the minute on the card of a dynamic routine, too', async () => {
  await render(
    <ChecklistHistoryItemV2 dueDate={DUE} submitTimestamp="2026-03-02T14:53:00-05:00" />,
  );
  // 14:53 is 12 minutes before 15:05.
  expect(screen.getByText('14:53 (12m early)')).toBeOnTheScreen();
});

it('leaves out what is not known, and shows the times of the restaurant', async () => {
  // Compared as a whole, so an extra text or another order fails, too.
  expect(await draw({ category: 'CLEANING', submittedBy: null, status: 'IN_PROGRESS' })).toEqual([
    'CLEANING',
    'Opening',
    '-',
    'LEAD',
    '-',
    'DUE',
    '02 Mar 2026 15:05',
  ]);
  // The same due time reads 03:05 PM here because of the country, and 15:05 above, where none is
  // given.
  expect(
    await draw({
      category: 'CLEANING',
      qualifier: 'Daily',
      storeName: 'Harbour Street',
      countryIsoCode: 'USA',
      status: 'NOT_SUBMITTED',
    }),
  ).toEqual(
    expect.arrayContaining([
      'CLEANING - Daily',
      'Opening @ Harbour Street',
      'MISSED',
      '02 Mar 2026 03:05 PM',
    ]),
  );
});
