/*
 * Checks that getMetricsAtFault gives the same answer whichever way the ranges are written, for
 * measures where less is better and where more is.
 */
import { getMetricsAtFault } from './metrics';

/**
 * Ranges are given in the order critical, warning, health.
 */
const metric = (value: number, ...ends: [number, number][]) => {
  const [critical, warning, health] = ends.map(([from, to]) => ({ from, to }));
  if (!critical || !warning || !health) throw new Error('three ranges');
  return {
    id: 1,
    name: '',
    description: '',
    loadDate: undefined,
    unitOfMeasure: undefined,
    value,
    ranges: { critical, warning, health },
  };
};

// Late deliveries, and guests who are content: written upwards and downwards.
const lateUp = [
  [20, 40],
  [10, 20],
  [0, 10],
] as const;
const lateDown = [
  [40, 20],
  [20, 10],
  [10, 0],
] as const;
const contentUp = [
  [20, 50],
  [50, 70],
  [70, 100],
] as const;
const contentDown = [
  [50, 20],
  [70, 50],
  [100, 70],
] as const;

// Columns are scales, value, status, start of the healthy band and target. 55 lies beyond the
// worst bound of 40 and 15 below the worst of 20, yet both count as critical.
it.each([
  [[lateUp, lateDown], 33, 'critical', 10, 0],
  [[lateUp, lateDown], 15, 'warning', 10, 0],
  [[lateUp, lateDown], 55, 'critical', 10, 0],
  [[contentUp, contentDown], 60, 'warning', 70, 100],
  [[contentUp, contentDown], 15, 'critical', 70, 100],
])('says why %j makes %d a fault', (scales, value, status, healthy, target) => {
  for (const scale of scales) {
    const ends = scale.map(([from, to]): [number, number] => [from, to]);
    expect(getMetricsAtFault([metric(value, ...ends)])).toMatchObject([
      { value, status, healthy, target },
    ]);
  }
});

// 5 lies in the healthy band of 0 to 10 and outside both others.
it('finds no fault in what is healthy', () => {
  expect(getMetricsAtFault([metric(5, [40, 20], [20, 10.1], [10, 0])])).toEqual([]);
});
