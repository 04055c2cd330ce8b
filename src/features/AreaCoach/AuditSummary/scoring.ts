import { groupBy } from '@/utils/lists';
import type { TOXAScoreMatrixRow, TPicklist, TQAScoreMatrixRow, TStandard } from '../Audit/types';
import {
  AUDIT_CATEGORIES_THAT_DO_NOT_EFFECT_RESTAURANT_SCORE,
  EOXAScoreMatrixRating,
  EQAScoringMatrix,
} from '../Visits/ratings';
import { type ACCEPTED_OXA_BIZ_LEVELS, EBizLevel, EScoring } from '../Visits/standards';

/** How a finished visit is judged: by its deviations, its scores or its colours. */

// The chosen answers

type TAnswer = Pick<TPicklist, 'scoring' | 'scoringValue'>;
/** The chosen answers of each standard, in list order. */
export type TChosenPicklists = ReadonlyMap<number, readonly TAnswer[]>;

export const groupChosenPicklists = (
  picklists: readonly (TAnswer & Pick<TPicklist, 'standardId' | 'selected'>)[],
): TChosenPicklists =>
  groupBy(
    picklists.filter(({ selected }) => selected),
    ({ standardId }) => standardId,
  );

type TWithId = Pick<TStandard, 'id'>;

const chosenOf = ({ id }: TWithId, chosen: TChosenPicklists) => chosen.get(id) ?? [];

const isPicklistDeviated = ({ scoring }: TAnswer) =>
  scoring === EScoring.R || scoring === EScoring.Y;

export const isStandardDeviated = (standard: TWithId, chosen: TChosenPicklists) =>
  chosenOf(standard, chosen).some(isPicklistDeviated);

// Deviations by level

type TScoredLevel = (typeof ACCEPTED_OXA_BIZ_LEVELS)[number];
/** A level that no standard has is missing; one without deviations is empty. */
export type TDeviationsByBizLevel<Deviation> = Partial<Record<TScoredLevel, Deviation[]>>;

type TLinked = TWithId &
  Pick<TStandard, 'bizLevel' | 'points' | 'scoringGroupId' | 'scoringParentGroupId'>;
type TWithLevel<Standard> = Standard & { bizLevel: TScoredLevel };
type TCounted<Standard> = { level: TScoredLevel; standard: Standard };

const hasLevel = <Standard extends TLinked>(standard: Standard): standard is TWithLevel<Standard> =>
  Boolean(standard.bizLevel);

/** The groups in the order of their ids; groups of two kinds may have the same ones. */
const inOrder = <Item>(...kinds: ReadonlyMap<number, Item[]>[]) =>
  kinds
    .flatMap((groups) => [...groups])
    .sort(([one], [other]) => one - other)
    .map(([, group]) => group);

/** So many deviations of one parent group are a grave one, whatever their own levels. */
const MINIMUM_COUNT_STANDARDS_FOR_L3 = 3;

/** One deviation for each parent group: its gravest, or of a large group its last. */
const countParentGroups = <Standard extends TLinked>(
  linked: readonly TWithLevel<Standard>[],
): TCounted<Standard>[] =>
  inOrder(groupBy(linked, ({ scoringParentGroupId = 0 }) => scoringParentGroupId)).map((group) => {
    const isLarge = group.length >= MINIMUM_COUNT_STANDARDS_FOR_L3;
    const standard = group.reduce((counted, next) =>
      isLarge || next.bizLevel >= counted.bizLevel ? next : counted,
    );
    return { level: isLarge ? EBizLevel.Level3 : standard.bizLevel, standard };
  });

const isGraver = (one: TWithLevel<TLinked>, other: TWithLevel<TLinked>) =>
  one.bizLevel === other.bizLevel
    ? (one.points || 1) > (other.points || 1)
    : one.bizLevel > other.bizLevel;

