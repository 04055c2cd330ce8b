/*
 * Renders one shift as a title with a switch and, when the shift is on, a start and an end time
 * side by side. It holds no state: the hours, errors and next-day marks come in as props, and each
 * change goes straight back to the parent. Times are turned into dates for the inputs and back
 * into times of day on the way out.
 */
import { StyleSheet, View } from 'react-native';
import { BaseSwitchHandler } from '@/components/choices/BaseSwitchHandler';
import { TimeInput } from '@/components/dates/TimeInput';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { fromPickerDate, getTimeNow, toPickerDate } from '../../timeOfDay';
import type { TShiftHours, TTimeOfDay } from '../../types';

/**
 * Drives both inputs, in the order in which they stand on the row. `as const` keeps the names as
 * literal types, from which TField is derived, so a field added here must also be a key of the
 * hours.
 */
const FIELDS = [
  {
    name: 'startTime',
    nextDay: 'startNextDay',
    label: 'mobile.shiftSelection.startTime',
    error: 'mobile.shiftSelection.shiftDateErrors.toStart',
  },
  {
    name: 'endTime',
    nextDay: 'endNextDay',
    label: 'mobile.shiftSelection.endTime',
    error: 'mobile.shiftSelection.shiftDateErrors.toEnd',
  },
] as const;

type TField = (typeof FIELDS)[number]['name'];

type TProps = {
  title: string;
  enabled: boolean;
  hours?: Partial<TShiftHours>;
  nextDay?: { startNextDay: boolean; endNextDay: boolean };
  /**
   * A field is marked wrong by being present; one without an error is left out.
   */
  errors?: Partial<Record<TField, true>>;
  /**
   * Takes the switch away and disables the inputs, but the times of an enabled shift still show.
   */
  disabledInput: boolean;
  onEnableChange: (isOn: boolean) => void;
  onTimeChange: (field: TField, time: TTimeOfDay) => void;
};

/** One shift of a day: whether there is one, and its hours. */
export function ShiftRow({
  title,
  enabled,
  hours,
  nextDay,
  errors,
  disabledInput,
  onEnableChange,
  onTimeChange,
}: TProps) {
  // Switching a shift off only hides its inputs here. Whether its hours are kept is up to the
  // parent.
  return (
    <View style={styles.shift}>
      <View style={styles.header}>
        <BaseText style={[styles.title, !enabled && styles.off]}>{title}</BaseText>
        {!disabledInput && (
          <BaseSwitchHandler label={title} value={enabled} onValueChange={onEnableChange} />
        )}
      </View>
      {enabled && (
        <View style={styles.times}>
          {FIELDS.map(({ name, nextDay: mark, label, error }) => {
            // An unset time is passed on as no date, with the present time beside it as the
            // initial date. With a start of 09:00 and no end, the first input gets 09:00 and the
            // second undefined, so the end isn't mistaken for a chosen time.
            const time = hours?.[name];
            return (
              <View key={name} style={styles.time}>
                <BaseText style={styles.label}>{translate(label)}</BaseText>
                <TimeInput
                  accessibilityLabel={`${title} ${translate(label)}`}
                  date={time ? toPickerDate(time) : undefined}
                  initialDate={toPickerDate(getTimeNow())}
                  isValid={!errors?.[name]}
                  nextDay={nextDay?.[mark]}
                  errorText={translate(error)}
                  disabled={disabledInput}
                  onTimeChange={(date) => onTimeChange(name, fromPickerDate(date))}
                />
              </View>
            );
          })}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  shift: { gap: 12 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 32,
  },
  title: fonts.BOLD_16_24,
  off: { color: colors.gray400 },
  times: { flexDirection: 'row' },
  time: { flex: 1, gap: 4 },
  label: { ...fonts.REGULAR_12_16, color: colors.gray500 },
});
