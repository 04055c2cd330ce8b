/*
 * Draws a bordered card with a title and optional content, and makes it pressable when a handler
 * is given. The handler decides which component frames the pressable part, and the pressable area
 * decides whether that frame holds the whole card or just the header. Header and content are built
 * once and placed in either layout.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  title?: string;
  onPress?: () => void;
  /** What of the card can be pressed. */
  pressableArea?: 'full' | 'header';
  children?: ReactNode;
  /**
   * Matters only together with onPress: the frame stays a pressable one but ignores presses, and
   * the arrow is left out.
   */
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  itemContentStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A card with a title, which leads to what is behind it. */
export const DashboardCard = memo(function DashboardCard({
  title = '',
  onPress,
  pressableArea = 'full',
  children,
  disabled = false,
  containerStyle,
  itemContentStyle,
  testID = 'DashboardCard',
}: TProps) {
  // The disabled flag and the handler go along only to a pressable frame; a plain view gets just
  // the test ID.
  const press = onPress ? { testID, disabled, onPress } : { testID };
  // What leads nowhere is no button.
  const Frame = onPress ? PressableOpacity : View;
  const header = (
    <View style={styles.header}>
      <BaseText style={styles.title}>{title}</BaseText>
      {onPress && !disabled && <ForwardArrow color={colors.primary500} />}
    </View>
  );
  // Without children the padded box is left out as well, so no empty margin remains below the
  // header.
  const content = children ? (
    <View style={[styles.content, itemContentStyle]}>{children}</View>
  ) : null;
  // Here the test ID sits on the header, not on the card, and presses on the content are left to
  // the content's own controls.
  if (pressableArea === 'header') {
    return (
      <View style={[styles.card, containerStyle]}>
        <Frame {...press}>{header}</Frame>
        {content}
      </View>
    );
  }
  return (
    <Frame {...press} style={[styles.card, containerStyle]}>
      {header}
      {content}
    </Frame>
  );
});

const styles = StyleSheet.create({
  card: {
    minHeight: 60,
    marginTop: 8,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    padding: 16,
    borderBottomWidth: 1,
    borderColor: colors.gray100,
  },
  title: { ...fonts.MEDIUM_16_28, minHeight: 28, flexShrink: 1, color: colors.primary500 },
  content: { margin: 16 },
});
