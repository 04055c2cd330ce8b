import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CalendarList } from 'react-native-calendars';
import { setCalendarLocaleConfig } from '@/i18n/calendarLocale';
import { date } from '@/i18n/dates';
import { themeConfig } from './Calendar';
import { Day } from './Day';
import { getToday } from './filterPeriods';
import { createDateRange } from './period';

const MONDAY = 1;
const MONTHS_BACK = 24;
const MONTH_HEIGHT = 370;
const MAX_WIDTH = 400;

const countMonthsSince = (day: string) =>
  date(getToday()).startOf('month').diff(date(day).startOf('month'), 'month');

type TProps = {
  /** Days are "YYYY-MM-DD". Without an end the period is one day. */
  from?: string;
  to?: string;
  onDayPress: (day: string) => void;
};

/** The months up to this one, below each other, with a period marked on them. */
export function MonthList({ from, to = from, onDayPress }: TProps) {
  setCalendarLocaleConfig();
  const { width } = useWindowDimensions();
  // The list counts its months from the one that it opens with.
  const [monthsAhead] = useState(() => (to ? Math.max(0, countMonthsSince(to)) : 0));
  const calendarWidth = Math.min(width, MAX_WIDTH);
  return (
    <View style={[styles.list, { width: calendarWidth }]}>
      <CalendarList
        firstDay={MONDAY}
        current={to}
        maxDate={getToday()}
        pastScrollRange={MONTHS_BACK}
        futureScrollRange={monthsAhead}
        calendarWidth={calendarWidth}
        calendarHeight={MONTH_HEIGHT}
        markingType="period"
        markedDates={from && to ? createDateRange(from, to) : undefined}
        dayComponent={Day}
        disableAllTouchEventsForDisabledDays
        theme={themeConfig}
        onDayPress={({ dateString }) => onDayPress(dateString)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ list: { flex: 1, alignSelf: 'center' } });
