import { EDeviationLevel } from '@/auth/profile/constants';
import { groupBy } from '@/utils/lists';
import type { TOXAScoreMatrixRow, TStandard } from '../Audit/types';
import {
  EOXAScoreMatrixRating,
  ESummaryCategory,
  getOverallScoreIconAndColor,
} from '../Visits/ratings';
import { ACCEPTED_OXA_BIZ_LEVELS, EBizLevel } from '../Visits/standards';
import type { TSummaryCategoryRating } from '../Visits/types';
import {
  AUDIT_CATEGORY_SORT_ORDER,
  BACKGROUND_COLOR_BY_BIZ_LEVEL,
  getCategoryIconName,
} from './constants';
import { calculateCategoryScore, sumPoints } from './scoring';
import type { TScoredCategory, TScoredVisit } from './types';

/** The ratings of a visit's categories and of its restaurant, and the grid that shows them. */

type TDeviation = Pick<TStandard, 'points'>;

/** The categories that have standards, in their order. A standard of no category is rated nowhere. */
export function groupStandardsBySummaryCategory(standards: readonly TStandard[]) {
  const groups = groupBy(standards, ({ summaryCategory = '' }): string => summaryCategory);
  const categories = new Set([...AUDIT_CATEGORY_SORT_ORDER, ...groups.keys()]);
  return [...categories].flatMap((category) => {
    const own = groups.get(category);
    return category && own ? [{ category, standards: own }] : [];
  });
}

/** The ratings that decide a restaurant's, the worst first. */
const decisiveRatings: readonly string[] = [
  EOXAScoreMatrixRating.Underperforming,
  EOXAScoreMatrixRating.HighRisk,
  EOXAScoreMatrixRating.NotAtStandard,
  EOXAScoreMatrixRating.Marginal,
  EOXAScoreMatrixRating.MediumRisk,
  EOXAScoreMatrixRating.LowRisk,
  EOXAScoreMatrixRating.AtStandard,
  EOXAScoreMatrixRating.Pass,
  EOXAScoreMatrixRating.PerfectOps,
];

export const getRestaurantScore = (categoryScores: readonly string[]) =>
  decisiveRatings.find((rating) => categoryScores.includes(rating)) ?? EOXAScoreMatrixRating.Iconic;

export function calculateDeviationWithScoresForOXA<Deviation extends TDeviation>(
  categories: readonly TScoredCategory<Deviation>[],
  matrix: readonly TOXAScoreMatrixRow[],
): TScoredVisit<Deviation> {
  const categoriesWithScores = categories.map(({ category, deviations }) => ({
    category,
    deviations,
    categoryScore: calculateCategoryScore(matrix, category, deviations),
  }));
  const scores = categoriesWithScores.map(({ categoryScore }) => categoryScore);
  return { categoriesWithScores, restaurantScore: getRestaurantScore(scores) };
}

/** The back end tells how many deviations there were, not which. */
const deviationsOf = (count?: number | null): TDeviation[] | undefined =>
  count == null ? undefined : Array.from({ length: count }, () => ({}));

const positionOf = ({ category }: Pick<TScoredCategory, 'category'>) =>
  AUDIT_CATEGORY_SORT_ORDER.indexOf(category);

/** What a finished visit's ratings say, in the form in which a visit is rated here. */
export const createThirdPartyScoringMatrixDataFromRating = (
  ratings: readonly TSummaryCategoryRating[],
): TScoredCategory<TDeviation>[] =>
  ratings
    .map(({ categoryName, rating, l1Count, l2Count, l3Count }) => ({
      category: categoryName,
      categoryScore: rating,
      deviations: {
        1: deviationsOf(l1Count),
        2: deviationsOf(l2Count),
        3: deviationsOf(l3Count),
      },
    }))
    .sort((one, other) => positionOf(one) - positionOf(other));

/** One row for each category, with a box for each level that any of them has. */
export function createThirdPartyScoringRenderData(
  categories: readonly TScoredCategory<TDeviation>[],
) {
  const levels = ACCEPTED_OXA_BIZ_LEVELS.filter((level) =>
    categories.some(({ deviations }) => deviations[level]),
  );
  return categories.map(({ category, deviations, categoryScore = '' }) => ({
    summaryCategory: category,
    categoryIconName: getCategoryIconName(category),
    categoryScoreColorAndIcon: getOverallScoreIconAndColor(
      categoryScore,
      category !== ESummaryCategory.FoodSafety,
    ),
    scores: levels.map((level) => {
      const own = deviations[level];
      return {
        bizLevel: level,
        textAboveScore: `L ${level}`,
        backgroundColor: BACKGROUND_COLOR_BY_BIZ_LEVEL[level],
        /** Missing when the category has no standard at this level. */
        totalScore: own && sumPoints(own, 1),
      };
    }),
  }));
}
export type TScoringGridRow = ReturnType<typeof createThirdPartyScoringRenderData>[number];

/** What a level is called in the United States. */
export function getUsaBrandLevelName(level?: EBizLevel) {
  if (!level) return '';
  return level === EBizLevel.Level3 ? EDeviationLevel.SIG : EDeviationLevel.SEC;
}
