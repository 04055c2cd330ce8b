import { AppIcons } from '@/components/icons/AssetsManager';
import type { TMappedIcon } from '@/components/icons/names';
import { colors } from '@/theme/colors';
import { ESummaryCategory } from '../Visits/ratings';

/** In which order summaries show the categories. */
export const AUDIT_CATEGORY_SORT_ORDER: readonly string[] = [
  ESummaryCategory.FoodSafety,
  ESummaryCategory.BrandStandards,
  ESummaryCategory.LocalStandards,
  ESummaryCategory.GrowthOptimization,
  ESummaryCategory.Operations,
  ESummaryCategory.PerfectOps,
  ESummaryCategory.FRCStandards,
];

const categoryIcons: Readonly<Record<string, TMappedIcon>> = {
  [ESummaryCategory.FoodSafety]: 'FoodSafety',
  [ESummaryCategory.BrandStandards]: 'BrandStandard',
  [ESummaryCategory.LocalStandards]: 'LocalStandard',
  [ESummaryCategory.GrowthOptimization]: 'GrowthOptimization',
  [ESummaryCategory.Operations]: 'BrandStandards',
  [ESummaryCategory.PerfectOps]: 'BrandStandards',
  [ESummaryCategory.FRCStandards]: 'BrandStandard',
};

/** As the coach's brand draws it, which isn't known yet when this file is loaded. */
export function getCategoryIconName(category: string): string | undefined {
  const icon = categoryIcons[category];
  return icon && AppIcons[icon];
}

// The boxes in which counts stand
export const BACKGROUND_COLOR_BY_BIZ_LEVEL = {
  1: colors.secondary500,
  2: colors.orange600,
  3: colors.primary800,
} as const;
export const BACKGROUND_COLOR_TO_SCORING_MAPPING = {
  G: colors.green500,
  Y: colors.secondary300,
  R: colors.primary800,
} as const;
export const BACKGROUND_COLOR_TO_QA_SCORING_MAPPING = {
  score0: colors.primary800,
  score1: colors.secondary300,
  score3: colors.green500,
  average: colors.gray400,
} as const;

/** To whom a report can be sent again at once, and how long an address may be. */
export const MAX_EMAILS_NUMBER = 5;
export const MAX_EMAIL_LENGTH = 50;

/** A second press on a button that ends a visit counts only after so many milliseconds. */
export const VISIT_END_DEBOUNCE_WAIT = 2000;
