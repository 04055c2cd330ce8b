/** The clock of a test that runs the app: it passes as fast as the work allows. */
export function createTime(inStep = (step: () => Promise<void>) => step()) {
  // Taken before the test's clock replaces it.
  const nextTick = setImmediate;
  /** How much is going on that really takes time, such as an answer of the back end. */
  let busy = 0;

  async function settle() {
    do {
      await new Promise((resolve) => nextTick(resolve));
    } while (busy > 0);
  }

  return {
    settle,

    /** Stands still while this is done: how long it really takes must not matter. */
    async standStill<Result>(work: Promise<Result>) {
      busy += 1;
      try {
        return await work;
      } finally {
        busy -= 1;
      }
    },

    async pass(milliseconds = 100) {
      let isOver = false;
      setTimeout(() => {
        isOver = true;
      }, milliseconds);
      while (!isOver) {
        await inStep(async () => {
          await settle();
          await jest.advanceTimersToNextTimerAsync();
        });
      }
      await inStep(settle);
    },
  };
}
export type TTime = ReturnType<typeof createTime>;

export const { settle, standStill, pass } = createTime();

export const fakeTime = () =>
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
