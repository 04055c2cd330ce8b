/*
 * Checks the rating rules and the scoring grid on small hand-made visits. Ratings go from
 * categories to the restaurant, where the worst decisive one wins; the grid is reduced to its
 * texts and totals before it is compared.
 */
import { AppIcons, initBrand } from '@/components/icons/AssetsManager';
import { colors } from '@/theme/colors';
import type { TOXAScoreMatrixRow } from '../Audit/types';
import {
  calculateDeviationWithScoresForOXA,
  createThirdPartyScoringMatrixDataFromRating,
  createThirdPartyScoringRenderData,
  getRestaurantScore,
} from './matrices';

// The place in the list of categories doesn't matter, only the rank of the rating. "Perfect Food
// Safety" and "Lagging" decide nothing, so a visit with nothing else falls through to "Iconic".
it.each([
  ['Marginal', ['Perfect Food Safety', 'Marginal', 'At Standard', 'Lagging']],
  ['Iconic', ['Perfect Food Safety']],
  ['At Standard', ['Pass', 'At Standard']],
  ['High Risk', ['Not At Standard', 'High Risk']],
])('rates a restaurant "%s" for %j', (rating, categories) => {
  expect(getRestaurantScore(categories)).toBe(rating);
});

it('rates a visit by its categories', () => {
  // Both rows ask for at least one deviation at level 1, and each category has exactly one, so
  // both rows apply.
  const matrix: TOXAScoreMatrixRow[] = ['Food Safety', 'Growth Optimization'].map((category) => ({
    category,
    rating: category === 'Food Safety' ? 'Marginal' : 'Lagging',
    level1Count: 1,
    level1Operator: 'MORE_OR_EQUAL',
  }));
  const deviations = { 1: [{ id: 4, points: 1 }] };
  const categories = [
    { category: 'Food Safety', deviations },
    { category: 'Growth Optimization', deviations },
  ];
  expect(calculateDeviationWithScoresForOXA(categories, matrix)).toEqual({
    categoriesWithScores: [
      { category: 'Food Safety', deviations, categoryScore: 'Marginal' },
      { category: 'Growth Optimization', deviations, categoryScore: 'Lagging' },
    ],
    restaurantScore: 'Marginal',
  });
});

describe('the scoring grid', () => {
  // Turns each row into its category followed by pairs of level text and total, so that icons and
  // colours don't matter to these cases.
  const scoresOf = (categories: Parameters<typeof createThirdPartyScoringRenderData>[0]) =>
    createThirdPartyScoringRenderData(categories).map(({ summaryCategory, scores }) => [
      summaryCategory,
      ...scores.map(({ textAboveScore, totalScore }) => [textAboveScore, totalScore]),
    ]);

  // Food Safety has 2 + 1 = 3 points at level 1. A deviation without points counts as 1, an empty
  // list as 0, and a level the category lacks stays undefined. Nobody has level 3, so it gets no
  // box.
  it('adds up points, and leaves out a level that no category has', () => {
    expect(
      scoresOf([
        { category: 'Food Safety', deviations: { 1: [{ points: 2 }, { points: 1 }] } },
        { category: 'Brand Standards', deviations: { 1: [], 2: [{}] } },
      ]),
    ).toEqual([
      ['Food Safety', ['L 1', 3], ['L 2', undefined]],
      ['Brand Standards', ['L 1', 0], ['L 2', 1]],
    ]);
    expect(scoresOf([])).toEqual([]);
  });

  // A count of 0 is known and keeps the level 3 column, while level 2 is missing everywhere and
  // drops out. Pest Control isn't in the sort order, so its position is -1 and it comes first.
  it('shows the back end’s counts as they are, in the order of the categories', () => {
    const categories = createThirdPartyScoringMatrixDataFromRating([
      { categoryName: 'Operations', rating: 'Iconic', l1Count: 4, l3Count: 0 },
      { categoryName: 'Food Safety', rating: 'Iconic', l1Count: 1 },
      { categoryName: 'Pest Control', l1Count: 2 },
    ]);
    expect(scoresOf(categories)).toEqual([
      ['Pest Control', ['L 1', 2], ['L 3', undefined]],
      ['Food Safety', ['L 1', 1], ['L 3', undefined]],
      ['Operations', ['L 1', 4], ['L 3', 0]],
    ]);
    // Food safety has no "Iconic".
    expect(
      createThirdPartyScoringRenderData(categories).map((row) => row.categoryScoreColorAndIcon),
    ).toEqual([
      undefined,
      { color: colors.green500, iconName: AppIcons.AS },
      { color: colors.green500, iconName: AppIcons.IC },
    ]);
  });

  // The brand is global state, so the icon must be looked up on each call. The call without a
  // brand runs last.
  it('draws the categories as the brand in force does', () => {
    const iconIn = (brand?: string) => {
      initBrand(brand);
      const [row] = createThirdPartyScoringRenderData([
        { category: 'Brand Standards', deviations: {} },
      ]);
      return row?.categoryIconName;
    };
    expect([iconIn('QVR'), iconIn()]).toEqual(['brandStandardQvr', 'brandStandard']);
  });
});
