import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/theme/colors';

type TProps = {
  children?: ReactNode;
  /** Off for a page with a part that scrolls by itself. */
  scrollEnabled?: boolean;
};

/** A white page over the whole screen. */
export function NotificationModal({ children, scrollEnabled = true }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const room = { paddingBottom: bottom };
  if (!scrollEnabled) return <View style={[styles.page, styles.fixed, room]}>{children}</View>;
  return (
    <ScrollView style={styles.page} contentContainerStyle={[styles.content, room]}>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', backgroundColor: colors.white },
  fixed: { flex: 1 },
  content: { flexGrow: 1 },
});
