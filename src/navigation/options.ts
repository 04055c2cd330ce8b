import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL, TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';

/** Without it a browser lets a long screen grow past the window, where nobody can scroll it. */
export const cardStyle = { flex: 1 } as const;

/** For stacks whose screens bring headers of their own, or none. */
export const plainStackScreenOptions = { cardStyle, headerShown: false } as const;

export const defaultTabBarOptions = {
  tabBarStyle: { backgroundColor: colors.white, elevation: 0, height: TOP_TAB_NAVIGATOR_HEIGHT },
  tabBarIndicatorStyle: { backgroundColor: colors.primary500 },
} as const;

/** Tabs as wide as their labels, which scroll where there is no room for all. */
export const scrolledTabBarOptions = {
  ...defaultTabBarOptions,
  lazy: true,
  tabBarScrollEnabled: true,
  tabBarItemStyle: { width: 'auto', padding: 0 },
  // The labels bring the rest, so that the first one stands above the rows.
  tabBarContentContainerStyle: { paddingHorizontal: GRID_OFFSET_HORIZONTAL / 2 },
} as const;
