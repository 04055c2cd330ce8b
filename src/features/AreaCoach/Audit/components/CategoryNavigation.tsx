/*
 * Shows a visit's categories as tabs, each opening its own pages of standards. The categories from
 * the store become both the navigator's screens and the tabs of a custom bar, and the two are
 * matched by position alone: category 2 belongs to route 2. The bar shares out the window's width,
 * scrolls to the focused tab and jumps to a route on a press. Each label reads its category's
 * progress from the store itself, so progress needn't pass through the navigator.
 */
import {
  createMaterialTopTabNavigator,
  type MaterialTopTabBarProps,
} from '@react-navigation/material-top-tabs';
import { TabActions } from '@react-navigation/native';
import { type ComponentRef, memo, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { topTabs } from '@/navigation/screenLayout';
import { IS_TABLET } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { generateAuditCategoryTabRoute } from '../keys';
import type { TCategoryParams } from '../navigation';
import { calculatePercentage } from '../progress';
import { selectCategoriesWithIconByVisit, selectCategoryProgress } from '../selectors';
import { useInitialNavigate } from './initialPlace';
import { SubCategoryNavigation } from './SubCategoryNavigation';

/** Up to so many categories share the width of any screen. */
const MAX_ITEMS = 5;
/**
 * Both the width of a tab in a scrolling bar and the measure of whether all of them fit without
 * scrolling.
 */
const CATEGORY_WIDTH = 64;
/** What stays free between two names. */
const TAB_INSET = 8;
const CATEGORY_ICON_SIZE = IS_TABLET ? 34 : 30;
const CATEGORY_CONTAINER_HEIGHT = IS_TABLET ? 63 : 56;

/** The tabs fill the screen; where they would be too narrow, they scroll. */
export function calculateCategoryWidth(count: number, screenWidth: number) {
  // Without this, no categories would mean a division by zero and an infinite width.
  if (count === 0) return 0;
  // On a phone 375 wide, 5 categories get 75 each. With 6, 64 * 6 = 384 is more than 375, so each
  // stays 64 wide and the bar scrolls; on one 420 wide the same 6 fit and get 70 each. A tablet
  // shares its width out whatever the count.
  const isRoomy = IS_TABLET || count <= MAX_ITEMS || CATEGORY_WIDTH * count < screenWidth;
  return isRoomy ? screenWidth / count : CATEGORY_WIDTH;
}

/**
 * Created once, outside the component: a navigator made during a render would be a new component
 * type each time, and its pages would lose their state.
 */
const Tabs = createMaterialTopTabNavigator<Record<string, TCategoryParams>>();

/** A visit's categories, each with its pages of standards. */
export const CategoryNavigation = memo(function CategoryNavigation({
  visitId,
}: {
  /**
   * Doesn't choose the categories; it is handed on to the pages as a route param.
   */
  visitId: number;
}) {
  const categories = useSelected(selectCategoriesWithIconByVisit);
  const { initialCategoryIndex } = useInitialNavigate();
  // The form may have lost that area while the visit was open.
  const first = categories[initialCategoryIndex] ? initialCategoryIndex : 0;
  // The navigator reads `initialRouteName` only when it mounts, so it has to wait until there are
  // categories to name. The return stands after the hooks, which must run in every render.
  if (categories.length === 0) return <LoadingOverlay />;
  return (
    <Tabs.Navigator
      {...topTabs}
      initialRouteName={generateAuditCategoryTabRoute(first)}
      screenOptions={TAB_OPTIONS}
      tabBar={(bar) => <CategoryBar {...bar} categories={categories} />}
    >
      {categories.map(({ id, subCategories }, index) => (
        <Tabs.Screen
          key={id}
          name={generateAuditCategoryTabRoute(index)}
          component={SubCategoryNavigation}
          initialParams={{
            categoryIndex: index,
            subTabLength: subCategories.length,
            categoryId: id,
            visitId,
          }}
        />
      ))}
    </Tabs.Navigator>
  );
});

/** A category's pages are built when it is first opened. */
const TAB_OPTIONS = { lazy: true, swipeEnabled: false, animationEnabled: false } as const;

/**
 * The bar gets the same list the screens are made from, instead of selecting it again, so that
 * `routes[index]` and `categories[index]` mean the same category.
 */
type TBarProps = MaterialTopTabBarProps & {
  categories: ReturnType<typeof selectCategoriesWithIconByVisit>;
};

/** The categories side by side. The navigator's own bar would draw each of them twice. */
function CategoryBar({ state: { index: focused, routes }, navigation, categories }: TBarProps) {
  // Follows the window, so turning the device gives new tab widths and, through the effect below,
  // a new scroll position.
  const { width } = useWindowDimensions();
  const tabWidth = calculateCategoryWidth(categories.length, width);
  const bar = useRef<ComponentRef<typeof ScrollView>>(null);
  // With tabs 64 wide and index 3 focused, x is (3 - 1) * 64 = 128: tab 2 stands at the left edge
  // and the focused one next to it. The width is a dependency because the same tab starts
  // elsewhere once it changes.
  useEffect(() => {
    // With the one before it in sight.
    bar.current?.scrollTo({ x: (focused - 1) * tabWidth, animated: false });
  }, [focused, tabWidth]);
  return (
    <ScrollView
      ref={bar}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
    >
      {categories.map(({ id, name, iconUrl }, index) => (
        <PressableOpacity
          key={id}
          role="tab"
          aria-selected={index === focused}
          // As the category was left, not again what a search once found there.
          onPress={() => navigation.dispatch(TabActions.jumpTo(routes[index]?.name ?? ''))}
          style={[styles.item, { width: tabWidth }, index === focused && styles.focused]}
        >
          <CategoryLabel
            categoryId={id}
            name={name}
            iconUrl={iconUrl}
            isFocused={index === focused}
            width={tabWidth - TAB_INSET}
          />
        </PressableOpacity>
      ))}
    </ScrollView>
  );
}

/**
 * Plain values only, so `memo` can compare them: when the focus moves, just the label that loses
 * it and the one that gains it get new props.
 */
type TLabelProps = {
  categoryId: number;
  name?: string;
  iconUrl: string;
  isFocused: boolean;
  width: number;
};

const CategoryLabel = memo(function CategoryLabel({
  categoryId,
  name,
  iconUrl,
  isFocused,
  width,
}: TLabelProps) {
  // A category without progress yet counts as 0 done of 0 applicable.
  const { doneStandardsIds = [], totalApplicable = 0 } =
    useSelected(selectCategoryProgress, categoryId) ?? {};
  const color = isFocused ? colors.white : colors.gray500;
  return (
    <View style={styles.label}>
      <BaseText style={[styles.progress, { color }]}>
        {`${calculatePercentage(doneStandardsIds.length, totalApplicable)}%`}
      </BaseText>
      {iconUrl ? (
        <View role="img" aria-label={name}>
          <SvgIconFromUri iconUrl={iconUrl} iconSize={CATEGORY_ICON_SIZE} color={color} />
        </View>
      ) : (
        // Without a picture only its name tells a category from the others.
        <BaseText numberOfLines={2} style={[styles.name, { color, width }]}>
          {name}
        </BaseText>
      )}
    </View>
  );
});

/**
 * A `ScrollView` grows by default. `flexGrow` and `flexShrink` of 0 hold the bar at its fixed
 * height, and the pages get the rest.
 */
const styles = StyleSheet.create({
  bar: {
    flexGrow: 0,
    flexShrink: 0,
    height: CATEGORY_CONTAINER_HEIGHT,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  item: { height: '100%', justifyContent: 'center' },
  focused: { backgroundColor: colors.primary500 },
  label: { alignItems: 'center', paddingTop: 4 },
  progress: fonts.MEDIUM_12_16,
  name: { ...fonts.REGULAR_10_12, textAlign: 'center' },
});
