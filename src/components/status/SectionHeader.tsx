/*
 * Draws a heading for a section, with room for one more element at the other end of the row.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/**
 * An element written inline for `rightSideComponent` is new at each render, so the header is then
 * drawn again despite `memo`.
 */
type TProps = { title?: string; textStyle?: StyleProp<TextStyle>; rightSideComponent?: ReactNode };

export const SectionHeader = memo(function SectionHeader({
  title = '',
  textStyle,
  rightSideComponent,
}: TProps) {
  return (
    <View style={styles.row}>
      <BaseText role="heading" style={[styles.title, textStyle]}>
        {title}
      </BaseText>
      {rightSideComponent}
    </View>
  );
});

/**
 * The row grows beyond 60 when a long title wraps; `flexShrink` makes it wrap before it pushes the
 * right side out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  title: {
    ...fonts.BOLD_16_24,
    flexShrink: 1,
    letterSpacing: 0.5,
    color: colors.gray600,
    textTransform: 'capitalize',
  },
});
