import { isRecord } from '@/utils/records';

type TAnswer = { status?: number; type?: string; text: string };

/** What a call is answered in place of what it promises. */
export type TOddity = {
  name: string;
  /** The back end has done what was asked. */
  isDone?: boolean;
  /** How often; as long as nobody ends it otherwise. */
  times?: number;
  answer: (good: string) => TAnswer | 'broken' | 'silent';
};

const says = (text: string) => () => ({ text });
const refuses = (status: number): TOddity => ({
  name: `status ${status}, once`,
  times: 1,
  answer: () => ({ status, text: '{"message":"No."}' }),
});

export const ODDITIES: readonly TOddity[] = [
  { name: 'no connection', answer: () => 'broken' },
  { name: 'no answer', answer: () => 'silent' },
  { name: 'a lost answer', isDone: true, answer: () => 'broken' },
  { name: 'nothing', isDone: true, answer: says('') },
  { name: '[]', isDone: true, answer: says('[]') },
  { name: '{}', isDone: true, answer: says('{}') },
  {
    name: 'half an answer',
    isDone: true,
    answer: (good) => ({ text: good.slice(0, good.length / 2) || '{' }),
  },
  {
    name: 'a page',
    answer: () => ({ type: 'text/html', text: '<!DOCTYPE html><title>Back soon</title>' }),
  },
  ...[401, 404, 500].map(refuses),
];

type TPath = readonly (string | number)[];

/** Keys that name a day, a shift or an id, not a field. */
const shapeOf = (path: TPath) =>
  path.map((step) => (/^(\d+|[A-Z]+(_[A-Z]+)*)$/.test(String(step)) ? '*' : step)).join('.');

/** The first place of each field, in all entries of its lists. */
function fieldsOf(value: unknown, path: TPath = [], found = new Map<string, TPath>()) {
  const entries = Array.isArray(value)
    ? value.map((entry, index) => [index, entry] as const)
    : isRecord(value)
      ? Object.entries(value)
      : [];
  for (const [key, inner] of entries) {
    const place = [...path, key];
    const shape = shapeOf(place);
    if (inner !== null && !found.has(shape)) found.set(shape, place);
    fieldsOf(inner, place, found);
  }
  return found;
}

/** The same answer with another value in one place. */
function withValue(value: unknown, [key, ...rest]: TPath, other: unknown): unknown {
  if (key === undefined) return other;
  if (Array.isArray(value)) {
    return value.map((entry, index) => (index === key ? withValue(entry, rest, other) : entry));
  }
  return isRecord(value) ? { ...value, [key]: withValue(value[key], rest, other) } : value;
}

const valueAt = (value: unknown, path: TPath): unknown =>
  path.reduce<unknown>((inner, key) => Object(inner)[key], value);

/** Something that the field never holds. */
const otherType = (value: unknown) => (typeof value === 'object' ? 7 : { odd: true });

/** The good answer with each of its fields once null and once of another type. */
export function fieldOddities(good: string): TOddity[] {
  let answer: unknown;
  try {
    answer = JSON.parse(good);
  } catch {
    return [];
  }
  return [...fieldsOf(answer)].flatMap(([shape, path]) => {
    const change = (name: string, toOther: (value: unknown) => unknown): TOddity => ({
      name: `${shape} ${name}`,
      isDone: true,
      answer: (text) => {
        const latest: unknown = JSON.parse(text);
        return { text: JSON.stringify(withValue(latest, path, toOther(valueAt(latest, path)))) };
      },
    });
    return [change('null', () => null), change('of another type', otherType)];
  });
}
