import { useEffectEvent, useLayoutEffect } from 'react';
import { subscribeToAppState } from '@/platform/appState';

/**
 * Calls `finish` when the component goes, and when the app is put away: phones keep the focus in a
 * field then, and may end the app without another word.
 */
export function useLastWord(finish: () => void) {
  const finishNow = useEffectEvent(finish);
  // A layout effect: its end comes while the component can still send.
  useLayoutEffect(() => {
    const unsubscribe = subscribeToAppState((state) => {
      if (state === 'background') finishNow();
    });
    return () => {
      unsubscribe();
      finishNow();
    };
  }, []);
}
