/*
 * Pins today's date and checks which days, and which name, belong to the scores of each period.
 * The rows cover a day in midweek, a Monday, and a week that runs across New Year.
 */
import { getFilterByDate, getLastDate } from './periods';

afterEach(() => jest.useRealTimers());

it.each`
  today           | week                            | month                           | weekName                     | monthName
  ${'2024-06-12'} | ${['2024-06-03', '2024-06-09']} | ${['2024-05-01', '2024-05-31']} | ${'Week 23 (as of Jun, 03)'} | ${'May'}
  ${'2024-06-10'} | ${['2024-06-03', '2024-06-09']} | ${['2024-05-01', '2024-05-31']} | ${'Week 23 (as of Jun, 03)'} | ${'May'}
  ${'2021-01-08'} | ${['2020-12-28', '2021-01-03']} | ${['2020-12-01', '2020-12-31']} | ${'Week 53 (as of Dec, 28)'} | ${'December'}
`(
  'on $today scores are those of $weekName or of $monthName',
  ({ today, week, month, ...names }) => {
    // Noon without a zone is local time, well away from either midnight.
    jest.useFakeTimers({ now: new Date(`${today}T12:00`) });
    // Relies on `dateFrom` being written before `dateTo` in the result.
    const daysOf = (...args: Parameters<typeof getLastDate>) => Object.values(getLastDate(...args));
    expect([daysOf('MONTH'), daysOf('YEAR'), daysOf('FISCAL_PERIOD')]).toEqual([
      week,
      month,
      month,
    ]);
    expect([getFilterByDate('MONTH'), getFilterByDate('YEAR')]).toEqual([
      names.weekName,
      names.monthName,
    ]);
    expect(getFilterByDate('FISCAL_PERIOD')).toBe('');
  },
);
