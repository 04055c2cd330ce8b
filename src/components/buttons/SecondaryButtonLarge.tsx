/*
 * Dresses `BaseButton` as a large outlined button. Pressed, it fills with the colour of its
 * border, and the text turns white to stay readable.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/theme/colors';
import { BaseButton, baseButton, textStyles } from './BaseButton';
import type { TLargeButtonProps } from './PrimaryButtonLarge';

export const SecondaryButtonLarge = memo(function SecondaryButtonLarge(props: TLargeButtonProps) {
  return (
    <BaseButton
      {...props}
      buttonStyle={styles.box}
      disabledButtonStyle={styles.disabledBox}
      pressedTextStyle={styles.pressedText}
      underlayColor={colors.primary500}
    />
  );
});

/**
 * 11 of padding and 2 of border make 13, the padding `ReverseButton` has without a border.
 */
const box = { ...baseButton, padding: 11, borderWidth: 2 };

const styles = StyleSheet.create({
  box: { ...box, borderColor: colors.primary500 },
  disabledBox: { ...box, borderColor: colors.gray400 },
  pressedText: { ...textStyles, color: colors.white },
});
