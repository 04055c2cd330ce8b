import { StyleSheet, View } from 'react-native';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';

/** In place of figures that are still loading. */
export const LoadingBox = () => (
  <View style={styles.box}>
    <LoadingOverlay />
  </View>
);

const styles = StyleSheet.create({ box: { height: 200 } });
