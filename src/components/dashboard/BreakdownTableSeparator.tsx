import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme/colors';

/** A thin rule between two blocks of a card. */
export const BreakdownTableSeparator = () => <View style={styles.rule} />;

const styles = StyleSheet.create({
  rule: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: colors.gray100 },
});
