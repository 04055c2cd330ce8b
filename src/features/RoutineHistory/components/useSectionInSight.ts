import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';

/** So little of a section at the top of the list doesn't count: a jump isn't exact to the point. */
const SLIVER = 48;

/** How long a jump and the measuring around its end take, in ms. */
const SETTLING_TIME = 600;

/** Keeps the section picker and a list of all sections' questions together. */
export function useSectionInSight<Row extends { sectionIndex: number }>(rows: readonly Row[]) {
  const list = useRef<FlashListRef<Row>>(null);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(settling.current), []);
  const [selectedIndex, setSelectedIndex] = useState(0);

  const goTo = (sectionIndex: number) => {
    setSelectedIndex(sectionIndex);
    const index = rows.findIndex((row) => row.sectionIndex === sectionIndex);
    // At once: rows that are measured on the way would push an animated jump off its mark.
    if (index >= 0) void list.current?.scrollToIndex({ index, animated: false });
    // Those around its end are measured only then, and push it off by a few rows.
    clearTimeout(settling.current);
    settling.current = setTimeout(() => {
      const { y } = list.current?.getLayout(index) ?? {};
      if (y === undefined || !list.current) return;
      const offset = y + list.current.getFirstItemOffset();
      const distance = offset - list.current.getAbsoluteLastScrollOffset();
      // Further away the user has gone on by themselves.
      if (Math.abs(distance) < list.current.getWindowSize().height) {
        list.current.scrollToOffset({ offset, animated: false });
      }
    }, SETTLING_TIME);
  };
  const follow = () => {
    if (!list.current) return;
    const { startIndex, endIndex } = list.current.computeVisibleIndices();
    const line =
      list.current.getAbsoluteLastScrollOffset() - list.current.getFirstItemOffset() + SLIVER;
    const isSliver = (index: number) => {
      const { y = line, height = 0 } = list.current?.getLayout(index) ?? {};
      return y + height < line;
    };
    let topIndex = startIndex;
    while (topIndex < endIndex && isSliver(topIndex)) topIndex += 1;
    const [first = 0, last = 0] = [topIndex, endIndex].map((index) => rows[index]?.sectionIndex);
    // Several short sections can be in sight at the end of the list: the chosen one stays.
    const isAtEnd = endIndex === rows.length - 1;
    setSelectedIndex((now) => (isAtEnd && now >= first && now <= last ? now : first));
  };
  return { list, selectedIndex, goTo, follow };
}
