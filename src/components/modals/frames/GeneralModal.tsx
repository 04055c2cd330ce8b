/*
 * Centres its children vertically in a rounded card inside the safe area. The caller's styles come
 * last in the list, so they can override the computed width too.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors } from '@/theme/colors';
import { useCardWidth } from './useCardWidth';

type TProps = { children?: ReactNode; containerStyles?: StyleProp<ViewStyle> };

/** A white card that fits its content. */
export function GeneralModal({ children, containerStyles }: TProps) {
  // 85% of the window, at most 400: a window 390 wide gives 331.5, one 800 wide gives 400 and not
  // 680.
  const width = useCardWidth(0.85);
  return (
    <SafeAreaView style={styles.area}>
      <View style={[styles.card, { width }, containerStyles]}>{children}</View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: 'center' },
  card: {
    flexShrink: 1,
    alignItems: 'center',
    marginVertical: 16,
    padding: 24,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
});
