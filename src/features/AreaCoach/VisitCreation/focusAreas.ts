import { getTopMetric, sortByPriorityScore } from '../Visits/priorities';
import { EStatusCategory, EStatusMetric } from '../Visits/reports';
import { EBizLevel } from '../Visits/standards';
import type { TFocusAreaOffer } from './types';

const MOST_DEVIATIONS = 5;

export const isCritical = ({ status }: Pick<TFocusAreaOffer, 'status'>) =>
  status === EStatusCategory.CRITICAL;

/** The most urgent first. */
export const sortFocusAreas = (areas: readonly TFocusAreaOffer[]) => sortByPriorityScore(areas);

/** What a visit always looks at. */
export const toCriticalIds = (areas: readonly TFocusAreaOffer[]): ReadonlySet<number> =>
  new Set(areas.filter(isCritical).map(({ id }) => id));

/** What went wrong in an area: all that is grave where it is critical, else the most urgent. */
export function getDeviations(area: TFocusAreaOffer) {
  const deviations = area.metrics.filter(({ status }) => status === EStatusMetric.DEVIATION);
  return isCritical(area)
    ? getTopMetric(deviations.filter(({ level }) => level === EBizLevel.Level3))
    : getTopMetric(deviations, MOST_DEVIATIONS);
}
