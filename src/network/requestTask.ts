import { call, put } from 'typed-redux-saga';
import { handleError } from './handleError';
import { networkManager } from './networkManager';

type TRequest<Payload, Meta> = { type: string; payload: Payload; meta: Meta };

/** What `makeApiActions` gives, as far as a task uses it. */
type TFamily<Payload, Answer, Meta> = {
  request: (payload?: Payload, meta?: Meta) => TRequest<Payload, Meta>;
  success: (answer?: Answer, meta?: Meta) => { type: string };
  fail: (error?: unknown, meta?: Meta) => { type: string };
};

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
  /** A call of an `api.ts`, or a task when something has to be looked up first. */
  ask: (action: TRequest<Payload, Meta>) => Promise<Answer> | Generator<unknown, Answer>,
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
