import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { HEADER_HEIGHT, TOP_TAB_NAVIGATOR_HEIGHT } from '@/theme/metrics';
import { ALLOW_FONT_SCALING } from '@/utils/device';

const headerStyle = { height: HEADER_HEIGHT, shadowColor: 'transparent', elevation: 0 };

/** Without it a browser lets a long screen grow past the window, where nobody can scroll it. */
const cardStyle = { flex: 1 } as const;

/** For stacks whose screens bring headers of their own, or none. */
export const plainStackScreenOptions = { cardStyle, headerShown: false } as const;

/** The header of the feature navigators' stacks. */
export const defaultStackScreenOptions = {
  cardStyle,
  headerStyle,
  headerTitleStyle: fonts.BOLD_24_32,
  headerTitleAllowFontScaling: ALLOW_FONT_SCALING,
  headerTitleAlign: 'center',
} as const;

export const defaultStackScreenOptionsWithBottomBorder = {
  ...defaultStackScreenOptions,
  headerStyle: { ...headerStyle, borderBottomWidth: 1 },
} as const;

export const areaCoachDefaultStackScreenOptions = {
  cardStyle,
  headerStyle,
  headerTitleStyle: { ...fonts.SEMIBOLD_20_24, letterSpacing: 0.5 },
  headerTitleAllowFontScaling: ALLOW_FONT_SCALING,
} as const;

export const defaultTabBarOptions = {
  tabBarStyle: { backgroundColor: colors.white, elevation: 0, height: TOP_TAB_NAVIGATOR_HEIGHT },
  tabBarIndicatorStyle: { backgroundColor: colors.primary500 },
} as const;
