import { call } from 'typed-redux-saga';
import { isTurnedAway } from '@/network/failures';
import { isSame } from '@/utils/records';

type TOnce<Sent, Made> = {
  create: (sent: Sent) => Promise<Made>;
  /** Looks for what was sent, which the back end may have all the same. */
  find: (sent: Sent) => Generator<unknown, Made | undefined>;
  /** Takes back what has been changed since it was sent. */
  remove: (made: Made, sent: Sent) => Promise<unknown>;
};

/**
 * Has things made once each, also when the connection goes with the answer: whoever tries again then
 * doesn't get a second one.
 */
export function makeOnce<Sent extends { body: unknown }, Made>({
  create,
  find,
  remove,
}: TOnce<Sent, Made>) {
  /** What was sent without an answer, by what it is about. */
  const unclear = new Map<string, Sent>();

  function* createOrFind(about: string, sent: Sent) {
    const earlier = unclear.get(about);
    const found = earlier && (yield* find(earlier));
    if (earlier && found && isSame(earlier.body, sent.body)) {
      unclear.delete(about);
      return found;
    }
    if (earlier && found) yield* call(() => remove(found, earlier));
    unclear.delete(about);

    try {
      return yield* call(() => create(sent));
    } catch (error) {
      if (isTurnedAway(error)) throw error;
      // It may still be on its way: also when it can't be found now, the next try looks again.
      unclear.set(about, sent);
      const arrived = yield* find(sent);
      if (!arrived) throw error;
      unclear.delete(about);
      return arrived;
    }
  }

  return { createOrFind, forget: () => unclear.clear() };
}
