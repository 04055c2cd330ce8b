/*
 * Draws an icon and a text side by side in one colour, and skips drawing again while its props are
 * the same.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  /** A drawing's name, read from `AppIcons`. */
  noteIconName?: string;
  noteText?: string;
  /**
   * A style object written inline is a new one each time, and `memo` then saves nothing.
   */
  containerStyle?: StyleProp<ViewStyle>;
};

/** Something worth knowing, in a blue box. */
export const Note = memo(function Note({ noteIconName, noteText, containerStyle }: TProps) {
  return (
    <View style={[styles.box, containerStyle]}>
      <SvgIcon name={noteIconName} width={56} height={24} color={colors.blue500} isRTL={IS_RTL} />
      <BaseText style={styles.text}>{noteText}</BaseText>
    </View>
  );
});

/**
 * No padding on the left: the icon's width of 56 keeps the text off the edge. In a box 360 wide
 * the text gets 360 - 56 - 16 = 288 and wraps within that.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    paddingRight: 16,
    backgroundColor: colors.blue050,
  },
  text: { ...fonts.REGULAR_14_20, flex: 1, color: colors.blue500 },
});
