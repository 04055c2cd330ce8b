import { crashReporter } from '@/platform/crashReporter';
import { keyValueStore } from '@/platform/keyValueStore';

/**
 * Keeps large records in the device's storage in small pieces, and writes only the pieces that
 * changed: one answer in 10 MB of routines costs one small write. It relies on state that is
 * replaced and never changed in place, as reducers leave it: what is the same object as last time
 * is stored already.
 *
 * A small value is one text. A large record or list is a head, which tells how many buckets of
 * entries it has, and the buckets, in which large entries stand as the names of pieces of their own.
 */

/** A value as it was last written under its name. */
type TPiece = { value: unknown; buckets?: TBucket[] };
type TBucket = { entries: [key: string, value: unknown][]; pieces: Map<string, TPiece> };
type TContainer = Record<string, unknown> | unknown[];
/** Texts to write by name; null removes one. */
type TChanges = Map<string, string | null>;

const LARGE = 16_000;
const BUCKET_SIZE = 32;
const SMALLEST_BUCKET = 4;

const READ_ATTEMPTS = 5;
const READ_PAUSE = 200;

const isContainer = (value: unknown): value is TContainer =>
  Array.isArray(value) ||
  (typeof value === 'object' &&
    value !== null &&
    Object.getPrototypeOf(value) === Object.prototype);

/** About how long the value's text is; stops counting once that is large. */
function measure(value: unknown): number {
  if (typeof value === 'string') return value.length;
  if (typeof value !== 'object' || value === null) return 8;
  let size = 0;
  for (const key in value) {
    size += key.length + measure((value as Record<string, unknown>)[key]);
    if (size > LARGE) break;
  }
  return size;
}

const largeOnes = new WeakMap<object, boolean>();

function isLarge(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return measure(value) > LARGE;
  const known = largeOnes.get(value);
  if (known !== undefined) return known;
  const result = measure(value) > LARGE;
  largeOnes.set(value, result);
  return result;
}

const markOf = (key: string, name = '') => `marks/${key}/${name}`;
const bucketName = (name: string, index: number) => `${name}/${index}`;
const pieceName = (name: string, index: number, key: string) =>
  `${name}/${index}/${encodeURIComponent(key)}`;

/** Notes the removal of everything that a piece consists of besides its head. */
function clear(name: string, { buckets = [] }: TPiece, changes: TChanges, from = 0) {
  for (const [index, { pieces }] of buckets.entries()) {
    if (index < from) continue;
    changes.set(bucketName(name, index), null);
    for (const [key, piece] of pieces) {
      changes.set(pieceName(name, index, key), null);
      clear(pieceName(name, index, key), piece, changes);
    }
  }
}

/** So many entries that a change of one costs a small write; once there are buckets, they keep their size. */
function bucketSizeFor(entries: TBucket['entries'], before?: TPiece) {
  const [first, second] = before?.buckets ?? [];
  // Two tabs of a browser can leave an empty one.
  if (first && second) return Math.max(SMALLEST_BUCKET, first.entries.length);
  let size = BUCKET_SIZE;
  while (size > SMALLEST_BUCKET && measure(entries.slice(0, size)) > LARGE) size /= 2;
  return size;
}

const isSameBucket = (before: TBucket | undefined, entries: TBucket['entries']) =>
  before?.entries.length === entries.length &&
  entries.every(([key, value], index) => {
    const [lastKey, lastValue] = before.entries[index] ?? [];
    return key === lastKey && value === lastValue;
  });

const headOf = (value: unknown, buckets: TBucket[]) =>
  `${Array.isArray(value) ? '[' : '{'}${buckets.length}`;

/** Notes what has to be written so that the name stands for the value. */
function write(
  name: string,
  value: unknown,
  before: TPiece | undefined,
  changes: TChanges,
): TPiece {
  if (before && before.value === value) return before;
  const entries =
    isContainer(value) && (before?.buckets || isLarge(value))
      ? Object.entries(value).filter((entry) => entry[1] !== undefined)
      : [];
  if (entries.length === 0) {
    if (before) clear(name, before, changes);
    changes.set(name, `=${JSON.stringify(value) ?? 'null'}`);
    return { value };
  }

  const buckets: TBucket[] = [];
  const size = bucketSizeFor(entries, before);
  for (let start = 0; start < entries.length; start += size) {
    const index = buckets.length;
    const last = before?.buckets?.[index];
    const own = entries.slice(start, start + size);
    if (last && isSameBucket(last, own)) {
      buckets.push(last);
      continue;
    }
    const pieces = new Map<string, TPiece>();
    const written = own.map(([key, child]) => {
      const lastPiece = last?.pieces.get(key);
      if (!lastPiece?.buckets && !isLarge(child)) return [key, child];
      pieces.set(key, write(pieceName(name, index, key), child, lastPiece, changes));
      return [key];
    });
    for (const [key, piece] of last?.pieces ?? []) {
      if (pieces.has(key)) continue;
      changes.set(pieceName(name, index, key), null);
      clear(pieceName(name, index, key), piece, changes);
    }
    changes.set(bucketName(name, index), JSON.stringify(written));
    buckets.push({ entries: own, pieces });
  }
  if (before) clear(name, before, changes, buckets.length);
  const head = headOf(value, buckets);
  if (!before?.buckets || head !== headOf(before.value, before.buckets)) changes.set(name, head);
  return { value, buckets };
}

