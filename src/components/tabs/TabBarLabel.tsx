/*
 * Draws one line of text, cut off if too long, in a colour that follows `focused`. The caller's
 * `labelStyle` comes last, so a colour in it wins over the focused one too.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * With nothing given, it is an empty label without focus.
 */
type TProps = { focused?: boolean; label?: string; labelStyle?: StyleProp<TextStyle> };

/** The label of a navigator's top tab. */
export const TabBarLabel = ({ focused = false, label = '', labelStyle }: TProps) => (
  <BaseText numberOfLines={1} style={[styles.label, focused && styles.focused, labelStyle]}>
    {label}
  </BaseText>
);

const styles = StyleSheet.create({
  label: {
    ...fonts.BOLD_14_24,
    marginHorizontal: 8,
    color: colors.gray500,
    textTransform: 'uppercase',
  },
  focused: { color: colors.primary500 },
});
