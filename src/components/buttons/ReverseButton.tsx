/*
 * Dresses `BaseButton` as a large button that keeps the white fill of `baseButton` and turns
 * primary100 under a finger.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colors } from '@/theme/colors';
import { BaseButton, baseButton, textStyles } from './BaseButton';
import type { TLargeButtonProps } from './PrimaryButtonLarge';

type TProps = TLargeButtonProps & { textStyle?: StyleProp<TextStyle> };

/**
 * A given `textStyle` replaces the default whole, font included, and holds in the normal state
 * only: `pressedText` and the disabled default of `BaseButton` take over in the others.
 */
export const ReverseButton = memo(function ReverseButton({ textStyle, ...rest }: TProps) {
  return (
    <BaseButton
      {...rest}
      buttonStyle={styles.box}
      disabledButtonStyle={styles.disabledBox}
      textStyle={textStyle ?? textStyles}
      pressedTextStyle={styles.pressedText}
      underlayColor={colors.primary100}
    />
  );
});

const box = { ...baseButton, padding: 13 };

const styles = StyleSheet.create({
  box,
  disabledBox: { ...box, backgroundColor: colors.gray200 },
  pressedText: { ...textStyles, color: colors.primary800 },
});
