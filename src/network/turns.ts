import { call } from 'typed-redux-saga';

/** What a piece of work changes: everything under a key, or one part of it. */
export type TSubject = { key: string; part?: number | string };

type TTurn = TSubject & { ended: Promise<void> };

let turns: readonly TTurn[] = [];

/** Nothing is going on any more: the app has ended in the middle of it. */
export function dropTurns() {
  turns = [];
}

/** Two changes of one part exclude each other, and so do one of the whole and any of its parts. */
const isExcluded = (one: TSubject, other: TSubject) =>
  one.key === other.key &&
  (one.part === undefined || other.part === undefined || one.part === other.part);

/** Whether somebody works on exactly this, or waits to. */
export const isGoingOn = ({ key, part }: TSubject) =>
  turns.some((turn) => turn.key === key && turn.part === part);

/** Ends when all that is going on now is over, or all of one subject, however it ends. */
export const whenOver = (subject?: TSubject) =>
  Promise.all(
    turns.filter((turn) => !subject || isExcluded(subject, turn)).map(({ ended }) => ended),
  );

/** From now on this is going on; gives what ends it. */
export function begin(subject: TSubject) {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  const turn = { ...subject, ended };
  turns = [...turns, turn];
  return () => {
    turns = turns.filter((other) => other !== turn);
    end();
  };
}

/**
 * Does the work once everything that was begun earlier on the same subject is over: the back end
 * must get changes in the order in which they were made.
 */
export function* inTurn<Result>(subject: TSubject, work: () => Generator<unknown, Result>) {
  const earlier = whenOver(subject);
  const end = begin(subject);
  try {
    yield* call(() => earlier);
    return yield* call(work);
  } finally {
    end();
  }
}

/**
 * For work that sees by itself what has come since it began: whoever asks for it meanwhile only waits
 * for its end.
 */
export function* inOneGo(subject: TSubject, work: () => Generator) {
  const running = turns.find(({ key, part }) => key === subject.key && part === subject.part);
  if (running) yield* call(() => running.ended);
  else yield* inTurn(subject, work);
}
