import { isRecord } from '@/utils/records';

type TSegment = string | number;

// Servers and browsers take these as steps in the path, however they are encoded. Encoded twice
// they are an id that doesn't exist, and so the "not found" that they deserve.
const STEPS: Record<string, string> = { '.': '%252E', '..': '%252E%252E' };

const encodeSegment = (segment: TSegment) => STEPS[segment] ?? encodeURIComponent(String(segment));

/** Builds a request's path; each value stands for exactly one segment: pathOf`/v1/stores/${id}`. */
export function pathOf(parts: TemplateStringsArray, ...segments: TSegment[]): string {
  return parts.reduce(
    (path, part, index) => path + encodeSegment(segments[index - 1] ?? '') + part,
  );
}

type TQueryValue = string | number | boolean | null | undefined;
type TQueryPart = TQueryValue | readonly TQueryValue[];
export type TQuery = Record<string, TQueryPart | Readonly<Record<string, TQueryPart>>>;

const pairsOf = (name: string, value: unknown): string[] =>
  isRecord(value)
    ? Object.entries(value).flatMap(([field, part]) => pairsOf(`${name}[${field}]`, part))
    : [value]
        .flat()
        .filter((single) => single !== undefined && single !== null)
        .map((single) => `${encodeURIComponent(name)}=${encodeURIComponent(String(single))}`);

/**
 * Builds "?name=value&…". Values that are absent are left out, lists repeat their name, and records add
 * the names of their fields: "zone[name]=…".
 */
export function queryOf(values: TQuery): string {
  const pairs = Object.entries(values).flatMap(([name, value]) => pairsOf(name, value));
  return pairs.length ? `?${pairs.join('&')}` : '';
}
