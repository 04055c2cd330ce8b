import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLatestValue } from '@/components/hooks/useLatestValue';
import { Calendar, type TCalendarProps } from './Calendar';
import { createDateRange, extendByDay, extendByWeek } from './period';

type TProps = Omit<TCalendarProps, 'onDayPress' | 'style'> & {
  /** Receives the new period; its end is open after the first press. */
  onDayPress: (from: string, to: string | null) => void;
  /** Presses pick whole weeks. */
  isWeeklyClick?: boolean;
  /** Days are "YYYY-MM-DD". The caller holds the period. */
  dateFrom?: string | null;
  dateTo?: string | null;
  /** How many days after Monday a picked week starts. */
  indexGetFirstDateOfWeek?: number;
  maxDate?: string;
  containerStyle?: TCalendarProps['style'];
};

/** A month on which the user marks a period. */
export function CalendarRangePicker({
  onDayPress,
  isWeeklyClick = false,
  dateFrom = null,
  dateTo = null,
  indexGetFirstDateOfWeek = 0,
  maxDate,
  containerStyle,
  ...rest
}: TProps) {
  // A press leaves the month as it is. A period that the caller sets is brought into sight.
  const [shown, setShown] = useState({ from: dateFrom, pressed: dateFrom, turn: 0 });
  if (shown.from !== dateFrom) {
    const isPressed = dateFrom === null || dateFrom === shown.pressed;
    setShown({ from: dateFrom, pressed: null, turn: isPressed ? shown.turn : shown.turn + 1 });
  }

  const weeks = { offset: indexGetFirstDateOfWeek, maxDate };
  const change = useLatestValue({ dateFrom, dateTo }, (period) => {
    setShown((current) => ({ ...current, pressed: period.dateFrom }));
    if (period.dateFrom) onDayPress(period.dateFrom, period.dateTo);
  });
  const press = (day: string) =>
    change((period) => {
      const [from, to] = isWeeklyClick
        ? extendByWeek(day, period, weeks)
        : extendByDay(day, period);
      return { dateFrom: from, dateTo: to };
    });
  return (
    <Calendar
      key={shown.turn}
      markingType="period"
      markedDates={dateFrom ? createDateRange(dateFrom, dateTo ?? dateFrom) : undefined}
      current={dateFrom ?? undefined}
      maxDate={maxDate}
      disableAllTouchEventsForDisabledDays
      style={[styles.calendar, containerStyle]}
      onDayPress={({ dateString }) => press(dateString)}
      {...rest}
    />
  );
}

const styles = StyleSheet.create({ calendar: { maxWidth: 400 } });
