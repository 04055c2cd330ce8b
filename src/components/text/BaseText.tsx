import type { ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/theme/colors';
import { weightToFamily } from '@/theme/fonts';
import { ALLOW_FONT_SCALING } from '@/utils/device';

/** No limit. */
export const DEFAULT_NUMBER_OF_LINES = 0;

type TTextProps = ComponentProps<typeof Text>;

export type TBaseTextProps = TTextProps & {
  /** A test id, or other properties for the native text. */
  nativeComponentTestProps?: TTextProps;
};

export function BaseText({
  style,
  nativeComponentTestProps,
  numberOfLines,
  ...rest
}: TBaseTextProps) {
  return (
    <Text
      allowFontScaling={ALLOW_FONT_SCALING}
      {...nativeComponentTestProps}
      {...rest}
      numberOfLines={numberOfLines || DEFAULT_NUMBER_OF_LINES}
      style={[styles.text, style]}
    />
  );
}

const styles = StyleSheet.create({
  // The family too: the system's own beside the presets' would look like a mistake.
  text: {
    textAlign: 'left',
    // Lets a browser break a word that is longer than the line, as phones do.
    minWidth: 0,
    color: colors.gray600,
    fontFamily: weightToFamily.FONT_WEIGHT_REGULAR,
  },
});
