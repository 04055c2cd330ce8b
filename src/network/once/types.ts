import type { TRecord } from '@/utils/records';

/**
 * What is sent: `body` is what its author would call the same, the rest helps to find it again. It is
 * stored, so it is plain data.
 */
export type TSent = { body: unknown };

/** Whose step it is, and what about: the post that a comment belongs to, say. */
export type TStepPlace = { kind: string; about: string; userId: string };

/**
 * Something that may exist only once, from before it is sent until its fate is known:
 * - `out`: its request is on its way;
 * - `unclear`: that is over, and nobody knows what has become of it;
 * - `missed`: it wasn't there, and its author can send it again;
 * - `arrived`: it is there, and what its author has changed since isn't;
 * - `done`: it is there, and its draft is going.
 */
export type TStep = TStepPlace & {
  id: string;
  sent: TSent;
  /** When its request was over, or when it began. */
  triedAt: number;
  /** For how long from then on the back end may be at it. None while nobody has heard how its request ended. */
  lasts?: number;
  state: 'out' | 'unclear' | 'missed' | 'arrived' | 'done';
  made?: TRecord;
};
