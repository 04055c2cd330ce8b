/*
 * Shows a one-time code as a row of digits beneath an invisible text field that takes the touches
 * and the keys. Nothing is kept here: the digits drawn come from `value`, with `_` for places
 * still empty, so the caller must hand back what `onChange` gives it or the typing won't show.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * These go before the cut to `length`, so that separators in pasted text cost no digit: with a
 * length of 6, '12-34 567' becomes '1234567' and then '123456'.
 */
const NO_DIGIT = /[^0-9]/g;

type TProps = {
  label: string;
  length: number;
  value: string;
  isWrong: boolean;
  isDisabled: boolean;
  onChange: (digits: string) => void;
};

/** A box for each digit. What is typed goes into one field, which lies over them all. */
export const CodeInput = ({ label, length, value, isWrong, isDisabled, onChange }: TProps) => (
  <View style={[styles.frame, isWrong && { borderColor: colors.primary500 }]}>
    {Array.from({ length }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the box at a place is always the same
      <BaseText key={index} aria-hidden style={styles.digit}>
        {value[index] ?? '_'}
      </BaseText>
    ))}
    <TextInput
      accessibilityLabel={label}
      autoFocus
      inputMode="numeric"
      autoComplete="one-time-code"
      caretHidden
      editable={!isDisabled}
      value={value}
      onChangeText={(text) => onChange(text.replace(NO_DIGIT, '').slice(0, length))}
      style={styles.field}
    />
  </View>
);

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    width: 220,
    minHeight: 56,
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.black,
  },
  digit: fonts.REGULAR_32_38,
  field: { ...StyleSheet.absoluteFill, opacity: 0 },
});
