/*
 * Draws a grey line, one point high, on a white ground that spans the whole width even where the
 * line itself is inset.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  containerStyle?: StyleProp<ViewStyle>;
  /** Keeps the line as far from the edges as the screen's content. */
  hasPaddingHorizontal?: boolean;
};

export const ListItemSeparator = memo(function ListItemSeparator({
  containerStyle,
  hasPaddingHorizontal = true,
}: TProps) {
  // `containerStyle` comes last and so can override the white ground; the inset is a margin of the
  // inner line alone.
  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.line, hasPaddingHorizontal && styles.inset]} />
    </View>
  );
});

const styles = StyleSheet.create({
  container: { backgroundColor: colors.white },
  line: { height: 1, backgroundColor: colors.gray200 },
  inset: { marginHorizontal: GRID_OFFSET_HORIZONTAL },
});
