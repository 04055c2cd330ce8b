import { isLowRating } from '@/components/dashboard/ratings';
import type { TScoreMetric, TSingleMetric } from '@/components/dashboard/scores';

/** These have a place of their own. */
const LEFT_OUT_GROUP = 'compliance_category';
const LEFT_OUT_METRIC = 'store_rgm_satus';

/** Bad ratings before all figures, good ones behind them. */
function rankOf({ value = 0 }: TSingleMetric) {
  if (isLowRating(String(value))) return -1;
  const number = Number(value);
  return Number.isNaN(number) ? Number.MAX_VALUE : number;
}

/** What stands behind a score, the worst first. */
export const getKeyMetrics = (groups: readonly TScoreMetric[] = []): TSingleMetric[] =>
  groups
    .filter(({ technicalName }) => technicalName !== LEFT_OUT_GROUP)
    .flatMap(({ metrics }) => metrics)
    .filter(({ technicalName }) => technicalName !== LEFT_OUT_METRIC)
    .sort((one, other) => rankOf(one) - rankOf(other));
