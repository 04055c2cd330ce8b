/*
 * Draws a camera icon with a text beside it as one card that can be pressed anywhere. It only
 * reports the press: opening the camera is up to the caller's `onPress`.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** A card that leads to the camera. */
export const TakePhoto = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <PressableOpacity onPress={onPress} style={styles.card}>
    <SvgIcon name={AppIcons.CameraCircle} width={48} height={48} />
    <BaseText style={styles.text}>{text}</BaseText>
  </PressableOpacity>
);

/**
 * `flex: 1` gives the text the width that the icon leaves, so a long one wraps within the card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    paddingVertical: 12,
    paddingLeft: 20,
    paddingRight: 16,
    backgroundColor: colors.white,
  },
  text: { ...fonts.REGULAR_14_20, flex: 1 },
});
