/*
 * Draws a small tinted label and leaves it to the caller what a press shows.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

/** Says that a group only hears of this. A press explains it. */
export const GuestLabel = ({ onPress }: { onPress: () => void }) => (
  <PressableOpacity hitSlop={DEFAULT_HIT_SLOP} onPress={onPress} style={styles.box}>
    <BaseText style={styles.text}>{translate('mobile.feed.post.guest.label')}</BaseText>
  </PressableOpacity>
);

/**
 * Without vertical padding the box is only as high as its line of text, so the hit slop matters
 * for a finger.
 */
const styles = StyleSheet.create({
  box: { paddingHorizontal: 6, borderRadius: 4, backgroundColor: colors.blue050 },
  text: { ...fonts.MEDIUM_12_16, color: colors.blue800 },
});
