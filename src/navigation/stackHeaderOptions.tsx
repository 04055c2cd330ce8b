import type { StackNavigationOptions } from '@react-navigation/stack';
import { StackHeader, StackTitle } from '@/components/headers/StackHeader';
import { fonts } from '@/theme/fonts';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { cardStyle } from './options';

const common = {
  cardStyle,
  header: (props) => <StackHeader {...props} />,
  headerTitle: (props) => <StackTitle {...props} />,
  headerStyle: { shadowColor: 'transparent', elevation: 0 },
  headerTitleAllowFontScaling: ALLOW_FONT_SCALING,
} satisfies StackNavigationOptions;

/** The header of the feature navigators' stacks. */
export const defaultStackScreenOptions = {
  ...common,
  headerTitleStyle: fonts.BOLD_24_32,
  headerTitleAlign: 'center',
} satisfies StackNavigationOptions;

export const defaultStackScreenOptionsWithBottomBorder = {
  ...defaultStackScreenOptions,
  headerStyle: { ...common.headerStyle, borderBottomWidth: 1 },
} satisfies StackNavigationOptions;

export const areaCoachDefaultStackScreenOptions = {
  ...common,
  headerTitleStyle: { ...fonts.SEMIBOLD_20_24, letterSpacing: 0.5 },
} satisfies StackNavigationOptions;
