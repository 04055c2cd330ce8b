import { randomFrom } from '../../backend/random.ts';

/** Chances that come out the same for the same seed. */
export function createRandom(seed: number) {
  const next = randomFrom(seed);
  const within = (from: number, to: number) => from + Math.floor(next() * (to - from + 1));
  return {
    /** True in this share of cases. */
    chance: (share: number) => next() < share,
    within,
    pick: <Item>(list: readonly Item[]): Item | undefined => list[within(0, list.length - 1)],
  };
}
export type TRandom = ReturnType<typeof createRandom>;
