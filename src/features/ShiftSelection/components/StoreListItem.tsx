/*
 * Draws one restaurant as a row to press, with its number, name and address on the left and its
 * distance on the right. The row decides nothing itself: a press hands the restaurant's id to the
 * parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import type { TUserStore } from '@/features/stores/types';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createTestIDObject } from '@/utils/testIds';
import { getDistanceText } from '../storesList';

type TProps = {
  store: TUserStore;
  /** In kilometres. */
  distance?: number;
  /**
   * Gets the id and not the press event, so one function can serve all rows.
   */
  onPress: (storeId: number) => void;
};

/**
 * memo spares a row only while its props stay the same objects, so the parent should pass a stable
 * onPress.
 */
export const StoreListItem = memo(function StoreListItem({ store, distance, onPress }: TProps) {
  const distanceText = getDistanceText(distance);
  return (
    <PressableOpacity
      {...createTestIDObject('StoreListItemNative', String(store.id))}
      style={styles.row}
      onPress={() => onPress(store.id)}
    >
      <View style={styles.texts}>
        <BaseText style={styles.title}>{store.corvelNumber}</BaseText>
        <BaseText style={styles.text}>{store.storeName}</BaseText>
        {store.storeAddress ? <BaseText style={styles.text}>{store.storeAddress}</BaseText> : null}
      </View>
      {distanceText && <BaseText style={styles.text}>{distanceText}</BaseText>}
    </PressableOpacity>
  );
});

/**
 * The texts take the spare width, which keeps the distance at the right edge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray150,
    backgroundColor: colors.white,
  },
  texts: { flex: 1 },
  title: fonts.BOLD_16_24,
  text: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
