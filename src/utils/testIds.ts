export type TTestId = { testID: string };

/** The test ids of a component's elements, by key. Those of list items join at their first use. */
export type TParentTestIds = Record<string, TTestId>;

type TFixedKeys<Key extends string> = Exclude<Key, `${string}@`>;

/** The parts that aren't empty, joined by "_". */
export const createTestIDString = (first: string, second: string) =>
  [first, second].filter(Boolean).join('_');

export const createTestIDObject = (first: string, second: string): TTestId => ({
  testID: createTestIDString(first, second),
});

/** A key that ends in "@" stands for a family: the items of a list. */
export const isDynamicTestIDObjectKey = (key: string) => key.lastIndexOf('@') > 0;

export const createParentTestIDObjectKeys = <Key extends string>(...keys: Key[]) => keys;

/** Test ids for a component: `testIds.List` is spread into the element that it marks. */
export function createParentTestIDObject<Key extends string>(
  componentName: string | undefined,
  keys: readonly Key[],
) {
  if (componentName === undefined) throw new Error('componentName is required');
  return Object.fromEntries(
    keys
      .filter((key) => !isDynamicTestIDObjectKey(key))
      .map((key) => [key, createTestIDObject(componentName, key)]),
  ) as Record<TFixedKeys<Key>, TTestId>;
}

export const createDynamicTestIDObjectKey = (prefix: string, id: string | number) =>
  `${prefix}${id}`;

export const getDynamicTestIDObject = (
  parent: TParentTestIds,
  prefix: string,
  id: string | number,
): TTestId | undefined => parent[createDynamicTestIDObjectKey(prefix, id)];

/** The test id of one item of a list, made and filed in the parent record at its first use. */
export function assignDynamicTestIDObject(
  parent: TParentTestIds,
  prefix: string,
  id: string | number,
): TTestId {
  const key = createDynamicTestIDObjectKey(prefix, id);
  parent[key] ??= createTestIDObject(prefix, String(id));
  return parent[key];
}
