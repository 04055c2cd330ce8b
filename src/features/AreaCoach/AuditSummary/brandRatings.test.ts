/*
 * Checks how ratings are put into a brand's own words, with the built-in table and with one passed
 * in.
 */
import {
  findAllCategoryRatingsByBrand,
  findAllOverallRatingsByBrand,
  findOneOverallRatingByBrandAndCategories,
} from './brandRatings';

// Categories match in any order, but only as a complete set: three of them fit no TRK entry, so
// "Iconic" stays. A brand, category or rating without a label also leaves the rating as it is.
it.each([
  ['FRC', ['Operations', 'Food Safety'], 'Iconic', 'Perfect!'],
  ['FRC', ['Food Safety', 'Operations'], 'Fail', 'Fail'],
  ['FRC', ['Food Safety'], 'Iconic', 'At Standard'],
  ['DV-US', ['Food Safety', 'Perfect Ops'], 'Medium Risk', 'Needs Attention'],
  ['TRK', ['Food Safety', 'Brand Standards', 'Operations'], 'Iconic', 'Iconic'],
  ['TRK', ['food safety'], 'Iconic', 'Iconic'],
  ['FRC', [], 'Iconic', 'Iconic'],
  ['DV', ['Food Safety'], 'Iconic', 'Iconic'],
  [undefined, ['Food Safety'], 'Iconic', 'Iconic'],
  ['FRC', ['Food Safety'], undefined, undefined],
  ['FRC', undefined, 'Iconic', 'Iconic'],
])('%s, %j: "%s" reads "%s"', (brand, categories, rating, label) => {
  expect(findOneOverallRatingByBrandAndCategories(brand, categories, rating)).toBe(label);
});

it('has a brand’s words for single categories, and others’ in a table of their own', () => {
  expect(findAllCategoryRatingsByBrand('TRK')).toEqual({
    'Food Safety': { Iconic: 'At Standard' },
  });
  expect(findAllOverallRatingsByBrand('QVR')).toBeUndefined();
  // The empty label for Pass counts as none, so "Pass" is returned and not an empty string.
  const entry = { categories: ['Food Safety'], labels: { Fail: 'Again!', Pass: '' } };
  const table = { category: {}, overall: { QVR: [entry] } };
  const labelOf = (rating: string) =>
    findOneOverallRatingByBrandAndCategories('QVR', ['Food Safety'], rating, table);
  expect(['Fail', 'Pass'].map(labelOf)).toEqual(['Again!', 'Pass']);
});
