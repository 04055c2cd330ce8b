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