/** One deviation for each group, its gravest, and for each standard without a group. */
const countScoringGroups = <Standard extends TLinked>(
  others: readonly TWithLevel<Standard>[],
): TCounted<Standard>[] =>
  inOrder(
    groupBy(
      others.filter(({ scoringGroupId }) => !scoringGroupId),
      ({ id }) => id,
    ),
    groupBy(
      others.filter(({ scoringGroupId }) => scoringGroupId),
      ({ scoringGroupId = 0 }) => scoringGroupId,
    ),
  ).map((group) => {
    const standard = group.reduce((counted, next) => (isGraver(next, counted) ? next : counted));
    return { level: standard.bizLevel, standard };
  });

function countGroupsOnce<Standard extends TLinked>(deviated: readonly TWithLevel<Standard>[]) {
  const isLinked = ({ scoringGroupId, scoringParentGroupId }: TLinked) =>
    Boolean(scoringGroupId && scoringParentGroupId);
  return [
    ...countParentGroups(deviated.filter(isLinked)),
    ...countScoringGroups(deviated.filter((standard) => !isLinked(standard))),
  ];
}

/**
 * The deviations of each level. A standard's first chosen answer decides. Standards that are linked
 * by a group can be counted once.
 */
export function groupDeviationsByBizLevel<Standard extends TLinked>(
  standards: readonly Standard[],
  chosen: TChosenPicklists,
  areGroupsCountedOnce: boolean,
): TDeviationsByBizLevel<Standard> {
  const levels: TDeviationsByBizLevel<Standard> = {};
  const withLevel = standards.filter(hasLevel);
  for (const { bizLevel } of withLevel) levels[bizLevel] = [];

  const deviated = withLevel.filter((standard) =>
    chosenOf(standard, chosen).slice(0, 1).some(isPicklistDeviated),
  );
  const counted = areGroupsCountedOnce
    ? countGroupsOnce(deviated)
    : deviated.map((standard) => ({ level: standard.bizLevel, standard }));
  for (const { level, standard } of counted) {
    levels[level] ??= [];
    levels[level].push(standard);
  }
  return levels;
}

// Ratings by a matrix

const comparisons = new Map<string, (value: number, threshold: number) => boolean>([
  ['LESS', (value, threshold) => value < threshold],
  ['MORE', (value, threshold) => value > threshold],
  ['LESS_OR_EQUAL', (value, threshold) => value <= threshold],
  ['MORE_OR_EQUAL', (value, threshold) => value >= threshold],
  ['EQUAL', (value, threshold) => value === threshold],
]);

/** Throws for an operator that it doesn't know: a rating made without it could be too good. */
export function compareBasedOnOperator(
  value: number | undefined,
  threshold: number | null | undefined,
  operator: string | null | undefined,
) {
  if (value == null || threshold == null || operator == null) return false;
  const compare = comparisons.get(operator);
  if (!compare) throw new Error(`Unknown operator ${operator}`);
  return compare(value, threshold);
}

type TWithPoints = Pick<TStandard, 'points'>;

/** What has no points adds as many as the caller says. */
export const sumPoints = (deviations: readonly TWithPoints[], pointsOfOthers: number) =>
  deviations.reduce((sum, { points }) => sum + (points || pointsOfOthers), 0);

/** Tried in this order, after the two worst ones of the category's own scale. */
const commonRatings = [
  EOXAScoreMatrixRating.PerfectOps,
  EOXAScoreMatrixRating.Pass,
  EOXAScoreMatrixRating.PerfectFoodSafety,
  EOXAScoreMatrixRating.NotAtStandard,
  EOXAScoreMatrixRating.Iconic,
  EOXAScoreMatrixRating.HighRisk,
  EOXAScoreMatrixRating.MediumRisk,
  EOXAScoreMatrixRating.LowRisk,
];
/** From the worst rating to the one that needs no row of the matrix. */
const scale = [
  EOXAScoreMatrixRating.Underperforming,
  EOXAScoreMatrixRating.Marginal,
  EOXAScoreMatrixRating.AtStandard,
] as const;
const growthScale = [
  EOXAScoreMatrixRating.Lagging,
  EOXAScoreMatrixRating.MissingOpportunities,
  EOXAScoreMatrixRating.ReadyForGrowth,
] as const;

