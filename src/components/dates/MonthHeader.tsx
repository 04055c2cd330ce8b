/*
 * Draws the head of a month: its name between two arrow buttons, and the names of the weekdays
 * below. Presses are summed in a ref until the next render is committed, and addMonth receives
 * that sum instead of single steps. Colours and fonts come from the theme that is passed in.
 */
import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Calendar } from 'react-native-calendars';
import { weekDayNames } from 'react-native-calendars/src/dateutils';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';

type TProps = Pick<ComponentProps<typeof Calendar>, 'theme' | 'firstDay'> & {
  month: { toString: (format: string) => string };
  addMonth: (count: number) => void;
};

/**
 * Names the month, between the ways to its neighbours. The calendar's own arrows have neither name nor
 * role for those who can't see them.
 */
export function MonthHeader({ month, addMonth, theme = {}, firstDay }: TProps) {
  const { arrowColor } = theme;
  // Counted from the month that is drawn: a busy phone hands on two presses before it draws the first.
  const steps = useRef(0);
  // Has no dependency list on purpose: it runs after each commit, so the count is back at 0 once a
  // new month is drawn. Without it the next press would add to steps that were already taken.
  useLayoutEffect(() => {
    steps.current = 0;
  });
  // Two presses on the next month before a render call addMonth(1) and then addMonth(2), both
  // counted from the month still on show. Next followed by previous gives 1 and then 0, which is
  // that same month again.
  const move = (count: number) => {
    steps.current += count;
    addMonth(steps.current);
  };
  const weekDay = {
    color: theme.textSectionTitleColor,
    fontFamily: theme.textDayHeaderFontFamily,
    fontSize: theme.textDayHeaderFontSize,
  };
  // The month's name is a live region, so a screen reader speaks the new name after a press
  // although the focus stays on the arrow.
  return (
    <View>
      <View style={styles.row}>
        <PressableOpacity
          accessibilityLabel={translate('mobile.common.calendar.previousMonth')}
          onPress={() => move(-1)}
          style={styles.button}
        >
          <View style={[styles.arrow, styles.toStart, { borderRightColor: arrowColor }]} />
        </PressableOpacity>
        <BaseText
          aria-live="polite"
          style={{
            color: theme.monthTextColor,
            fontFamily: theme.textMonthFontFamily,
            fontSize: theme.textMonthFontSize,
          }}
        >
          {month.toString('MMMM yyyy')}
        </BaseText>
        <PressableOpacity
          accessibilityLabel={translate('mobile.common.calendar.nextMonth')}
          onPress={() => move(1)}
          style={styles.button}
        >
          <View style={[styles.arrow, styles.toEnd, { borderLeftColor: arrowColor }]} />
        </PressableOpacity>
      </View>
      {/* Each day says its own. */}
      <View aria-hidden style={styles.week}>
        {weekDayNames(firstDay).map((name: string, index: number) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two days share a letter
          <BaseText key={index} style={[styles.weekDay, weekDay]}>
            {name}
          </BaseText>
        ))}
      </View>
    </View>
  );
}

/**
 * An arrow is an empty View, 10 by 10 through its borders alone. One border has a colour and the
 * others are transparent, which leaves a triangle in one half of the box. The margin of 5 on that
 * side moves the box by 2.5, so the visible half sits in the middle of its button.
 */
const ARROW_SIZE = 5;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 6,
    paddingHorizontal: 10,
  },
  button: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44 },
  arrow: { borderWidth: ARROW_SIZE, borderColor: colors.transparent },
  toStart: { marginRight: ARROW_SIZE },
  toEnd: { marginLeft: ARROW_SIZE },
  week: { flexDirection: 'row', justifyContent: 'space-around', marginTop: 7 },
  weekDay: { width: 32, marginTop: 2, marginBottom: 7, textAlign: 'center' },
});
