type TRecord = Record<string, unknown>;
type TMaybeList<Item> = readonly Item[] | null | undefined;

/** Files a list's items by key. Of two items with one key, the later one stays. */
export function normalizeArray<Item>(
  list: TMaybeList<Item>,
  by: { selectId: (item: Item) => string | number },
): Record<string, Item>;
export function normalizeArray<Item, Value>(
  list: TMaybeList<Item>,
  by: { selectId: (item: Item) => string | number; selectValue: (item: Item) => Value },
): Record<string, Value>;
export function normalizeArray<Item, Value>(
  list: TMaybeList<Item>,
  by: { selectId: (item: Item) => string | number; selectValue?: (item: Item) => Value },
) {
  const { selectId, selectValue } = by;
  return Object.fromEntries(
    (list ?? []).map((item) => [selectId(item), selectValue ? selectValue(item) : item]),
  );
}

/** The list without the value, or with it at its end. */
export const toggle = <Value>(values: readonly Value[], value: Value): Value[] =>
  values.includes(value) ? values.filter((other) => other !== value) : [...values, value];

/** The items of each key, in the order in which the keys are met. */
export function groupBy<Item, Key>(items: readonly Item[], keyOf: (item: Item) => Key) {
  const groups = new Map<Key, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

type TPage<Item> = { items: readonly Item[]; length: number; totalElements: number };

/**
 * A long list with the page that begins at the offset; its first page begins it anew. What comes again
 * replaces what was known of it.
 */
export function withPage<Item>(
  known: { items?: readonly Item[] } | undefined,
  { items, length, totalElements }: TPage<Item>,
  offset: number,
  idOf: (item: Item) => number | string,
) {
  const before = (offset > 0 && known?.items) || [];
  return {
    items: [...new Map([...before, ...items].map((item) => [idOf(item), item])).values()],
    totalElements,
    nextOffset: offset + length,
  };
}

const isRecord = (value: unknown): value is TRecord => typeof value === 'object' && value !== null;

const matches = (value: unknown, pattern: unknown): boolean =>
  isRecord(pattern)
    ? isRecord(value) && Object.keys(pattern).every((key) => matches(value[key], pattern[key]))
    : value === pattern;

/**
 * A copy of the list in which every item that the predicate picks has the extra fields. A record
 * as predicate picks the items with the same values.
 */
export function inject<Item extends object>(
  list: TMaybeList<Item>,
  predicate: ((item: Item) => unknown) | Partial<Item> | null | undefined,
  extra: Partial<Item> = {},
): Item[] {
  const picks = (item: Item) =>
    typeof predicate === 'function'
      ? Boolean(predicate(item))
      : isRecord(predicate) && matches(item, predicate);
  return (list ?? []).map((item) => (picks(item) ? { ...item, ...extra } : item));
}

/** A copy of the list in which the item with this id has the extra fields. */
export const injectDataByElementId = <Item extends { id?: unknown }>(
  list: TMaybeList<Item>,
  id: Item['id'] | 0 = 0,
  extra?: Partial<Item>,
) => inject(list, (item) => item.id === id, extra);

/** A copy of the state in which the record under the key has the new fields over its old ones. */
export const mergeWithStore = <Value extends object>(
  state: Readonly<Record<string, Value>> | null | undefined,
  key: string | number,
  data: Partial<Value>,
): Record<string, Value> => ({ ...state, [key]: { ...state?.[key], ...data } as Value });
