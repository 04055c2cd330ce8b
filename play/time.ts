/** The clock of a test that runs the app: it passes as fast as the work allows. */

/** How much is going on that really takes time, such as an answer of the back end. */
let busy = 0;

export const fakeTime = () =>
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });

/** The clock stands still while this is done. */
export async function standStill<Result>(work: Promise<Result>) {
  busy += 1;
  try {
    return await work;
  } finally {
    busy -= 1;
  }
}

export async function settle() {
  do {
    await new Promise((resolve) => setImmediate(resolve));
  } while (busy > 0);
}

export async function pass(milliseconds = 100) {
  let isOver = false;
  setTimeout(() => {
    isOver = true;
  }, milliseconds);
  while (!isOver) {
    await settle();
    await jest.advanceTimersToNextTimerAsync();
  }
  await settle();
}
