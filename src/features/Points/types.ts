import * as v from 'valibot';
import { detailOr, listOf, record } from '@/network/answers';

export const pointReferences = listOf(v.object({ pointRef: v.string(), point: v.number() }));
export type TPointReferences = v.InferOutput<typeof pointReferences>;

/** Null for somebody who has no points to show. */
export const totalPoints = v.pipe(
  record,
  v.object({ totalPoints: detailOr(v.nullable(v.number()), null) }),
);

export type TPointsState = {
  /** How many there are for what, by its name. */
  references: Readonly<Record<string, number | undefined>>;
  /** All that people have, by their `velmoraId`; null for none to show. */
  totals: Readonly<Record<string, number | null | undefined>>;
};
