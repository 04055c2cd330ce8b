/*
 * Frames a dashboard widget with a title that works as a link, an optional component beside it, a
 * subtitle and the content below. Only the title row is pressable, so the side component and the
 * content handle their own presses. The window width decides whether the widget takes the full
 * width or about half of it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

/** From this width on two widgets stand side by side. */
const LARGE_SCREEN = 768;

type TProps = {
  title: string;
  subtitle?: string;
  children?: ReactNode;
  /**
   * Decides alone whether the title looks and acts like a link. Set it when there is no onPress,
   * or the arrow and the link colour still show.
   */
  disabled?: boolean;
  onPress?: () => void;
  /** Stands at the end of the header. */
  rightSideComponent?: ReactNode;
  /** Takes half of a large screen. */
  isResponsive?: boolean;
};

/** The frame of a dashboard's widget. */
export function DashboardWidget({
  title,
  subtitle,
  children,
  disabled = false,
  onPress,
  rightSideComponent,
  isResponsive = true,
}: TProps) {
  // Follows the window, so turning a tablet or resizing a browser lays the widget out anew. A
  // width of exactly 768 already counts as large.
  const isLarge = useWindowDimensions().width >= LARGE_SCREEN;
  return (
    <View style={isResponsive && [styles.column, isLarge && styles.half]}>
      <View style={styles.header}>
        <PressableOpacity
          disabled={disabled}
          // A title that leads nowhere is no button.
          accessible={!disabled}
          hitSlop={DEFAULT_HIT_SLOP}
          onPress={onPress}
          style={styles.link}
        >
          <BaseText role="heading" style={[styles.title, disabled && styles.plainTitle]}>
            {title}
          </BaseText>
          {!disabled && <ForwardArrow width={28} height={14} />}
        </PressableOpacity>
        {rightSideComponent}
      </View>
      {!!subtitle && <BaseText style={styles.subtitle}>{subtitle}</BaseText>}
      {children}
    </View>
  );
}

/**
 * Two halves with their start margins take 2 × (45 + 3.3) = 96.6 percent of the width, which
 * leaves 3.4 at the end, about the same as each gap. Raising either number much would no longer
 * let two fit in a row.
 */
const styles = StyleSheet.create({
  column: { width: '100%', marginVertical: 20 },
  half: { width: '45%', marginStart: '3.3%' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  link: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  title: { ...fonts.BOLD_20_30, flexShrink: 1, color: colors.dvRed, textTransform: 'capitalize' },
  plainTitle: { color: colors.black },
  subtitle: { ...fonts.REGULAR_14_20, paddingHorizontal: 16, paddingBottom: 8 },
});