const HEAD = /^[[{]\d+$/;

const bucketNames = (name: string, head: string) =>
  Array.from({ length: HEAD.test(head) ? Number(head.slice(1)) : 0 }, (_, index) =>
    bucketName(name, index),
  );

type TWritten = [key: string, value?: unknown][];

/** The entries of a bucket that are pieces of their own, by the names of those. */
const piecesOf = (name: string, index: number, written: TWritten) =>
  written.flatMap((entry): [key: string, name: string][] =>
    entry.length === 1 ? [[entry[0], pieceName(name, index, entry[0])]] : [],
  );

/**
 * Parts of a value that are worth nothing once they are out of date, by name. Each has a mark beside it,
 * which goes with it also when nothing can be written any more: that takes no room.
 */
export type TPerishable<Value extends object = object> = {
  namesOf(value: Value): string[];
  without(value: Value, names: ReadonlySet<string>): Value;
};

type TGiveUp = (name: string, error: unknown) => Promise<void>;

/** With `giveUp`, an entry that can't be read is left out once that has resolved. */
async function read(name: string, text: string, giveUp?: TGiveUp): Promise<TPiece> {
  if (!HEAD.test(text)) return { value: JSON.parse(text.slice(1)) };
  const texts = await keyValueStore.getItems(bucketNames(name, text));
  const buckets = await Promise.all(
    texts.map(async (bucketText, index): Promise<TBucket> => {
      const written: TWritten = JSON.parse(bucketText ?? '[]');
      const parts = piecesOf(name, index, written);
      const partTexts = parts.length
        ? await keyValueStore.getItems(parts.map(([, partName]) => partName))
        : [];
      const pieces = new Map<string, TPiece>();
      const readPart = async ([key, partName]: (typeof parts)[number], position: number) => {
        try {
          const partText = partTexts[position];
          if (partText) pieces.set(key, await read(partName, partText));
        } catch (error) {
          if (!giveUp) throw error;
          await giveUp(partName, error);
        }
      };
      await Promise.all(parts.map(readPart));
      return {
        pieces,
        entries: written.flatMap((entry): TBucket['entries'] => {
          const [key, value] = entry;
          const piece = pieces.get(key);
          if (entry.length === 1 && !piece) return [];
          return [[key, piece ? piece.value : value]];
        }),
      };
    }),
  );
  const entries = buckets.flatMap((bucket) => bucket.entries);
  const value = text.startsWith('[')
    ? entries.map((entry) => entry[1])
    : Object.fromEntries(entries);
  return { value, buckets };
}

/** All texts of which a value consists, as far as they can be followed. */
async function collect(name: string): Promise<[name: string, text: string][]> {
  const [text] = await keyValueStore.getItems([name]);
  if (!text) return [];
  const names = bucketNames(name, text);
  const texts = names.length ? await keyValueStore.getItems(names) : [];
  const inside = texts.map(async (bucketText, index) => {
    try {
      const parts = piecesOf(name, index, JSON.parse(bucketText ?? '[]'));
      return (await Promise.all(parts.map(([, partName]) => collect(partName)))).flat();
    } catch {
      return [];
    }
  });
  const buckets = names.map((bucket, index): [string, string] => [bucket, texts[index] ?? '']);
  return [[name, text], ...buckets, ...(await Promise.all(inside)).flat()];
}

/**
 * What can't be understood now never will be: it is put aside, where it may help somebody to find out
 * what was lost, and makes room for a new beginning.
 */
async function putAside(name: string, error: unknown) {
  if (!(error instanceof SyntaxError)) throw error;
  const texts = await collect(name);
  await keyValueStore.setItems(texts.map(([part, text]) => [`broken/${part}`, text]));
  await keyValueStore.removeItems(texts.map(([part]) => part));
  crashReporter.captureException(error, { task: 'storage', name });
}

export function createEntries() {
  const pieces = new Map<string, TPiece>();
  /** What failed writes have left behind, by entry, to go with the next one. */
  const unwritten = new Map<string, TChanges>();
  /** What the next write waits for: on phones a write and anything else lock each other out. */
  let storageFree: Promise<unknown> = Promise.resolve();
  /** What waits for its turn to be written, by entry. */
  const queued = new Map<string, TChanges>();
  const perishables = new Map<string, TPerishable>();
  /** The names that are marked, by entry. */
  const marked = new Map<string, ReadonlySet<string>>();
  /** Marks that are to go with whichever write comes next: their own may have to wait for many others. */
  const outdated = new Set<string>();
  /** What couldn't be read is left alone: a start without it must not overwrite it. */
  const unreadable = new Set<string>();

  async function store(key: string, changes: TChanges) {
    const all = new Map([...(unwritten.get(key) ?? []), ...changes]);
    if (all.size === 0) return;
    const texts: [string, string][] = [];
    const removed: string[] = [];
    for (const [name, text] of all) {
      if (text === null) removed.push(name);
      else texts.push([name, text]);
    }
    // First, as it has to hold whatever becomes of the rest.
    const marks = [...outdated];
    if (marks.length > 0) {
      await keyValueStore.removeItems(marks).then(
        () => marks.forEach((mark) => void outdated.delete(mark)),
        () => {},
      );
    }
    try {
      await keyValueStore.setItems(texts);
    } catch (error) {
      unwritten.set(key, all);
      throw error;
    }
    unwritten.delete(key);
    // What is left of an interrupted removal is reached from nowhere.
    if (removed.length > 0) await keyValueStore.removeItems(removed);
  }

  /**
   * Resolves when the changes are on the device. They follow one another in order; those that come while
   * an earlier write takes its time go together.
   */
  function storeInTurn(key: string, changes: TChanges): Promise<void> {
    queued.set(key, new Map([...(queued.get(key) ?? []), ...changes]));
    const result = storageFree.then(() => {
      const all = queued.get(key) ?? new Map();
      queued.delete(key);
      return store(key, all);
    });
    const storeRest = async () => {
      for (const other of unwritten.keys()) await store(other, new Map());
    };
    storageFree = result.then(storeRest).catch(() => {});
    return result;
  }

  /** Notes which marks come and go with a value. */
  function markParts(key: string, value: object, changes: TChanges) {
    const perishable = perishables.get(key);
    if (!perishable) return;
    const known = marked.get(key);
    const names = new Set(perishable.namesOf(value));
    if (!known) changes.set(markOf(key), 'marked');
    const change = (name: string, text: string | null) => {
      const mark = markOf(key, name);
      changes.set(mark, text);
      if (text) outdated.delete(mark);
      else outdated.add(mark);
    };
    for (const name of names) if (!known?.has(name)) change(name, 'waiting');
    for (const name of known ?? []) if (!names.has(name)) change(name, null);
    marked.set(key, names);
  }

  async function withoutPerished(key: string, value: unknown) {
    const perishable = perishables.get(key);
    if (!perishable || !isContainer(value)) return value;
    const names = perishable.namesOf(value);
    const marks = await keyValueStore.getItems(names.map((name) => markOf(key, name)));
    marked.set(key, new Set(names.filter((_, index) => marks[index])));
    const gone = new Set(names.filter((_, index) => !marks[index]));
    return gone.size > 0 ? perishable.without(value, gone) : value;
  }

  async function readOnce(key: string): Promise<unknown> {
    const [text, mark] = await keyValueStore.getItems([key, markOf(key)]);
    if (!text) return undefined;
    try {
      const piece = await read(key, text, putAside);
      pieces.set(key, piece);
      // Without the first mark nothing was marked yet.
      return mark ? await withoutPerished(key, piece.value) : piece.value;
    } catch (error) {
      return putAside(key, error);
    }
  }

  async function readPatiently(key: string): Promise<unknown> {
    for (let attempt = 1; ; attempt += 1) {
      try {
        return await readOnce(key);
      } catch (error) {
        if (attempt === READ_ATTEMPTS) {
          unreadable.add(key);
          throw error;
        }
        await new Promise((resolve) => setTimeout(resolve, READ_PAUSE));
      }
    }
  }

  return {
    /** False while something of the entry couldn't be written. What is on its way doesn't count. */
    isWritten: (key: string) => !unwritten.has(key) && !unreadable.has(key),

    /** False when an entry that was asked for couldn't be read. */
    areAllRead: () => unreadable.size === 0,

    /** Says which parts of an entry perish, before it is read. */
    setPerishable: (key: string, perishable: TPerishable) => perishables.set(key, perishable),

    getItem(key: string): Promise<unknown> {
      const result = readPatiently(key);
      storageFree = Promise.all([storageFree, result.catch(() => {})]);
      return result;
    },

    setItem(key: string, value: unknown): Promise<void> {
      if (unreadable.has(key)) return Promise.reject(new Error(`${key} could not be read`));
      const changes: TChanges = new Map();
      // The caller goes on changing its record, so a copy stands for what is written now.
      pieces.set(key, write(key, { ...(value as object) }, pieces.get(key), changes));
      markParts(key, value as object, changes);
      return storeInTurn(key, changes);
    },

    removeItem(key: string): Promise<void> {
      const changes: TChanges = new Map([[key, null]]);
      const piece = pieces.get(key);
      if (piece) clear(key, piece, changes);
      pieces.delete(key);
      return storeInTurn(key, changes);
    },
  };
}
