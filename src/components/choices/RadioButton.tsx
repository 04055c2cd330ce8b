/*
 * Draws one radio button and links it to the group around it through context. The group supplies
 * the chosen value and a handler; the button compares that value with its own to know whether it
 * is selected, and on a press reports its value to its own handler and then to the group. It keeps
 * no state, so the selection moves only when the caller passes a new value down.
 */
import { memo, use } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { RadioGroup, RadioGroupContext } from './RadioGroup';

export const radioButtonTestIDs = createParentTestIDObject('RadioButton', ['Pressable']);

type TProps = {
  /** Without it the button is selected when its value is the group's. */
  isActive?: boolean;
  value?: unknown;
  onPress?(value: unknown): void;
  /** What it says to those who can't see it, where that is more than its text. */
  accessibilityLabel?: string;
  /** The text; without one the value is shown. */
  name?: string;
  /**
   * Blocks presses and also changes the icon and the text colour.
   */
  disabled?: boolean;
  /** Ignores presses, but looks as usual. */
  readOnly?: boolean;
  /** The first of a group has no gap above it. */
  isFirstElement?: boolean;
  size?: number;
  /**
   * Used for the selected state even when the button is disabled, since a custom icon goes before
   * the built-in choice.
   */
  iconSelected?: string;
  iconUnselected?: string;
  style?: StyleProp<ViewStyle>;
  customStyleText?: StyleProp<TextStyle>;
};

/**
 * Read-only buttons are not disabled here, so they keep the usual pair of icons.
 */
export function getRadioButtonIcon(isSelected: boolean, isDisabled: boolean) {
  if (isDisabled) {
    return isSelected ? AppIcons.RadioButtonSelectedDisabled : AppIcons.RadioButtonDisabled;
  }
  return isSelected ? AppIcons.RadioButtonSelected : AppIcons.RadioButtonUnselected;
}

export const getTextStyle = (isDisabled: boolean): StyleProp<TextStyle> => [
  styles.text,
  isDisabled && styles.disabledText,
];

const RadioButtonRow = memo(function RadioButton({
  isActive,
  value,
  accessibilityLabel,
  onPress,
  name,
  disabled = false,
  readOnly = false,
  isFirstElement = false,
  size = 20,
  iconSelected,
  iconUnselected,
  style,
  customStyleText,
}: TProps) {
  const group = use(RadioGroupContext);
  // Compared strictly: 1 does not match '1', and objects match only when they are the same
  // instance. An isActive of false overrules a matching value.
  const isSelected = isActive ?? value === group.value;
  // Only null and undefined leave the text empty; a value of 0 is shown as "0" and false as
  // "false".
  const text = name || (value == null ? '' : String(value));

  // Runs on every press, also when the button is already selected, so handlers must bear being
  // told the same value again.
  const choose = () => {
    onPress?.(value);
    group.onValueChange(value);
  };

  return (
    <PressableOpacity
      role="radio"
      aria-checked={isSelected}
      accessibilityLabel={accessibilityLabel ?? text}
      {...radioButtonTestIDs.Pressable}
      disabled={disabled || readOnly}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={choose}
      style={[styles.row, !isFirstElement && styles.gap, style]}
    >
      <SvgIcon
        name={
          (isSelected ? iconSelected : iconUnselected) ?? getRadioButtonIcon(isSelected, disabled)
        }
        width={size}
        height={size}
      />
      <BaseText style={[getTextStyle(disabled), customStyleText]}>{text}</BaseText>
    </PressableOpacity>
  );
});

/** One choice of several, in a `RadioButton.Group`. */
export const RadioButton = Object.assign(RadioButtonRow, { Group: RadioGroup });

export const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  gap: { marginTop: 24 },
  text: { ...fonts.REGULAR_14_24, letterSpacing: 0.5, marginLeft: 22, flexShrink: 1 },
  disabledText: { color: colors.gray400 },
});
