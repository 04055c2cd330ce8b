import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import type { TBaseTextInputProps } from '@/components/inputs/BaseTextInput';
import { FieldMessage } from '@/components/inputs/FieldMessage';
import { BaseText } from '@/components/text/BaseText';
import { BleConnect } from '@/devices/thermometer/BleConnect';
import { useIsMeasured } from '@/devices/thermometer/useHasThermometer';
import { SIGNED_NUMBER_KEYBOARD } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { AnswerField } from './AnswerField';
import { NAButton } from './NAButton';
import { type TAnswerInputProps, useNameOf } from './question';

export const temperatureInputTestIDs = createParentTestIDObject('TemperatureInput', [
  'AlertTextContainer',
]);

/** "-273.15" and "999.999" have seven characters. */
const MAX_LENGTH = 7;

/** What the two measured answers, temperature and oil quality, have in common. */
export type TMeasuredInputProps = TAnswerInputProps & {
  placeholder?: string;
  /** The answer asks for corrective actions. */
  outOfRange?: boolean;
  /** The answer may come from a thermometer. */
  hasMFT?: boolean;
  /** Limits are compared with an answer of four decimals. */
  hasLimits?: boolean;
  /** Told whether something about the answer needs a look. */
  setValidationWarning?: (isWarning: boolean) => void;
};

type TProps = Pick<TBaseTextInputProps, 'keyboardType' | 'placeholder' | 'maxLength'> &
  Pick<TAnswerInputProps, 'notAvailable' | 'readOnly' | 'isSupportNAValue'> & {
    value: string;
    isTyping: boolean;
    /** What is wrong with the text. */
    message?: string;
    isWarning: boolean;
    isAlert?: boolean;
    unit: string;
    /** The unit that a press changes to; none where there is no choice. */
    otherUnit?: string;
    onUnitPress: () => void;
    onChangeText: (text: string) => void;
    onSubmit: () => void;
    onBlur: () => void;
    onNotAvailable: () => void;
    setValidationWarning?: (isWarning: boolean) => void;
    hasMFT?: boolean;
    isOilChecking?: boolean;
    /** Told what a thermometer has measured; not a number when it has no value. */
    onMeasure: (value: number) => void;
    /** A cell of a matrix: its button stands below the field. */
    isNarrow?: boolean;
  };

/** A field for a measured number, with its unit inside. */
export function MeasuredField({
  value,
  isTyping,
  message,
  isWarning,
  isAlert,
  unit,
  otherUnit,
  onUnitPress,
  onSubmit,
  onNotAvailable,
  setValidationWarning,
  notAvailable,
  readOnly,
  isSupportNAValue = true,
  hasMFT = false,
  isOilChecking = false,
  onMeasure,
  isNarrow = false,
  ...field
}: TProps) {
  const nameOf = useNameOf();
  const isMeasured = useIsMeasured(hasMFT && !readOnly, isOilChecking);
  useEffect(() => setValidationWarning?.(isWarning), [setValidationWarning, isWarning]);
  const alert = isWarning && message && (
    <FieldMessage {...temperatureInputTestIDs.AlertTextContainer}>{message}</FieldMessage>
  );
  return (
    <View>
      <View style={!isNarrow && styles.row}>
        <View style={!isNarrow && [styles.field, isOilChecking && styles.oilField]}>
          <AnswerField
            keyboardType={SIGNED_NUMBER_KEYBOARD}
            contextMenuHidden
            maxLength={MAX_LENGTH}
            {...field}
            // A thermometer may be there only now.
            editable={!readOnly && (!isMeasured || isTyping)}
            value={value}
            onSubmitEditing={onSubmit}
            isAnswered={value !== ''}
            isAlert={isAlert || isWarning}
            style={styles.text}
          />
          <View style={styles.unit}>
            <BaseText style={fonts.REGULAR_14_20}>{unit}</BaseText>
          </View>
        </View>
        {isNarrow && alert}
        {otherUnit && (
          <PressableOpacity
            accessibilityLabel={nameOf(otherUnit)}
            hitSlop={DEFAULT_HIT_SLOP}
            onPress={onUnitPress}
            style={styles.toggle}
          >
            <BaseText style={styles.toggleText}>{otherUnit}</BaseText>
          </PressableOpacity>
        )}
        {(isMeasured || isSupportNAValue) && (
          <View
            style={[
              styles.buttons,
              isNarrow ? styles.buttonsBelow : styles.buttonsBeside,
              isOilChecking && styles.oilButtons,
            ]}
          >
            {isMeasured && (
              <BleConnect onValue={onMeasure} isOilChecking={isOilChecking} nameOf={nameOf} />
            )}
            {isSupportNAValue && (
              <NAButton
                notAvailableValue={notAvailable}
                readonly={readOnly}
                onPress={onNotAvailable}
                containerStyle={styles.button}
              />
            )}
          </View>
        )}
      </View>
      {!isNarrow && alert}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  field: { flex: 1, minWidth: 132 },
  // Room for the placeholder beside the longer units, also on a small phone.
  oilField: { minWidth: 152 },
  text: { paddingRight: 52 },
  unit: {
    position: 'absolute',
    right: 12,
    height: '100%',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  toggle: { height: 40, justifyContent: 'center' },
  toggleText: { ...fonts.REGULAR_14_24, color: colors.gray500, textDecorationLine: 'underline' },
  buttons: { flexDirection: 'row', gap: 8 },
  buttonsBeside: { flexBasis: '45%', flexShrink: 1 },
  // "%TPM" takes more of the field than "°C".
  oilButtons: { flexBasis: '40%' },
  buttonsBelow: { marginTop: 8 },
  button: { flex: 1 },
});
