/*
 * Pins down how periods of "YYYY-MM-DD" texts are marked, fitted to weeks and changed by presses.
 * The functions take the period so far and return the next one, so the tests need no calendar on a
 * screen. A null in second place means that the period is still open.
 */
import {
  createDateRange,
  extendByDay,
  extendByWeek,
  extendOnwards,
  getStartEndDateOfWeek,
} from './period';

it('marks every day from the first to the last, also across months and clock changes', () => {
  // Entries keep the order of insertion, so this checks the sequence of the days too.
  // toMatchObject passes over the colours and text styles in the marks.
  expect(Object.entries(createDateRange('2024-01-30', '2024-02-02'))).toMatchObject([
    ['2024-01-30', { startingDay: true }],
    ['2024-01-31', {}],
    ['2024-02-01', {}],
    ['2024-02-02', { endingDay: true }],
  ]);
  // Clocks change within this month in much of Europe and North America; 31 keys show that no day
  // is lost.
  expect(Object.keys(createDateRange('2024-03-01', '2024-03-31'))).toHaveLength(31);
  expect(createDateRange('2024-01-30', '2024-01-30')).toMatchObject({
    '2024-01-30': { startingDay: true, endingDay: true },
  });
});

// Offset 6 makes weeks begin on Sunday. Saturday the 13th less 6 days is the 7th, whose ISO week
// starts on Monday the 1st; adding 6 gives Sunday the 7th.
it.each([
  ['2024-01-10', 0, undefined, '2024-01-08', '2024-01-14'],
  ['2024-01-10', 0, '2024-01-10', '2024-01-08', '2024-01-10'],
  ['2024-01-13', 6, undefined, '2024-01-07', '2024-01-13'],
  ['2024-01-07', 6, undefined, '2024-01-07', '2024-01-13'],
])('puts %s into its week (offset %s, last day %s)', (date, offset, maxDate, start, end) => {
  expect(getStartEndDateOfWeek(date, offset, maxDate)).toEqual({
    startDateWeek: start,
    endDateWeek: end,
  });
});

it('begins, ends and turns round a period of days', () => {
  expect(extendByDay('2024-01-10', {})).toEqual(['2024-01-10', null]);
  expect(extendByDay('2024-01-12', { dateFrom: '2024-01-10' })).toEqual([
    '2024-01-10',
    '2024-01-12',
  ]);
  // A press before the open start swaps the two days, so the earlier one stays first.
  expect(extendByDay('2024-01-05', { dateFrom: '2024-01-10' })).toEqual([
    '2024-01-05',
    '2024-01-10',
  ]);
  expect(extendByDay('2024-01-07', { dateFrom: '2024-01-05', dateTo: '2024-01-10' })).toEqual([
    '2024-01-07',
    null,
  ]);
});

it('lets a period grow by weeks until it is longer than one', () => {
  const week = { dateFrom: '2024-01-08', dateTo: '2024-01-14' };
  expect(extendByWeek('2024-01-10', {})).toEqual(['2024-01-08', '2024-01-14']);
  // The 24th lies in the week from the 22nd to the 28th, after the period, so only the end moves.
  // The earlier press below moves only the start.
  expect(extendByWeek('2024-01-24', week)).toEqual(['2024-01-08', '2024-01-28']);
  expect(extendByWeek('2024-01-03', week)).toEqual(['2024-01-01', '2024-01-14']);
  // A week cut short by the last day makes the shortest long period: eight days.
  for (const dateTo of ['2024-01-15', '2024-01-28']) {
    // From the 8th to the 15th is a difference of 7 days, which already counts as long, so the
    // pressed week replaces the period.
    expect(extendByWeek('2024-01-17', { dateFrom: '2024-01-08', dateTo })).toEqual([
      '2024-01-15',
      '2024-01-21',
    ]);
  }
  expect(extendByWeek('2024-01-17', { dateFrom: '2024-01-08' })).toEqual(['2024-01-15', null]);
});

// The first row is where this differs from extendByDay, which would return the 3rd to the 10th.
it.each([
  ['2024-05-03', { dateFrom: '2024-05-10' }, '2024-05-03', null],
  ['2024-05-10', { dateFrom: '2024-05-10' }, '2024-05-10', '2024-05-10'],
  ['2024-05-12', { dateFrom: '2024-05-03', dateTo: '2024-05-10' }, '2024-05-12', null],
])('never ends a period before it began: %s after %o', (day, period, from, to) => {
  expect(extendOnwards(day, period)).toEqual([from, to]);
});
