/** A chart draws its points in the order of its entries: earliest date first, no dates last. */
export function sortChartDataByDate<Value>(chart: Record<string, Value> = {}) {
  const instant = (key: string) => {
    const time = Date.parse(key);
    return Number.isNaN(time) ? Number.POSITIVE_INFINITY : time;
  };
  return Object.fromEntries(
    Object.entries(chart).sort(([a], [b]) => {
      const [first, second] = [instant(a), instant(b)];
      return first === second ? 0 : first - second;
    }),
  );
}
