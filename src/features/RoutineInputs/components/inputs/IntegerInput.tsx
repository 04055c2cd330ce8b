/*
 * Edits a whole number as text and gives it to its callbacks as a number or null. Typing updates
 * the text and marks it as unreported; leaving the field reports it and clears the mark, which
 * useLastWord checks so that a number already told isn't told again.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useLastWord } from '@/components/hooks/useLastWord';
import { BaseTextInput, type TBaseTextInputProps } from '@/components/inputs/BaseTextInput';
import { inputStyles } from '@/components/inputs/inputStyles';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { toInputNumberOrNull } from '@/utils/numbers';

export const MAX_DIGITS = 9;
/**
 * Matches empty text too, so that the field can be cleared.
 */
export const WHOLE_NUMBER = /^\d*$/;

type TProps = Pick<TBaseTextInputProps, 'ref' | 'accessibilityLabel'> & {
  /** What the field begins with. */
  value?: number | string | null;
  /** Told each text that is typed. */
  onChange?: (text: string) => void;
  onSubmit?: (value: number | null) => void;
  /** The user has left the field, or the field the screen. */
  onBlur?: (value: number | null) => void;
  isWarning?: boolean;
  readOnly?: boolean;
  inputStyle?: StyleProp<TextStyle>;
};

/** A whole number on its own, without the button for questions that don't apply. */
export function IntegerInput({
  ref,
  value,
  onChange,
  onSubmit,
  onBlur,
  isWarning = false,
  readOnly = false,
  inputStyle = styles.field,
  accessibilityLabel,
}: TProps) {
  // Read only when the field mounts: a later change of value doesn't reach the text, unless the
  // parent gives the field a new key.
  const [text, setText] = useState(String(value ?? ''));
  const [isUnreported, setIsUnreported] = useState(false);
  const leave = () => {
    setIsUnreported(false);
    onBlur?.(toInputNumberOrNull(text));
  };
  useLastWord(() => {
    if (isUnreported) leave();
  });

  return (
    <BaseTextInput
      ref={ref}
      accessibilityLabel={accessibilityLabel}
      keyboardType="number-pad"
      returnKeyType="done"
      autoCorrect={false}
      contextMenuHidden
      maxLength={MAX_DIGITS}
      editable={!readOnly}
      value={text}
      onChangeText={(typed) => {
        // A refused change leaves the whole text as it was: "12" stays "12" when "12-" comes in,
        // and onChange isn't told.
        if (!WHOLE_NUMBER.test(typed)) return;
        setText(typed);
        setIsUnreported(true);
        onChange?.(typed);
      }}
      onSubmitEditing={() => onSubmit?.(toInputNumberOrNull(text))}
      onBlur={leave}
      style={isWarning ? [styles.field, styles.warning] : inputStyle}
    />
  );
}

/**
 * A warning uses this field style with another border and leaves out the caller's inputStyle.
 */
const styles = StyleSheet.create({
  field: {
    ...inputStyles.default,
    ...fonts.REGULAR_16_19,
    lineHeight: undefined,
  },
  warning: { borderColor: colors.primary300 },
});
