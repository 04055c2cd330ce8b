/*
 * Turns a standard's fields and chosen answers into what marks it: a list of tags, the look of
 * each tag, and a text colour. Tags take two steps, since getStandardTags picks them by the
 * standard and the visit type, and getStandardTagConfigByType then gives each its look or null. So
 * a picked tag may still not be shown, and a caller has to handle that null. The colour comes by
 * either of two separate ways, from the scorings of the answers or from a bizLevel, and both may
 * give undefined. No state is kept here, so the same input gives the same result.
 */
import { colors } from '@/theme/colors';
import { ESummaryCategory } from '../Visits/ratings';
import { EBizLevel, EScoring, EStandardTextColors } from '../Visits/standards';
import type { TScorings } from './answers';
import {
  EClosureType,
  EStandardTagType,
  VisitTypeBelongsToOXAOrKDSP,
  VisitTypeNeedCheckEmergencyClosure,
  VisitTypeNeedCheckFoodSafety,
} from './constants';
import type { TStandard } from './types';

/** The marks beside a standard's name, and the colour that its answers give it. */

const categoryTags: Partial<Record<string, EStandardTagType>> = {
  [ESummaryCategory.FoodSafety]: EStandardTagType.FoodSafety,
  [ESummaryCategory.BrandStandards]: EStandardTagType.BrandStandards,
  [ESummaryCategory.LocalStandards]: EStandardTagType.LocalStandards,
};

/**
 * Settles whether a NonScoring tag gets a look in getStandardTagConfigByType; getStandardTags
 * doesn't ask it.
 */
export const is3rdPStandardType = (visitTypeName: string) =>
  VisitTypeBelongsToOXAOrKDSP.includes(visitTypeName);

/**
 * The order of the pushes is the order of the result. At most four tags come out, as a standard
 * has one summaryCategory and the two closure tags exclude each other. For example, Level0 with a
 * FoodSafety category, neither dataOnly nor closureDecision, and a visit type in
 * VisitTypeNeedCheckFoodSafety gives [NonScoring, FoodSafety].
 */
export function getStandardTags(
  {
    bizLevel,
    dataOnly,
    summaryCategory,
    closureDecision,
    closureType,
  }: Pick<
    TStandard,
    'bizLevel' | 'dataOnly' | 'summaryCategory' | 'closureDecision' | 'closureType'
  >,
  visitTypeName: string,
): EStandardTagType[] {
  const tags: EStandardTagType[] = [];
  // Added whatever the visit type is: whether it shows is decided only when its look is asked for.
  // A missing bizLevel is not Level0 and adds nothing.
  if (bizLevel === EBizLevel.Level0) tags.push(EStandardTagType.NonScoring);
  if (dataOnly) tags.push(EStandardTagType.DataOnly);
  // Falsy both for a standard without a category and for a category that categoryTags doesn't
  // list, so neither adds a tag.
  const categoryTag = summaryCategory && categoryTags[summaryCategory];
  // This one list of visit types governs all three category tags, not just FoodSafety.
  if (categoryTag && VisitTypeNeedCheckFoodSafety.includes(visitTypeName)) tags.push(categoryTag);
  // closureType counts only once closureDecision is set. Any type but IHH, also a missing one,
  // then gives the referral tag.
  if (closureDecision && VisitTypeNeedCheckEmergencyClosure.includes(visitTypeName)) {
    tags.push(
      closureType === EClosureType.IHH
        ? EStandardTagType.ImminentHealthHazard
        : EStandardTagType.EmergencyClosureReferral,
    );
  }
  return tags;
}

/**
 * Spread into several entries of tagLooks, so a change of colour here reaches every tag that uses
 * the pair.
 */
const urgent = { color: colors.primary800, background: colors.orange100 };
const calm = { color: colors.blue800, background: colors.blue050 };

/**
 * The keys are the values of EStandardTagType written out, and Record makes the compiler ask for
 * an entry for each: a new tag type doesn't compile until it has a look here.
 */
const tagLooks: Record<
  EStandardTagType,
  { color: string; background: string; textDefault: string }
> = {
  emergencyClosureReferral: { ...urgent, textDefault: 'emergency closure referral' },
  imminentHealthHazard: { ...urgent, textDefault: 'imminent health hazard' },
  foodSafety: { ...calm, textDefault: 'food safety' },
  localStandards: { ...calm, textDefault: 'local standards' },
  brandStandards: { ...calm, textDefault: 'brand standards' },
  nonScoring: { ...calm, textDefault: 'non-scoring' },
  dataOnly: { ...calm, textDefault: 'data only - non scoring' },
};

/** How a tag looks; null where it isn't shown. */
export const getStandardTagConfigByType = (type: EStandardTagType, visitTypeName: string) =>
  type === EStandardTagType.NonScoring && !is3rdPStandardType(visitTypeName)
    ? null
    : { textKey: type, ...tagLooks[type] };

/**
 * The order of the checks is the precedence. One NA, G or R among the answers is enough, in that
 * order, while Y has to be the scoring of all of them. So R with G gives NotDeviated, because G is
 * asked first, and R with Y gives DeviatedRiskLevel.
 */
export function getStandardColor(chosen: TScorings) {
  // Copied into an array because the checks below go through the scorings up to five times, and an
  // iterator can be run through only once.
  const scorings = [...chosen.values()];
  if (scorings.includes(EScoring.NA)) return EStandardTextColors.NotAvailableStandard;
  if (scorings.includes(EScoring.G)) return EStandardTextColors.NotDeviated;
  if (scorings.includes(EScoring.R)) return EStandardTextColors.DeviatedRiskLevel;
  // Also true of an empty list: with nothing chosen the result is DeviatedLowLevel, not undefined.
  if (scorings.every((scoring) => scoring === EScoring.Y)) {
    return EStandardTextColors.DeviatedLowLevel;
  }
  // Reached only by a mix without NA, G or R that isn't all Y. Y with W ends here and gives
  // DataOnly; without a W there is no colour.
  return scorings.includes(EScoring.W) ? EStandardTextColors.DataOnly : undefined;
}

/**
 * Level0 and Level1 share a colour. A level outside these four has no entry, and so no colour
 * either.
 */
const levelColors: Record<number, string> = {
  [EBizLevel.Level0]: EStandardTextColors.DeviatedLowLevel,
  [EBizLevel.Level1]: EStandardTextColors.DeviatedLowLevel,
  [EBizLevel.Level2]: EStandardTextColors.DeviatedHighLevel,
  [EBizLevel.Level3]: EStandardTextColors.DeviatedRiskLevel,
};
/**
 * Compares with undefined instead of testing for a falsy value, so that a level of 0 is looked up
 * like any other number.
 */
export const getStandardColorByBizLevel = (level?: number) =>
  level === undefined ? undefined : levelColors[level];
