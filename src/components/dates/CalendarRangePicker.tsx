import { StyleSheet } from 'react-native';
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
  const period = { dateFrom, dateTo };
  const weeks = { offset: indexGetFirstDateOfWeek, maxDate };
  return (
    <Calendar
      markingType="period"
      markedDates={dateFrom ? createDateRange(dateFrom, dateTo ?? dateFrom) : undefined}
      current={dateFrom ?? undefined}
      maxDate={maxDate}
      disableAllTouchEventsForDisabledDays
      style={[styles.calendar, containerStyle]}
      onDayPress={({ dateString }) =>
        onDayPress(
          ...(isWeeklyClick
            ? extendByWeek(dateString, period, weeks)
            : extendByDay(dateString, period)),
        )
      }
      {...rest}
    />
  );
}

const styles = StyleSheet.create({ calendar: { maxWidth: 400 } });
