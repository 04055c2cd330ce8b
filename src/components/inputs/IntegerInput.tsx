/*
 * Keeps what is typed as text, and reports it while typing, on submit and on leaving. Each of
 * these reports passes the same check first, so an unclear text reaches no callback and brings up
 * a message instead. A flag notes typing that no blur has followed yet, so that a field removed in
 * the middle of it can still report.
 */
import { useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useLatestState } from '@/components/hooks/useLatestState';
import { BaseTextInput, type TBaseTextInputProps } from '@/components/inputs/BaseTextInput';
import { FieldMessage } from '@/components/inputs/FieldMessage';
import { inputStyles } from '@/components/inputs/inputStyles';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { toInputNumberOrNull } from '@/utils/numbers';

/** Also true for no text at all. */
export const isWholeNumber = (text: string) => /^\d{0,9}$/.test(text);

type TProps = Pick<TBaseTextInputProps, 'ref' | 'accessibilityLabel'> & {
  /** What the field begins with. */
  value?: number | string | null;
  /** Told each number that is typed. */
  onChange?: (text: string) => void;
  onSubmit?: (value: number | null) => void;
  /** The user has left the field, or the field the screen. */
  onBlur?: (value: number | null) => void;
  isWarning?: boolean;
  readOnly?: boolean;
  inputStyle?: StyleProp<TextStyle>;
};

/**
 * A whole number on its own, without the button for questions that don't apply. Of any other text it
 * reports nothing, and says so.
 */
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
  const [text, setText, getText] = useLatestState(String(value ?? ''));
  // A ref, since the flag changes nothing on screen and must be read as it is now, not as it was
  // in some earlier render.
  const isUnreported = useRef(false);
  const isUnclear = !isWholeNumber(text);
  const report = (tell?: (number: number | null) => void) => {
    const latest = getText();
    // An empty text passes the check, so clearing the field is reported too. "12a" or a number of
    // ten digits doesn't pass, and `tell` isn't called.
    if (isWholeNumber(latest)) tell?.(toInputNumberOrNull(latest));
  };
  const leave = () => {
    // Cleared on every blur, so that a field which is left first and removed afterwards doesn't
    // report a second time.
    isUnreported.current = false;
    report(onBlur);
  };
  useLastWord(() => {
    if (isUnreported.current) leave();
  });

  // A warning, from the caller or from an unclear text, takes the place of `inputStyle` as a whole
  // and isn't laid over it.
  return (
    <View>
      <BaseTextInput
        ref={ref}
        accessibilityLabel={accessibilityLabel}
        keyboardType="number-pad"
        returnKeyType="done"
        autoCorrect={false}
        contextMenuHidden
        editable={!readOnly}
        value={text}
        onChangeText={(typed) => {
          setText(typed);
          isUnreported.current = true;
          // Checks the text just received, because `text` still belongs to the render before this
          // key.
          if (isWholeNumber(typed)) onChange?.(typed);
        }}
        onSubmitEditing={() => report(onSubmit)}
        onBlur={leave}
        style={isWarning || isUnclear ? [styles.field, styles.warning] : inputStyle}
      />
      {isUnclear && (
        <FieldMessage>{translate('mobile.routines.numberInput.notWhole')}</FieldMessage>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    ...inputStyles.default,
    ...fonts.REGULAR_16_19,
    lineHeight: undefined,
  },
  warning: { borderColor: colors.primary300 },
});
