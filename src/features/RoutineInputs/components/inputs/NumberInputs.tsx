import { type KeyboardTypeOptions, StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { toInputNumberOrNull } from '@/utils/numbers';
import { AnswerField, AnswerRow } from './AnswerField';
import { MAX_DIGITS, WHOLE_NUMBER } from './IntegerInput';
import type { TAnswerInputProps } from './question';
import { useTypedText } from './useTypedAnswer';

/** At most six digits, and two after the point. */
const AMOUNT = /^\d{0,6}(\.\d{0,2})?$/;

type TProps = TAnswerInputProps & { placeholder?: string };
type TNumberProps = TProps & {
  /** What can be typed. */
  pattern: RegExp;
  keyboardType: KeyboardTypeOptions;
  /** Stands in front of the number. */
  sign?: string;
  share?: number;
};

function NumberInput({ pattern, keyboardType, sign, share, placeholder, ...answer }: TNumberProps) {
  const { text, change, answerWith, leave, toggleNotAvailable } = useTypedText({
    ...answer,
    toAnswer: toInputNumberOrNull,
  });
  return (
    <AnswerRow {...answer} share={share} onNotAvailable={toggleNotAvailable}>
      <AnswerField
        keyboardType={keyboardType}
        contextMenuHidden
        maxLength={MAX_DIGITS}
        editable={!answer.readOnly}
        placeholder={placeholder}
        value={text}
        onChangeText={(typed) => {
          const number = typed.replace(',', '.');
          if (pattern.test(number)) change(number);
        }}
        onSubmitEditing={() => answerWith(text)}
        onBlur={leave}
        isAnswered={text !== ''}
        style={sign && styles.signedField}
      />
      {sign && (
        <View style={styles.sign}>
          <BaseText style={fonts.REGULAR_14_20}>{sign}</BaseText>
        </View>
      )}
    </AnswerRow>
  );
}

export const NumericInputV2 = (props: TProps) => (
  <NumberInput {...props} pattern={WHOLE_NUMBER} keyboardType="number-pad" />
);

export const CurrencyInputV2 = (props: TProps) => (
  <NumberInput
    {...props}
    pattern={AMOUNT}
    keyboardType="decimal-pad"
    sign={translate('mobile.common.currencySign')}
    share={1}
  />
);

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
