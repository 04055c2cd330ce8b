import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/theme/colors';

type TProps = { children?: ReactNode; scrollEnabled?: boolean };

/** A white page over the whole screen. */
export function NotificationModal({ children, scrollEnabled = true }: TProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
      scrollEnabled={scrollEnabled}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', backgroundColor: colors.white },
  content: { flexGrow: 1 },
});
