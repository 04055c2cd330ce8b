/*
 * Draws a number on a small grey ball, and holds the test IDs that the badge picture shares with
 * it. The caller places the ball through containerStyle, which comes last and so wins over the
 * ball's own style.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';

/**
 * Height and least width. With 4 of padding on either side, 20 are left for the number; a wider
 * one stretches the ball into a pill, its ends still round at a radius of 14.
 */
const SIZE = 28;

/** Of a badge's picture and what stands on it. */
export const badgeComponentTestIDs = createParentTestIDObject('Badges', [
  'UnknownBadge',
  'BadgeSkeleton',
  'BadgeMiniBall',
  'SvgBadge',
  'Container',
]);

type TProps = { number: number; containerStyle?: StyleProp<ViewStyle> };

export const BadgeMiniBall = ({ number, containerStyle }: TProps) => (
  <View {...badgeComponentTestIDs.BadgeMiniBall} style={[styles.ball, containerStyle]}>
    <BaseText style={styles.number}>{number}</BaseText>
  </View>
);

const styles = StyleSheet.create({
  ball: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: SIZE,
    height: SIZE,
    paddingHorizontal: 4,
    borderRadius: SIZE / 2,
    backgroundColor: colors.gray600,
  },
  number: { ...fonts.SEMIBOLD_14_20, color: colors.white },
});
