const STEPS = [1, 2, 2.5, 5, 10];

/** Round values from zero up to the maximum, about as many as asked for. */
export function getTicks(maximum: number, count = 4): number[] {
  if (!(maximum > 0)) return [0];
  const rough = maximum / count;
  const magnitude = 10 ** Math.floor(Math.log10(rough));
  const step = magnitude * (STEPS.find((factor) => factor * magnitude >= rough) ?? 10);
  return Array.from({ length: Math.floor(maximum / step) + 1 }, (_, index) => index * step);
}
