/*
 * Builds screen options for stack navigators from one base, which sets the card, the custom header
 * and a header style without shadow; the variants differ in title font and bottom border.
 */
import type { StackNavigationOptions } from '@react-navigation/stack';
import { StackHeader } from '@/components/headers/StackHeader';
import { fonts } from '@/theme/fonts';
import { cardStyle } from './options';

const common = {
  cardStyle,
  header: (props) => <StackHeader {...props} />,
  headerStyle: { shadowColor: 'transparent', elevation: 0 },
} satisfies StackNavigationOptions;

/** The header of the feature navigators' stacks. */
export const defaultStackScreenOptions = {
  ...common,
  headerTitleStyle: fonts.BOLD_24_32,
} satisfies StackNavigationOptions;

/**
 * `headerStyle` replaces the inherited one whole, so the base is spread in again: without it, the
 * shadow settings would be lost.
 */
export const defaultStackScreenOptionsWithBottomBorder = {
  ...defaultStackScreenOptions,
  headerStyle: { ...common.headerStyle, borderBottomWidth: 1 },
} satisfies StackNavigationOptions;

export const areaCoachDefaultStackScreenOptions = {
  ...common,
  headerTitleStyle: { ...fonts.SEMIBOLD_20_24, letterSpacing: 0.5 },
} satisfies StackNavigationOptions;
