/**
 * What the back end says is checked at the door: each call names the schema of its answer. An answer
 * of another shape is an ordinary failure, so that nothing odd gets as far as the state.
 */
import * as v from 'valibot';
import { crashReporter } from '@/platform/crashReporter';
import { isRecord, type TRecord } from '@/utils/records';
import { isNotFound } from './failures';
import { unexpectedAnswer } from './toResponseError';

type TSchema = v.GenericSchema<unknown, unknown>;
type TAnyIssue = v.BaseIssue<unknown>;

/** Where the answer is odd and in which way, without what it says. */
const describe = (issues: readonly TAnyIssue[]) =>
  issues.map((issue) => `${v.getDotPath(issue) ?? 'answer'}: no ${issue.expected ?? issue.kind}`);

function report(what: string, issues: readonly TAnyIssue[]) {
  crashReporter.addBreadcrumb({
    category: 'API',
    message: what,
    data: { issues: describe(issues.slice(0, 5)) },
    level: 'warning',
  });
}

/** The answer, as its schema describes it. */
export async function answerOf<Schema extends TSchema>(
  schema: Schema,
  request: Promise<unknown>,
): Promise<v.InferOutput<Schema>> {
  const result = v.safeParse(schema, await request, { abortPipeEarly: true });
  if (result.success) return result.output;
  report('Unexpected answer', result.issues);
  throw unexpectedAnswer();
}

/**
 * For a write that promises nothing but to be done: its answer is empty, or a record that nobody reads.
 * A text is somebody else's, who answers in the back end's place, and nothing has arrived there.
 */
export const done = v.custom<unknown>((answer) => typeof answer !== 'string' || answer === '');

type TSchemaOf<Output> = v.GenericSchema<unknown, Output>;

/** What one part of an answer says: nothing when that is odd, and the rest of the answer stays. */
function readPart<Output>(schema: TSchemaOf<Output>, value: unknown, odd: string) {
  const result = schema['~run']({ value }, {});
  if (!result.issues) return result.value;
  report(odd, result.issues);
  return undefined;
}

/**
 * A pipe that ends with the function, without what a pipe costs. A long list has a million fields, and
 * that adds up to seconds.
 */
const readWith = <Output>(read: (value: unknown) => Output) => ({
  ...v.pipe(v.unknown(), v.transform(read)),
  '~run': ({ value }: v.UnknownDataset): v.SuccessDataset<Output> => ({
    typed: true,
    value: read(value),
  }),
});

/** A list without those of its entries that are odd: one bad record doesn't take the others along. */
export const listOf = <Entry>(entry: TSchemaOf<Entry>) =>
  v.pipe(
    v.array(v.unknown()),
    v.transform((values) => {
      const entries: Entry[] = [];
      for (const value of values) {
        const read = readPart(entry, value, 'Odd entry left out');
        if (read !== undefined) entries.push(read);
      }
      return entries;
    }),
  );

const anyItems = v.array(v.unknown());

function makePage<Entry, Total>(
  entry: TSchemaOf<Entry>,
  items: TSchemaOf<unknown[]>,
  totalElements: TSchemaOf<Total>,
) {
  const entries = listOf(entry);
  return v.pipe(
    v.object({ items, totalElements }),
    v.transform((page) => ({
      items: v.parse(entries, page.items),
      /** How many there were, with those that can't be read: the next page begins after them. */
      length: page.items.length,
      totalElements: page.totalElements,
    })),
  );
}

/**
 * A page of a long list. One that brings nothing ends it, however much it tells of: the next one would be
 * asked for without end. A call that leaves `items` out where there are none has a schema for them.
 */
export const pageOf = <Entry>(entry: TSchemaOf<Entry>, items: TSchemaOf<unknown[]> = anyItems) =>
  v.pipe(
    makePage(entry, items, v.number()),
    v.transform((page) => ({ ...page, length: page.length || page.totalElements })),
  );

/** The same of a search that needn't say how much there is in all. */
export const searchPageOf = <Entry>(
  entry: TSchemaOf<Entry>,
  items: TSchemaOf<unknown[]> = anyItems,
) => makePage(entry, items, detail(v.number()));

/** A field that its record can do without: one that is null or odd is absent, too. */
export const detail = <Output>(schema: TSchemaOf<Output>) =>
  v.optional(
    readWith((value) =>
      value == null ? undefined : readPart(schema, value, 'Odd field left out'),
    ),
  );

/** The same for a field that must be there: it has this value then. */
export const detailOr = <Output>(schema: TSchemaOf<Output>, other: NoInfer<Output>) =>
  v.optional(
    readWith((value) =>
      value == null ? other : (readPart(schema, value, 'Odd field left out') ?? other),
    ),
    null,
  );

/** A field that may be absent or null: both read as undefined. */
export const maybe = <Schema extends TSchema>(schema: Schema) =>
  v.optional(
    v.pipe(
      v.nullish(schema),
      v.transform((value): v.InferOutput<Schema> | undefined => value ?? undefined),
    ),
  );

/** For a call whose answer is empty when there is nothing of the kind: that reads as undefined. */
export const orNothing = <Schema extends TSchema>(schema: Schema) =>
  v.union([
    v.pipe(
      v.literal(''),
      v.transform(() => undefined),
    ),
    maybe(schema),
  ]);

/** The answer, or what stands for it as long as the back end has no such record. */
export const foundOr = <Answer>(none: Answer, answer: Promise<Answer>) =>
  answer.catch((error: unknown) => {
    if (isNotFound(error)) return none;
    throw error;
  });

/** A moment, as a text that this app can read. */
export const timestamp = v.pipe(
  v.string(),
  v.check((text) => !Number.isNaN(Date.parse(text))),
);

/** First in a pipe before an object whose fields may all be missing: `[]` would pass for one. */
export const record = v.custom<TRecord>(isRecord);

/** A record that is sent back whole: it keeps the fields that this app doesn't know. */
export const whole = <Entries extends v.ObjectEntries>(
  entries: Entries,
): v.GenericSchema<unknown, v.InferOutput<v.ObjectSchema<Entries, undefined>>> =>
  v.looseObject(entries);
