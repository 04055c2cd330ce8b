/*
 * Checks how chosen answers become deviations, counts and ratings. `answer` turns scorings by
 * standard id into the grouped answers that the functions take, keeping their order, which matters
 * where the first answer decides. Deviations are compared by id at each level, while the category
 * ratings get theirs written out by hand. The quality tests chain two steps: `summarize` counts
 * the values of a single standard, and the rating is made from that summary.
 */
import type { TOXAScoreMatrixRow, TQAScoreMatrixRow } from '../Audit/types';
import { type EBizLevel, EScoring } from '../Visits/standards';
import {
  calculateCategoryScore,
  calculateScoreForQA,
  calculateSummaryPercentage,
  compareBasedOnOperator,
  countStandardsByScoring,
  countSummaryForQA,
  groupChosenPicklists,
  groupDeviationsByBizLevel,
  isStandardDeviated,
} from './scoring';

const { G, Y, R, NA, W } = EScoring;

/** Answers to standards, by the standard's id. */
const answer = (scorings: Record<number, EScoring[]>) =>
  groupChosenPicklists(
    Object.entries(scorings).flatMap(([id, list]) =>
      list.map((scoring) => ({ standardId: Number(id), selected: true, scoring })),
    ),
  );

describe('deviations by level', () => {
  type TStandard = {
    id: number;
    bizLevel?: EBizLevel;
    points?: number;
    scoringGroupId?: number;
    scoringParentGroupId?: number;
  };
  /** The ids at each level, all standards being deviated. */
  const idsByLevel = (standards: TStandard[], areGroupsCountedOnce = true) => {
    // Each standard gets R, so what is missing from a result was left out by the grouping or for
    // want of a level, not for its answer.
    const answers = answer(Object.fromEntries(standards.map(({ id }) => [id, [R]])));
    const levels = groupDeviationsByBizLevel(standards, answers, areGroupsCountedOnce);
    return Object.fromEntries(
      Object.entries(levels).map(([level, list]) => [level, list.map(({ id }) => id)]),
    );
  };
  // Each gets a scoring group of its own, so only the parent links them. Both ids must be there
  // for that path to be taken.
  const inParent = (id: number, bizLevel: EBizLevel, scoringParentGroupId = 7) => ({
    id,
    bizLevel,
    scoringGroupId: 100 + id,
    scoringParentGroupId,
  });

  it('counts linked standards once', () => {
    const standards: TStandard[] = [
      inParent(1, 1),
      inParent(2, 2),
      inParent(3, 1),
      inParent(4, 1, 9),
      inParent(5, 2, 9),
      { id: 6, bizLevel: 2, points: 1, scoringGroupId: 4 },
      { id: 7, bizLevel: 2, points: 2, scoringGroupId: 4 },
      { id: 8, bizLevel: 1 },
    ];
    // Parent 7 has three deviations, so its last, 3, stands at level 3. Parent 9 has two, so the
    // graver, 5, keeps level 2. Group 4 gives 7 for its points, and 8 stands alone.
    expect(idsByLevel(standards)).toEqual({ 1: [8], 2: [5, 7], 3: [3] });
    expect(idsByLevel(standards, false)).toEqual({ 1: [1, 3, 4, 8], 2: [2, 5, 6, 7] });
  });

  // A level that some standard has stays as an empty list when its deviations count elsewhere, as
  // level 1 does in the first row. On a tie a parent group takes the later standard, a plain group
  // the earlier, as missing points weigh as 1 there. In the row on order, the keys are 1 for group
  // 1, 5 for the single standard, 5 for group 5 and 9, which gives 3, 5, 2, 9.
  it.each<[string, TStandard[], Record<number, number[]>]>([
    [
      'three of one parent group make one of the third level',
      [inParent(1, 1), inParent(2, 1), inParent(3, 1)],
      { 1: [], 3: [3] },
    ],
    ['of two alike, the later one counts', [inParent(1, 2), inParent(2, 2)], { 2: [2] }],
    [
      'in a group without a parent, the first one',
      [
        { id: 1, bizLevel: 2, scoringGroupId: 4 },
        { id: 2, bizLevel: 2, points: 1, scoringGroupId: 4 },
      ],
      { 2: [1] },
    ],
    [
      'a higher level counts before more points',
      [
        { id: 1, bizLevel: 1, points: 9, scoringGroupId: 4 },
        { id: 2, bizLevel: 2, scoringGroupId: 4 },
      ],
      { 1: [], 2: [2] },
    ],
    [
      'single standards and groups come by their ids, and one id may be both',
      [
        { id: 9, bizLevel: 1 },
        { id: 2, bizLevel: 1, scoringGroupId: 5 },
        { id: 5, bizLevel: 1 },
        { id: 3, bizLevel: 1, scoringGroupId: 1 },
      ],
      { 1: [3, 5, 2, 9] },
    ],
    ['a standard without a level never counts', [{ id: 1 }, { id: 2, bizLevel: 0 }], {}],
  ])('%s', (_, standards, levels) => {
    expect(idsByLevel(standards)).toEqual(levels);
  });

  it('goes by the first chosen answer', () => {
    const standards: TStandard[] = [
      { id: 1, bizLevel: 2 },
      { id: 2, bizLevel: 2 },
      { id: 3, bizLevel: 3 },
    ];
    // Standard 1 starts with W, so its R doesn't count by level; standard 2 starts with Y and
    // does.
    const answers = answer({ 1: [W, R], 2: [Y, W], 3: [G] });
    for (const areGroupsCountedOnce of [true, false]) {
      expect(groupDeviationsByBizLevel(standards, answers, areGroupsCountedOnce)).toEqual({
        2: [{ id: 2, bizLevel: 2 }],
        3: [],
      });
    }
    // Here any chosen answer is enough, so the R behind the W makes it deviated after all.
    expect(isStandardDeviated({ id: 1 }, answers)).toBe(true);
  });
});

