const MASK = '[masked]';

/**
 * What nobody but the user and the back end may know, and the names and mail addresses of people; the
 * user's profile holds both.
 */
const SECRET_PART = 'token|password|passcode|secret|authorization|cookie|credential|signature';
const PRIVATE_FIELD =
  'code|sig|qrCode|profile|assignee|lead|submittedBy|snoozedBy|userName|firstName|middleName|lastName|email';
export const SECRET_NAME = new RegExp(`${SECRET_PART}|^(${PRIVATE_FIELD})$`, 'i');

const SECRET_TEXTS: [pattern: RegExp, replacement: string][] = [
  // A JSON web token, wherever it stands.
  [/\beyJ[\w-]+\.[\w-]+(\.[\w-]*)?/g, MASK],
  [/\b(Bearer|Basic)\s+[\w.~+/=-]+/gi, `$1 ${MASK}`],
  // A form body or the query of an address.
  [
    new RegExp(`\\b((?:\\w*(?:${SECRET_PART})|code_verifier|${PRIVATE_FIELD})=)[^&\\s"']+`, 'gi'),
    `$1${MASK}`,
  ],
  // JSON inside a text, also inside other JSON, where quotes have backslashes. It may be cut off.
  [
    new RegExp(
      `(\\\\*")(\\w*(?:${SECRET_PART})\\w*|${PRIVATE_FIELD})\\1(\\s*:\\s*)\\1.*?(?:(?<!\\\\)\\1|$)`,
      'gis',
    ),
    `$1$2$1$3$1${MASK}$1`,
  ],
];

export const maskText = (text: string) =>
  SECRET_TEXTS.reduce(
    (masked, [pattern, replacement]) => masked.replace(pattern, replacement),
    text,
  );

type TLimits = { depth: number; width: number; text: number };
const WIDE: TLimits = { depth: 5, width: 50, text: 2000 };

/**
 * A copy of the value without secrets. It stays small, whatever it is given: deep and long parts
 * are cut.
 */
export function maskSecrets(value: unknown, { depth, width, text }: TLimits = WIDE) {
  const visit = (part: unknown, left: number): unknown => {
    if (typeof part === 'string') return maskText(part.slice(0, text));
    if (part instanceof Error) return { name: part.name, message: maskText(part.message) };
    if (typeof part === 'function') return undefined;
    if (typeof part !== 'object' || part === null) return part;
    if (left === 0) return Array.isArray(part) ? `[${part.length}]` : '{…}';
    if (Array.isArray(part)) return part.slice(0, width).map((item) => visit(item, left - 1));
    return Object.fromEntries(
      Object.entries(part)
        .slice(0, width)
        .map(([name, item]) => [
          name,
          SECRET_NAME.test(name) && item ? MASK : visit(item, left - 1),
        ]),
    );
  };
  return visit(value, depth);
}

type TNote = { type?: string; data?: Record<string, unknown> };

/**
 * The crash service's package notes each request by itself. What people search for stands in the query, and a
 * link that a colleague has posted is asked for, too: of other addresses than the app's own only the host stays.
 */
export function maskRequest<Note extends TNote>(note: Note, ownAddress: string): Note {
  if (note.type !== 'http' || !note.data) return note;
  const { method, status_code, url } = note.data;
  const address = String(url ?? '').replace(/[?#].*$/s, '');
  const isOwn = ownAddress !== '' && address.startsWith(ownAddress);
  const [host] = /^\w+:\/\/[^/]*/.exec(address) ?? [];
  return { ...note, data: { method, status_code, url: isOwn ? address : host } };
}
