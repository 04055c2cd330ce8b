/** True for what leaves nothing to read: no value, or only blanks. 0 is a value. */
export const isEmptyOrWhiteSpace = (value: unknown) => String(value ?? '').trim() === '';

/** Whether a question has got an answer. */
export const isNonEmptyQuestionValue = (value: unknown) => !isEmptyOrWhiteSpace(value);

const BASE64 = /^(?:[a-z0-9+/]{4})*(?:[a-z0-9+/]{3}=|[a-z0-9+/]{2}==)?$/i;

export const isBase64String = (value: unknown): value is string =>
  typeof value === 'string' && BASE64.test(value);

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
