import { NavigationRouteContext } from '@react-navigation/native';
import { type SetStateAction, use, useEffect, useEffectEvent, useState } from 'react';
import { areScreensTakenAway } from '@/navigation/service';

/** What was entered on the screens that the system has taken away, until they are there again. */
const kept = new Map<string, unknown>();

/**
 * `useState` for what a user enters or chooses on a screen: it is there again when Android makes the screen
 * anew. Who leaves the screen, and comes back to it, begins afresh. The name tells it from what else the
 * screen keeps; without one it isn't kept.
 */
export function useKeptState<Value>(name: string | undefined, initial: Value | (() => Value)) {
  const route = use(NavigationRouteContext);
  const key = name && route && `${route.key} ${name}`;
  const [value, setValue] = useState(() => {
    if (key && kept.has(key)) return kept.get(key) as Value;
    return initial instanceof Function ? initial() : initial;
  });
  const keep = useEffectEvent(() => {
    if (key && areScreensTakenAway()) kept.set(key, value);
  });
  useEffect(() => {
    if (key) kept.delete(key);
    return () => keep();
  }, [key]);
  return [value, setValue as (next: SetStateAction<Value>) => void] as const;
}
