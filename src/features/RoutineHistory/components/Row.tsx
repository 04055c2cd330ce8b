/*
 * Puts a label and a value side by side; the label has a fixed width of 90 and the value takes the
 * rest, so the values of stacked rows line up. Both are cut at the same number of lines, and a
 * missing text is drawn as an empty one.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = { labelText?: string; valueText?: string; numberOfLines?: number };

/** One fact about a past routine. */
export const Row = ({ labelText = '', valueText = '', numberOfLines = 1 }: TProps) => (
  <View style={styles.row}>
    <BaseText numberOfLines={numberOfLines} style={styles.label}>
      {labelText}
    </BaseText>
    <BaseText numberOfLines={numberOfLines} style={styles.value}>
      {valueText}
    </BaseText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  label: {
    ...fonts.MEDIUM_10_20,
    width: 90,
    color: colors.gray500,
    textTransform: 'uppercase',
  },
  value: { ...fonts.REGULAR_14_20, flex: 1 },
});
