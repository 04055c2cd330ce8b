/*
 * Draws a pressable card with a header slot, an arrow, a title and an optional description. It
 * knows no destination and leaves that to `onPress`. Its frame is exported, so that a tile which
 * can't be pressed can look the same.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  /**
   * Stands at the start of the header, opposite the arrow.
   */
  leftHeader: ReactNode;
  title: string;
  description?: string;
  onPress: () => void;
  /**
   * Laid over `cardStyle`, so it can replace parts of the frame.
   */
  style?: StyleProp<ViewStyle>;
};

/** Leads to another list. */
export const NavigationCard = ({ leftHeader, title, description, onPress, style }: TProps) => (
  <PressableOpacity onPress={onPress} style={[cardStyle, style]}>
    <View style={styles.header}>
      {leftHeader}
      <SvgIcon name={AppIcons.ArrowRight} width={12} height={12} isRTL={IS_RTL} />
    </View>
    <BaseText style={styles.title}>{title}</BaseText>
    {description && <BaseText style={styles.description}>{description}</BaseText>}
  </PressableOpacity>
);

/**
 * Also used outside this component, so a change here alters those tiles too. It may stand below
 * `NavigationCard`, which reads it only when it renders.
 */
export const cardStyle: ViewStyle = {
  padding: 12,
  borderWidth: 1,
  borderRadius: 8,
  borderColor: colors.gray200,
  backgroundColor: colors.white,
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  title: fonts.MEDIUM_14_20,
  description: { ...fonts.REGULAR_12_16, color: colors.gray500 },
});
