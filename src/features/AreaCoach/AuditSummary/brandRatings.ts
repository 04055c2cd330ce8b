import { EPrimaryBrand } from '@/config/brands';
import { EOXAScoreMatrixRating, ESummaryCategory } from '../Visits/ratings';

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

type TLabels = Readonly<Record<string, string>>;
type TEntry = { categories: readonly string[]; labels: TLabels };
type TByBrand<Value> = Readonly<Partial<Record<string, Value>>>;

/** Food safety has no "Iconic". */
const foodSafety: TLabels = { [Iconic]: AtStandard };
const foodSafetyAlone: TEntry = {
  categories: [ESummaryCategory.FoodSafety],
  labels: foodSafety,
};

/** What some brands call the ratings of the back end. */
const brandRatings: {
  /** Of one category. */
  category: TByBrand<TByBrand<TLabels>>;
  /** Of a restaurant, by the categories that were looked at. */
  overall: TByBrand<readonly TEntry[]>;
} = {
  category: {
    [EPrimaryBrand.FRC]: { [ESummaryCategory.FoodSafety]: foodSafety },
    [EPrimaryBrand.DVUS]: { [ESummaryCategory.FoodSafety]: foodSafety },
    [EPrimaryBrand.TRK]: { [ESummaryCategory.FoodSafety]: foodSafety },
  },
  overall: {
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
  },
};

type TBrand = string | null | undefined;

/** The brand's words for the ratings of single categories, by category. */
export const findAllCategoryRatingsByBrand = (brand: TBrand, table = brandRatings) =>
  table.category[brand ?? ''];

export const findAllOverallRatingsByBrand = (brand: TBrand, table = brandRatings) =>
  table.overall[brand ?? ''];

/** The brand's words for a restaurant of which exactly these categories were looked at. */
export const findAllOverallRatingsByBrandAndCategories = (
  brand: TBrand,
  categories: readonly string[] | undefined,
  table = brandRatings,
) =>
  categories &&
  findAllOverallRatingsByBrand(brand, table)?.find(
    (entry) =>
      entry.categories.length === categories.length &&
      categories.every((category) => entry.categories.includes(category)),
  )?.labels;

/** The brand's own word for a rating, or the rating itself. */
export const findOneOverallRatingByBrandAndCategories = <Rating extends string | undefined>(
  brand: TBrand,
  categories: readonly string[] | undefined,
  rating: Rating,
  table = brandRatings,
): string | Rating =>
  findAllOverallRatingsByBrandAndCategories(brand, categories, table)?.[rating ?? ''] || rating;
