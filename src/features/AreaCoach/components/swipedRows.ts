import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';

type TClose = () => void;

/**
 * For a list of rows that can be swiped open: at most one is, and none when the screen is left. A row
 * that opens tells how it is closed.
 */
export function useOneOpenRow() {
  const closeOpenRow = useRef<TClose>(() => {});
  useFocusEffect(useCallback(() => () => closeOpenRow.current(), []));
  return useCallback((close: TClose) => {
    closeOpenRow.current();
    closeOpenRow.current = close;
  }, []);
}

/** For such a row: a `SwipeToAction` with what it is told, around something to press. */
export function useSwipedRow(onOpen: (close: TClose) => void) {
  const ref = useRef<SwipeableMethods>(null);
  const isSwiping = useRef(false);
  const close = useCallback(() => ref.current?.close(), []);
  return {
    close,
    swipeProps: {
      ref,
      onSwipe: (isNowSwiping: boolean) => {
        isSwiping.current = isNowSwiping;
      },
      onOpen: () => onOpen(close),
    },
    unlessSwiping: (press: () => void) => () => {
      if (!isSwiping.current) press();
    },
  };
}
