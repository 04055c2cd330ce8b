/*
 * Runs several sagas against the one list of turns and checks which may begin together and which
 * must wait. Each notes its name when its work begins, then hangs until the test calls its entry
 * in `ends`, so the test decides when a piece of work is over.
 */
import { runSaga } from 'redux-saga';
import { call } from 'typed-redux-saga';
import { inTurn, isGoingOn, type TSubject } from './turns';

const settle = () => new Promise((resolve) => setImmediate(resolve));

it('does what concerns the same thing in its order, and the rest side by side', async () => {
  const begun: string[] = [];
  const ends: Record<string, () => void> = {};
  const start = (name: string, subject: TSubject) =>
    runSaga({}, function* () {
      yield* inTurn(subject, function* () {
        begun.push(name);
        yield* call(
          () =>
            new Promise<void>((resolve) => {
              ends[name] = resolve;
            }),
        );
      });
    });
  start('part 1', { key: 'a', part: 1 });
  start('part 2', { key: 'a', part: 2 });
  start('other', { key: 'b', part: 1 });
  start('whole', { key: 'a' });
  const cancelled = start('part 1 again', { key: 'a', part: 1 });
  start('part 1 at last', { key: 'a', part: 1 });
  await settle();
  expect(begun).toEqual(['part 1', 'part 2', 'other']);
  expect(isGoingOn({ key: 'a', part: 1 })).toBe(true);

  ends['part 1']?.();
  await settle();
  // 'whole' also waits for part 2, which is still going on.
  expect(begun).toHaveLength(3);
  ends['part 2']?.();
  await settle();
  expect(begun.slice(3)).toEqual(['whole']);

  // Cancelled while it waits: its turn must end all the same, or the last one would never begin.
  cancelled.cancel();
  ends.whole?.();
  await settle();
  expect(begun.slice(4)).toEqual(['part 1 at last']);
  ends['part 1 at last']?.();
  await settle();
  expect(isGoingOn({ key: 'a', part: 1 })).toBe(false);
});
