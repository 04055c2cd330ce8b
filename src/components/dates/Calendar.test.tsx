import { fireEvent, render, screen } from '@testing-library/react-native';
import { Calendar } from './Calendar';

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
