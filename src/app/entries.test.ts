/*
 * Drives the entries through the platform's key-value store and compares what a reader gets with
 * the state last handed over. A new `createEntries()` remembers no pieces, so it plays the part of
 * a restarted app and can only return what is really stored. Failures and delays come from spies
 * on the store's `setItems` and `getItems`, which are restored after each test so that none
 * reaches the next one.
 */
import { clearDevice } from '@play/platform';
import { keyValueStore } from '@/platform/keyValueStore';
import { records } from '@/platform/records';
import { createEntries } from './entries';

type TItem = { id: number; value?: string; name: string };
type TState = { routines: Record<string, { items: TItem[] }>; 'a/0': string; empty: object };

const routine = (id: number, count: number) => ({
  items: Array.from({ length: count }, (_, index) => ({
    id: index,
    name: `Question ${index} of routine ${id}: ${'is the walk-in fridge cold? '.repeat(4)}`,
  })),
});

/**
 * Replaces only the objects on the way to the item. The other routines stay the same objects, by
 * which `write` knows that they are stored already; a deep copy would have everything written
 * again.
 */
const answer = (state: TState, key: string, id: number, value: string): TState => ({
  ...state,
  routines: {
    ...state.routines,
    [key]: {
      items: (state.routines[key]?.items ?? []).map((item) =>
        item.id === id ? { ...item, value } : item,
      ),
    },
  },
});

/**
 * Each routine and the 20,000 characters exceed the limit of 16,000, so they become pieces of
 * their own. The slashes in the keys must be encoded, or a piece's name could be mistaken for that
 * of a bucket.
 */
const initial: TState = {
  routines: Object.fromEntries([0, 1, 2, 3].map((id) => [`key/${id}`, routine(id, 500)])),
  'a/0': 'x'.repeat(20_000),
  empty: {},
};

beforeEach(clearDevice);
afterEach(() => jest.restoreAllMocks());

it('gives back what was written, through changes of every size', async () => {
  let state = initial;
  const entries = createEntries();
  await entries.setItem('checklists', state);

  // In order: item 499 lies in the last of 16 buckets of 32, a large text shrinks into its bucket,
  // a list loses all buckets but one, a piece goes and its neighbours move up, quotes pass through
  // JSON, the buckets give way to a plain text, and everything grows back.
  const steps: ((before: TState) => TState)[] = [
    (before) => answer(before, 'key/1', 499, '3.5'),
    (before) => ({ ...before, 'a/0': 'short now' }),
    (before) => ({ ...before, routines: { ...before.routines, 'key/2': routine(2, 3) } }),
    ({ routines: { 'key/0': _gone, ...routines }, ...before }) => ({ ...before, routines }),
    (before) => answer(before, 'key/3', 0, '"quotes" / and \\ slashes'),
    (before) => ({ ...before, routines: {} }),
    () => initial,
  ];
  for (const step of steps) {
    state = step(state);
    await entries.setItem('checklists', state);
    expect(await createEntries().getItem('checklists')).toEqual(state);
  }

  await entries.removeItem('checklists');
  expect(await createEntries().getItem('checklists')).toBeUndefined();
});

// Both cases hold 2,000 items. A short routine measures about 1,500, so the bucket size is halved
// from 32 to 8, and one answer rewrites some 12,000 characters of neighbours, still below the
// 20,000 allowed.
it.each([
  ['a few long routines', 4, 500],
  ['many short ones', 200, 10],
])('writes little for a small change of %s, also after a restart', async (_, count, length) => {
  const routines = Array.from({ length: count }, (_, id) => [`key/${id}`, routine(id, length)]);
  await createEntries().setItem('checklists', {
    ...initial,
    routines: Object.fromEntries(routines),
  });
  const entries = createEntries();
  // The change has to start from this very state: its objects are the ones that the reader keeps
  // in its pieces.
  const state = (await entries.getItem('checklists')) as TState;
  const written = jest.spyOn(keyValueStore, 'setItems');

  await entries.setItem('checklists', answer(state, 'key/2', 5, '4'));

  expect(JSON.stringify(written.mock.calls).length).toBeLessThan(20_000);
});

it('sends what a failed write left behind with the next one', async () => {
  const entries = createEntries();
  await entries.setItem('checklists', initial);
  const state = answer(initial, 'key/1', 1, '7');
  jest.spyOn(keyValueStore, 'setItems').mockRejectedValueOnce(new Error('disk full'));

  await expect(entries.setItem('checklists', state)).rejects.toThrow('disk full');
  expect([entries.isWritten('checklists'), entries.isWritten('profile')]).toEqual([false, true]);
  // The pieces already count the answer 7 as written, so only the kept changes of the failed write
  // can still bring it to the device.
  await entries.setItem('checklists', answer(state, 'key/3', 3, '8'));
  // What came later and is still on its way takes nothing back.
  const later = entries.setItem('profile', { id: 7 });
  await Promise.resolve();
  expect(entries.isWritten('checklists')).toBe(true);
  await later;

  expect(await createEntries().getItem('checklists')).toEqual(answer(state, 'key/3', 3, '8'));
});

