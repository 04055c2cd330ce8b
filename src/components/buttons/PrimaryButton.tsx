/*
 * Dresses `BaseButton` as a filled button in two sizes. It builds the box and the text style for
 * the normal and the disabled state, with the caller's styles last so that they win. No pressed
 * styles are passed, so under a finger the normal ones stay and `underlayColor` covers the fill.
 */
import { memo } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import {
  BaseButton,
  baseButton,
  disabledTextStyles,
  type TBaseButtonProps,
  textStyles,
} from './BaseButton';

type TProps = Pick<
  TBaseButtonProps,
  | 'onPress'
  | 'text'
  | 'isDisabled'
  | 'isLoading'
  | 'debounceTime'
  | 'accessibilityLabel'
  | 'nativeComponentTestProps'
> & {
  /** Holds in the normal and in the disabled state. */
  style?: StyleProp<ViewStyle>;
  disabledStyle?: StyleProp<ViewStyle>;
  /**
   * Doesn't reach the disabled state: give `disabledTextStyle` as well where a change should hold
   * there.
   */
  textStyle?: StyleProp<TextStyle>;
  disabledTextStyle?: StyleProp<TextStyle>;
  underlayColor?: ColorValue;
  isSmall?: boolean;
};

export const PrimaryButton = memo(function PrimaryButton({
  style,
  disabledStyle,
  textStyle,
  disabledTextStyle,
  underlayColor = colors.primary800,
  isSmall = false,
  ...rest
}: TProps) {
  // The small paddings win over the one from `baseButton` because they name a direction: 4 above
  // and below and 8 at the sides, in place of 9 all round.
  const box = [styles.box, isSmall && styles.smallBox];
  return (
    <BaseButton
      {...rest}
      buttonStyle={[box, style]}
      disabledButtonStyle={[box, styles.disabledBox, style, disabledStyle]}
      textStyle={[isSmall ? styles.smallText : styles.text, textStyle]}
      disabledTextStyle={[
        isSmall ? styles.disabledSmallText : disabledTextStyles,
        disabledTextStyle,
      ]}
      underlayColor={underlayColor}
      loadingColor={colors.white}
    />
  );
});

const styles = StyleSheet.create({
  box: { ...baseButton, backgroundColor: colors.primary500 },
  smallBox: { paddingVertical: 4, paddingHorizontal: 8 },
  disabledBox: { backgroundColor: colors.gray200 },
  text: { ...textStyles, color: colors.white },
  smallText: { ...fonts.REGULAR_14_24, color: colors.white },
  disabledSmallText: { ...fonts.REGULAR_14_24, color: colors.gray400 },
});
