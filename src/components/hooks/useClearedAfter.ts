import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { areScreensTakenAway } from '@/navigation/service';

/** How many screens show what such an action clears. */
const screens = new Map<() => UnknownAction, number>();

/**
 * Clears what screens keep in the store when the last of them goes. On a phone one that was left slides
 * away for half a second: the next one may be there by then, with what it has loaded.
 */
export function useClearedAfter(clear: () => UnknownAction) {
  const dispatch = useDispatch();
  useEffect(() => {
    screens.set(clear, (screens.get(clear) ?? 0) + 1);
    return () => {
      const left = (screens.get(clear) ?? 1) - 1;
      screens.set(clear, left);
      if (left === 0 && !areScreensTakenAway()) dispatch(clear());
    };
  }, [dispatch, clear]);
}
