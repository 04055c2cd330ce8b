import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type TProps = { isInert: boolean; children?: ReactNode };

/** Fills its parent. While it is inert, neither the focus nor a screen reader gets into it. */
export const InertView = ({ isInert, children }: TProps) => (
  <View
    accessibilityElementsHidden={isInert}
    importantForAccessibility={isInert ? 'no-hide-descendants' : 'auto'}
    style={styles.fill}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