export function calculateCategoryScore(
  matrix: readonly TOXAScoreMatrixRow[],
  category: string,
  deviations: TDeviationsByBizLevel<TWithPoints>,
): EOXAScoreMatrixRating {
  const isGrowth = AUDIT_CATEGORIES_THAT_DO_NOT_EFFECT_RESTAURANT_SCORE.includes(category);
  const [worst, middling, good] = isGrowth ? growthScale : scale;
  const pointsAt = (level: TScoredLevel) => sumPoints(deviations[level] ?? [], 0);
  const applies = (rating: string) => {
    const row = matrix.find((item) => item.category === category && item.rating === rating);
    return (
      row !== undefined &&
      (compareBasedOnOperator(pointsAt(3), row.level3Count, row.level3Operator) ||
        compareBasedOnOperator(pointsAt(2), row.level2Count, row.level2Operator) ||
        compareBasedOnOperator(pointsAt(1), row.level1Count, row.level1Operator))
    );
  };
  return [worst, middling, ...commonRatings].find(applies) ?? good;
}

// Visits without a rating

type TCountedScoring = Exclude<EScoring, typeof EScoring.NA>;
export type TScoringCounts = Record<TCountedScoring, number>;

/** "All is well" stands alone, and an answer that isn't judged outweighs the others. */
function scoringOfStandard(answers: readonly TAnswer[]): TCountedScoring | undefined {
  const scorings = answers.map(({ scoring }) => scoring);
  if (scorings.includes(EScoring.W)) return EScoring.W;
  if (scorings.includes(EScoring.R)) return EScoring.R;
  const [first] = scorings;
  if (first === EScoring.G && scorings.length === 1) return EScoring.G;
  return first && scorings.every((scoring) => scoring === EScoring.Y) ? EScoring.Y : undefined;
}

export function countStandardsByScoring(
  standards: readonly TWithId[],
  chosen: TChosenPicklists,
): TScoringCounts {
  const counts = { G: 0, W: 0, Y: 0, R: 0 };
  for (const standard of standards) {
    const scoring = scoringOfStandard(chosenOf(standard, chosen));
    if (scoring) counts[scoring] += 1;
  }
  return counts;
}

/** A whole percentage; 0 of nothing. */
export const calculateSummaryPercentage = (part: number, total: number) =>
  total > 0 ? Math.round((part * 100) / total) : 0;

// Visits for quality

export type TQASummary = { score0: number; score1: number; score3: number; totalScores: number };

export function countSummaryForQA(
  standards: readonly TWithId[],
  chosen: TChosenPicklists,
): TQASummary {
  const values = standards.flatMap((standard) =>
    chosenOf(standard, chosen).map(({ scoringValue }) => scoringValue),
  );
  const count = (score: number) => values.filter((value) => value === score).length;
  const [score0, score1, score3] = [count(0), count(1), count(3)];
  return { score0, score1, score3, totalScores: score1 + 3 * score3 };
}

/** Nothing when no answer has a score. */
export function averageOf({ score0, score1, score3, totalScores }: TQASummary) {
  const count = score0 + score1 + score3;
  return count > 0 ? totalScores / count : undefined;
}

/** The first row decides of which a threshold is met. */
export function calculateScoreForQA(
  summary: TQASummary,
  matrix?: readonly TQAScoreMatrixRow[] | null,
): string {
  const { score0, score1, score3 } = summary;
  const average = averageOf(summary);
  const row = matrix?.find(
    (item) =>
      compareBasedOnOperator(score0, item.score0Count, item.score0Operator) ||
      compareBasedOnOperator(score1, item.score1Count, item.score1Operator) ||
      compareBasedOnOperator(score3, item.score3Count, item.score3Operator) ||
      compareBasedOnOperator(average, item.averageScore, item.averageScoreOperator),
  );
  return row?.rating ?? EQAScoringMatrix.BrandStandard;
}
