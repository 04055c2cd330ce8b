/*
 * Builds the bottom tab options that homes share, and those of the feed and more-menu tabs. The
 * shared ones come from a hook, as they follow the tab bar's visibility. The tabs' own come from
 * plain functions, so their labels are translated when the options are asked for and not when the
 * module loads.
 */
import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { useMessageRoom } from '@/components/snackbar/BottomBar';
import { translate } from '@/i18n/translate';
import { DEFAULT_HIDDEN_TAB_BAR_STYLE, useIsTabBarVisible } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import { ACTUAL_BOTTOM_TAB_BAR_HEIGHT } from '@/theme/metrics';

/**
 * Applies when a width or height is left out, and also when it is 0, as `||` takes 0 for missing.
 */
const DEFAULT_SIZE = 46;

/** A home's tab icon: one drawing while its tab is focused, another otherwise. */
export const getTabIcon = (
  focused: boolean,
  active: string,
  inactive: string,
  width?: number,
  height?: number,
) => (
  <SvgIcon
    name={focused ? active : inactive}
    width={width || DEFAULT_SIZE}
    height={height || DEFAULT_SIZE}
    color={colors.gray400}
  />
);

/** What the tabs of all homes have in common. */
export function useTabScreenOptions(): BottomTabNavigationOptions {
  const isTabBarVisible = useIsTabBarVisible();
  // Runs on each render with the same flag that picks the bar's style below, so a hidden bar
  // leaves a room of 0.
  useMessageRoom(isTabBarVisible ? ACTUAL_BOTTOM_TAB_BAR_HEIGHT : 0);
  return {
    headerShown: false,
    tabBarShowLabel: false,
    // A tab is no link: the browser would leave the app by it.
    tabBarButton: ({ href: _, ...button }) => <PressableOpacity activeOpacity={1} {...button} />,
    ...(isTabBarVisible ? undefined : { tabBarStyle: DEFAULT_HIDDEN_TAB_BAR_STYLE }),
  };
}

export const feedOptions = (): BottomTabNavigationOptions => ({
  tabBarButtonTestID: 'FEED',
  tabBarAccessibilityLabel: translate('mobile.feed.home.headerTitle'),
  tabBarIcon: ({ focused }) =>
    getTabIcon(focused, AppIcons.FeedActive, AppIcons.FeedInactive, 24, 24),
});

export const moreMenuOptions = (): BottomTabNavigationOptions => ({
  tabBarButtonTestID: 'MORE_MENU',
  tabBarAccessibilityLabel: translate('mobile.coach.visit.header.more.bottomSheet.title'),
  // One drawing serves both states here, so colour alone tells the focus; getTabIcon swaps
  // drawings and keeps its colour.
  tabBarIcon: ({ focused }) => (
    <SvgIcon
      name={AppIcons.ThreeDotsInactive}
      width={24}
      height={24}
      color={focused ? colors.primary500 : colors.gray400}
    />
  ),
});
