export type TRecord = Record<string, unknown>;

/** An object of named values; lists and null are none. */
export const isRecord = (value: unknown): value is TRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Reads the JSON text of an object; any other text is refused. */
export function parseRecord(text: string): TRecord {
  const value: unknown = JSON.parse(text);
  if (!isRecord(value)) throw new SyntaxError('Not a JSON object');
  return value;
}

/** Whether two records say the same. */
export const isSame = (one: unknown, other: unknown) =>
  JSON.stringify(one) === JSON.stringify(other);

/** The object that is known already, if it says the same: it is stored, and nobody draws it again. */
export const keep = <Value>(known: Value | undefined, received: Value) =>
  known !== undefined && isSame(known, received) ? known : received;

/** The record as it is now, with what somebody has changed in an older copy of it. */
export function rebase<Item extends Readonly<TRecord>>(now: Item, before: Item, after: Item): Item {
  const changed = Object.keys({ ...before, ...after }).filter(
    (key) => !isSame(before[key], after[key]) && !isSame(now[key], after[key]),
  );
  if (changed.length === 0) return now;
  return { ...now, ...Object.fromEntries(changed.map((key) => [key, after[key]])) };
}
