/*
 * Draws one day of a month as a pressable cell of fixed height. The calendar hands in the date,
 * its state and its marking; the marking decides whether a coloured band runs behind the number,
 * where that band stops, and whether the number looks chosen. A press hands the same date object
 * back through onPress.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Calendar, DateData } from 'react-native-calendars';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { date as toDate } from '@/i18n/dates';
import { customTextStyle } from './period';

type TCalendarDay = NonNullable<ComponentProps<typeof Calendar>['dayComponent']>;
type TProps = Omit<ComponentProps<TCalendarDay>, 'date' | 'onPress'> & {
  date?: DateData;
  onPress?: (date?: DateData) => void;
};

/**
 * A day of a month. The calendar's own days are smaller than a finger, and a screen reader says of
 * the chosen one that it has no entries.
 */
export function Day({
  date,
  state,
  marking = {},
  theme = {},
  disableAllTouchEventsForDisabledDays = false,
  onPress,
  testID,
}: TProps) {
  // A defined colour is what makes a day part of a period: it draws the band and sets
  // aria-selected, even while `selected` is false. The marks of createDateRange carry a colour for
  // the middle days as well as for the ends.
  const { selected = false, startingDay, endingDay, color: band } = marking;
  // The marking wins over the state, so an explicit false enables a day whose state is 'disabled'.
  // A disabled day is drawn in the disabled colour, yet it still takes presses unless
  // disableAllTouchEventsForDisabledDays or marking.disableTouchEvent blocks them.
  const isDisabled = marking.disabled ?? state === 'disabled';
  const colorOfState = {
    color: isDisabled
      ? theme.textDisabledColor
      : state === 'today'
        ? theme.todayTextColor
        : theme.dayTextColor,
  };
  // Later text styles override earlier ones, so marking.customTextStyle has the last word over the
  // colours of state and selection.
  return (
    <PressableOpacity
      testID={testID}
      accessibilityLabel={toDate(date?.dateString).format('dddd, D MMMM YYYY')}
      aria-selected={selected || band !== undefined}
      disabled={marking.disableTouchEvent ?? (isDisabled && disableAllTouchEventsForDisabledDays)}
      onPress={() => onPress?.(date)}
      style={styles.cell}
    >
      {band !== undefined && (
        <View
          style={[
            styles.band,
            startingDay && styles.fromMiddle,
            endingDay && styles.toMiddle,
            { backgroundColor: band },
          ]}
        />
      )}
      <View style={(startingDay || endingDay) && [styles.end, { backgroundColor: band }]}>
        <BaseText
          style={[
            { fontFamily: theme.textDayFontFamily, fontSize: theme.textDayFontSize },
            colorOfState,
            selected && [
              customTextStyle,
              {
                color: theme.selectedDayTextColor,
                backgroundColor: theme.selectedDayBackgroundColor,
              },
            ],
            marking.customTextStyle,
          ]}
        >
          {date?.day}
        </BaseText>
      </View>
    </PressableOpacity>
  );
}

const CELL_HEIGHT = 44;
const BAND_HEIGHT = 34;

/**
 * The band leaves (44 - 34) / 2 = 5 free above and below. A period of one day gets both fromMiddle
 * and toMiddle, which leaves the band no width, so only the circle of `end` shows.
 */
const styles = StyleSheet.create({
  cell: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: CELL_HEIGHT,
  },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: (CELL_HEIGHT - BAND_HEIGHT) / 2,
    height: BAND_HEIGHT,
  },
  fromMiddle: { left: '50%' },
  toMiddle: { right: '50%' },
  end: {
    alignItems: 'center',
    justifyContent: 'center',
    width: BAND_HEIGHT,
    height: BAND_HEIGHT,
    borderRadius: BAND_HEIGHT / 2,
  },
});
