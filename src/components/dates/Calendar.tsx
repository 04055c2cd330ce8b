/*
 * Wraps the month calendar of react-native-calendars with the app's own day cells, header, colours
 * and a week that starts on Monday. Callers can override these defaults through the props.
 */
import type { ComponentProps } from 'react';
import { Calendar as MonthCalendar } from 'react-native-calendars';
import { setCalendarLocaleConfig } from '@/i18n/calendarLocale';
import { colors } from '@/theme/colors';
import { FONT_WEIGHT_REGULAR, FONT_WEIGHT_SEMIBOLD, fonts, weightToFamily } from '@/theme/fonts';
import { Day } from './Day';
import { MonthHeader } from './MonthHeader';

export type TCalendarProps = ComponentProps<typeof MonthCalendar>;

/**
 * The library counts weekdays from Sunday as 0.
 */
const MONDAY = 1;

export const themeConfig: NonNullable<TCalendarProps['theme']> = {
  calendarBackground: colors.white,
  weekVerticalMargin: 2,
  textDayFontFamily: weightToFamily[FONT_WEIGHT_REGULAR],
  textDayFontSize: 12,
  textDayHeaderFontFamily: weightToFamily[FONT_WEIGHT_REGULAR],
  textDayHeaderFontSize: 12,
  textDayHeaderFontWeight: '400',
  textSectionTitleColor: colors.gray500,
  textMonthFontFamily: weightToFamily[FONT_WEIGHT_SEMIBOLD],
  // The family is semibold by itself: a weight on top would thicken it once more.
  textMonthFontWeight: 'normal',
  textMonthFontSize: fonts.SEMIBOLD_16_24.fontSize,
  monthTextColor: colors.black,
  arrowColor: colors.black,
  dayTextColor: colors.black,
  todayTextColor: colors.primary700,
  selectedDayTextColor: colors.white,
  selectedDayBackgroundColor: colors.primary700,
  textDisabledColor: colors.gray400,
};

/** A month, in the app's language. */
export function Calendar({ theme, ...rest }: TCalendarProps) {
  // Runs before the month is drawn, and on each render, so that its names are set by the time they
  // are read.
  setCalendarLocaleConfig();
  // The theme is taken out of rest and merged, so a caller can change one colour and keep the
  // others; left in rest, it would replace the whole theme.
  return (
    <MonthCalendar
      firstDay={MONDAY}
      dayComponent={Day}
      customHeader={MonthHeader}
      theme={{ ...themeConfig, ...theme }}
      {...rest}
    />
  );
}
