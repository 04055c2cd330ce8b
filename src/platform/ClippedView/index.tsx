import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Fills its parent, and cuts off what stands out. */
export const ClippedView = ({ children }: { children?: ReactNode }) => (
  <View style={styles.frame}>{children}</View>
);

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' } });
