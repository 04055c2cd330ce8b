/*
 * Draws the week around the selected day, to be looked at and not pressed. Each day's visits are
 * looked up in the calendar's sections and reduced to the names of their types, which serve twice:
 * as words for a screen reader and, through `types`, as colours for the dots.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getDayDate } from '@/utils/dates';
import { DATE_FORMAT, WEEK_DAY_NAME_FORMAT } from '@/utils/time';
import { getRangeDaysOfWeek } from '../days';
import type { TCalendarSection } from '../types';
import type { TVisitTypes } from './useCreatableTypes';

/**
 * Further visits get no dot, but the day's label still names them.
 */
const TOTAL_WEEKLY_VISITS_DOT = 4;

type TDayProps = {
  day: string;
  isSelected: boolean;
  /** What is planned, by the names of the visits' types. */
  visits: readonly (string | undefined)[];
  /**
   * One colour for each visit, so a type can come twice. With none, the day's number turns grey.
   */
  dots: readonly string[];
};

/**
 * The day is read out as one image: its date, then its visits. `filter` drops visits whose type
 * has no name, which would leave stray commas.
 */
const Day = ({ day, isSelected, visits, dots }: TDayProps) => {
  // Today's ring and the selected day's filling are separate styles, so one day can have both.
  const isToday = day === getDayDate();
  const shown = date(day);
  return (
    <View
      role="img"
      aria-label={[shown.format(`${WEEK_DAY_NAME_FORMAT}, ${DATE_FORMAT}`), ...visits]
        .filter(Boolean)
        .join(', ')}
      aria-current={isSelected ? 'date' : undefined}
      style={styles.day}
    >
      <View style={[styles.mark, isSelected && styles.selected, isToday && styles.today]}>
        <BaseText
          style={[
            styles.number,
            dots.length === 0 && styles.freeNumber,
            isSelected && styles.selectedNumber,
          ]}
        >
          {shown.date()}
        </BaseText>
      </View>
      <View style={styles.dots}>
        {dots.slice(0, TOTAL_WEEKLY_VISITS_DOT).map((backgroundColor, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: dots are nothing but their colours
          <View key={index} style={[styles.dot, { backgroundColor }]} />
        ))}
      </View>
    </View>
  );
};

type TProps = {
  /**
   * Compared as text with the sections' titles and the days of the week, so all must be written
   * alike.
   */
  selectedDay: string;
  /**
   * A day without a section looks just like one whose section is empty.
   */
  calendarData: readonly TCalendarSection[];
  /**
   * With `memo`, a new object here draws the week again even if its colours are the same.
   */
  types: TVisitTypes;
};

/** The week of a day, with a dot for each visit in the colour of its type. */
export const DaysOfWeekView = memo(function DaysOfWeekView({
  selectedDay,
  calendarData,
  types,
}: TProps) {
  // At most one section is expected for a day: a second one with the same title would not be
  // found.
  const visitsOf = (day: string) => calendarData.find(({ title }) => title === day)?.data ?? [];
  return (
    <View style={styles.week}>
      {getRangeDaysOfWeek(selectedDay).map((day) => {
        const visits = visitsOf(day).map(({ visitTypeName }) => visitTypeName);
        return (
          <Day
            key={day}
            day={day}
            isSelected={day === selectedDay}
            visits={visits}
            dots={visits.map((name) => types.colorOf(name))}
          />
        );
      })}
    </View>
  );
});

/**
 * The row of dots keeps its height of 5 without any dots, so the week is as high when nothing is
 * planned.
 */
const styles = StyleSheet.create({
  week: { flexDirection: 'row', paddingBottom: 8 },
  day: { flex: 1, alignItems: 'center', gap: 4 },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: 16,
  },
  selected: { backgroundColor: colors.primary500 },
  today: { borderWidth: 1, borderColor: colors.black },
  number: { ...fonts.REGULAR_14_20, color: colors.black87 },
  freeNumber: { color: colors.gray400 },
  selectedNumber: { color: colors.white },
  dots: { flexDirection: 'row', gap: 2, height: 5 },
  dot: { width: 5, height: 5, borderRadius: 3 },
});
