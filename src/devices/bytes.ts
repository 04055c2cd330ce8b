/** One byte for each character: what devices call text. */
export const toBytes = (text: string) =>
  Uint8Array.from(text, (character) => character.charCodeAt(0));

/**
 * Puts texts and numbers one after the other: 'AB' and [13, 10] give the four bytes 65, 66, 13,
 * 10.
 */
export function joinBytes(...parts: (string | ArrayLike<number>)[]) {
  const pieces = parts.map((part) => (typeof part === 'string' ? toBytes(part) : part));
  const all = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
  // Where the next piece goes: 0, then 2, then 4 in that example. Without parts the result is
  // empty.
  let end = 0;
  for (const piece of pieces) {
    all.set(piece, end);
    end += piece.length;
  }
  return all;
}
