import { inRange } from '@/utils/numbers';
import type { TMetricRanges, TOpportunityMetric } from './types';

type TRange = TMetricRanges['critical'];

/** Between the bounds, whichever is the lower one; of a range that runs downwards, without its start. */
function isWithin(value: number, { from, to }: TRange) {
  return value === to || (Math.min(from, to) <= value && value < Math.max(from, to));
}

/** Which band a value lies in; the worse one counts where they meet. */
export function getMetricScoreStatus(
  value: number,
  { critical, warning }: TMetricRanges,
): 'critical' | 'warning' | undefined {
  if (isWithin(value, critical)) return 'critical';
  return isWithin(value, warning) ? 'warning' : undefined;
}

/** Where the healthy band begins and where it leads: downwards, where less is better. */
function getHealthyScores({ critical, health }: TMetricRanges) {
  return critical.to > health.to
    ? { healthy: health.to, target: health.from }
    : { healthy: health.from, target: health.to };
}

const inOrder = ({ from, to }: TRange): TRange => ({
  from: Math.min(from, to),
  to: Math.max(from, to),
});

/** The measures that call for something to be done, each with what is wrong with it. */
export const getMetricsAtFault = (metrics: readonly TOpportunityMetric[]) =>
  metrics.flatMap((metric) => {
    const { value, ranges } = metric;
    if (value === undefined || !ranges) return [];
    // The back end writes them in either direction.
    const critical = inOrder(ranges.critical);
    const health = inOrder(ranges.health);
    const all = {
      // A value can be worse than the worst that was thought of.
      critical:
        critical.to > health.to
          ? { ...critical, to: Math.max(critical.to, value) }
          : { ...critical, from: Math.min(critical.from, value) },
      warning: inOrder(ranges.warning),
      health,
    };
    const isAtFault = [all.warning, all.critical].some(({ from, to }) => inRange(value, from, to));
    if (!isAtFault) return [];
    return [
      { ...metric, value, status: getMetricScoreStatus(value, all), ...getHealthyScores(all) },
    ];
  });
export type TMetricAtFault = ReturnType<typeof getMetricsAtFault>[number];
