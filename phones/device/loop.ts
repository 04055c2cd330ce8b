type Task = { callback?: (() => unknown) | null };

/** What runs the app's code later: timers, frames, and the scheduler that React draws with. */
export function createLoop() {
  let isPaused = false;
  const scheduled = new Set<Task>();
  // Due while they are paused, they are put off again and again.
  const later = (run: () => void, delay?: number) => {
    const timer = setTimeout(() => (isPaused ? timer.refresh() : run()), delay);
    return timer;
  };

  return {
    /** Android holds the timers of an app back that isn't in front; all else goes on. */
    pauseTimers(shouldPause: boolean) {
      isPaused = shouldPause;
    },
    /** Resolves when React has drawn everything and run its effects. */
    async rest() {
      do await new Promise((resolve) => setImmediate(resolve));
      while (scheduled.size > 0);
    },
    globals: {
      setTimeout: (callback: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
        later(() => callback(...args), delay),
      clearTimeout,
      setInterval: (callback: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
        setInterval(() => isPaused || callback(...args), delay),
      clearInterval,
      requestAnimationFrame: (draw: (now: number) => void) =>
        later(() => draw(performance.now()), 16),
      cancelAnimationFrame: clearTimeout,
      nativeRuntimeScheduler: {
        unstable_ImmediatePriority: 1,
        unstable_UserBlockingPriority: 2,
        unstable_NormalPriority: 3,
        unstable_LowPriority: 4,
        unstable_IdlePriority: 5,
        unstable_getCurrentPriorityLevel: () => 3,
        unstable_now: () => performance.now(),
        unstable_shouldYield: () => false,
        unstable_requestPaint() {},
        unstable_scheduleCallback(_priority: number, callback: Task['callback']) {
          const task: Task = { callback };
          scheduled.add(task);
          setImmediate(function run() {
            const next = task.callback?.();
            // Unfinished work gives what to go on with.
            task.callback = typeof next === 'function' ? () => next() : null;
            if (task.callback) setImmediate(run);
            else scheduled.delete(task);
          });
          return task;
        },
        unstable_cancelCallback(task: Task) {
          task.callback = null;
        },
      },
    },
  };
}
