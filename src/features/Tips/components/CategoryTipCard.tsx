/*
 * Draws one category as a row with icon, title and arrow, and opens that category's list when
 * pressed. Only the id travels to the next screen, as `categoryType`; the title and the icon serve
 * this row alone.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ETipsNavigatorRoutes } from '../constants';
import type { TTipCategory, TTipsParams } from '../types';

/** Leads to a category's tips. */
export function CategoryTipCard({ category }: { category: TTipCategory }) {
  // Takes the navigation from context, so the card has to be rendered inside a navigator that
  // knows the tips' routes.
  const { navigate } = useNavigation<NavigationProp<TTipsParams>>();
  const { id, title, icon } = category;
  return (
    <PressableOpacity
      testID="CategoryTipCard"
      onPress={() => navigate(ETipsNavigatorRoutes.CATEGORY_TIPS, { categoryType: id })}
      style={styles.card}
    >
      <View style={styles.row}>
        <Image source={{ uri: icon }} resizeMode="contain" style={styles.icon} />
        <BaseText style={styles.title}>{title}</BaseText>
        <ForwardArrow width={10} height={20} />
      </View>
    </PressableOpacity>
  );
}

/**
 * The border sits on the row, inside the card's horizontal padding, so the line stops short of the
 * card's edges. The title's `flex: 1` takes the spare width, which keeps the arrow at the end
 * however short the title is.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
  icon: { width: 28, height: 28 },
  title: { ...fonts.SEMIBOLD_16_28, flex: 1 },
});
