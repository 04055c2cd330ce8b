import { useEffectEvent, useLayoutEffect } from 'react';
import { subscribeToAppState } from '@/platform/appState';

const unheard = new Set<() => void>();

/** Calls every `finish`, for a step that must not miss what a field still keeps to itself. */
export function hearLastWords() {
  for (const finish of [...unheard]) finish();
}

/**
 * Calls `finish` when the component goes, and when the app is put away: phones keep the focus in a
 * field then, and may end the app without another word.
 */
export function useLastWord(finish: () => void) {
  const finishNow = useEffectEvent(finish);
  // A layout effect: its end comes while the component can still send.
  useLayoutEffect(() => {
    const speak = () => finishNow();
    unheard.add(speak);
    const unsubscribe = subscribeToAppState((state) => {
      if (state === 'background') finishNow();
    });
    return () => {
      unheard.delete(speak);
      unsubscribe();
      finishNow();
    };
  }, []);
}
