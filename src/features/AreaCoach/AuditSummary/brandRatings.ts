import { EPrimaryBrand } from '@/config/brands';
import { EOXAScoreMatrixRating, ESummaryCategory } from '../Visits/constants';

const {
  AtStandard,
  HighRisk,
  Iconic,
  LowRisk,
  MediumRisk,
  NotAtStandard,
  Pass,
  PerfectOps,
  Revisit,
  Underperforming,
  WellDone,
} = EOXAScoreMatrixRating;

type TEntry = { categories: readonly string[]; labels: Readonly<Record<string, string>> };

const foodSafetyAlone: TEntry = {
  categories: [ESummaryCategory.FoodSafety],
  labels: { [Iconic]: AtStandard },
};

/** What some brands call a restaurant's rating, by the categories that were looked at. */
const entries: Partial<Record<string, TEntry[]>> = {
  [EPrimaryBrand.FRC]: [
    {
      categories: [ESummaryCategory.FoodSafety, ESummaryCategory.Operations],
      labels: {
        [Underperforming]: Revisit,
        [NotAtStandard]: Revisit,
        [AtStandard]: WellDone,
        [Iconic]: 'Perfect!',
        [Pass]: WellDone,
        [PerfectOps]: 'Perfect!',
      },
    },
    foodSafetyAlone,
  ],
  [EPrimaryBrand.DVUS]: [
    {
      categories: [ESummaryCategory.FoodSafety, ESummaryCategory.PerfectOps],
      labels: {
        [Underperforming]: Revisit,
        [HighRisk]: 'At Risk',
        [MediumRisk]: 'Needs Attention',
        [LowRisk]: 'Needs Attention',
      },
    },
    foodSafetyAlone,
  ],
  [EPrimaryBrand.TRK]: [
    {
      categories: [ESummaryCategory.FoodSafety, ESummaryCategory.BrandStandards],
      labels: { [Underperforming]: Revisit, [AtStandard]: WellDone, [Iconic]: 'Perfect!' },
    },
    foodSafetyAlone,
  ],
};

/** The brand's own word for a rating, or the rating itself. */
export function findOneOverallRatingByBrandAndCategories<Rating extends string | undefined>(
  brand: string | null | undefined,
  categories: readonly string[],
  rating: Rating,
): string | Rating {
  const entry = entries[brand ?? '']?.find(
    (item) =>
      item.categories.length === categories.length &&
      categories.every((category) => item.categories.includes(category)),
  );
  return entry?.labels[rating ?? ''] ?? rating;
}
