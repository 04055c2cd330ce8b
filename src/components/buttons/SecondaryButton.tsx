/*
 * Dresses `BaseButton` as an outlined button, with a box of its own for the normal, the pressed
 * and the disabled state. The caller's style for a state is laid over the matching box.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { colors } from '@/theme/colors';
import { BaseButton, baseButton, type TBaseButtonProps, textStyles } from './BaseButton';

type TProps = Pick<
  TBaseButtonProps,
  | 'onPress'
  | 'text'
  | 'isDisabled'
  | 'isLoading'
  | 'rightIconComponent'
  | 'debounceTime'
  | 'accessibilityLabel'
  | 'nativeComponentTestProps'
> & {
  /** Holds in the normal state only: give it for the other states too where they need it. */
  style?: StyleProp<ViewStyle>;
  disabledButtonStyle?: StyleProp<ViewStyle>;
  /**
   * Laid over `pressedBox`, not over `style`: a margin given in `style` alone would be lost while
   * a finger is down, and the button would jump.
   */
  pressedButtonStyle?: StyleProp<ViewStyle>;
  pressedTextStyle?: StyleProp<TextStyle>;
};

export const SecondaryButton = memo(function SecondaryButton({
  style,
  disabledButtonStyle,
  pressedButtonStyle,
  pressedTextStyle,
  ...rest
}: TProps) {
  return (
    <BaseButton
      {...rest}
      buttonStyle={[styles.box, style]}
      disabledButtonStyle={[styles.disabledBox, disabledButtonStyle]}
      pressedButtonStyle={[styles.pressedBox, pressedButtonStyle]}
      pressedTextStyle={[styles.pressedText, pressedTextStyle]}
      underlayColor={colors.primary100}
    />
  );
});

/**
 * The border adds to the padding: 7 + 2 makes the 9 of `baseButton`, so this button comes out as
 * high as a borderless one with the same text.
 */
const box: ViewStyle = { ...baseButton, padding: 7, borderWidth: 2 };

const styles = StyleSheet.create({
  box: { ...box, borderColor: colors.primary500 },
  pressedBox: { ...box, borderColor: colors.primary800 },
  disabledBox: { ...box, borderColor: colors.gray400 },
  pressedText: { ...textStyles, color: colors.primary800 },
});
