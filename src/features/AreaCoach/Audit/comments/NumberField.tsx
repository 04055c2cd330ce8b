/*
 * Draws a text field for a number, with a warning sign and a unit inside its right end, another
 * unit to press beside it and a message below. It holds no state and doesn't read the number:
 * text, warning and message all come from the caller.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseTextInput, type TBaseTextInputProps } from '@/components/inputs/BaseTextInput';
import { FieldMessage } from '@/components/inputs/FieldMessage';
import { fieldStyles } from '@/components/inputs/fieldStyles';
import { BaseText } from '@/components/text/BaseText';
import { SIGNED_NUMBER_KEYBOARD } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';

export const temperatureInputTestIDs = createParentTestIDObject('TemperatureInput', [
  'AlertTextContainer',
]);

/**
 * The text field's own style is left out, because here style belongs to the outermost view.
 */
type TProps = Omit<TBaseTextInputProps, 'style'> & {
  /**
   * Only a label: nothing is converted here.
   */
  unit?: string;
  /** The unit that a press changes to. */
  otherUnit?: string;
  /**
   * Has an effect only together with otherUnit, as there is nothing to press without it.
   */
  onUnitPress?: () => void;
  /** What is wrong with the number, or what it should be. */
  message?: string;
  /**
   * Draws the alert style and the sign. The message doesn't depend on it, so a caller that wants
   * both must pass both.
   */
  isWarning?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * For the box around the input, for example to change its greatest width of 120.
   */
  fieldStyle?: StyleProp<ViewStyle>;
};

/** A field for a number of a few digits. */
export function NumberField({
  unit,
  otherUnit,
  onUnitPress,
  message,
  isWarning,
  style,
  fieldStyle,
  ...field
}: TProps) {
  // The caller's props are spread after the defaults, so a keyboardType such as number-pad
  // replaces the signed keyboard. The styles come after the spread and stay as they are here.
  return (
    <View style={style}>
      <View style={styles.row}>
        <View style={[styles.field, fieldStyle]}>
          <BaseTextInput
            keyboardType={SIGNED_NUMBER_KEYBOARD}
            returnKeyType="done"
            autoCorrect={false}
            contextMenuHidden
            {...field}
            style={[
              fieldStyles.field,
              fieldStyles.line,
              isWarning && fieldStyles.alert,
              styles.text,
            ]}
          />
          <View style={styles.inside}>
            {isWarning && <SvgIcon name={AppIcons.ExclamationTriangle} width={18} height={18} />}
            {unit && <BaseText style={fonts.REGULAR_14_20}>{unit}</BaseText>}
          </View>
        </View>
        {otherUnit && (
          <PressableOpacity hitSlop={DEFAULT_HIT_SLOP} onPress={onUnitPress} style={styles.toggle}>
            <BaseText style={styles.toggleText}>{otherUnit}</BaseText>
          </PressableOpacity>
        )}
      </View>
      {message && (
        <FieldMessage {...temperatureInputTestIDs.AlertTextContainer}>{message}</FieldMessage>
      )}
    </View>
  );
}

/**
 * The sign and the unit lie over the input, so the text keeps 48 free at its right: 8 for the
 * inset, 18 for the sign and 2 for the gap leave 20 for the unit. With pointerEvents none, a press
 * on them reaches the input.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  field: { flex: 1, maxWidth: 120 },
  text: { paddingRight: 48 },
  inside: {
    position: 'absolute',
    right: 8,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    pointerEvents: 'none',
  },
  toggle: { height: 40, justifyContent: 'center' },
  toggleText: { ...fonts.REGULAR_14_24, color: colors.gray500, textDecorationLine: 'underline' },
});
