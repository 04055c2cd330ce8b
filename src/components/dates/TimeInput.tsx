/*
 * Shows a picked date or time as a field and opens a modal picker when the field is pressed. The
 * value belongs to the caller: the component's own state is just whether the picker is open, and a
 * confirmed pick goes out through onTimeChange. The text therefore changes only when the caller
 * passes a new date.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { date as toDate } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { DateTimePickerModal } from '@/platform/pickers';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_ENGLISH_LANGUAGE_CODE } from '@/utils/constants';
import { DATE_FORMAT, TIME_FORMAT } from '@/utils/time';

/**
 * The constant and the type below share a name, so EDatePickerMode.TIME can be used as a value and
 * EDatePickerMode as the union of the three texts.
 */
export const EDatePickerMode = { DATE: 'date', TIME: 'time', DATE_TIME: 'datetime' } as const;
export type EDatePickerMode = (typeof EDatePickerMode)[keyof typeof EDatePickerMode];

function formatDateByMode(date: Date, mode: EDatePickerMode, isNextDay?: boolean) {
  if (mode === EDatePickerMode.DATE) return toDate(date).format(DATE_FORMAT);
  if (mode !== EDatePickerMode.TIME) return '';
  // The mark for the next day goes with times only; the date branch above has returned by then and
  // ignores isNextDay.
  return `${toDate(date).format(TIME_FORMAT)}${isNextDay ? ' (+1)' : ''}`;
}

/**
 * Modes other than TIME share the placeholder of a date.
 */
const formatPlaceholderByMode = (mode: EDatePickerMode) =>
  translate(
    mode === EDatePickerMode.TIME
      ? 'mobile.common.timePicker.timePlaceholder'
      : 'mobile.common.timePicker.datePlaceholder',
  );

/** A picked date or time as a field shows it, or what the field says without one. */
export const getFormattedDate = (
  date: Date | null | undefined,
  mode: EDatePickerMode,
  isNextDay?: boolean,
) => (date ? formatDateByMode(date, mode, isNextDay) : formatPlaceholderByMode(mode));

type TProps = {
  date?: Date | null;
  /** Where the picker starts while there is no date; now, unless given. */
  initialDate?: Date;
  /**
   * Leaving this out counts as invalid, because the field tests !isValid: an enabled field has the
   * border and the error line of an invalid one unless true is passed. A disabled field shows
   * neither.
   */
  isValid?: boolean;
  /** The time belongs to the day after. */
  nextDay?: boolean;
  errorText?: string;
  onTimeChange: (date: Date) => void;
  /** Shows the value alone, without a field around it. */
  disabled?: boolean;
  pickerMode?: EDatePickerMode;
  maximumDate?: Date;
  placeholder?: string;
  accessibilityLabel?: string;
  testID?: string;
};

/** A field that asks for a time or a date when it is pressed. */
export function TimeInput({
  date,
  initialDate,
  isValid,
  nextDay,
  errorText,
  onTimeChange,
  disabled = false,
  pickerMode = EDatePickerMode.TIME,
  maximumDate,
  placeholder,
  accessibilityLabel,
  testID,
}: TProps) {
  const [isPicking, setIsPicking] = useState(false);
  // A date comes first, then the caller's placeholder, then the translated one of the mode. With
  // no date and the placeholder 'Start' the left side is '' and 'Start' is shown; with neither,
  // getFormattedDate already returns the mode's own text. An empty result for a date also falls
  // back to the placeholder.
  const text =
    (date || !placeholder ? getFormattedDate(date, pickerMode, nextDay) : '') || placeholder;
  // An accessibility label replaces the visible text for a screen reader, so the text is appended
  // to it; otherwise the picked value would go unheard. Without a label the text speaks for
  // itself.
  return (
    <View>
      <PressableOpacity
        testID={testID}
        accessibilityLabel={accessibilityLabel && `${accessibilityLabel}: ${text}`}
        disabled={disabled}
        onPress={() => setIsPicking(true)}
        style={!disabled && [styles.field, !isValid && styles.invalidField]}
      >
        <BaseText style={[styles.text, !date && styles.placeholder]}>{text}</BaseText>
      </PressableOpacity>
      {!disabled && !isValid && <BaseText style={styles.error}>{errorText}</BaseText>}
      <DateTimePickerModal
        isVisible={isPicking}
        title={translate(
          pickerMode === EDatePickerMode.TIME
            ? 'mobile.shiftSelection.pickTheTime'
            : 'mobile.common.pickTheDate',
        )}
        date={date ?? initialDate}
        mode={pickerMode}
        maximumDate={maximumDate}
        locale={DEFAULT_ENGLISH_LANGUAGE_CODE}
        confirmText={translate('mobile.common.confirm')}
        cancelText={translate('mobile.common.cancel')}
        testID="TimeInput_Picker"
        onConfirm={(picked) => {
          // Visibility is controlled from here, so confirming has to close the picker itself
          // before it reports the pick. Cancelling just closes it and leaves the caller's date
          // alone.
          setIsPicking(false);
          onTimeChange(picked);
        }}
        onCancel={() => setIsPicking(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    width: '85%',
    padding: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  invalidField: { borderColor: colors.primary800 },
  text: fonts.REGULAR_16_24,
  placeholder: { color: colors.gray500 },
  error: { ...fonts.MEDIUM_12_16, marginTop: 4, color: colors.primary800 },
});
