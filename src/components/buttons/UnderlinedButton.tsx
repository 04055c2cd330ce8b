/*
 * Strips `BaseButton` down to a text with an optional line below, which is drawn as the bottom
 * border of the box.
 */
import { memo } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/theme/colors';
import { BaseButton, type TBaseButtonProps, textStyles } from './BaseButton';

type TProps = Omit<TBaseButtonProps, 'textStyle'> & {
  /** Of the text and of the line under it. */
  textColor?: ColorValue;
  textStyle?: StyleProp<TextStyle>;
  underline?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A button that is a text: only as wide as its words. */
export const UnderlinedButton = memo(function UnderlinedButton({
  textColor = colors.primary500,
  textStyle,
  underline = true,
  containerStyle,
  ...rest
}: TProps) {
  const text = [textStyles, { color: textColor }];
  // Without an underline this gives `false`, not `undefined`, and that matters: only `undefined`
  // would bring back the default `baseButton` with its full width, padding and white fill.
  const line = (color: ColorValue) =>
    underline && { borderBottomWidth: 1, borderBottomColor: color };
  // `rest` comes last, so a caller's `buttonStyle` or `underlayColor` replaces the one set here.
  // The outer view aligns to the start, which keeps the button from stretching to its width.
  return (
    <View style={[styles.container, containerStyle]}>
      <BaseButton
        buttonStyle={line(textColor)}
        disabledButtonStyle={line(colors.gray400)}
        textStyle={[text, textStyle]}
        disabledTextStyle={text}
        underlayColor={colors.transparent}
        {...rest}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  container: { alignItems: 'flex-start' },
});