it('compares as the matrix says, and refuses what it doesn’t know', () => {
  const results = (operator: string) =>
    [1, 2, 3].map((value) => compareBasedOnOperator(value, 2, operator));
  expect(results('LESS')).toEqual([true, false, false]);
  expect(results('MORE')).toEqual([false, false, true]);
  expect(results('LESS_OR_EQUAL')).toEqual([true, true, false]);
  expect(results('MORE_OR_EQUAL')).toEqual([false, true, true]);
  expect(results('EQUAL')).toEqual([false, true, false]);
  // A missing threshold or operator means that the row sets no condition, which isn't an error;
  // only an operator with an unknown name throws.
  expect(compareBasedOnOperator(0, undefined, 'MORE')).toBe(false);
  expect(compareBasedOnOperator(2, 2, undefined)).toBe(false);
  expect(() => compareBasedOnOperator(2, 2, 'NOT')).toThrow('Unknown operator NOT');
});

describe('the rating of a category', () => {
  // Marginal stands before Underperforming on purpose: the second case below meets both rows and
  // must get the worse, so the order of ratings decides and not that of rows.
  const matrix: TOXAScoreMatrixRow[] = [
    {
      category: 'Food Safety',
      rating: 'Marginal',
      level2Count: 2,
      level2Operator: 'MORE_OR_EQUAL',
    },
    {
      category: 'Food Safety',
      rating: 'Underperforming',
      level3Count: 1,
      level3Operator: 'MORE_OR_EQUAL',
    },
    { category: 'Growth Optimization', rating: 'Lagging', level1Count: 3, level1Operator: 'MORE' },
  ];
  const onePoint = { points: 1 };

  // Points are summed, not deviations counted: one deviation of 2 points meets a level 2 count of
  // 2, and one of 4 is more than 3, while one of 3 isn't. A category without rows gets the good
  // end of its scale.
  it.each([
    ['Marginal', 'Food Safety', { 1: [onePoint, onePoint, onePoint], 2: [{ points: 2 }], 3: [] }],
    ['Underperforming', 'Food Safety', { 2: [{ points: 2 }], 3: [onePoint] }],
    ['At Standard', 'Food Safety', {}],
    // What has no points adds nothing here.
    ['At Standard', 'Food Safety', { 3: [{}, {}] }],
    ['Lagging', 'Growth Optimization', { 1: [{ points: 4 }] }],
    ['Ready for Growth', 'Growth Optimization', { 1: [{ points: 3 }] }],
    ['At Standard', 'Local Standards', { 3: [onePoint] }],
  ])('is "%s" for %s with %j', (rating, category, deviations) => {
    expect(calculateCategoryScore(matrix, category, deviations)).toBe(rating);
  });
});

