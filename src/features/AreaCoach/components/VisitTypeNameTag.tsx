/*
 * Draws a grey tag with an icon and a single line of capitals, both in the colour that the caller
 * gives.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = { label: string; iconUrl?: string; color?: string };

/** The name and icon of a visit's type, in its colour. */
export const VisitTypeNameTag = ({ label, iconUrl, color }: TProps) => (
  <View style={styles.tag}>
    <SvgIconFromUri iconUrl={iconUrl} iconSize={16} color={color} containerStyle={styles.icon} />
    <BaseText numberOfLines={1} style={[styles.label, { color }]}>
      {label}
    </BaseText>
  </View>
);

/**
 * The icon takes no room of its own, so the left padding keeps it free: it starts at 4, is 16 wide
 * and ends at 20, which leaves 8 before the label at 28.
 */
const styles = StyleSheet.create({
  tag: {
    flexShrink: 1,
    minHeight: 20,
    justifyContent: 'center',
    paddingLeft: 28,
    paddingRight: 4,
    borderRadius: 2,
    backgroundColor: colors.gray100,
  },
  icon: { position: 'absolute', top: 2, left: 4 },
  label: { ...fonts.MEDIUM_10_16, letterSpacing: 1.5, textTransform: 'uppercase' },
});
