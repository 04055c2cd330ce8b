import { call, put, race, take } from 'typed-redux-saga';
import { isUnauthorized } from './failures';
import { handleError } from './handleError';
import { networkManager } from './networkManager';

type TRequest<Payload, Meta> = { type: string; payload: Payload; meta: Meta };

/** What `makeApiActions` gives, as far as a task uses it. */
type TFamily<Payload, Answer, Meta> = {
  request: (...args: never[]) => TRequest<Payload, Meta>;
  success: (answer?: Answer, meta?: Meta) => { type: string };
  fail: (error?: unknown, meta?: Meta) => { type: string };
};

/** A call of an `api.ts`, or a task when something has to be looked up first. */
type TAsk<Payload, Answer, Meta> = (
  action: TRequest<Payload, Meta>,
) => Promise<Answer> | Generator<unknown, Answer>;

/**
 * The effect task of an ordinary request: it asks, and ends with the family's success or fail action.
 * A failure is told before the fail action, so that what waits for the request waits for the notice,
 * too. Whoever has logged out meanwhile hears nothing, and neither does the next user.
 *
 *     const saveSchedule = requestTask(
 *       scheduleUpdate,
 *       ({ payload, meta }) => patchStoreSchedule(meta.storeId, payload),
 *       handleSaveError,
 *     );
 *     yield onEvery(scheduleUpdate.request, saveSchedule);
 */
export const requestTask = <Payload, Answer, Meta>(
  { success, fail }: TFamily<Payload, Answer, Meta>,
  ask: TAsk<Payload, Answer, Meta>,
  /** How the user hears of a failure: `handleSaveError` for what they wanted to save. */
  tell: (error: unknown) => unknown = handleError,
) =>
  function* requestSaga(action: TRequest<Payload, Meta>) {
    const isOver = networkManager.followSession();
    try {
      const answer = (yield* call(ask, action)) as Answer;
      if (!isOver()) yield* put(success(answer, action.meta));
    } catch (error) {
      if (isOver()) return;
      yield* call(tell, error);
      yield* put(fail(error, action.meta));
    }
  };

/** The task of what a `Loaded` shows. Where that fails, the screen itself says so. */
export const loadTask = <Payload, Answer, Meta>(
  family: TFamily<Payload, Answer, Meta>,
  ask: TAsk<Payload, Answer, Meta>,
) =>
  requestTask(family, ask, function* endSession(error) {
    if (isUnauthorized(error)) yield* call(handleError, error);
  });

type TSave = { success: { type: string } };

/**
 * Asks for something that is also saved. An answer from before a save would bring the old record back,
 * so it is asked for anew.
 */
export function* sinceSaved<Answer>(
  saves: TSave | readonly TSave[],
  ask: () => Promise<Answer>,
): Generator<unknown, Answer> {
  const types = [saves].flat().map(({ success }) => success.type);
  for (;;) {
    const { answered } = yield* race({
      answered: call(async () => ({ answer: await ask() })),
      isSaved: take(types),
    });
    if (answered) return answered.answer;
  }
}
