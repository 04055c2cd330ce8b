/*
 * Draws the days to choose from, week by week, as groups of radio buttons. `getSnoozeWeeks`
 * decides from the shift day and the latest end which days there are and which of them are
 * enabled. The choice is held by the caller: a press hands out the day as a string, and the day
 * looks selected once that string comes back as `selectedDate`.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedShiftDayOfWeek } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import type { TDate } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DAY_NAME_FORMAT, SERVER_DATE_FORMAT, WEEK_DAY_DD_NAME_FORMAT } from '@/utils/time';
import { getShiftDay, getSnoozeWeeks } from '../snoozeDays';

/**
 * Half of it is the radius, 20 for 40, which makes the day a circle.
 */
const DAY_SIZE = 40;

type TProps = {
  /** "YYYY-MM-DD" */
  selectedDate: string | null;
  /**
   * Gets the day in the format in which `selectedDate` is expected back.
   */
  onDayPress: (day: string) => void;
  /** The latest end that the snooze may have. */
  maxSnoozedDate: string;
};

/** The days of this week and the next on which a snoozed question can come back. */
export function DatePickerScreen({ selectedDate, onDayPress, maxSnoozedDate }: TProps) {
  const shiftDay = getShiftDay(useSelector(selectAssignedShiftDayOfWeek));
  return getSnoozeWeeks(shiftDay, maxSnoozedDate).map((days, index) => {
    // The title made from this is also the key of the week, so more than two weeks would give
    // duplicate keys.
    const week = index === 0 ? 'thisWeek' : 'nextWeek';
    const title = translate(`mobile.checklist.checklistItem.snoozed.title.${week}`);
    return (
      <View key={title} role="radiogroup" aria-label={title} style={styles.week}>
        <BaseText style={styles.title}>{title}</BaseText>
        <View style={styles.days}>
          {days.map(({ day, isEnabled }) => {
            // One string serves as key, as the value handed out and for the comparison.
            // `selectedDate` has to be in the same format: with a time added to it, no day would
            // look selected.
            const value = day.format(SERVER_DATE_FORMAT);
            return (
              <Day
                key={value}
                day={day}
                isEnabled={isEnabled}
                isSelected={value === selectedDate}
                onPress={() => onDayPress(value)}
              />
            );
          })}
        </View>
      </View>
    );
  });
}

type TDayProps = { day: TDate; isEnabled: boolean; isSelected: boolean; onPress: () => void };

/**
 * The visible text is only a part of the date, so the label gives screen readers the whole of it.
 * The background of a disabled day is on the wrapping view and that of a selected day on the
 * circle, so one doesn't replace the other. For the number the selected style comes last and wins.
 */
const Day = ({ day, isEnabled, isSelected, onPress }: TDayProps) => (
  <View style={styles.day}>
    <BaseText style={styles.weekday}>{day.format(WEEK_DAY_DD_NAME_FORMAT)}</BaseText>
    <View style={!isEnabled && styles.disabled}>
      <PressableOpacity
        role="radio"
        aria-checked={isSelected}
        accessibilityLabel={day.format('LL')}
        disabled={!isEnabled}
        onPress={onPress}
        style={[styles.circle, isSelected && styles.selected]}
      >
        <BaseText
          style={[
            styles.number,
            !isEnabled && styles.disabledNumber,
            isSelected && styles.selectedNumber,
          ]}
        >
          {day.format(DAY_NAME_FORMAT)}
        </BaseText>
      </PressableOpacity>
    </View>
  </View>
);

const styles = StyleSheet.create({
  week: { gap: 12 },
  title: fonts.BOLD_16_24,
  days: { flexDirection: 'row', justifyContent: 'space-between', maxWidth: 480 },
  day: { alignItems: 'center', gap: 4 },
  weekday: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  disabled: { backgroundColor: colors.gray150 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: DAY_SIZE,
    height: DAY_SIZE,
    borderRadius: DAY_SIZE / 2,
  },
  selected: { backgroundColor: colors.primary500 },
  number: fonts.MEDIUM_14_20,
  disabledNumber: { color: colors.gray400 },
  selectedNumber: { color: colors.white },
});
