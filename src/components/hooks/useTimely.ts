import { useSyncExternalStore } from 'react';
import { subscribeToAppState } from '@/platform/appState';
import { SEC_IN_MS } from '@/utils/time';

const INTERVAL = 30 * SEC_IN_MS;

const listeners = new Set<() => void>();
let stop = () => {};

function start() {
  const tell = () => {
    for (const listener of listeners) listener();
  };
  const timer = setInterval(tell, INTERVAL);
  // Timers stand still while the app is away.
  const unsubscribe = subscribeToAppState(tell);
  return () => {
    clearInterval(timer);
    unsubscribe();
  };
}

function subscribe(listener: () => void) {
  if (listeners.size === 0) stop = start();
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stop();
  };
}

/**
 * What is said of the time, "2 hours ago" or that something is late: it stays true on a screen that lies open,
 * and in a row that nothing else draws anew. Its component is drawn only when that changes.
 */
export function useTimely<Value extends string | number | boolean | undefined>(read: () => Value) {
  return useSyncExternalStore(subscribe, read, read);
}
