import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Calendar as MonthCalendar } from 'react-native-calendars';
import { setCalendarLocaleConfig } from '@/i18n/calendarLocale';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FONT_WEIGHT_REGULAR, FONT_WEIGHT_SEMIBOLD, fonts, weightToFamily } from '@/theme/fonts';

export type TCalendarProps = ComponentProps<typeof MonthCalendar>;

const MONDAY = 1;

export const themeConfig: NonNullable<TCalendarProps['theme']> = {
  calendarBackground: colors.white,
  textDayFontFamily: weightToFamily[FONT_WEIGHT_REGULAR],
  textDayFontSize: 12,
  textDayStyle: { marginTop: 9 },
  textDayHeaderFontFamily: weightToFamily[FONT_WEIGHT_REGULAR],
  textDayHeaderFontSize: 12,
  textDayHeaderFontWeight: '400',
  textSectionTitleColor: colors.gray500,
  textMonthFontFamily: weightToFamily[FONT_WEIGHT_SEMIBOLD],
  // The family is semibold by itself: a weight on top would thicken it once more.
  textMonthFontWeight: 'normal',
  textMonthFontSize: fonts.SEMIBOLD_16_24.fontSize,
  monthTextColor: colors.black,
  dayTextColor: colors.black,
  todayTextColor: colors.primary700,
  selectedDayTextColor: colors.white,
  selectedDayBackgroundColor: colors.primary700,
  textDisabledColor: colors.gray400,
  arrowStyle: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
};

/** A month, in the app's language. */
export function Calendar({ theme, ...rest }: TCalendarProps) {
  setCalendarLocaleConfig();
  return (
    <MonthCalendar
      firstDay={MONDAY}
      renderArrow={CalendarArrow}
      theme={{ ...themeConfig, ...theme }}
      {...rest}
    />
  );
}

const CalendarArrow = (direction: string) => {
  const isRight = direction === 'right';
  return (
    <View
      role="img"
      aria-label={translate(`mobile.common.calendar.${isRight ? 'next' : 'previous'}Month`)}
      style={[styles.arrow, isRight ? styles.right : styles.left]}
    />
  );
};

const styles = StyleSheet.create({
  arrow: { borderWidth: 5, borderColor: colors.transparent },
  right: { borderLeftColor: colors.black, marginLeft: 5 },
  left: { borderRightColor: colors.black, marginRight: 5 },
});
