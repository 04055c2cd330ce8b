/*
 * Draws a row with a title, a summary of the present choice and an arrow, and calls onPress to go
 * and change that choice. The row knows nothing of what is being chosen: the caller supplies the
 * wording and says whether it stands for a real choice or is just a prompt.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  title: string;
  /** What was chosen, or what to do. */
  summary: string;
  /**
   * Affects the colour alone: black for a choice, grey for a prompt. The summary has to hold the
   * matching text.
   */
  isChosen: boolean;
  /**
   * Stops the taps and fades the whole row, while title and summary stay readable.
   */
  isDisabled?: boolean;
  onPress: () => void;
};

/** Says for whom, or in whose name, something is written, and leads to that choice. */
export const ComposerRow = ({ title, summary, isChosen, isDisabled, onPress }: TProps) => (
  <PressableOpacity
    accessibilityLabel={`${title}: ${summary}`}
    disabled={isDisabled}
    onPress={onPress}
    style={[styles.row, isDisabled && styles.disabledRow]}
  >
    <BaseText style={styles.title}>{title}</BaseText>
    <BaseText numberOfLines={1} style={[styles.summary, isChosen && styles.chosen]}>
      {summary}
    </BaseText>
    <ForwardArrow width={10} height={16} color={colors.gray500} />
  </PressableOpacity>
);

/**
 * The summary fills the space between title and arrow, aligned to the right. It has a single line,
 * so a long one is cut off.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  disabledRow: { opacity: 0.5 },
  title: fonts.MEDIUM_16_24,
  summary: { ...fonts.REGULAR_14_20, flex: 1, color: colors.gray500, textAlign: 'right' },
  chosen: { color: colors.black },
});
