/*
 * Shows a horizontal row of pills, one for each kind of filter, with a dot on those in use. It
 * reads the filters from the store and changes nothing itself: a press opens the filters screen,
 * and what is chosen there comes back through the selector.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createHitSlop } from '@/utils/sizes';
import { selectFilters } from '../selectors';

/** What the list is narrowed by. Each pill leads to all filters. */
export function FeedbackFilterBar() {
  // customDateRange is not needed here: the date pill follows dateRange alone, which is also what
  // decides whether a custom range is applied to a request.
  const { platforms, dateRange, ratings } = useSelector(selectFilters);
  // Empty lists and a null dateRange mean "not filtered", as in the reducer's initial state. Each
  // name serves both as the React key and as the last part of the translation key, so renaming one
  // here needs a matching text.
  const pills = [
    { name: 'plaltform', isActive: platforms.length > 0 },
    { name: 'date', isActive: dateRange !== null },
    { name: 'rating', isActive: ratings.length > 0 },
  ];
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.pills}
    >
      <SvgIcon name={AppIcons.FilterFunnel} width={24} height={24} />
      {pills.map(({ name, isActive }) => (
        <PressableOpacity
          key={name}
          aria-pressed={isActive}
          hitSlop={createHitSlop()}
          onPress={() => navigate(EDashboardNavigatorRoutes.FEEDBACK_FILTERS)}
          style={styles.pill}
        >
          {isActive && <View style={styles.dot} />}
          <BaseText style={fonts.REGULAR_14_20}>
            {translate(`mobile.storeFeedback.filterBar.${name}`)}
          </BaseText>
          <SvgIcon name={AppIcons.ArrowDownSmall} width={16} height={16} />
        </PressableOpacity>
      ))}
    </ScrollView>
  );
}

/**
 * A ScrollView grows by default, even a horizontal one, and would share the free height with the
 * list below. Zero grow and shrink keep the bar as high as its pills: 32 plus 12 above and below,
 * 56 in all.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, backgroundColor: colors.white },
  pills: {
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.gray300,
  },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: colors.primary500 },
});
