import { call, select } from 'typed-redux-saga';
import { isSame } from '@/utils/records';
import { isTurnedAway } from './failures';
import { networkManager } from './networkManager';

type TMemory<Sent> = {
  /** What was sent last, as long as nobody knows what has become of it. */
  recall: () => Generator<unknown, Sent | undefined>;
  remember: (sent?: Sent) => Generator;
};

type TOnce<Sent, Made> = TMemory<Sent> & {
  create: (sent: Sent) => Promise<Made>;
  /** Looks for what was sent, which the back end may have all the same. */
  find: (sent: Sent) => Generator<unknown, Made | undefined>;
  /** Takes back what has been changed since it was sent. Without it, that stays. */
  remove?: (made: Made, sent: Sent) => Promise<unknown>;
};

/** For what is lost with the app anyway. What one user has sent, another doesn't look for. */
export function untilAppEnds<Sent>(): TMemory<Sent> {
  const last = new Map<typeof networkManager.session.userId, Sent | undefined>();
  return {
    recall: () => select(() => last.get(networkManager.session.userId)),
    remember: (sent) =>
      call(() => {
        last.set(networkManager.session.userId, sent);
      }),
  };
}

/**
 * Has something made once, also when the connection goes with the answer: whoever tries again then
 * doesn't get a second one.
 */
export function* createOrFind<Sent extends { body: unknown }, Made>(
  { create, find, remove, recall, remember }: TOnce<Sent, Made>,
  sent: Sent,
) {
  const earlier = yield* recall();
  const isAgain = earlier && isSame(earlier.body, sent.body);
  const found = earlier && (isAgain || remove) && (yield* find(earlier));
  if (found && isAgain) {
    yield* remember();
    return found;
  }
  if (found && remove) yield* call(() => remove(found, earlier));

  yield* remember(sent);
  try {
    const made = yield* call(() => create(sent));
    yield* remember();
    return made;
  } catch (error) {
    if (isTurnedAway(error)) {
      yield* remember();
      throw error;
    }
    // It may still be on its way: also when it can't be found now, the next try looks again.
    const arrived = yield* find(sent);
    if (!arrived) throw error;
    yield* remember();
    return arrived;
  }
}
