/*
 * Draws a grey row with an optional icon on the left and an optional title and subtitle beside it.
 * It keeps no state, and what is shown depends on the props alone.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

const ICON_SIZE = 108;

type TProps = ViewProps & {
  /** A drawing's name, read from `AppIcons`. */
  iconName?: string;
  title?: string;
  subtitle?: string;
};

/** Stands where a group of routines has none. */
export const EmptyChecklistsSection = ({ iconName, title, subtitle, style, ...rest }: TProps) => (
  <View {...rest} style={[styles.block, style]}>
    {iconName && <SvgIcon name={iconName} width={ICON_SIZE} height={ICON_SIZE} />}
    <View style={styles.texts}>
      {title && <BaseText style={styles.title}>{title}</BaseText>}
      {subtitle && <BaseText style={styles.subtitle}>{subtitle}</BaseText>}
    </View>
  </View>
);

/**
 * The caller's `style` comes after `block` in the array, so it wins: `{ padding: 0 }` removes the
 * padding and keeps the rest. `flex: 1` gives the texts the width that the icon leaves, so long
 * ones wrap.
 */
const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.gray100,
  },
  texts: { flex: 1, gap: 4 },
  title: fonts.BOLD_16_24,
  subtitle: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
