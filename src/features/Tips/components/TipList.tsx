/*
 * Draws tips in a FlatList and leaves the rest to its caller, which hands over the tips, the
 * refresh callback and the element for an empty list. It keeps no state, so the same list serves
 * the saved tips and those of a category.
 */
import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import type { TTip } from '../types';
import { TipItem } from './TipItem';

type TProps = {
  tips: readonly TTip[];
  isSaved?: boolean;
  empty: ReactElement;
  onRefresh: () => void;
  isRefreshing: boolean;
};

const Gap = () => <View style={styles.gap} />;

export function TipList({ tips, isSaved, empty, onRefresh, isRefreshing }: TProps) {
  // The bottom inset pads the scrolled content and not the list itself: the grey background still
  // reaches the screen's edge, while the last tip can be scrolled clear of the inset.
  const { bottom } = useSafeAreaInsets();
  return (
    <FlatList
      {...useScrollProps({ onRefresh, isRefreshing })}
      data={tips}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <TipItem tip={item} isSaved={isSaved} />}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={empty}
      style={styles.list}
      contentContainerStyle={[FORM_COLUMN, styles.content, { paddingBottom: bottom }]}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  content: { paddingTop: 8 },
  gap: { height: 8 },
});
