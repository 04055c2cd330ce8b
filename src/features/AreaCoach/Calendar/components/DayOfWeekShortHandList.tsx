import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DAYS_OF_WEEK_SHORT } from '../constants';

/** The letters of the weekdays, above the columns of a week or month. */
export const DayOfWeekShortHandList = () => (
  <View aria-hidden style={styles.row}>
    {DAYS_OF_WEEK_SHORT.map((letter, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two letters come twice, and none moves
      <View key={index} style={styles.column}>
        <BaseText style={styles.letter}>{letter}</BaseText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 4 },
  column: { flex: 1, alignItems: 'center' },
  letter: { ...fonts.REGULAR_12_16, color: colors.black87 },
});
