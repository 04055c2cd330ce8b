import { useCallback, useRef } from 'react';

/** In points: more than another line of a text. */
const ADDITION = 40;
/** How much of what was there stays in sight, such as the line that is being typed. */
const KEPT = 100;

type TScroll = { scrollTo: (to: { y: number }) => void };

/**
 * Props for a scroll view in which somebody writes: what comes below the text is brought into sight, such
 * as an attachment, or people to mention.
 */
export function useScrollToAddition() {
  const scroll = useRef<TScroll>(null);
  const heightBefore = useRef(Infinity);
  return {
    ref: useCallback((view: TScroll | null) => {
      scroll.current = view;
    }, []),
    onContentSizeChange: (_width: number, height: number) => {
      const { current: before } = heightBefore;
      if (height > before + ADDITION) scroll.current?.scrollTo({ y: before - KEPT });
      heightBefore.current = height;
    },
  };
}
