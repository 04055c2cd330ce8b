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

/** What one part of an answer says: nothing when that is odd, and the rest of the answer stays. */
function readPart<Schema extends TSchema>(schema: Schema, value: unknown, odd: string) {
  const result = v.safeParse(schema, value);
  if (result.success) return [result.output];
  report(odd, result.issues);
  return [];
}

/** A list without those of its entries that are odd: one bad record doesn't take the others along. */
export const listOf = <Entry extends TSchema>(entry: Entry) =>
  v.pipe(
    v.array(v.unknown()),
    v.transform((entries) =>
      entries.flatMap((value): v.InferOutput<Entry>[] =>
        readPart(entry, value, 'Odd entry left out'),
      ),
    ),
  );

const orElse = <Schema extends TSchema, Other>(schema: Schema, other: Other) =>
  v.pipe(
    v.unknown(),
    v.transform((value): v.InferOutput<Schema> | Other => {
      if (value == null) return other;
      const [read = other] = readPart(schema, value, 'Odd field left out');
      return read;
    }),
  );

/** A field that its record can do without: one that is null or odd is absent, too. */
export const detail = <Schema extends TSchema>(schema: Schema) =>
  v.optional(orElse(schema, undefined));

/** The same for a field that must be there: it has this value then. */
export const detailOr = <Schema extends TSchema>(schema: Schema, other: v.InferOutput<Schema>) =>
  v.optional(orElse(schema, other), null);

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
