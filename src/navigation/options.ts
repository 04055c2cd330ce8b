import { colors } from '@/theme/colors';
import { TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';

/** Without it a browser lets a long screen grow past the window, where nobody can scroll it. */
export const cardStyle = { flex: 1 } as const;

/** For stacks whose screens bring headers of their own, or none. */
export const plainStackScreenOptions = { cardStyle, headerShown: false } as const;

export const defaultTabBarOptions = {
  tabBarStyle: { backgroundColor: colors.white, elevation: 0, height: TOP_TAB_NAVIGATOR_HEIGHT },
  tabBarIndicatorStyle: { backgroundColor: colors.primary500 },
} as const;
