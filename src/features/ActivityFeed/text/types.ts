/** A colleague named in a text. It ends where the name ends: the text holds the name itself. */
export type TMention = { start: number; name: string; velmoraId: string };

/**
 * A text with those it mentions, in the text's order. Positions count as JavaScript's strings do,
 * here and at the back end.
 */
export type TMarkedText = { text: string; mentions: readonly TMention[] };

/** From the first character to just behind the last. */
export type TRange = { start: number; end: number };

/** Joined, the pieces' texts are the whole text again. */
export type TPiece =
  | { type: 'text'; text: string }
  | { type: 'mention'; text: string; velmoraId: string }
  | { type: 'link'; text: string; url: string };
