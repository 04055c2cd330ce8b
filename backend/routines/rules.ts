import { Refusal } from '../http.ts';
import type { Item, Limits, Section } from './schemas.ts';

export const itemsOf = (sections: readonly Section[]): Item[] =>
  sections.flatMap(({ items, groups }) => [...items, ...groups.flatMap((group) => group.items)]);

/** Limits write the answers of yes-no questions in their own way, and follow-ups in a third. */
const codes: Record<string, string> = { yes: 'y', no: 'n', 'n/a': 'n/a' };

function fits(value: string, limits: Limits): boolean {
  if (Array.isArray(limits.eq)) {
    const accepted = limits.eq.map((answer) => answer.toLowerCase());
    return accepted.includes(value) || accepted.includes(codes[value] ?? value);
  }
  const number = Number.parseFloat(value);
  return (
    Number.isNaN(number) ||
    (number < (limits.lt ?? Number.POSITIVE_INFINITY) &&
      number <= (limits.lte ?? Number.POSITIVE_INFINITY) &&
      number > (limits.gt ?? Number.NEGATIVE_INFINITY) &&
      number >= (limits.gte ?? Number.NEGATIVE_INFINITY) &&
      number === (limits.eq ?? number))
  );
}

const formats: Record<Item['type']['name'], RegExp> = {
  YESNO: /^(yes|no|n\/a)$/,
  TEMPERATURE: /^-?\d+(\.\d+)?$/,
  INTEGER: /^\d{1,9}$/,
  CURRENCY: /^\d{1,6}(\.\d{1,2})?$/,
  TEXT: /^/,
};

/** Writes an answer into its question, and judges it as the app has to. */
export function setValue(item: Item, value: string | number | null, notAvailable: boolean) {
  const written = value === null ? null : String(value);
  if (written && !formats[item.type.name].test(written)) {
    throw new Refusal(400, `"${written}" is no answer to the ${item.type.name} "${item.name}".`);
  }
  item.value = written;
  item.notAvailable = notAvailable;
  const { correctiveActions } = item;
  item.outOfRange =
    Boolean(written) &&
    correctiveActions !== undefined &&
    !fits(written ?? '', correctiveActions.value);
  if (correctiveActions) correctiveActions.outOfRange = item.outOfRange;
}

/** Asks a question's follow-ups, or takes them back, after its answer has changed. */
export function reviewFollowUps(item: Item, all: readonly Item[]) {
  for (const followUp of all.filter(({ id }) => item.dependents?.includes(id))) {
    const { dependency } = followUp;
    if (!dependency) continue;
    dependency.status = !item.value
      ? 'PENDING'
      : fits(item.value, dependency.expectedValue)
        ? 'FULFILLED'
        : 'REJECTED';
    reviewFollowUps(followUp, all);
  }
}

/** Whether the question counts now: neither postponed nor a follow-up that nothing led to. */
export const isAsked = ({ snooze, dependency }: Item) =>
  !snooze && (!dependency || dependency.status === 'FULFILLED');

/** Says what the question still lacks, if anything. */
export function missingOf(item: Item): string | undefined {
  const { type, value, notAvailable, outOfRange, correctiveActions: record } = item;
  if (!value?.trim() && !notAvailable) return 'an answer';
  if (outOfRange) {
    if (!record?.actions.some(({ selected }) => selected)) return 'a corrective action';
    if (record.commentRequired && !record.comment) return 'a comment on the corrective action';
    if (record.imageRequired && !record.imageUrl) return 'a photo of the corrective action';
    return undefined;
  }
  if (type.imageRequired && item.attachments.length === 0) return 'a photo';
  if (type.commentRequired && !item.comment) return 'a comment';
  return undefined;
}
