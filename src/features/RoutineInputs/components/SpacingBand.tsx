import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/** Between the questions of a dynamic routine, from edge to edge. */
export const SpacingBand = () => <View style={styles.band} />;

const styles = StyleSheet.create({
  band: {
    height: 8,
    marginHorizontal: -GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.gray100,
  },
});
