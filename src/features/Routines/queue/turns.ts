import { call } from 'typed-redux-saga';

type TTurn = { routine: string; itemId?: number; ended: Promise<void> };

let turns: readonly TTurn[] = [];

/** Two changes of one question exclude each other, and so do one of a routine and any of its questions. */
const isExcluded = (one: TTurn, other: TTurn) =>
  one.routine === other.routine &&
  (one.itemId === undefined || other.itemId === undefined || one.itemId === other.itemId);

/** Whether somebody waits to change this question. */
export const isAwaited = (storeId: number, checklistId: number, itemId: number) =>
  turns.some((turn) => turn.routine === `${storeId}/${checklistId}` && turn.itemId === itemId);

/**
 * Does the work once everything that was begun earlier on the same question, or on its routine, is
 * over: the back end must get changes in the order in which they were made. Without a question, the
 * whole routine is meant.
 */
export function* inTurn<Result>(
  { storeId, checklistId, itemId }: { storeId: number; checklistId: number; itemId?: number },
  work: () => Generator<unknown, Result>,
) {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  const turn = { routine: `${storeId}/${checklistId}`, itemId, ended };
  const earlier = turns.filter((other) => isExcluded(turn, other));
  turns = [...turns, turn];
  try {
    yield* call(() => Promise.all(earlier.map((other) => other.ended)));
    return yield* call(work);
  } finally {
    turns = turns.filter((other) => other !== turn);
    end();
  }
}
