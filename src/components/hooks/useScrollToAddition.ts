import { useCallback, useRef } from 'react';

/** In points: more than another line of a text. */
const ADDITION = 40;
/** How much of what was there stays in sight, such as the line that is being typed. */
const KEPT = 100;

type TScroll = { scrollTo: (to: { y: number }) => void };

/**
 * For a scroll view in which somebody writes: what comes below the text is brought into sight, such as an
 * attachment, or people to mention. `follow` is told how high all of it is, without what only fills the
 * view: the keyboard lies over that.
 */
export function useScrollToAddition() {
  const scroll = useRef<TScroll>(null);
  const heightBefore = useRef(Infinity);
  return {
    setScroll: useCallback((view: TScroll | null) => {
      scroll.current = view;
    }, []),
    follow: (height: number) => {
      const { current: before } = heightBefore;
      if (height > before + ADDITION) scroll.current?.scrollTo({ y: before - KEPT });
      heightBefore.current = height;
    },
  };
}
