import { findOneOverallRatingByBrandAndCategories } from './brandRatings';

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
])('%s, %j: "%s" reads "%s"', (brand, categories, rating, label) => {
  expect(findOneOverallRatingByBrandAndCategories(brand, categories, rating)).toBe(label);
});
