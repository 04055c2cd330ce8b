import type { ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/theme/colors';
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
  text: { textAlign: 'left', color: colors.gray600 },
});
