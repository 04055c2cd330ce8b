import { StyleSheet, View } from 'react-native';

const SMALLEST_TARGET = 44;

/** A browser knows no `hitSlop`: this lies behind a small pressable's content and takes the touch. */
export const TouchArea = () => <View style={styles.area} />;

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    width: '100%',
    height: '100%',
    minWidth: SMALLEST_TARGET,
    minHeight: SMALLEST_TARGET,
    transform: 'translate(-50%, -50%)',
  },
});
