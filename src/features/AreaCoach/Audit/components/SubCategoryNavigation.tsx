/*
 * Lays out one audit category as swipeable tabs, one page of standards for each sub-category,
 * under a bar with arrows, page count and name. This navigator sits inside another tab navigator
 * that holds the categories, and the arrows use both: within the category they jump between its
 * own pages, and at its edges they ask the outer navigator for the neighbouring category. Route
 * names are built from the category and page indexes by shared generators, so the jumps and the
 * starting page depend on those names matching. Gaining focus also records the category as the
 * active one.
 */
import {
  createMaterialTopTabNavigator,
  type MaterialTopTabBarProps,
  type MaterialTopTabScreenProps,
} from '@react-navigation/material-top-tabs';
import { TabActions, useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { topTabs } from '@/navigation/screenLayout';
import { IS_RTL, IS_TABLET } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { configCategoryStatus, EStatusCategory } from '../../Visits/reports';
import { setActiveCategory } from '../actions';
import { SUB_CATEGORY_ARROW_ICON_SIZE } from '../constants';
import { generateAuditCategoryTabRoute, generateAuditSubCategoryTabRoute } from '../keys';
import type { TCategoryParams, TSubCategoryParams } from '../navigation';
import {
  selectActiveVisitFocusAreas,
  selectCategoriesWithIconByVisit,
  selectCategoryById,
  selectStoreInformationByVisitId,
  selectSubCategoriesByCategory,
} from '../selectors';
import { useInitialNavigate } from './initialPlace';
import { StandardsPage } from './StandardsPage';

/**
 * Made once at module level: a navigator created during a render would be a new component type
 * each time, and its pages would lose their state.
 */
const Pages = createMaterialTopTabNavigator<Record<string, TSubCategoryParams>>();

type TProps = MaterialTopTabScreenProps<Record<string, TCategoryParams>>;

/** The pages of one category. It opens where the coach goes on, or at its first page. */
export function SubCategoryNavigation({ navigation, route }: TProps) {
  const { visitId, categoryId, categoryIndex } = route.params;
  const subCategories = useSelected(selectSubCategoriesByCategory, categoryId);
  const { initialCategoryIndex, initialSubcategoryIndex } = useInitialNavigate();
  const dispatch = useDispatch();
  // The callback is memoised because `useFocusEffect` runs again for each new function while the
  // screen has the focus. `void` keeps the dispatch result from being returned, since an effect
  // may return only a cleanup function.
  useFocusEffect(
    useCallback(
      () => void dispatch(setActiveCategory({ categoryId, visitId })),
      [dispatch, categoryId, visitId],
    ),
  );
  // The navigator must not mount before its pages are known, because it reads `initialRouteName`
  // only when it mounts.
  if (subCategories.length === 0) return <LoadingOverlay />;

  // The starting page applies only in the category it belongs to, and only if that page exists.
  // With a starting place of category 2, page 3, category 2 opens at index 3 if it has five pages,
  // but at 0 if it has two; every other category opens at 0.
  const isThere = initialCategoryIndex === categoryIndex && subCategories[initialSubcategoryIndex];
  const first = isThere ? initialSubcategoryIndex : 0;
  // `navigation` belongs to the outer navigator here, so this changes the category. Which page
  // then shows is left to that category's own navigator.
  const openCategory = (index: number) =>
    navigation.dispatch(TabActions.jumpTo(generateAuditCategoryTabRoute(index)));
  return (
    <Pages.Navigator
      {...topTabs}
      initialRouteName={generateAuditSubCategoryTabRoute(categoryIndex, first)}
      screenOptions={PAGE_OPTIONS}
      tabBar={(bar) => (
        <PageBar
          {...bar}
          visitId={visitId}
          categoryId={categoryId}
          categoryIndex={categoryIndex}
          openCategory={openCategory}
        />
      )}
    >
      {subCategories.map(({ id, name }, index) => (
        <Pages.Screen
          key={id}
          name={generateAuditSubCategoryTabRoute(categoryIndex, index)}
          component={StandardsPage}
          initialParams={{ categoryId, subCategoryId: id, visitId }}
          options={{ title: name }}
        />
      ))}
    </Pages.Navigator>
  );
}

/** A page is built when it is first shown, or when a finger begins to move it in. */
const PAGE_OPTIONS = { lazy: true } as const;

/**
 * The navigator supplies the tab bar props; the rest says where this category stands in the visit
 * and how to leave it.
 */
type TPageBarProps = MaterialTopTabBarProps & {
  visitId: number;
  categoryId: number;
  categoryIndex: number;
  openCategory: (index: number) => void;
};

/** Which page shows, with the way to the one before and after it, beyond the category's borders. */
function PageBar({
  state: { index, routes },
  descriptors,
  navigation,
  visitId,
  categoryId,
  categoryIndex,
  openCategory,
}: TPageBarProps) {
  const categoryCount = useSelected(selectCategoriesWithIconByVisit).length;
  // An index without a route falls back to an empty key, which has no descriptor, so the title is
  // undefined and the bar shows the blank text.
  const title = descriptors[routes[index]?.key ?? '']?.options.title;

  // Gives the action for an arrow, or undefined where there is nowhere to go. In category 1 of
  // four with three pages, going on from page index 2 finds no route 3 and opens category 2. From
  // the last page of category 3 the next would be 4, which is not below the count, so there is no
  // action. Going back from page 0 of category 0 ends the same way with -1.
  const wayTo = (pageIndex: number, nextCategory: number) => {
    const page = routes[pageIndex];
    if (page) return () => navigation.dispatch(TabActions.jumpTo(page.name, page.params));
    const hasCategory = nextCategory >= 0 && nextCategory < categoryCount;
    return hasCategory ? () => openCategory(nextCategory) : undefined;
  };
  // Page indexes start at 0, while the bar counts from 1: index 0 of three pages reads "1/3".
  return (
    <>
      <SubCategoryTabBar
        visitId={visitId}
        currentCategory={categoryIndex}
        currentPage={index + 1}
        totalPage={routes.length}
        pageName={title || DEFAULT_BLANK}
        onPrevious={wayTo(index - 1, categoryIndex - 1)}
        onNext={wayTo(index + 1, categoryIndex + 1)}
      />
      <FocusAreaBadge categoryId={categoryId} />
    </>
  );
}

type TBarProps = {
  visitId: number;
  currentCategory: number;
  currentPage: number;
  totalPage: number;
  pageName: string;
  /** None at the visit's first page, or its last. */
  onPrevious?: () => void;
  onNext?: () => void;
};

function SubCategoryTabBar({
  visitId,
  currentCategory,
  currentPage,
  totalPage,
  pageName,
  onPrevious,
  onNext,
}: TBarProps) {
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  // Logs a view when the bar first appears and again when the category, page, visit or store
  // changes. Other renders log nothing.
  useEffect(() => {
    // Until the store is known nothing is logged; its id is a dependency, so the view is logged
    // once it arrives.
    if (storeId === undefined) return;
    logEvent(ECustomEvents.ScreenView, {
      store_id: storeId,
      screen_class: generateAuditSubCategoryTabRoute(currentCategory, currentPage),
      visit_id: visitId,
    });
  }, [storeId, currentCategory, currentPage, visitId]);
  return (
    <View style={styles.bar}>
      <Arrow direction="previous" onPress={onPrevious} />
      <View style={styles.texts}>
        <BaseText accessibilityHint="pagination" style={styles.page}>
          {`${currentPage}/${totalPage}`}
        </BaseText>
        <BaseText role="heading" aria-level={2} style={styles.name}>
          {pageName}
        </BaseText>
      </View>
      <Arrow direction="next" onPress={onNext} />
    </View>
  );
}

/** Without a way there, its place stays free: the name keeps to the middle. */
function Arrow({ direction, onPress }: { direction: 'previous' | 'next'; onPress?: () => void }) {
  if (!onPress) return <View style={styles.arrow} />;
  return (
    <PressableOpacity
      accessibilityLabel={translate(`mobile.coach.audit.page.${direction}`)}
      accessibilityHint={`button_${direction}`}
      hitSlop={DEFAULT_HIT_SLOP}
      way={direction}
      onPress={onPress}
      style={[styles.arrow, direction === 'next' && styles.forward]}
    >
      <SvgIcon
        name={AppIcons.Back}
        width={SUB_CATEGORY_ARROW_ICON_SIZE}
        height={SUB_CATEGORY_ARROW_ICON_SIZE}
        color={colors.black}
        isRTL={IS_RTL}
      />
    </PressableOpacity>
  );
}

/** Says so where the visit is to look closely at a category. */
function FocusAreaBadge({ categoryId }: { categoryId: number }) {
  const name = useSelected(selectCategoryById, categoryId)?.name;
  // Focus areas are matched to the category by name, not by id. The check on `name` keeps a
  // category that is not found from matching an area that has no name either.
  const area = useSelected(selectActiveVisitFocusAreas)?.find((one) => name && one.name === name);
  // Only a critical area with a label gets a badge; other statuses show nothing.
  if (area?.status !== EStatusCategory.CRITICAL || !area.statusLabel) return null;
  const { color, background } = configCategoryStatus[area.status];
  return (
    <Badge
      title={area.statusLabel}
      color={color}
      background={background}
      containerStyle={styles.badge}
    />
  );
}

/**
 * The button and the empty place that stands in for it share this size, so the texts do not shift
 * when an arrow goes.
 */
const ARROW_BUTTON_SIZE = 24;
const TEXT_TO_BUTTON_MARGIN = 8;

/**
 * `forward` turns the back icon round its vertical axis, so that one icon serves both directions.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: IS_TABLET ? 60 : 48,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  texts: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginHorizontal: TEXT_TO_BUTTON_MARGIN,
  },
  page: {
    ...fonts.MEDIUM_12_16,
    flexShrink: 0,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colors.gray200,
  },
  name: { ...fonts.MEDIUM_14_20, flexShrink: 1, color: colors.black },
  arrow: {
    width: ARROW_BUTTON_SIZE,
    height: ARROW_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  forward: { transform: [{ rotateY: '180deg' }] },
  badge: { borderRadius: 0 },
});