it('counts each standard under one scoring at most', () => {
  const answers = answer({ 1: [G], 2: [Y, Y], 3: [Y, R], 4: [W, R], 5: [NA], 7: [G, G] });
  const standards = [1, 2, 3, 4, 5, 6, 7].map((id) => ({ id }));
  // W goes before R, so standard 4 counts as W, and R before Y, so 3 counts as R. Standards 5 and
  // 6 have nothing to count, and 7 is left out because G counts only as a single answer.
  expect(countStandardsByScoring(standards, answers)).toEqual({ G: 1, W: 1, Y: 1, R: 1 });
  // Standard 4 is deviated by its R although it was counted under W.
  expect(standards.filter((standard) => isStandardDeviated(standard, answers))).toEqual([
    { id: 2 },
    { id: 3 },
    { id: 4 },
  ]);
});

describe('a visit for quality', () => {
  const summarize = (...values: (number | undefined)[]) =>
    countSummaryForQA(
      [{ id: 1 }],
      groupChosenPicklists(
        values.map((scoringValue) => ({ standardId: 1, selected: true, scoringValue })),
      ),
    );
  // The second row has no operator, so it never applies, not even with a count of 0.
  const matrix: TQAScoreMatrixRow[] = [
    { rating: 'Fail', score0Count: 1, score0Operator: 'MORE_OR_EQUAL' },
    { rating: 'Underperforming', score1Count: 0 },
    { rating: 'Iconic', averageScore: 2.5, averageScoreOperator: 'MORE_OR_EQUAL' },
  ];
  const byAverage: TQAScoreMatrixRow[] = [
    { rating: 'Fail', averageScore: 1, averageScoreOperator: 'LESS' },
  ];

  it('counts its scores', () => {
    // The total is 2 × 1 + 3 × 3 = 11; the undefined value is in none of the counts.
    expect(summarize(0, 1, 1, 3, 3, 3, undefined)).toEqual({
      score0: 1,
      score1: 2,
      score3: 3,
      totalScores: 11,
    });
  });

  // One 1 and five 3s average 16 / 6, about 2.67, which passes 2.5. Without scores there is no
  // average, so the last row isn't a Fail, as it would be with an average of 0.
  it.each([
    ['Iconic', [1, 3, 3, 3, 3, 3], matrix],
    ['Fail', [1, 3, 3, 3, 3, 3, 0], matrix],
    ['Brand Standard', [1, 1], matrix],
    ['Brand Standard', [], matrix],
    ['Brand Standard', [0], null],
    ['Fail', [0, 0], byAverage],
    ['Brand Standard', [], byAverage],
  ])('is "%s" with %j', (rating, values, rows) => {
    expect(calculateScoreForQA(summarize(...values), rows)).toBe(rating);
  });
});

// Halves go up, as 12.5 to 13. For 29 of 200 it matters that the part is multiplied first: that
// gives exactly 14.5, while dividing first lands just below and would round to 14.
it.each([
  [1, 3, 33],
  [2, 3, 67],
  [1, 8, 13],
  [29, 200, 15],
  [0, 0, 0],
])('%p of %p are %p percent', (part, total, percentage) => {
  expect(calculateSummaryPercentage(part, total)).toBe(percentage);
});
