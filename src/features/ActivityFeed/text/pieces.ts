import { startOf } from '@/utils/texts';
import type { TMarkedText, TPiece } from './types';

// What no address has as it is: signs of scripts that write no blanks, and their kinds of quotation marks.
const SIGN = /[^\s()“”„«»「」『』…。，、！？；：]/.source;
const IN_BRACKETS = `\\(${SIGN}*\\)`;

/**
 * A link runs to the next blank, without the signs that end a sentence or a bracket around it. Where another
 * letter stands right before it there is none, except in scripts that write no blanks.
 */
const LINK = new RegExp(
  `((?<![A-Za-z\\d])https://(?:${SIGN}|${IN_BRACKETS})*(?:(?![.,;:!?'"])${SIGN}|${IN_BRACKETS}))`,
);

const splitAtLinks = (text: string): TPiece[] =>
  text
    .split(LINK)
    .map((part, index) =>
      index % 2 ? { type: 'link', text: part, url: part } : { type: 'text', text: part },
    );

/** A text as it is shown and sent. A link ends where a mention begins, so that no two overlap. */
export function piecesOf({ text, mentions }: TMarkedText): TPiece[] {
  const pieces: TPiece[] = [];
  let end = 0;
  for (const { start, name, velmoraId } of mentions) {
    pieces.push(...splitAtLinks(text.slice(end, start)));
    pieces.push({ type: 'mention', text: name, velmoraId });
    end = start + name.length;
  }
  pieces.push(...splitAtLinks(text.slice(end)));
  return pieces.filter((piece) => piece.text !== '');
}

/** The beginning of a long text. A link that is cut still leads to its page. */
export function cutPieces(pieces: readonly TPiece[], length: number): TPiece[] {
  let left = length;
  return pieces.flatMap((piece) => {
    const text = startOf(piece.text, left);
    left -= piece.text.length;
    return text ? [{ ...piece, text }] : [];
  });
}
