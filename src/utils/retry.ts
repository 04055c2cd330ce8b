import { DEFAULT_DEBOUNCE_WAIT } from './time';

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Runs an operation until it succeeds, and gives up after `retries` - 1 attempts. The waits grow:
 * none before the first attempt, then one step, two steps …
 */
export async function retryAsyncFunction<Result>(
  operation: () => Promise<Result>,
  stepDelay = DEFAULT_DEBOUNCE_WAIT,
  retries = 5,
): Promise<Result> {
  let failures = 0;
  do {
    await pause(stepDelay * failures);
    try {
      return await operation();
    } catch {
      failures += 1;
    }
  } while (failures < retries - 1);
  throw new Error('maximum retries exceeded');
}
