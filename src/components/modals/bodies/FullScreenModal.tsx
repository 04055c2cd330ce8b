import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { colors } from '@/theme/colors';
import { selectModalParams } from '../selectors';
import type { TFullScreenParams } from '../types';

/** A white page whose content the caller draws, close button included. */
export function FullScreenModal() {
  const {
    renderComponent,
    needWrapper = true,
    scrollEnabled = false,
    containerStyle,
  } = useSelector(selectModalParams<TFullScreenParams>);
  const content = renderComponent?.();
  return (
    <View style={[styles.page, containerStyle]}>
      {needWrapper ? (
        <ScrollView scrollEnabled={scrollEnabled} contentContainerStyle={styles.content}>
          {content}
        </ScrollView>
      ) : (
        content
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: colors.white },
  content: { flexGrow: 1 },
});
