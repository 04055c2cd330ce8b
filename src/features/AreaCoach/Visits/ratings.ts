/** How a visit's result is told, and how it looks. The texts are the back end's, to the letter. */
import { AppIcons } from '@/components/icons/AssetsManager';
import { colors } from '@/theme/colors';

/**
 * The union of an object's values. The constant objects below share their names with types made
 * this way, so one import serves as both.
 */
type TValues<Names> = Names[keyof Names];

export const EOXAScoreMatrixRating = {
  BrandStandard: 'Brand Standard',
  AtStandard: 'At Standard',
  Marginal: 'Marginal',
  Underperforming: 'Underperforming',
  Fail: 'Fail',
  ReadyForGrowth: 'Ready for Growth',
  MissingOpportunities: 'Missing Opportunities',
  Lagging: 'Lagging',
  Iconic: 'Iconic',
  HighRisk: 'High Risk',
  MediumRisk: 'Medium Risk',
  LowRisk: 'Low Risk',
  PerfectFoodSafety: 'Perfect Food Safety',
  NotAtStandard: 'Not At Standard',
  Pass: 'Pass',
  PerfectOps: 'Perfect Ops',
  WellDone: 'Well Done!',
  Revisit: 'Revisit',
} as const;
export type EOXAScoreMatrixRating = TValues<typeof EOXAScoreMatrixRating>;

/** Green is at or above standard, gold is middling, red is below. */
type TRatingIcon = { color: string; iconName: string };
/**
 * The rating icons and the fallback take their colours from these three helpers, so a shade is
 * changed in one place.
 */
const green = (iconName: string): TRatingIcon => ({ color: colors.green500, iconName });
const gold = (iconName: string): TRatingIcon => ({ color: colors.secondary400, iconName });
const red = (iconName: string): TRatingIcon => ({ color: colors.primary700, iconName });

/**
 * Typed over the whole union: a rating added above without an icon here doesn't compile. The keys
 * are the texts themselves, so a rating that was received can be looked up as it is.
 */
const ratingIcons: Record<EOXAScoreMatrixRating, TRatingIcon> = {
  'Brand Standard': green(AppIcons.BS),
  'At Standard': green(AppIcons.AS),
  Marginal: gold(AppIcons.MA),
  Underperforming: red(AppIcons.UN),
  Fail: red(AppIcons.F),
  'Ready for Growth': green(AppIcons.RG),
  'Missing Opportunities': gold(AppIcons.MO),
  Lagging: red(AppIcons.LA),
  Iconic: green(AppIcons.IC),
  'High Risk': red(AppIcons.HR),
  'Medium Risk': gold(AppIcons.MR),
  'Low Risk': green(AppIcons.LR),
  'Perfect Food Safety': green(AppIcons.PF),
  'Not At Standard': red(AppIcons.NS),
  Pass: green(AppIcons.PS),
  'Perfect Ops': green(AppIcons.PO),
  'Well Done!': green(AppIcons.WD),
  Revisit: red(AppIcons.RE),
};

/**
 * Object.hasOwn leaves out inherited names, so "toString" isn't taken for a rating. The match is
 * exact: "brand standard" in small letters isn't one either.
 */
const isRating = (rating: string): rating is EOXAScoreMatrixRating =>
  Object.hasOwn(ratingIcons, rating);

/** Food safety has no "Iconic": there it shows as "At Standard". */
export function getOverallScoreIconAndColor(
  rating: string,
  isIconicAllowed = true,
): TRatingIcon | undefined {
  const { Iconic, AtStandard } = EOXAScoreMatrixRating;
  // Swapped before the lookup: with isIconicAllowed false, "Iconic" gets the icon of "At
  // Standard", while "Fail" stays "Fail".
  const shown = rating === Iconic && !isIconicAllowed ? AtStandard : rating;
  // An unknown text gives undefined, so the caller decides what to show instead.
  return isRating(shown) ? ratingIcons[shown] : undefined;
}

/**
 * A narrower set, whose texts all occur in EOXAScoreMatrixRating too. That is what lets the
 * mapping below reuse the same icons.
 */
export const EQAScoringMatrix = {
  AtStandard: 'At Standard',
  BrandStandard: 'Brand Standard',
  Fail: 'Fail',
  Underperforming: 'Underperforming',
  Iconic: 'Iconic',
  WellDone: 'Well Done!',
  Revisit: 'Revisit',
} as const;
export type EQAScoringMatrix = TValues<typeof EQAScoringMatrix>;

/**
 * Points to the entries of ratingIcons instead of building new ones, so a rating looks the same in
 * both tables. "Iconic" keeps its own icon here, without the exception for food safety.
 */
export const OVERALL_QA_SCORE_ICON_COLOR_MAPPING: Record<EQAScoringMatrix, TRatingIcon> = {
  'At Standard': ratingIcons['At Standard'],
  'Brand Standard': ratingIcons['Brand Standard'],
  Fail: ratingIcons.Fail,
  Underperforming: ratingIcons.Underperforming,
  Iconic: ratingIcons.Iconic,
  'Well Done!': ratingIcons['Well Done!'],
  Revisit: ratingIcons.Revisit,
};
/** For a QA rating that is missing or unknown. */
export const FallBackRatingIcon = green(AppIcons.NotAvailable);

/**
 * "Perfect Ops" is a category here and a rating above, and "Brand Standards" differs from the
 * rating "Brand Standard" by one letter, so the two sets of constants can't stand in for each
 * other.
 */
export const ESummaryCategory = {
  FoodSafety: 'Food Safety',
  LocalStandards: 'Local Standards',
  BrandStandards: 'Brand Standards',
  GrowthOptimization: 'Growth Optimization',
  Operations: 'Operations',
  PerfectOps: 'Perfect Ops',
  FRCStandards: 'FRC Standards',
} as const;
export type ESummaryCategory = TValues<typeof ESummaryCategory>;
/** Rated on a scale of their own, which never decides the restaurant's overall rating. */
export const AUDIT_CATEGORIES_THAT_DO_NOT_EFFECT_RESTAURANT_SCORE: readonly string[] = [
  ESummaryCategory.GrowthOptimization,
];
