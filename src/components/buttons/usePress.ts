import { createContext, use, useCallback, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { endTyping } from '@/components/inputs/typing';
import { isLeftOver } from '@/utils/taps';

export type TPressHandler = (event: GestureResponderEvent) => unknown;

/**
 * Says whether what holds the buttons inside is still there. A busy phone tells two presses in one go: the
 * second one would still find the button of a dialog that the first one has closed. A sheet slides away, and
 * a double tap meets another of its rows.
 */
export const IsThereContext = createContext((): boolean => true);

/**
 * A handler that lets a burst of taps act once: the first tap at once, a later one only after a
 * pause of `debounceTime` ms. The pause counts for the button, so a tap that draws it again with
 * another `onPress` doesn't let the second tap of a hurried finger through. The second tap of two never acts
 * on what the first one has opened or uncovered, unless both are on the same `way`. Everything that can be
 * pressed goes through here.
 */
export function usePress(onPress?: TPressHandler | null, debounceTime = 0, way?: string) {
  const isThere = use(IsThereContext);
  const lastTap = useRef(Number.NEGATIVE_INFINITY);
  const press = useCallback(
    (event: GestureResponderEvent) => {
      const tap = performance.now();
      const isOfBurst = tap - lastTap.current < debounceTime;
      lastTap.current = tap;
      if (isLeftOver(event, way)) return;
      endTyping();
      if (!isOfBurst && isThere()) onPress?.(event);
    },
    [onPress, debounceTime, isThere, way],
  );
  return onPress ? press : undefined;
}
