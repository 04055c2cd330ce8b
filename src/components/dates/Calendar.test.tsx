/*
 * Drives the calendar components through their accessible labels, as a user would: which days can
 * be pressed, how months turn, and when the visible month follows the props.
 */
import { atOnce } from '@play/atOnce';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Calendar } from './Calendar';
import { CalendarRangePicker } from './CalendarRangePicker';
import { MonthList } from './MonthList';

// The 12th has its touch switched off by its mark, and the 21st lies after maxDate, so of three
// presses only the 13th arrives.
it('offers each day by its whole date, but neither the chosen one nor those that are too late', async () => {
  const picked: string[] = [];
  await render(
    <Calendar
      current="2026-03-12"
      maxDate="2026-03-20"
      markedDates={{ '2026-03-12': { selected: true, disableTouchEvent: true } }}
      disableAllTouchEventsForDisabledDays
      onDayPress={({ dateString }) => picked.push(dateString)}
    />,
  );
  for (const name of ['Thursday, 12', 'Friday, 13', 'Saturday, 21']) {
    await fireEvent.press(screen.getByRole('button', { name: `${name} March 2026` }));
  }
  expect(picked).toEqual(['2026-03-13']);
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent('12');
});

it('turns a month for each press, also when a busy phone hands on several at once', async () => {
  await render(<Calendar current="2026-03-12" />);
  const next = () => fireEvent.press(screen.getByRole('button', { name: 'Next month' }));
  // Both presses come before a new render. Counting from the month last drawn would give April
  // twice; each must build on the one before to reach May.
  await atOnce(next, next);
  expect(screen.getByText('May 2026')).toBeOnTheScreen();
  await next();
  expect(screen.getByText('June 2026')).toBeOnTheScreen();
});

it('goes to the month of a period that its caller sets, and stays where a press is', async () => {
  const press = jest.fn();
  const draw = (from: string, to: string | null) => (
    <CalendarRangePicker isWeeklyClick dateFrom={from} dateTo={to} onDayPress={press} />
  );
  const day = (name: string) => screen.getByRole('button', { name });
  await render(draw('2026-03-12', null));
  await screen.rerender(draw('2026-05-20', '2026-05-30'));
  expect(day('Sunday, 31 May 2026')).toBeOnTheScreen();

  // Its week begins in April.
  await fireEvent.press(day('Friday, 1 May 2026'));
  expect(press).toHaveBeenCalledWith('2026-04-27', '2026-05-03');
  // The new range starts in April, but it came from a press in May, so the view must not jump
  // back.
  await screen.rerender(draw('2026-04-27', '2026-05-03'));
  expect(day('Sunday, 31 May 2026')).toBeOnTheScreen();
});

it('lists the months up to this one, also when it opens with an earlier one', async () => {
  // The list ends with the current month, so the clock is fixed for May 2026 to be the last one.
  jest.useFakeTimers({ now: new Date('2026-05-20T12:00:00') });
  const press = jest.fn();
  await render(<MonthList from="2026-03-02" to="2026-03-12" onDayPress={press} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Monday, 18 May 2026' }));
  expect(press).toHaveBeenCalledWith('2026-05-18');
  jest.useRealTimers();
});
