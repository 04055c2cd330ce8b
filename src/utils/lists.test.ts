/*
 * Checks the helpers that change matching items of a list, file a list by key and merge into a
 * keyed state. Besides the values, some cases compare identity: what isn't touched must remain the
 * same object.
 */
import { inject, injectDataByElementId, mergeWithStore, normalizeArray } from './lists';

type TItem = { id: number; store: { id: string }; read: boolean };

/**
 * Store 7 occurs twice, so that one filter can hit several items and two items can compete for a
 * key.
 */
const items: TItem[] = [
  { id: 1, store: { id: '7' }, read: false },
  { id: 2, store: { id: '8' }, read: false },
  { id: 3, store: { id: '7' }, read: false },
];
const readIds = (list: TItem[]) => list.filter(({ read }) => read).map(({ id }) => id);

it('changes the items that match, and leaves the others as they are', () => {
  const read = { read: true };
  expect(readIds(inject(items, { store: { id: '7' } }, read))).toEqual([1, 3]);
  expect(readIds(inject(items, ({ id }) => id > 1, read))).toEqual([2, 3]);
  expect(readIds(injectDataByElementId(items, 2, read))).toEqual([2]);
  // No filter means no match, rather than a match with everything.
  expect(readIds(inject(items, null, read))).toEqual([]);
  expect(injectDataByElementId(items, 2, read)[0]).toBe(items[0]);
  expect(inject(null, {})).toEqual([]);
});

it('files items by key; the last one of a key stays', () => {
  const byStore = { selectId: (item: TItem) => item.store.id };
  // Items 1 and 3 both belong to store 7, and the later one replaces the earlier.
  expect(normalizeArray(items, byStore)).toEqual({ 7: items[2], 8: items[1] });
  expect(normalizeArray(items, { ...byStore, selectValue: (item: TItem) => item.id })).toEqual({
    7: 3,
    8: 2,
  });
  expect(normalizeArray(undefined, byStore)).toEqual({});
});

it('merges one level deep under a key', () => {
  const state = {
    5: { hours: { day: 1, night: 2 }, name: 'Abbey Road' },
    6: { hours: {}, name: '' },
  };
  // The entry's name survives, but hours is replaced as a whole, so night is gone.
  const next = mergeWithStore<object>(state, 5, { hours: { day: 3 } });
  expect(next).toEqual({ 5: { hours: { day: 3 }, name: 'Abbey Road' }, 6: state[6] });
  expect(next[6]).toBe(state[6]);
  expect(mergeWithStore(undefined, 5, { name: 'Abbey Road' })).toEqual({
    5: { name: 'Abbey Road' },
  });
});
