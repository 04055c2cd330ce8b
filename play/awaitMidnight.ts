import { act } from '@testing-library/react-native';
import { date } from '@/i18n/dates';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';

/**
 * Gives what makes it tomorrow for the screens that open from now on. The test puts the clock and the
 * timers right again.
 */
export function awaitMidnight() {
  const everyMinute: (() => void)[] = [];
  const start = globalThis.setInterval;
  jest.spyOn(globalThis, 'setInterval').mockImplementation((run, delay, ...rest) => {
    if (delay === MIN_IN_MS) everyMinute.push(() => run(...rest));
    return start(run, delay, ...rest);
  });
  return async () => {
    // A day on which the clocks change is longer, or shorter.
    setClock(() => date(Date.now()).add(1, 'day').valueOf());
    await act(() => {
      for (const run of everyMinute) run();
    });
  };
}
