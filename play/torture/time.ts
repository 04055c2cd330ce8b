import { MIN_IN_MS } from '@/utils/time';

/** Clocks that nobody has set wrong are less than this apart, in ms. */
const CLOCKS_APART = 5 * MIN_IN_MS;

/** Whether a time that went on record is the one at which something was really done. */
export const isSameMoment = (held: number, real: number) => Math.abs(held - real) < CLOCKS_APART;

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
