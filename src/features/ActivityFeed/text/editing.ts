import { getFullName, startOf } from '@/utils/texts';
import type { TMarkedText, TMention, TRange } from './types';

const endOf = ({ start, name }: TMention) => start + name.length;

/** Puts another text in the place of a range. What is left of a mention there is plain text. */
function replaceRange(written: TMarkedText, range: TRange, inserted: string): TMarkedText {
  const { text, mentions } = written;
  const moved = range.start + inserted.length - range.end;
  return {
    text: text.slice(0, range.start) + inserted + text.slice(range.end),
    mentions: mentions.flatMap((mention) => {
      if (endOf(mention) <= range.start) return mention;
      return mention.start < range.end ? [] : { ...mention, start: mention.start + moved };
    }),
  };
}

/** How many characters two texts share from a side on. */
function countShared(a: string, b: string, at: (text: string, index: number) => string) {
  const longest = Math.min(a.length, b.length);
  let count = 0;
  while (count < longest && at(a, count) === at(b, count)) count++;
  return count;
}
const fromStart = (text: string, index: number) => text.charAt(index);
const fromEnd = (text: string, index: number) => text.charAt(text.length - 1 - index);

/**
 * Which part of the old text was replaced. The texts alone don't always tell: of two equal names side
 * by side, either could be the one that is gone. So the selection before the change decides.
 */
function findChange(before: string, after: string, selection: TRange): TRange {
  const head = countShared(before, after, fromStart);
  const tail = countShared(before, after, fromEnd);
  const behind = before.length - selection.end;
  const isTypedOver =
    selection.start <= head && behind <= tail && selection.start + behind <= after.length;
  if (isTypedOver) return selection;

  const kept = Math.min(before.length, after.length);
  const keptBehind = Math.min(tail, Math.max(behind, kept - head));
  return { start: Math.min(head, kept - keptBehind), end: before.length - keptBehind };
}

/**
 * The text after its field was changed. Who deletes a part of a mention deletes all of it; who writes
 * into one makes it plain text.
 */
export function editText(
  before: TMarkedText,
  after: string,
  selection: TRange,
): TMarkedText & { caret: number } {
  if (after === before.text) return { ...before, caret: selection.end };
  const change = findChange(before.text, after, selection);
  const inserted = after.slice(change.start, after.length - before.text.length + change.end);
  const touched =
    after.length < before.text.length
      ? before.mentions.filter(
          (mention) => mention.start < change.end && endOf(mention) > change.start,
        )
      : [];
  const start = Math.min(change.start, ...touched.map((mention) => mention.start));
  const end = Math.max(change.end, ...touched.map(endOf));
  return { ...replaceRange(before, { start, end }, inserted), caret: start + inserted.length };
}

export const MENTION_TRIGGER = '@';
const NAME_BEGINNING = /^@(?!\s)([^@\r\n\u2028\u2029]*)$/;

/** What is typed of a name between its "@" and the caret. Undefined: it can't be a name any more. */
export const readNameBeginning = (text: string, typed: TRange) =>
  NAME_BEGINNING.exec(text.slice(typed.start, typed.end))?.[1];

type TUser = { velmoraId: string; firstName?: string | null; lastName?: string | null };

/** Puts a colleague's name in the place of what was typed of it. */
export function mentionUser(written: TMarkedText, typed: TRange, user: TUser): TMarkedText {
  const name = getFullName(user).trim();
  const { text, mentions } = replaceRange(written, typed, `${name} `);
  const mention = { start: typed.start, name, velmoraId: user.velmoraId };
  return {
    text,
    mentions: [...mentions, mention].sort((one, other) => one.start - other.start),
  };
}

/** Blanks at the beginning don't count. */
export const countCharacters = (text: string) => text.trimStart().length;

/** How long a field's text can be, with the blanks that don't count. */
export const getMaxLength = (text: string, limit: number) =>
  limit + text.length - countCharacters(text);

export function limitText(written: TMarkedText, limit: number): TMarkedText {
  const { text } = written;
  const start = startOf(text, getMaxLength(text, limit)).length;
  return start < text.length ? replaceRange(written, { start, end: text.length }, '') : written;
}

const TIP = /\[tip:(\d\w+)\]/gi;

/** Takes the references to tips, "[tip:12ab]", out of a text: a blank stays for each. */
export function takeTips(written: TMarkedText): { written: TMarkedText; tipIds: string[] } {
  const references = [...written.text.matchAll(TIP)];
  return {
    written: references.reduceRight<TMarkedText>(
      (text, { 0: reference, index }) =>
        replaceRange(text, { start: index, end: index + reference.length }, ' '),
      written,
    ),
    tipIds: [...new Set(references.flatMap(([, id]) => id ?? []))],
  };
}
