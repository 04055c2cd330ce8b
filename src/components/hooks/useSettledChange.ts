import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { useDebouncedCallback } from 'use-debounce';
import { useLastWord } from './useLastWord';

/**
 * Passes a change on once no other has come for `wait` ms, and at once when the user leaves the screen
 * or puts the app away: the last one is never lost, and the screen before shows it.
 */
export function useSettledChange<Args extends unknown[]>(
  send: (...args: Args) => void,
  wait: number,
) {
  const change = useDebouncedCallback(send, wait);
  // None in a sheet over the screens.
  const navigation = use(NavigationContext);
  useEffect(() => navigation?.addListener('blur', () => change.flush()), [navigation, change]);
  useLastWord(() => change.flush());
  return change;
}
