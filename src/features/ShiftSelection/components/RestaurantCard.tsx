/*
 * Draws one restaurant as a pressable card of fixed size, with brand icon, number, name, address
 * and distance. A press hands the store's id to the parent. The card's full length is exported as
 * well, because the carousel works out its scroll positions from it.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import type { TUserStore } from '@/features/stores/types';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getDistanceText } from '../storesList';
import { getBrandIcon } from './brandIcon';

/**
 * The width is fixed because the length below is a plain sum: 314 + 8 + 4 = 326. A margin added in
 * the styles but not in that sum would make the carousel stop beside its cards.
 */
const RESTAURANT_CARD_WIDTH = 314;
const RESTAURANT_CARD_HEIGHT = 104;
const MARGIN_START = 8;
const MARGIN_END = 4;
/** What a card takes of the carousel. */
export const RESTAURANT_CARD_LENGTH = RESTAURANT_CARD_WIDTH + MARGIN_START + MARGIN_END;

const RESTAURANT_CARD_TEXT_LIMIT = 24;
const ICON_SIZE = 34;

/**
 * The three dots count towards the limit: 24 characters stay whole, while 25 become the first 21
 * plus the dots, 24 again.
 */
const shorten = (text: string) =>
  text.length > RESTAURANT_CARD_TEXT_LIMIT
    ? `${text.slice(0, RESTAURANT_CARD_TEXT_LIMIT - 3)}...`
    : text;

type TProps = { store: TUserStore; distance: number; onPress: (storeId: number) => void };

/**
 * The memo helps as long as the parent keeps store and onPress the same between renders.
 */
export const RestaurantCard = memo(function RestaurantCard({ store, distance, onPress }: TProps) {
  const { id, primaryBrand, corvelNumber, storeName, storeAddress } = store;
  // Without a distance text the last column is left out and the texts take its room.
  const distanceText = getDistanceText(distance);
  return (
    <PressableOpacity
      testID={`RestaurantCard_${id}`}
      style={styles.card}
      onPress={() => onPress(id)}
    >
      <SvgIcon name={getBrandIcon(primaryBrand)} width={ICON_SIZE} height={ICON_SIZE} />
      <View style={styles.texts}>
        <BaseText style={styles.title}>{corvelNumber}</BaseText>
        <BaseText style={styles.text}>{shorten(storeName)}</BaseText>
        {storeAddress ? <BaseText style={styles.text}>{shorten(storeAddress)}</BaseText> : null}
      </View>
      {distanceText && <BaseText style={styles.text}>{distanceText}</BaseText>}
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    width: RESTAURANT_CARD_WIDTH,
    height: RESTAURANT_CARD_HEIGHT,
    marginStart: MARGIN_START,
    marginEnd: MARGIN_END,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: colors.white,
    boxShadow: `0 2px 8px ${colors.black12}`,
  },
  texts: { flex: 1 },
  title: fonts.BOLD_16_24,
  text: { ...fonts.REGULAR_14_20, color: colors.gray500 },
});
