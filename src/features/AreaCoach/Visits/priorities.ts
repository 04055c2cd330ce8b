type TRanked = { priorityScore?: number };

/** The most urgent first. */
export const sortByPriorityScore = <Item extends TRanked>(items: readonly Item[]) =>
  [...items].sort((one, other) => (other.priorityScore ?? 0) - (one.priorityScore ?? 0));

/** The most urgent ones; all of them without a count. */
export const getTopMetric = <Item extends TRanked>(items: readonly Item[] = [], count = 0) =>
  sortByPriorityScore(items).slice(0, count || undefined);
