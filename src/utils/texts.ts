/** True for what leaves nothing to read: no value, or only blanks. 0 is a value. */
export const isEmptyOrWhiteSpace = (value: unknown) => String(value ?? '').trim() === '';

type TPerson = { firstName?: string | null; lastName?: string | null };

/** As far as it is known. */
export const getFullName = ({ firstName, lastName }: TPerson = {}) =>
  [firstName, lastName].filter(Boolean).join(' ');

/** Whether a question has got an answer. */
export const isNonEmptyQuestionValue = (value: unknown) => !isEmptyOrWhiteSpace(value);

/** One loop over single characters: photos are megabytes long. The length tells whole groups of four. */
const BASE64 = /^[A-Za-z0-9+/]*={0,2}$/;

export const isBase64String = (value: unknown): value is string =>
  typeof value === 'string' && value.length % 4 === 0 && BASE64.test(value);

/** The host, with its port, that a web address leads to. */
export const hostOf = (url: string) => /^https?:\/\/([^/?#]+)/i.exec(url)?.[1];

/**
 * Whether a text is the address of a web page. "Temperature: 165F" is a valid URL too, and
 * "javascript:" a dangerous one, so only the web's own protocols count.
 */
export function isWebViewUrlString(text: string) {
  try {
    return ['http:', 'https:'].includes(new URL(text).protocol);
  } catch {
    return false;
  }
}

const SPECIAL = /[`!@$%^*()_+=[\]{};:"\\|<>?~]/;

/** Whether a search for this text would be refused. */
export const doesContainSpecialChars = (text: string) => SPECIAL.test(text);

/** As much of a name as a search for it may say. */
export const searchableStartOf = (name: string) =>
  name
    .split(SPECIAL)
    .map((part) => part.trim())
    .find(Boolean) ?? '';

/** One character as it is seen: flags, families and accented letters are written with several. */
const CHARACTER = /\p{RI}{2}|.(?:\u200d.|[\p{M}\p{EMod}\u{E0020}-\u{E007F}])*/gsu;

/** The beginning of a text, at most this long, with no character cut in two. */
export function startOf(text: string, length: number) {
  if (text.length <= length) return text;
  let end = 0;
  for (const [character] of text.matchAll(CHARACTER)) {
    if (end + character.length > length) break;
    end += character.length;
  }
  return text.slice(0, end);
}
