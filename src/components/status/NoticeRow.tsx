/*
 * Lays out a text with one button beside it, and leaves both the words and the action to its
 * caller; `RefreshFailed` is built on it.
 */
import { type ColorValue, StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  text: string;
  buttonText: string;
  onPress: () => void;
  /**
   * Set after the row's own style, at each render.
   */
  backgroundColor?: ColorValue;
};

/** Something that isn't as it should be, and what can be done about it. */
export const NoticeRow = ({
  text,
  buttonText,
  onPress,
  backgroundColor = colors.gray100,
}: TProps) => (
  <View style={[styles.row, { backgroundColor }]} aria-live="polite">
    <BaseText style={styles.text}>{text}</BaseText>
    <UnderlinedButton text={buttonText} onPress={onPress} />
  </View>
);

/**
 * `flex: 1` gives the text what the button leaves, so a long one wraps and doesn't push the button
 * out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  text: { ...fonts.REGULAR_14_20, flex: 1 },
});
