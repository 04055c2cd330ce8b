import type { TextStyle, ViewStyle } from 'react-native';
import { getRatingLook } from '@/components/dashboard/ratings';
import { EPlekCategoryValues } from './constants';

/** A rating stands in a circle of its colour. */
export function getBrandStandardStyles(rating?: string): {
  circleStyle: ViewStyle;
  textStyle: TextStyle;
} {
  const { color } = getRatingLook(rating);
  return { circleStyle: { borderWidth: 1, borderColor: color }, textStyle: { color } };
}

/** Which parts of an audit the restaurant has to work on. */
export const getPlekCategoryStatus = (foodSafety?: string, brand?: string) => ({
  isFoodSafetyUnderperforming: foodSafety === EPlekCategoryValues.UNDERPERFORMING,
  isBrandUnderperforming: brand === EPlekCategoryValues.UNDERPERFORMING,
});