it('doesn’t bring back what was done with while nothing could be written', async () => {
  type TWaiting = { waiting: string[] };
  const open = () => {
    const entries = createEntries();
    entries.setPerishable('queue', {
      namesOf: (value) => (value as TWaiting).waiting,
      without: (value, names) => ({
        waiting: (value as TWaiting).waiting.filter((name) => !names.has(name)),
      }),
    });
    return entries;
  };
  const entries = open();
  await entries.setItem('queue', { waiting: ['a', 'b'] });
  const write = jest.spyOn(keyValueStore, 'setItems').mockRejectedValue(new Error('disk full'));
  // The new value is lost, but the mark of `a` is removed before the texts are written. The stored
  // list is still `a`, `b`, and reading it drops `a`, which has no mark.
  await expect(entries.setItem('queue', { waiting: ['b', 'c'] })).rejects.toThrow('disk full');
  expect(await open().getItem('queue')).toEqual({ waiting: ['b'] });

  write.mockRestore();
  await entries.setItem('queue', { waiting: ['b', 'c', 'a'] });
  expect(await open().getItem('queue')).toEqual({ waiting: ['b', 'c', 'a'] });

  // Nor while another entry's write takes its time.
  jest.spyOn(keyValueStore, 'setItems').mockReturnValue(new Promise(() => {}));
  void entries.setItem('profile', { id: 7 });
  // This write never gets its turn, but its outdated marks are noted at once, before the write of
  // `profile` starts, and that one removes them.
  void entries.setItem('queue', { waiting: ['c'] });
  await new Promise(setImmediate);
  expect(await open().getItem('queue')).toEqual({ waiting: ['c'] });
});

it('writes nothing while it still reads: a phone would refuse one of the two', async () => {
  await createEntries().setItem('checklists', initial);
  const entries = createEntries();
  const order: string[] = [];
  await Promise.all([
    entries.getItem('checklists').then(() => order.push('read')),
    entries.setItem('profile', { id: 7 }).then(() => order.push('written')),
  ]);
  expect(order).toEqual(['read', 'written']);
});

it('never overwrites what it could not read', async () => {
  await createEntries().setItem('checklists', initial);
  const reads = jest.spyOn(keyValueStore, 'getItems').mockRejectedValueOnce(new Error('busy'));
  expect(await createEntries().getItem('checklists')).toEqual(initial);

  // An error other than a `SyntaxError` puts nothing aside. After five attempts the entry counts
  // as unreadable, and `setItem` refuses it without touching the store.
  reads.mockRejectedValue(new Error('broken'));
  const entries = createEntries();
  await expect(entries.getItem('checklists')).rejects.toThrow('broken');
  await expect(entries.setItem('checklists', { routines: {} })).rejects.toThrow();
  expect(entries.isWritten('checklists')).toBe(false);

  reads.mockRestore();
  expect(await createEntries().getItem('checklists')).toEqual(initial);
});

describe('a text that makes no sense', () => {
  const state = { ...initial, pending: { 7: 'an answer' } };
  const textOf = async (name: string) => (await keyValueStore.getItems([name]))[0] ?? '';

  beforeEach(() => createEntries().setItem('checklists', state));

  it.each([
    [
      'a large field',
      'checklists/0/routines/0',
      { 'a/0': state['a/0'], empty: {}, pending: state.pending },
    ],
    ['the entry', 'checklists/0', undefined],
  ])('is put aside with %s alone, which begins anew', async (_, name, left) => {
    // Without its closing bracket the text makes `JSON.parse` throw a `SyntaxError`, the one kind
    // of error that has a text put aside.
    const half = (await textOf(name)).slice(0, -1);
    await keyValueStore.setItems([[name, half]]);

    const entries = createEntries();
    expect(await entries.getItem('checklists')).toEqual(left);
    expect(records.exceptions).toHaveLength(1);
    expect(await textOf(`broken/${name}`)).toBe(half);

    const next = { ...initial, ...left };
    await entries.setItem('checklists', next);
    expect(entries.isWritten('checklists')).toBe(true);
    expect(await createEntries().getItem('checklists')).toEqual(next);
    expect(records.exceptions).toHaveLength(1);
  });
});

it('can still be written after two tabs have worked on one list', async () => {
  const list = (from: number, to: number) =>
    Object.fromEntries(
      Array.from({ length: to - from }, (_, index) => [`key${from + index}`, 'x'.repeat(400)]),
    );
  const [one, other] = [createEntries(), createEntries()];
  await one.setItem('notes', list(0, 200));
  await other.getItem('notes');
  await one.setItem('notes', {});
  // This tab still remembers the buckets that the other one removed. It takes the first six, keys
  // 0 to 191, for stored and writes only the last two and the head, so a reader finds six empty
  // buckets.
  await other.setItem('notes', list(0, 250));
  const next = createEntries();
  const left = await next.getItem('notes');
  // The first bucket is empty here, and a bucket size taken from it would be 0, with which the
  // loop in `write` would never end; the lower limit of 4 prevents that.
  await next.setItem('notes', { ...Object(left), ...list(300, 400) });
  expect(await createEntries().getItem('notes')).toMatchObject(list(300, 400));
});
