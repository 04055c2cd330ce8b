/*
 * Provides the fields for whole numbers and for amounts of money, both built on one shared field.
 * Each brings its own check, message and keyboard. useTypedText holds the text and turns it into
 * an answer through that check; text that fails stays in the field with an alert and a message,
 * and the parent is told of the warning.
 */
import { useEffect } from 'react';
import { type KeyboardTypeOptions, StyleSheet, View } from 'react-native';
import { FieldMessage } from '@/components/inputs/FieldMessage';
import { isWholeNumber } from '@/components/inputs/IntegerInput';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { toInputNumberOrNull } from '@/utils/numbers';
import { AnswerField, AnswerRow } from './AnswerField';
import type { TAnswerInputProps } from './question';
import { useTypedText } from './useTypedAnswer';

/** At most six digits, and two after the point. */
const isAmount = (text: string) => /^(\d{1,6}\.?|\d{0,6}\.\d{1,2})?$/.test(text);

type TProps = TAnswerInputProps & {
  placeholder?: string;
  setValidationWarning?: (isWarning: boolean) => void;
};
type TNumberProps = TProps & {
  isValid: (text: string) => boolean;
  /** Said of any other text. That stays as it is: with a point left out, 2.5 would be 25. */
  message: string;
  keyboardType: KeyboardTypeOptions;
  /** Stands in front of the number. */
  sign?: string;
  /**
   * Left out, it falls back to the row's own default of 2.
   */
  share?: number;
};

function NumberInput({
  isValid,
  message,
  keyboardType,
  sign,
  share,
  placeholder,
  setValidationWarning,
  ...answer
}: TNumberProps) {
  const { text, isUnclear, change, finish, leave, toggleNotAvailable } = useTypedText({
    ...answer,
    // Undefined stands for text that can't be read as an answer, which differs from null, no
    // answer. The check sees the text without outer spaces.
    toAnswer: (typed) => (isValid(typed.trim()) ? toInputNumberOrNull(typed) : undefined),
  });
  // Also runs on mount, so the parent hears false for a field that begins without a problem.
  useEffect(() => setValidationWarning?.(isUnclear), [setValidationWarning, isUnclear]);
  // A typed comma becomes a point before the check, so "2,5" is kept as "2.5". Only the first
  // comma is replaced.
  return (
    <View>
      <AnswerRow {...answer} share={share} onNotAvailable={toggleNotAvailable}>
        <AnswerField
          keyboardType={keyboardType}
          contextMenuHidden
          editable={!answer.readOnly}
          placeholder={placeholder}
          value={text}
          onChangeText={(typed) => change(typed.replace(',', '.'))}
          onSubmitEditing={finish}
          onBlur={leave}
          isAnswered={text !== ''}
          isAlert={isUnclear}
          style={sign && styles.signedField}
        />
        {sign && (
          <View style={styles.sign}>
            <BaseText style={fonts.REGULAR_14_20}>{sign}</BaseText>
          </View>
        )}
      </AnswerRow>
      {isUnclear && <FieldMessage>{message}</FieldMessage>}
    </View>
  );
}

export const NumericInputV2 = (props: TProps) => (
  <NumberInput
    {...props}
    isValid={isWholeNumber}
    message={translate('mobile.routines.numberInput.notWhole')}
    keyboardType="number-pad"
  />
);

/**
 * "12." and ".5" pass, so an amount can be typed without a warning after the point; "1.234" and
 * "1234567" don't. With a share of 1, field and button are equally wide.
 */
export const CurrencyInputV2 = (props: TProps) => (
  <NumberInput
    {...props}
    isValid={isAmount}
    message={translate('mobile.routines.numberInput.noAmount')}
    keyboardType="decimal-pad"
    sign={translate('mobile.common.currencySign')}
    share={1}
  />
);

/**
 * The sign lies over the field from 12 on, and the padding of 28 keeps the number clear of it.
 * Presses on the sign go through to the field.
 */
const styles = StyleSheet.create({
  signedField: { paddingLeft: 28 },
  sign: {
    position: 'absolute',
    left: 12,
    height: '100%',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
