/** The test's clock, on which the app's and the storm's timers run. */
export function createTime(inStep = (step: () => Promise<void>) => step()) {
  // Taken before the test's clock replaces it.
  const nextTick = setImmediate;
  let busy = 0;

  async function settle() {
    do {
      await new Promise((resolve) => nextTick(resolve));
    } while (busy > 0);
  }

  return {
    /** Stands still while this is done: how long it really takes must not matter. */
    async standStill<Result>(work: Promise<Result>) {
      busy += 1;
      try {
        return await work;
      } finally {
        busy -= 1;
      }
    },

    async pass(milliseconds: number) {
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
