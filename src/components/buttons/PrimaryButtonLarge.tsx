/*
 * Dresses `BaseButton` as a taller filled button with fixed styles.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/theme/colors';
import { BaseButton, baseButton, type TBaseButtonProps, textStyles } from './BaseButton';

/**
 * Also the base of the props of `ReverseButton` and `SecondaryButtonLarge`: a prop added here
 * opens up on those too.
 */
export type TLargeButtonProps = Pick<
  TBaseButtonProps,
  | 'onPress'
  | 'text'
  | 'isDisabled'
  | 'isLoading'
  | 'accessibilityLabel'
  | 'nativeComponentTestProps'
>;

export const PrimaryButtonLarge = memo(function PrimaryButtonLarge(props: TLargeButtonProps) {
  return (
    <BaseButton
      {...props}
      buttonStyle={styles.box}
      disabledButtonStyle={styles.disabledBox}
      textStyle={styles.text}
      underlayColor={colors.primary800}
    />
  );
});

/**
 * `paddingTop` is more specific than `padding` and wins at the top: 15 above, 13 on the other
 * three sides.
 */
const box = { ...baseButton, padding: 13, paddingTop: 15 };

const styles = StyleSheet.create({
  box: { ...box, backgroundColor: colors.primary500 },
  disabledBox: { ...box, backgroundColor: colors.gray200 },
  text: { ...textStyles, color: colors.white },
});
