/*
 * Holds the limits by which visits are rated: three tables for audits and one for a product's
 * quality. toRows repeats a short list of ratings for each category it is given. The order of
 * audit rows doesn't matter, since rate goes through its own list of ratings, but in qualityMatrix
 * the first row that is reached wins.
 */
import type { AuditRow, Operator, QualityRow, SummaryCategory } from './schemas.ts';

type Limit = readonly [operator: Operator, count: number];
const from = (count: number): Limit => ['MORE_OR_EQUAL', count];
const none: Limit = ['EQUAL', 0];

/** A category gets the rating as soon as one of its levels has that many deviations. */
type Row = { rating: string; level1?: Limit; level2?: Limit; level3?: Limit };

/**
 * A level without a limit leaves operator and count undefined, which isReached takes as not
 * reached.
 */
const toRows = (categories: readonly SummaryCategory[], rows: readonly Row[]): AuditRow[] =>
  categories.flatMap((category) =>
    rows.map(({ rating, level1, level2, level3 }) => ({
      category,
      rating,
      level1Operator: level1?.[0],
      level1Count: level1?.[1],
      level2Operator: level2?.[0],
      level2Count: level2?.[1],
      level3Operator: level3?.[0],
      level3Count: level3?.[1],
    })),
  );

/**
 * Two points of level 1 and nothing else reach neither five nor zero, so the category falls back
 * to "At Standard".
 */
const standards: readonly Row[] = [
  { rating: 'Underperforming', level2: from(4), level3: from(1) },
  { rating: 'Marginal', level1: from(5), level2: from(1) },
  { rating: 'Iconic', level1: none },
];
const risks: readonly Row[] = [
  { rating: 'High Risk', level3: from(1) },
  { rating: 'Medium Risk', level2: from(1) },
  { rating: 'Low Risk', level1: from(1) },
];

const growth = toRows(
  ['Growth Optimization'],
  [
    { rating: 'Lagging', level1: from(3), level2: from(1) },
    { rating: 'Missing Opportunities', level1: from(1) },
  ],
);

export const standardsMatrix = [
  ...toRows(['Food Safety', 'Brand Standards', 'Local Standards', 'FRC Standards'], standards),
  ...growth,
];
export const riskMatrix = toRows(
  ['Food Safety', 'Brand Standards', 'Local Standards', 'Perfect Ops'],
  risks,
);
export const operationsMatrix = [
  ...toRows(['Food Safety'], standards),
  ...toRows(
    ['Operations'],
    [
      { rating: 'Underperforming', level2: from(2), level3: from(1) },
      { rating: 'Perfect Ops', level1: none },
      { rating: 'Pass', level1: from(1) },
    ],
  ),
];

/**
 * An average from 2.5 to just under 2.9, without a score of 0, reaches no row and becomes "Brand
 * Standard".
 */
export const qualityMatrix: readonly QualityRow[] = [
  { rating: 'Fail', score0Count: 2, score0Operator: 'MORE_OR_EQUAL' },
  {
    rating: 'Underperforming',
    score0Count: 1,
    score0Operator: 'EQUAL',
    averageScore: 1.5,
    averageScoreOperator: 'LESS',
  },
  { rating: 'Iconic', averageScore: 2.9, averageScoreOperator: 'MORE_OR_EQUAL' },
  { rating: 'At Standard', averageScore: 2.5, averageScoreOperator: 'LESS' },
];
