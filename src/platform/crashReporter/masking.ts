const MASK = '[masked]';

/** Names whose values nobody but the user and the back end may know; the user's profile too. */
const SECRET_NAME =
  /token|password|passcode|secret|authorization|cookie|credential|^(code|profile)$/i;

const SECRET_TEXTS: [pattern: RegExp, replacement: string][] = [
  // A JSON web token, wherever it stands.
  [/\beyJ[\w-]+\.[\w-]+(\.[\w-]*)?/g, MASK],
  [/\b(Bearer|Basic)\s+[\w.~+/=-]+/gi, `$1 ${MASK}`],
  // A form body or the query of an address.
  [/\b((?:\w*(?:token|password|secret)|code(?:_verifier)?)=)[^&\s"']+/gi, `$1${MASK}`],
  // JSON inside a text.
  [/("\w*(?:token|password|secret|authorization)"\s*:\s*)"[^"]*"/gi, `$1"${MASK}"`],
  [/("code"\s*:\s*)"[^"]*"/gi, `$1"${MASK}"`],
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
