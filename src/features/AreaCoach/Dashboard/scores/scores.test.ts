/*
 * Checks the wording of scores and chart points for each kind of period, and the order and
 * selection of the key metrics.
 */
import type { TSingleMetric } from '@/components/dashboard/scores';
import { getKeyMetrics } from './keyMetrics';
import { getPointText, getScoreTitle } from './pointTexts';

it.each([
  ['MONTH', 'Weekly Overall Score', 'Week 37 (as of Sep, 9)'],
  ['YEAR', 'Monthly Overall Score', 'Sep 2024 (as of Sep, 9)'],
  ['FISCAL_PERIOD', 'Period Overall score', 'Period 9'],
] as const)('names a score by %s, and the points of its chart', (period, title, text) => {
  expect(getScoreTitle(period)).toBe(title);
  expect(getPointText(period, '2024-09-09', { '2024-09-09': 9 })).toBe(text);
  // Without a day there is no point to name. The empty text makes `KeyMetrics` leave out the line
  // under its heading.
  expect(getPointText(period)).toBe('');
});

it('begins with bad ratings and ends with good ones, without what has a place of its own', () => {
  const metric = (technicalName: string, value?: number | string): TSingleMetric => ({
    name: technicalName,
    humanReadableName: undefined,
    technicalName,
    value,
    unitOfMeasure: undefined,
    performanceClass: undefined,
    weight: undefined,
    delta: undefined,
    recordDate: undefined,
  });
  const group = (technicalName: string, ...metrics: TSingleMetric[]) => ({
    ...metric(technicalName),
    metrics,
  });
  const groups = [
    group('guest', metric('good', 'A'), metric('high', 20), metric('low', 3)),
    group('compliance_category', metric('left out')),
    group('team', metric('store_rgm_satus', 1), metric('none'), metric('bad', 'Marginal')),
  ];
  // "Marginal" ranks -1, the missing value counts as 0, then come 3 and 20, and "A" gets the
  // largest number. The metric with value 1 is gone by its name, "left out" by its group.
  expect(getKeyMetrics(groups).map(({ name }) => name)).toEqual([
    'bad',
    'none',
    'low',
    'high',
    'good',
  ]);
});
