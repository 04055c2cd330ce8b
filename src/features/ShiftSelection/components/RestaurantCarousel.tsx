/*
 * Lays the restaurants out as a horizontal list that snaps from card to card. List layout,
 * snapping and side padding all rest on the one card length, so they have to change together.
 */
import { type Ref, useCallback } from 'react';
import { FlatList, type ListRenderItemInfo, StyleSheet, useWindowDimensions } from 'react-native';
import type { getMapRows } from '../storesList';
import { RESTAURANT_CARD_LENGTH, RestaurantCard } from './RestaurantCard';

export type TMapRow = ReturnType<typeof getMapRows>[number];

type TProps = {
  data: readonly TMapRow[];
  onPressRestaurantCard: (storeId: number) => void;
  /**
   * Lets the parent scroll the list to a card.
   */
  ref?: Ref<FlatList<TMapRow>>;
};

const keyOf = ({ store }: TMapRow) => String(store.id);
/**
 * Gives positions without measuring, so the list can jump to a card not yet drawn: index 3 starts
 * at 3 * 326 = 978.
 */
const getItemLayout = (_: unknown, index: number) => ({
  index,
  length: RESTAURANT_CARD_LENGTH,
  offset: RESTAURANT_CARD_LENGTH * index,
});

/** The map's restaurants as cards, one in the middle at a time. */
export function RestaurantCarousel({ data, onPressRestaurantCard, ref }: TProps) {
  // Half the spare width goes on each side: a window of 390 gives (390 - 326) / 2 = 32, so offset
  // 0 centres the first card.
  const { width } = useWindowDimensions();
  const renderItem = useCallback(
    ({ item }: ListRenderItemInfo<TMapRow>) => (
      <RestaurantCard store={item.store} distance={item.distance} onPress={onPressRestaurantCard} />
    ),
    [onPressRestaurantCard],
  );
  return (
    <FlatList
      ref={ref}
      horizontal
      data={data}
      renderItem={renderItem}
      keyExtractor={keyOf}
      getItemLayout={getItemLayout}
      showsHorizontalScrollIndicator={false}
      decelerationRate="fast"
      snapToInterval={RESTAURANT_CARD_LENGTH}
      contentContainerStyle={[
        styles.content,
        { paddingHorizontal: Math.max(0, (width - RESTAURANT_CARD_LENGTH) / 2) },
      ]}
      testID="RestaurantCarousel"
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: 10 },
});
