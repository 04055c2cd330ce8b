import type { TextStyle, ViewStyle } from 'react-native';
import { colors } from '@/theme/colors';
import { EPlekCategoryValues } from './constants';

const RATING_COLORS: Partial<Record<string, string>> = {
  A: colors.green500,
  'At Standard': colors.green500,
  B: colors.green300,
  C: colors.secondary200,
};

export const getStandardColor = (rating = '') => RATING_COLORS[rating] ?? colors.primary500;

/** A rating stands in a circle of its colour. */
export function getBrandStandardStyles(rating?: string): {
  circleStyle: ViewStyle;
  textStyle: TextStyle;
} {
  const color = getStandardColor(rating);
  return { circleStyle: { borderWidth: 1, borderColor: color }, textStyle: { color } };
}

/** Which parts of an audit the restaurant has to work on. */
export const getPlekCategoryStatus = (foodSafety?: string, brand?: string) => ({
  isFoodSafetyUnderperforming: foodSafety === EPlekCategoryValues.UNDERPERFORMING,
  isBrandUnderperforming: brand === EPlekCategoryValues.UNDERPERFORMING,
});
